using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Walking;

/// <summary>Ways of its own that a character may be authored with. No system reads them.</summary>
public sealed class PatrolComponent : ComponentBehaviour
{
    [Persistent]
    public bool OffWhilePatrol;

    [Persistent]
    public PatrolWay? CurrentWay;

    [Persistent]
    public readonly ReactiveValue<int> WayPointIndex = new();

    [Persistent]
    public PatrolWay[] PatrolWays = [];

    [Persistent]
    public readonly ReactiveValue<bool> IsIdle = new();

    [Persistent]
    public RangedFloat IdleRange;
}

[Persistent]
public sealed class PatrolWay
{
    [Persistent]
    public Transform[] WayPoints = [];
}
