using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>
/// Where the camera rig is, or is going, and whether it moves. Writing another target sends it there.
/// </summary>
public sealed class CameraComponent : ComponentBehaviour
{
    [Persistent]
    public CameraTargetReactiveProperty CameraTarget { get; } = new();

    /// <summary>Written by the transition alone.</summary>
    [Persistent]
    public CameraStateReactiveProperty State { get; } = new();

    /// <summary>The camera has arrived at a target with this tag.</summary>
    public bool RestsAt(CameraTargetTag tag) =>
        State.Value == CameraState.Idle && CameraTarget.Value?.Type == tag;
}

/// <summary>The three joints of the rig: it goes, it turns, it slides along its view.</summary>
public sealed class NestedCamera : ComponentBehaviour
{
    [Persistent]
    public Transform? TranslationTransform;

    /// <summary>Given world rotations as local ones, so nothing above it may be turned.</summary>
    [Persistent]
    public Transform? RotationTransform;

    [Persistent]
    public Transform? ZoomTransform;

    public void JumpTo(CameraTarget target)
    {
        TranslationTransform!.Position = target.TargetTransform!.Position;
        RotationTransform!.LocalRotation = target.TargetTransform.Rotation;
        ZoomTransform!.LocalPosition = new(0, 0, target.Zoom);
    }
}

/// <summary>The camera rigs; there is one.</summary>
public sealed class CameraEntities : Group
{
    /// <summary>Null while no scene has a camera.</summary>
    public CameraComponent? Rig =>
        Entities.Count > 0 ? Entities[0].GetComponent<CameraComponent>() : null;

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(PointerRaycaster), typeof(CameraComponent), typeof(Camera)];
        base.Initialize(eventSystem, poolManager);
    }
}
