using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>Each station is lit as it was authored: the sun goes along with the camera.</summary>
public sealed class LightTransitionSystem : SystemBehaviour
{
    /// <summary>The sun's object, which is an entity.</summary>
    [Persistent]
    public EntityBehaviour DirectionalLight { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public Group LightTargets { get; private set; } = null!;

    public Sequence? Sequence { get; private set; }

    protected override void OnInitialize() => LightTargets = CreateGroup(typeof(LightTarget));

    protected override void OnEnable() =>
        StreamSystem
            .CameraReady.DelayFrame(1)
            .Select(static rig => rig.GetComponent<CameraComponent>())
            .Where(static camera => camera.IsAlive())
            .Subscribe(camera => FollowCamera(camera!))
            .AddTo(Disposer);

    private void FollowCamera(CameraComponent camera)
    {
        CameraTarget? previous = null;
        camera
            .CameraTarget.Where(target => target.IsAlive() && target != previous)
            .Subscribe(target =>
            {
                if (LightFor(target!.Type) is not { } place)
                    return;
                Sequence = place
                    .Require<LightTarget>()
                    .SequenceDelegate?.GetSequence(
                        this,
                        Sequence,
                        DirectionalLight.Entity,
                        place,
                        target.SequenceOptions
                    );
                previous = target;
            })
            .AddTo(Disposer, camera);
    }

    private IEntity? LightFor(CameraTargetTag tag)
    {
        foreach (var place in LightTargets.Entities)
            if (place.Require<LightTarget>().CameraTargetTag.Contains(tag))
                return place;
        return null;
    }
}
