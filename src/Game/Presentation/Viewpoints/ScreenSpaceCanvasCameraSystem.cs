using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Gives the canvases on the screen one camera, whose order puts them before or behind the rig's mask.</summary>
public sealed class ScreenSpaceCanvasCameraSystem : SystemBehaviour
{
    /// <summary>The canvas of the rig's mask, which keeps its own camera.</summary>
    public const string MaskCanvas = "CameraCanvas";

    private Group UICanvases = null!;

    [Persistent]
    public Camera ScreenSpaceCamera { get; set; } = null!;

    [Persistent]
    public int Depth { get; set; } = 91;

    public void SetCameraForward() => ScreenSpaceCamera.Order = Depth;

    public void SetCameraBackward() => ScreenSpaceCamera.Order = 0;

    protected override void OnInitialize() => UICanvases = CreateGroup(typeof(Canvas));

    protected override void OnEnable()
    {
        SetCameraForward();
        ForEach(UICanvases, entity => AssignCamera(entity.Require<Canvas>()));
    }

    private void AssignCamera(Canvas canvas)
    {
        if (canvas.Mode != CanvasMode.World && canvas.Name != MaskCanvas)
            canvas.Camera = ScreenSpaceCamera;
    }
}
