using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>A dial: dragging over its object turns the target about the centre, notch by notch.</summary>
public sealed class RotatePanelComponent : ComponentBehaviour
{
    [Persistent]
    public TransformReactiveProperty Center { get; } = new();

    [Persistent]
    public TransformReactiveProperty Target { get; } = new();

    /// <summary>How far it may turn, in degrees.</summary>
    [Persistent]
    public RangedFloat range;

    /// <summary>From notch to notch, in degrees.</summary>
    [Persistent]
    public int spacing = 30;

    /// <summary>How fast it settles into a notch.</summary>
    [Persistent]
    public float smooth = 5;
}
