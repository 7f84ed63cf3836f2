using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Brings the camera to whatever target it is given, and says whether it moves or rests.</summary>
public sealed class CameraTransitionSystem : SystemBehaviour
{
    // 4:3, and every window between that and 3:2: the usual lens would cut off the outer stations.
    private const float NarrowRatio = 1.45f;

    private Group cameraTargets = null!;
    private Sequence? sequence;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    protected override void OnInitialize() =>
        cameraTargets = CreateGroup(typeof(InteractableComponent), typeof(CameraTarget));

    protected override void OnEnable() => Cameras.OnAdd().Take(1).Subscribe(Drive).AddTo(Disposer);

    private void Drive(IEntity rig)
    {
        var camera = rig.Require<Camera>();
        World
            .Screen.Size.Subscribe(_ => FitLens(camera))
            .AddTo(Disposer, rig.Require<NestedCamera>());

        var component = rig.Require<CameraComponent>();
        CameraTarget? previous = null;
        component
            .CameraTarget.Where(target => target.IsAlive() && target != previous)
            .Subscribe(target =>
            {
                var from = previous;
                previous = target;
                Move(rig, camera, component, from, target!);
            })
            .AddTo(Disposer, rig.Require<NestedCamera>());
    }

    private void FitLens(Camera camera)
    {
        foreach (var lens in camera.SceneObject.GetAllInChildren<Camera>())
            lens.FieldOfView = World.Screen.Ratio < NarrowRatio ? 40 : 35;
    }

    private void Move(
        IEntity rig,
        Camera camera,
        CameraComponent component,
        CameraTarget? previous,
        CameraTarget target
    )
    {
        component.State.Value = CameraState.Transitioning;
        // Whoever hears of a state may send the camera elsewhere at once.
        if (component.CameraTarget.Value != target)
            return;
        // What either end shows must not be cut off on the way.
        if (previous != null)
            camera.Far = MathF.Max(target.FarClipPlane, previous.FarClipPlane);
        sequence?.Kill(complete: previous is { SequenceOptions.CompleteOnKill: true });
        if (component.CameraTarget.Value != target)
            return;

        var way = target.Overrides.Find(way => way.Target == previous);
        var options = way?.Options ?? target.SequenceOptions;
        sequence = (way == null ? target.SequenceDelegate : way.Delegate)?.GetSequence(
            this,
            sequence,
            rig,
            EntityOf(target),
            options
        );
        // Half-way a fade covers the screen, so nobody sees layers come and go.
        Observable
            .Timer(TimeSpan.FromSeconds(options.HalfWay))
            .Where(_ => component.CameraTarget.Value == target)
            .Subscribe(_ => camera.CullingMask = target.layerMask)
            .AddTo(Disposer);
        sequence?.OnComplete(() =>
        {
            component.State.Value = CameraState.Idle;
            camera.Far = target.FarClipPlane;
        });
    }

    private IEntity EntityOf(CameraTarget target)
    {
        foreach (var hotspot in cameraTargets.Entities)
            if (hotspot.GetComponent<CameraTarget>() == target)
                return hotspot;
        return target.Get<EntityBehaviour>()!.Entity;
    }
}
