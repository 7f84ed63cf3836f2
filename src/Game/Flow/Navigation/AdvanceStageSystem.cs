using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Game.Recipes.Smoothie;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>
/// Moves the current recipe one entry on, for the panel's button or for the recipe's own rules. It also picks that
/// button: next or serve.
/// </summary>
public sealed class AdvanceStageSystem : SystemBehaviour
{
    private Group stagePanels = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        stagePanels = CreateGroup(
            typeof(StagePanelComponent),
            typeof(CanvasGroup),
            typeof(StageToggle)
        );

    protected override void OnEnable() =>
        ForEach(
            stagePanels,
            entity =>
                SetUpPanel(entity.Require<StagePanelComponent>(), entity.Require<StageToggle>())
        );

    private void SetUpPanel(StagePanelComponent panel, StageToggle toggle)
    {
        var next = panel.Next!;
        var serving = panel.Serving!;
        foreach (var button in new[] { next, serving })
            button
                .SceneObject.Pointer()
                .Click.Subscribe(_ =>
                {
                    button.IsOn = true;
                    panel.InputBlocker!.Enabled = true;
                })
                .AddTo(Disposer, panel);

        Observable
            .Merge(
                GoesOn(next),
                GoesOn(serving),
                EventSystem.OnEvent<FinishedEatingDishEvent>().AsUnitObservable(),
                EventSystem.OnEvent<FinishedKneadingDoughEvent>().AsUnitObservable(),
                EventSystem.OnEvent<SelectedGlassesEvent>().AsUnitObservable()
            )
            .Do(_ => Advance())
            .DelayFrame(1)
            .Subscribe(_ =>
            {
                next.IsOn = serving.IsOn = false;
                panel.InputBlocker!.Enabled = false;
            })
            .AddTo(Disposer, panel);

        GoesOn(toggle).Subscribe(_ => Choose(next, serving)).AddTo(Disposer, panel);
    }

    // Stage lists may switch a toggle on that is on already: that is no press.
    private static Observable<Unit> GoesOn(StageToggle toggle) =>
        toggle.isOn.DistinctUntilChanged().Where(static on => on).AsUnitObservable();

    private void Advance()
    {
        if (
            StageNavigationEntities.CurrentStageNavigationComponent
            is not { Preference: { } way } current
        )
            return;
        var index = way.IndexOf(current.CurrentStage.Value);
        if (index >= 0)
            current.CurrentStage.Value =
                index + 1 < way.Stages.Count ? way.Stages[index + 1].Position : default;
    }

    // The dish is served from the last entry but one.
    private void Choose(StageToggle next, StageToggle serving)
    {
        if (StageNavigationEntities.CurrentStageNavigationComponent?.Preference is not { } way)
            return;
        var serves = way.Stages[^2].Position == StageNavigationEntities.CurrentStepStage.Value;
        serving.SceneObject.SetActive(serves);
        next.SceneObject.SetActive(!serves);
    }
}
