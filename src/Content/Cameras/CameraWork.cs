using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cameras;

/// <summary>Everything with which the house is seen: the camera, where it can stand, the sun, and the way back.</summary>
internal static class CameraWork
{
    /// <summary>Gives the targets, by name below one object.</summary>
    public static SceneObject Build(Scene scene, CameraTargetTag start)
    {
        var targets = CameraTargets.Build(scene);
        CameraRig.Build(scene, targets.Find(start.AsString())!);
        Sunlight.Build(scene);
        OverviewButton.Build(scene, targets.Find(nameof(CameraTargetTag.Overview))!);
        return targets;
    }
}
