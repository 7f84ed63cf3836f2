using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Values;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Movables;

/// <summary>A thing that goes from place to place as a whole: a board that slides in, the bucket, a pot.</summary>
public sealed class MovableComponent : ComponentBehaviour
{
    /// <summary>Setting it sends the thing there.</summary>
    [Persistent]
    public MovableTargetReactiveProperty MovableTarget { get; } = new();

    /// <summary>The move that runs now, or ran last.</summary>
    public Sequence? Sequence { get; set; }
}

public enum MovableTargetTag
{
    None,

    /// <summary>The dining room puts the present guest's seat in the place of its transform.</summary>
    Table,
}

/// <summary>A place that a movable can go to. Its stage toggle, if it has one, sends the movable there.</summary>
public sealed class MovableTargetComponent : ComponentBehaviour
{
    [Persistent]
    public MovableComponent? movableComponent;

    [Persistent]
    public Transform? TargetTransform;

    [Persistent]
    public MovableTargetTag TargetTag;

    [Persistent]
    public SequenceDelegate? SequenceDelegate;

    [Persistent]
    public SequenceOptions SequenceOptions = new();

    /// <summary>Whether the movable shows on its way.</summary>
    [Persistent]
    public bool ActiveOnStart = true;

    /// <summary>Whether it shows once it is there.</summary>
    [Persistent]
    public bool ActiveOnComplete = true;
}

public sealed class MovableTargetReactiveProperty(MovableTargetComponent? initial)
    : ReactiveValue<MovableTargetComponent?>(initial)
{
    public MovableTargetReactiveProperty()
        : this(null) { }
}
