/*
 * Switches the two ways out of a station, the back toggle and the accept panels, and carries out
 * the accept. Slicing, heating, food processing and the trash can all report through
 * ingredientChanged, on which a panel shows itself and hides the back toggle. Accept clears
 * IsReady, waits for the pieces outside the trays to go, and lets Leave hand the camera its next
 * target and set IsReady again. All of this is wired in Begin, so MainCamera must not be used
 * before a camera has been found.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.OpenKitchen;

/// <summary>
/// The ways out of a station while the child roams the kitchen: back while nothing was done there, and accept once
/// something was. Accepting waits for the food to reach its trays, then moves the camera on.
/// </summary>
public sealed class OpenKitchenSystem : SystemBehaviour
{
    /// <summary>
    /// The pause between the last piece being gone and the camera moving on.
    /// </summary>
    private const double LeaveDelaySeconds = 0.5;

    /// <summary>A piece that is never put away must not keep the child waiting for good.</summary>
    private const double LongestWaitSeconds = 5;

    private Group heatableEntities = null!;
    private Group openKitchenPanelEntities = null!;
    private Group cameraTargets = null!;
    private Signal<bool> ingredientChanged = new();
    /// <summary>
    /// Whether food was last seen heating, or the last oven held items. Its changes are passed on
    /// to ingredientChanged.
    /// </summary>
    private ReactiveValue<bool> heated = new();

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public StageToggle BackPanelToggle { get; init; } = null!;

    /// <summary>An accept that still waits for food makes it false, so that a second tap does nothing.</summary>
    public bool IsReady { get; private set; } = true;

    public CameraComponent MainCamera { get; private set; } = null!;

    private Step CurrentStep => StageNavigationEntities.CurrentStepStage.Value.Step;

    /// <summary>
    /// A camera without a target also passes the second test, since null is neither of the two
    /// tags.
    /// </summary>
    private bool RestsAtStation =>
        MainCamera.State.Value == CameraState.Idle
        && MainCamera.CameraTarget.Value?.Type
            is not (CameraTargetTag.Overview or CameraTargetTag.Fridge);

    protected override void OnInitialize()
    {
        heatableEntities = CreateGroup(typeof(HeatableComponent));
        openKitchenPanelEntities = CreateGroup(
            typeof(OpenKitchenPanelComponent),
            typeof(StageToggle)
        );
        cameraTargets = CreateGroup(typeof(CameraTarget));
    }

    protected override void OnEnable() => BeginWithFirst(Cameras, Begin);

    private void Begin(IEntity camera)
    {
        MainCamera = camera.Require<CameraComponent>();
        // The step is read at each change of the camera's state, so outside Step2 the camera
        // leaves the back toggle as it is.
        MainCamera
            .State.DistinctUntilChanged()
            .Where(_ => CurrentStep == Step.Step2)
            .Subscribe(_ => BackPanelToggle.IsOn = RestsAtStation)
            .AddTo(Disposer);
        // Set after subscribing, so it also overrides a state that arrives during the
        // subscription.
        BackPanelToggle.IsOn = false;

        (heated, ingredientChanged) = (new(), new());
        // Drops the first value, so that the initial false isn't taken for a change.
        heated.Skip(1).Subscribe(ingredientChanged.Publish).AddTo(Disposer);
        OnEvent<IngredientSliced>(_ => ingredientChanged.Publish(true));
        OnEvent<FoodProcessingCompleted>(_ => ingredientChanged.Publish(true));
        OnEvent<ItemAddedToTrashCan>(_ => ingredientChanged.Publish(true));
        // An oven with two items gives true, an empty one false. Notifying explicitly lets a
        // second full oven count even though the value is true already.
        OnEvent<OvenHeatingCompleted>(e => heated.SetAndNotify(e.Items.Length > 0));
        OnEvent<BlenderSpeedChangedAboveZeroEvent>(_ => HidePanels());
        // There is nothing to accept after that, so the way back is the only way out.
        OnEvent<JuicerStoppedInOpenKitchenEvent>(_ => BackPanelToggle.IsOn = RestsAtStation);
        ForEach(heatableEntities, entity => WatchHeat(entity.Require<HeatableComponent>()));
        ForEach(openKitchenPanelEntities, SetUpPanel);
    }

    /// <summary>
    /// While the blender runs there is no way out. Switching a panel off also releases its input
    /// blocker, through the subscription in SetUpPanel, as long as IsReady holds.
    /// </summary>
    private void HidePanels()
    {
        foreach (var panel in openKitchenPanelEntities.Entities)
            panel.Require<StageToggle>().IsOn = false;
        BackPanelToggle.IsOn = false;
    }

    // The oven tells when it is done, so its heat doesn't count.
    private void WatchHeat(HeatableComponent food) =>
        food
            .Heating.DistinctUntilChanged()
            .Where(_ =>
                IsReady
                && MainCamera.CameraTarget.Value?.Type != CameraTargetTag.Oven
                && food.SceneObject.ActiveSelf
                && MainCamera.State.Value == CameraState.Idle
            )
            .Subscribe(heating => heated.Value = heating)
            .AddTo(Disposer, food);

    private void SetUpPanel(IEntity entity)
    {
        var panel = entity.Require<OpenKitchenPanelComponent>();
        var (shown, button) = (entity.Require<StageToggle>(), panel.Toggle!);
        var touches = button.SceneObject.Pointer();
        var processed = new ItemProcessedEvent();
        // True hides the way back and shows the panel. False never hides a shown panel: it leaves
        // a hidden one hidden, and the event is published either way.
        ingredientChanged
            .Where(_ => CurrentStep is Step.None or Step.Step2)
            .Subscribe(isChanged =>
            {
                // After an empty oven there is nothing to accept, and the way back is the only way out.
                if (isChanged || shown.IsOn)
                    BackPanelToggle.IsOn = false;
                EventSystem.Publish(processed);
                shown.IsOn |= isChanged;
            })
            .AddTo(Disposer, panel);
        // A tap made while other fingers are down doesn't accept.
        touches
            .Click.Where(_ => World.Pointer.Fingers.Count == 1)
            .Subscribe(_ => button.IsOn = true)
            .AddTo(Disposer, panel);
        touches.Down.Subscribe(_ => panel.InputBlocker!.Enabled = true).AddTo(Disposer, panel);
        // Once an accept has begun, lifting the finger must not free the other touches; Leave does
        // that when the camera rests.
        touches
            .Up.Where(_ => IsReady)
            .Subscribe(_ => panel.InputBlocker!.Enabled = false)
            .AddTo(Disposer, panel);
        // Also when the panel goes under the finger, which then is never heard to lift.
        shown
            .isOn.Where(isOn => !isOn && IsReady)
            .Subscribe(_ => panel.InputBlocker!.Enabled = false)
            .AddTo(Disposer, panel);
        button
            .isOn.DistinctUntilChanged()
            .Where(static isOn => isOn)
            .Subscribe(_ => Accept(panel, shown))
            .AddTo(Disposer, panel);
    }

    private void Accept(OpenKitchenPanelComponent panel, StageToggle shown)
    {
        IsReady = false;
        EventSystem.Publish(new AcceptButtonClicked());
        // Set here as well, because the finger may have lifted and cleared it before the click
        // arrived.
        panel.InputBlocker!.Enabled = true;
        // Fixed at the moment of the accept: pieces that come out later are not waited for. A tray
        // with nothing outside adds none.
        var pieces = InventoryEntities
            .Entities.SelectMany(static tray =>
                tray.Require<InventoryComponent>().Outside?.Pieces ?? []
            )
            .ToArray();
        // With no pieces the test holds at the first update, so the camera leaves after about half
        // a second. It also needs a living target; without one, only the timer below can end the
        // wait.
        var putAway = Observable
            .EveryUpdate()
            .Where(_ => panel.Target.IsAlive() && Array.TrueForAll(pieces, IsGone))
            .Take(1)
            .Delay(TimeSpan.FromSeconds(LeaveDelaySeconds))
            .Select(_ => panel.Target);
        var givenUp = Observable
            .Timer(TimeSpan.FromSeconds(LongestWaitSeconds))
            .Select(_ => FindOverview());
        // The first to arrive wins and ends the other. Pieces gone after 4.7 seconds would be
        // ready at 5.2, so the timer at 5 seconds wins and the camera goes to the overview instead
        // of the panel's target.
        putAway
            .Merge(givenUp)
            .Take(1)
            .Subscribe(target => Leave(panel, target))
            .AddTo(Disposer, panel);
        // Waits a tick so as not to switch the button off within its own notification. It has to
        // go off, or DistinctUntilChanged would let no further accept through.
        NextTick(() => panel.Toggle!.IsOn = shown.IsOn = false).AddTo(panel);

        static bool IsGone(IEntity piece) => piece.OwnObject() is not { ActiveSelf: true };
    }

    /// <summary>
    /// Null when there is no overview, and Leave then gives the camera no target.
    /// </summary>
    private CameraTarget? FindOverview() =>
        cameraTargets
            .Entities.Select(static entity => entity.Require<CameraTarget>())
            .FirstOrDefault(static target => target.Type == CameraTargetTag.Overview);

    private void Leave(OpenKitchenPanelComponent panel, CameraTarget? target)
    {
        MainCamera.CameraTarget.Value = target;
        IsReady = true;
        // The blocker outlasts IsReady and goes with the first rig that the stream reports as
        // idle.
        StreamSystem
            .CameraStream.Where(static rig => rig.State.Value == CameraState.Idle)
            .Take(1)
            .Subscribe(_ => panel.InputBlocker!.Enabled = false)
            .AddTo(Disposer, panel);
    }
}
