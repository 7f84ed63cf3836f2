using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Ui.Panels;

public enum UIMoveCorner
{
    LowerLeft = 0,
    LowerRight = 1,
    UpperLeft = 2,
    UpperRight = 3,
}

public enum UIMoveAxis
{
    Horizontal = 0,
    Vertical = 1,
}

public sealed class UIMoveCornerReactiveProperty(UIMoveCorner initial)
    : ReactiveValue<UIMoveCorner>(initial)
{
    public UIMoveCornerReactiveProperty()
        : this(UIMoveCorner.LowerLeft) { }
}

/// <summary>A panel at the screen's edge that slides out when its toggle goes on.</summary>
public sealed class UIMoveComponent : ComponentBehaviour
{
    /// <summary>Where it is now; at first, where it rests.</summary>
    [Persistent]
    public UIMoveCornerReactiveProperty Corner { get; } = new(UIMoveCorner.UpperRight);

    [Persistent]
    public UIMoveAxis StartAxis = UIMoveAxis.Horizontal;

    /// <summary>Anchored positions on the left or lower side, and on the right or upper one.</summary>
    [Persistent]
    public RangedFloat Range = new(-236.25f, 89);

    /// <summary>Seconds from one end of the range to the other.</summary>
    [Persistent]
    public float Duration = 1;

    /// <summary>A tap on the panel itself opens and closes it.</summary>
    [Persistent]
    public bool DismissOnClick;
}
