using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>What a panel's toggle becomes when the camera reaches this state at this kind of viewpoint.</summary>
public readonly record struct InteractiveOperation(
    bool isOn,
    CameraTargetTag Name,
    CameraState state
);

/// <summary>A panel that shows and hides with its toggle.</summary>
public sealed class InteractivePanel : ComponentBehaviour
{
    /// <summary>Of several for the same case, the first counts.</summary>
    [Persistent]
    public List<InteractiveOperation> operations = [];
}
