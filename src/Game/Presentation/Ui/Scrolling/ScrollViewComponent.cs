using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Scrolling;

/// <summary>Makes the scroll view beside it endless.</summary>
public sealed class ScrollViewComponent : ComponentBehaviour
{
    /// <summary>The content's grid: its cells and gaps give the step from one cell to the next.</summary>
    [Persistent]
    public GridLayout? GridLayoutGroup { get; set; }
}
