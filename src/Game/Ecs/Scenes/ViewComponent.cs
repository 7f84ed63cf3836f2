using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Orrin.Scene;

/// <summary>Where an entity is seen: its own object first, then those that stand in for it.</summary>
public sealed class ViewComponent : ComponentBase
{
    public ReactiveCollection<Transform> Transforms { get; } = [];
}
