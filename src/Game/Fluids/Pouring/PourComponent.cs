using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Fluids.Pouring;

public enum PourState
{
    None = 0,
    Start = 1,
    Completed = 2,
}

public sealed class PourStateReactiveProperty(PourState initial) : ReactiveValue<PourState>(initial)
{
    public PourStateReactiveProperty()
        : this(PourState.None) { }
}

/// <summary>A vessel that pours. The finger carries its pour item, an animated copy, while the vessel itself is hidden.</summary>
public sealed class PourComponent : ComponentBehaviour
{
    /// <summary>Its root has a <see cref="PourItemComponent"/> and an animator.</summary>
    [Persistent]
    public SceneObject? ItemTemplate;

    /// <summary>The parent of the pour item, while it is carried.</summary>
    public SceneObjectReactiveProperty Target { get; } = new();

    public PourItemComponent? PourItem { get; set; }

    /// <summary>How far below it a sauce surface is looked for.</summary>
    [Persistent]
    public float MaxDistance = 10;

    /// <summary>Seconds between two drops onto a sauce surface.</summary>
    [Persistent]
    public float Interval = 1;

    /// <summary>Follows the pour item's animator. Completed is told again at every notice of its loop.</summary>
    public PourStateReactiveProperty State { get; } = new();
}

public sealed class PourItemComponent : ComponentBehaviour
{
    /// <summary>The opening.</summary>
    [Persistent]
    public Transform? PourPoint;
}

/// <summary>The states of a pour item's animator that the rules know.</summary>
public static class PourableItemStates
{
    public static readonly int Idle = Animator.Hash("Base Layer.Idle"),
        Selected = Animator.Hash("Base Layer.Selected"),
        Start = Animator.Hash("Base Layer.Start"),
        Loop = Animator.Hash("Base Layer.Loop");
}
