/*
 * Builds the camera as a chain of nested objects, then the screen mask, then the systems that move
 * the camera. The outermost object takes the translation, the next the rotation and the third the
 * zoom, so each can change without disturbing the others. The mask is shared: the effects
 * component holds it, and MaskPicture follows its alpha.
 */
using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Foundation;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cameras;

/// <summary>The one camera of the house, on its three joints, and the systems that drive it.</summary>
internal static class CameraRig
{
    /// <summary>What the screen is covered with while the camera jumps: the colour of warm flour.</summary>
    private static readonly Color Cover = Color.Hex("FFEFD6");

    /// <summary>
    /// The first stop must already carry its CameraTarget, so the targets are built before the rig.
    /// </summary>
    public static void Build(Scene scene, SceneObject firstStop)
    {
        var rig = scene.Add("CameraRig");
        var head = new SceneObject("Head", rig);
        var zoom = new SceneObject("Zoom", head);
        var camera = new SceneObject("MainCamera", zoom) { Tag = StaticVariables.MainCamera };
        camera.Add(new Camera { Background = Color.Hex("FFECD2") });
        // The layer is an index, so it is shifted into a bit; only that bit is cleared, and
        // fingers pass through the carrying surfaces.
        camera.Add<PointerRaycaster>().EventMask &= ~(1 << LayerUtilities.CarrySurfaceLayer);
        camera.Add<CameraComponent>().CameraTarget.Value = firstStop.Get<CameraTarget>();
        camera.Add(
            new NestedCamera
            {
                TranslationTransform = rig.Transform,
                RotationTransform = head.Transform,
                ZoomTransform = zoom.Transform,
            }
        );
        var mask = AddMask(scene);
        // This looks up the CameraComponent, which must have been added by now.
        MaskPicture.AddTo(mask, camera.Get<CameraComponent>()!);
        camera.Add(new CameraVFXComponent { CameraMask = mask, ShakeStrength = .012f });
        camera.Add<EntityBehaviour>();

        var systems = new SceneObject("CameraSystems", rig);
        systems.Add<CameraTransitionSystem>();
        systems.Add<CameraInteractableSystem>();
        systems.Add<CameraTagToggleSystem>();
        systems.Add<CameraVFXSystem>();
    }

    private static Image AddMask(Scene scene)
    {
        var canvas = scene.Add(ScreenSpaceCanvasCameraSystem.MaskCanvas);
        canvas.Add<RectTransform>();
        canvas.Add(new Canvas { Order = 100 });
        var mask = Controls.Element(canvas, "Mask", RectTransform.Filling());
        // It starts fully transparent and is no raycast target, so it never catches a tap.
        return mask.Add(new Image { Color = Cover.WithAlpha(0), RaycastTarget = false });
    }
}
