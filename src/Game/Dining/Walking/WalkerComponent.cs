using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Walking;

/// <summary>Where a character is going, and how fast.</summary>
public sealed class WalkerComponent : ComponentBehaviour
{
    /// <summary>At its <see cref="Target"/>. Walking along a path never sets it.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> HasArrived = new();

    /// <summary>Where its navigation agent heads, if it has one.</summary>
    [Persistent]
    public readonly TransformReactiveProperty Target = new();

    /// <summary>Metres a second.</summary>
    [Persistent]
    public float MovementSpeed = 1;

    /// <summary>Setting it starts a walk; emptying it stops one.</summary>
    [Persistent]
    public readonly PathComponentReactiveProperty Path = new();

    /// <summary>Carries it along its path.</summary>
    public Sequence? PathSequence;

    /// <summary>The steps of the waypoint it reached last. The walk goes on meanwhile, unless a step pauses it.</summary>
    public Sequence? CurrentWaypointSequence;
}
