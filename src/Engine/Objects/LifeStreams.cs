using R3;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Objects;

/// <summary>An object's activations as streams, for rules that live elsewhere. What it is now isn't told.</summary>
public sealed class LifeStreams : Component
{
    public Signal<Unit> Activated { get; } = new();

    public Signal<Unit> Deactivated { get; } = new();

    protected override void OnEnable() => Activated.Publish(default);

    protected override void OnDisable() => Deactivated.Publish(default);
}

public static class LifeStreamsExtensions
{
    /// <summary>The object's own streams, made when first asked for.</summary>
    public static LifeStreams Life(this SceneObject thing) =>
        thing.Get<LifeStreams>() ?? thing.Add<LifeStreams>();
}
