using R3;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Objects;

/// <summary>An object's coming and going as streams, for rules that live elsewhere.</summary>
public sealed class ActivityStreams : Component
{
    public Signal<Unit> Activated { get; } = new();
    public Signal<Unit> Deactivated { get; } = new();
    public Signal<Unit> Destroyed { get; } = new();

    protected override void OnEnable() => Activated.Publish(Unit.Default);

    protected override void OnDisable() => Deactivated.Publish(Unit.Default);

    protected override void OnDestroy() => Destroyed.Publish(Unit.Default);
}

/// <summary>How to get at an object's <see cref="ActivityStreams"/>.</summary>
public static class ActivityStreamsExtensions
{
    /// <summary>The object's activity as streams, made when first asked for.</summary>
    public static ActivityStreams Activity(this SceneObject thing) =>
        thing.Get<ActivityStreams>() ?? thing.Add<ActivityStreams>();
}
