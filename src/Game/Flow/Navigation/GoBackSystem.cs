using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>Shows the back button where there is a way back, and leads the current recipe there.</summary>
public sealed class GoBackSystem : SystemBehaviour
{
    /// <summary>Seconds. The last piece flies for 0.4 of them, and only then the back button shows.</summary>
    private const double PauseAfterUndo = 1.4;

    /// <summary>Seconds without a tap that end a run of taps on the undo button.</summary>
    private const double PauseAfterTap = 0.7;

    private readonly SerialDisposable backButtonNavigationPanelDisposer = new();
    private Group goBackEntities = null!;
    private double deafUntil;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The undo button's panel: the two buttons share a place, so only one of them shows.</summary>
    [Persistent]
    public StageToggle? UndoPanel { get; set; }

    protected override void OnInitialize() =>
        goBackEntities = CreateGroup(typeof(BackComponent), typeof(StageToggle));

    /// <summary>Shows the panel only once a running undo has finished. A newer request replaces one that waits.</summary>
    public void SetBackButtonNavigationPanelActive(
        BackComponent back,
        StageToggle panel,
        bool active
    )
    {
        backButtonNavigationPanelDisposer.Disposable = null;
        if (!active || !back.IsUndoing.Value)
        {
            panel.IsOn = active;
            return;
        }
        panel.IsOn = false;
        backButtonNavigationPanelDisposer.Disposable = back
            .IsUndoing.Where(static undoing => !undoing)
            .Take(1)
            .Subscribe(_ => panel.IsOn = true)
            .AddTo(back)
            .AddTo(panel);
    }

    protected override void OnEnable()
    {
        OnEvent<UndoIngredientEvent>(_ => deafUntil = World.Clock.Seconds + PauseAfterUndo);
        ForEach(
            goBackEntities,
            entity =>
            {
                var back = entity.Require<BackComponent>();
                Show(back, entity.Require<StageToggle>());
                HearButton(back, entity.Require<StageToggle>());
                back.Toggle!.isOn.DistinctUntilChanged()
                    .Where(static on => on)
                    .Subscribe(_ => GoBack(back))
                    .AddTo(Disposer, back);
            }
        );
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        backButtonNavigationPanelDisposer.Disposable = null;
    }

    private void Show(BackComponent back, StageToggle panel)
    {
        var undoLinked = true;
        var previousPosition = default(StepStage);
        var previousTag = CameraTargetTag.Overview;

        StreamSystem
            .ProgressionStream.Subscribe(e =>
            {
                var isPizzaBeyondBaking =
                    e is
                    {
                        RecipeName: RecipeType.Pizza,
                        State: { Step: Step.Step3, Stage: >= Stage.Stage2 }
                    };
                undoLinked = !isPizzaBeyondBaking;
                var leaves =
                    e.CameraState == CameraState.Transitioning
                    && e.CameraTargetTag != previousTag
                    && e.State != default;
                if (panel.IsOn && (e.State != previousPosition || leaves))
                    SetBackButtonNavigationPanelActive(back, panel, false);
                if (e.CameraState == CameraState.Idle)
                {
                    if (isPizzaBeyondBaking)
                        SetBackButtonNavigationPanelActive(back, panel, false);
                    else if (e.State.Step is Step.Step1 or Step.Step3 or Step.Any)
                        SetBackButtonNavigationPanelActive(back, panel, true);
                }
                previousPosition = e.State;
                previousTag = e.CameraTargetTag;
            })
            .AddTo(Disposer, back);

        OnEvent<PizzaBakedEvent>(_ => SetBackButtonNavigationPanelActive(back, panel, false))
            .AddTo(back);

        UndoPanel
            ?.isOn.DistinctUntilChanged()
            .Where(_ => undoLinked)
            .Subscribe(undo =>
            {
                if (undo)
                    SetBackButtonNavigationPanelActive(back, panel, false);
                else if (StageNavigationEntities.CurrentStepStage.Value.Step == Step.Step3)
                    SetBackButtonNavigationPanelActive(back, panel, true);
            })
            .AddTo(Disposer, back);
    }

    private void HearButton(BackComponent back, StageToggle panel)
    {
        var button = back.Toggle!;
        var touches = button.SceneObject.Pointer();
        touches
            .Click.Where(_ => !back.IsUndoing.Value && World.Pointer.Fingers.Count == 1)
            .Subscribe(_ =>
            {
                // A child that taps on after the last piece means the undo button, whose place this one has taken.
                var now = World.Clock.Seconds;
                if (now < deafUntil)
                    deafUntil = Math.Max(deafUntil, now + PauseAfterTap);
                else
                    button.IsOn = true;
            })
            .AddTo(Disposer, back);
        touches.Down.Subscribe(_ => back.InputBlocker!.Enabled = true).AddTo(Disposer, back);
        // A finger whose button has gone is never heard to lift.
        panel
            .isOn.DistinctUntilChanged()
            .Where(isOn => !isOn && !button.IsOn)
            .Subscribe(_ => back.InputBlocker?.Enabled = false)
            .AddTo(Disposer, back);
        // Later than the click, which comes after the release and decides whether the press counts.
        touches
            .Up.Subscribe(_ =>
                World.EndOfFrame.Post(() =>
                {
                    if (!button.IsOn)
                        back.InputBlocker!.Enabled = false;
                })
            )
            .AddTo(Disposer, back);
    }

    private void GoBack(BackComponent back)
    {
        back.InputBlocker!.Enabled = true;
        if (
            StageNavigationEntities.CurrentStageNavigationComponent is
            { Preference: { } way } current
        )
        {
            var index = way.IndexOf(current.CurrentStage.Value);
            if (index >= 0 && index - way.Stages[index].UndoStages is >= 0 and var goal)
                current.CurrentStage.Value = way.Stages[goal].Position;
        }
        StreamSystem
            .CameraStream.Where(static rig => rig.State.Value == CameraState.Idle)
            .Take(1)
            .Subscribe(_ => back.InputBlocker!.Enabled = false)
            .AddTo(Disposer, back);
        NextTick(() => back.Toggle!.IsOn = false).AddTo(back);
    }
}
