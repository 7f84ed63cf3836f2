/*
 * Ties the door, its touch area and the pad to the camera. Once a fridge, a camera and a pad have
 * all appeared, FollowCamera subscribes to them. The camera's target sets the container's IsOpen,
 * and IsOpen in turn drives the door, the touch area and the lowering of the pad. Raising the pad
 * depends on the camera's state instead, because it has to wait for the arrival.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Kitchen.Fridge.Shelves;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Fridge;

/// <summary>The mascot's pad, which shows the guest beside the fridge.</summary>
public sealed class MokuPadComponent : ComponentBehaviour;

/// <summary>Opens the door as the camera sets out for the fridge, and raises the pad when it has arrived.</summary>
public sealed class FridgeOpenCloseSystem : SystemBehaviour
{
    private Group fridges = null!;
    private Group pads = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    protected override void OnInitialize()
    {
        fridges = CreateGroup(
            typeof(InventoriesContainerComponent),
            typeof(Animator),
            typeof(InteractableComponent)
        );
        pads = CreateGroup(typeof(MokuPadComponent), typeof(Animator));
    }

    protected override void OnEnable()
    {
        // Assigning a new set of subscriptions disposes the previous one, so a replaced fridge,
        // camera or pad is no longer driven.
        var latest = new SerialDisposable().AddTo(Disposer);
        Observable
            .CombineLatest(
                fridges.OnAdd(),
                CameraEntities.OnAdd().Select(static rig => rig.Require<CameraComponent>()),
                pads.OnAdd().Select(static pad => pad.Require<Animator>()),
                FollowCamera
            )
            .Subscribe(subscriptions => latest.Disposable = subscriptions)
            .AddTo(Disposer);
    }

    private static IDisposable FollowCamera(IEntity fridge, CameraComponent camera, Animator pad)
    {
        var isOpen = fridge.Require<InventoriesContainerComponent>().IsOpen;
        var (door, touch) = (fridge.Require<Animator>(), fridge.Require<InteractableComponent>());
        // A missing camera target is skipped and leaves the door as it is.
        return Disposable.Combine(
            camera
                .CameraTarget.WhereNotNull()
                .Subscribe(target => isOpen.Value = target.Type == CameraTargetTag.Fridge),
            isOpen.Subscribe(open =>
            {
                door.Enabled = true;
                door.SetBool(AnimatorParameters.IsOn, open);
                // Opening doesn't touch the pad here; it is raised below, when a change of state
                // finds the camera at rest at the fridge.
                if (!open)
                    pad.SetBool(AnimatorParameters.IsOpen, false);
                touch.IsInteractable.Value = open;
            }),
            camera
                .State.Where(_ => camera.RestsAt(CameraTargetTag.Fridge))
                .Subscribe(_ => pad.SetBool(AnimatorParameters.IsOpen, true))
        );
    }
}
