using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Kitchen.Fridge;

/// <summary>The camera that films the guest for the pad.</summary>
public sealed class FridgeCameraComponent : ComponentBehaviour;

/// <summary>Points the pad's camera at the guest whose turn it is.</summary>
public sealed class FridgeCameraSystem : SystemBehaviour
{
    private Group cameras = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        cameras = CreateGroup(typeof(FridgeCameraComponent), typeof(StageToggle), typeof(Camera));

    protected override void OnEnable() => ForEach(cameras, SetUp);

    private void SetUp(IEntity entity)
    {
        var (camera, toggle) = (entity.Require<Camera>(), entity.Require<StageToggle>());
        Transform? anchor = null;
        StreamSystem
            .CustomerStream.Subscribe(customer =>
                anchor = customer.GetComponent<CustomerComponent>()?.PortraitCameraAnchor
            )
            .AddTo(Disposer, toggle);
        OnEvent<ReadyToOrderEvent>(_ => Aim()).AddTo(toggle);
        toggle
            .isOn.Subscribe(isOn =>
            {
                // The fridge is loaded after the order, and a second guest orders without a new announcement.
                if (isOn)
                    Aim();
                camera.Enabled = isOn;
            })
            .AddTo(Disposer, toggle);

        void Aim()
        {
            if (anchor.OrNull() is { } pose)
                (camera.Transform.Position, camera.Transform.Rotation) = (
                    pose.Position,
                    pose.Rotation
                );
        }
    }
}
