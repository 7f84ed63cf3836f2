using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Orrin.Scene;

/// <summary>Where an entity is seen: its own object first, then those that stand in for it.</summary>
public sealed class ViewComponent : ComponentBase
{
    public ReactiveCollection<Transform> Transforms { get; } = [];
}

public static class ViewExtensions
{
    /// <summary>The entity's own object; null if it has none, or no longer.</summary>
    public static SceneObject? OwnObject(this IEntity? entity) =>
        entity?.GetComponent<ViewComponent>()?.Transforms is [var own, ..]
            ? own.OrNull()?.SceneObject
            : null;
}
