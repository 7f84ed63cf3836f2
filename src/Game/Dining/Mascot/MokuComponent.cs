using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Mascot;

/// <summary>The spots at which the mascot is found, each with the flag that plays its pose.</summary>
public sealed class MokuComponent : ComponentBehaviour
{
    /// <summary>Null at the default spot.</summary>
    public readonly AnimationAnchorReactiveProperty CurrentAnimationAnchor = new();

    [Persistent]
    public AnimationAnchor Default = new();

    [Persistent]
    public List<AnimationAnchor> AnimationAnchors = [];
}

public static class MokuParameters
{
    public static readonly int Idle = Animator.Hash("Idle");

    /// <summary>The controller clears it.</summary>
    public static readonly int IsUpgrading = Animator.Hash("IsUpgrading");
}
