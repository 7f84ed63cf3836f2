using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.OpenKitchen;

/// <summary>The panel with which the child accepts what it did at a station; its own toggle shows it.</summary>
public sealed class OpenKitchenPanelComponent : ComponentBehaviour
{
    /// <summary>Where the camera goes afterwards.</summary>
    public CameraTarget? Target;

    /// <summary>The button. Switching it on is the accept.</summary>
    public StageToggle? Toggle;

    /// <summary>Catches all other touches while the button is held, and until the camera has arrived.</summary>
    public Image? InputBlocker;
}
