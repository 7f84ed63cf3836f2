using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>A place where the mascot can stand, and the trigger that is fired when it goes there.</summary>
[Persistent]
public sealed class AnimationAnchor
{
    [Persistent]
    public Transform? Anchor { get; set; }

    [Persistent]
    public string Trigger { get; set; } = "";
}

public sealed class AnimationAnchorReactiveProperty(AnimationAnchor? initial)
    : ReactiveValue<AnimationAnchor?>(initial)
{
    public AnimationAnchorReactiveProperty()
        : this(null) { }
}
