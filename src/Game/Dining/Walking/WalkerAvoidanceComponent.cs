using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Walking;

/// <summary>What is in the way of a walker that navigates to its target, and what it does about it.</summary>
public sealed class WalkerAvoidanceComponent : ComponentBehaviour
{
    public readonly TransformReactiveProperty BlockAgent = new();

    public readonly TransformReactiveProperty BlockObstacle = new();

    /// <summary>It stands and waits.</summary>
    public readonly ReactiveValue<bool> IsStopping = new();

    /// <summary>It steps aside.</summary>
    public readonly ReactiveValue<bool> IsAvoiding = new();

    /// <summary>How far it looks ahead, in metres.</summary>
    [Persistent]
    public float DetectionDistance = 1.5f;

    /// <summary>Seconds after which a side step is planned anew.</summary>
    [Persistent]
    public float AvoidingTimeLimit = 2;

    /// <summary>Seconds after which it stops waiting and steps aside.</summary>
    [Persistent]
    public float StoppingTimeLimit = 2.5f;
}
