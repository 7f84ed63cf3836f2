using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Canvases that stand in the world are touched through the newest rig's camera, and through no other.</summary>
public sealed class WorldSpaceCanvasCameraSystem : SystemBehaviour
{
    private Group WorldSpaceCanvases = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public Camera? MainCamera { get; private set; }

    protected override void OnInitialize() => WorldSpaceCanvases = CreateGroup(typeof(Canvas));

    protected override void OnEnable() =>
        StreamSystem
            .CameraReady.Do(rig => MainCamera = CameraOf(rig))
            .Select(_ => WorldSpaceCanvases.OnAdd())
            .Switch()
            .Select(static entity => entity.Require<Canvas>())
            .Where(static canvas => canvas.Mode == CanvasMode.World)
            .Subscribe(canvas => canvas.Camera = MainCamera)
            .AddTo(Disposer);

    /// <summary>A rig may have a camera just for canvases, on its first child.</summary>
    private static Camera CameraOf(IEntity rig)
    {
        var own = rig.Require<Camera>();
        return own.SceneObject.Children is [var first, ..] ? first.Get<Camera>() ?? own : own;
    }
}
