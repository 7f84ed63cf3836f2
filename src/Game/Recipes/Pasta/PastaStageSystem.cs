using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>Offers the way on when the pasta is done, and takes it when the pot has been emptied.</summary>
public sealed class PastaStageSystem() : RecipeStageSystem(RecipeType.Pasta)
{
    /// <summary>Boiling alone cooks to 0.5 at most.</summary>
    private const float Done = 0.49f;

    private readonly SerialDisposable stepStageDisposer = new();
    private Group potDrainers = null!;
    private Group cameraTargets = null!;
    private StageToggle nextButton = null!;
    private AbsorberComponent? absorbComponent;
    private DrainerComponent drainer = null!;
    private CameraComponent camera = null!;
    private CameraTarget stoveTarget = null!;

    public int MinimumRequiredPasta { get; init; } = 1;

    protected override Observable<bool>[] Dependencies =>
        [
            NeedToggle(
                "Pot/Container/PotAbsorb",
                toggle => absorbComponent = toggle.Get<AbsorberComponent>()
            ),
            NeedToggle("StagePanel/NextButton", toggle => nextButton = toggle),
            Need<DrainerComponent>(potDrainers.OnAdd(), found => drainer = found),
            Need<CameraComponent>(StreamSystem.CameraReady, found => camera = found),
            Need<CameraTarget>(
                cameraTargets.OnAdd().Where(IsPlainStoveView),
                found => stoveTarget = found
            ),
        ];

    protected override void OnInitialize()
    {
        potDrainers = CreateGroup(typeof(PotComponent), typeof(DrainerComponent));
        cameraTargets = CreateGroup(typeof(CameraTarget));
    }

    protected override void OnTransitioning(StageNavigationEvent e) => ResetDrainer();

    protected override void OnIdle(StageNavigationEvent e)
    {
        stepStageDisposer.Disposable = null;
        switch (e.State)
        {
            case (Step.Step1, Stage.Stage1):
                Poll(StagePanel, () => CountDone() >= MinimumRequiredPasta);
                stepStageDisposer.Disposable = OnEvent<FinishedPouringPastaEvent>(_ =>
                    ShowPlainStoveView()
                );
                break;
            case (Step.Step1, Stage.Stage2) when absorbComponent is { } pot:
                StageNavigationEntities
                    .EveryUpdateUntilStageChanged()
                    .Where(_ => pot.Items.Count < 1)
                    .Take(1)
                    .Subscribe(_ => FinishDraining())
                    .AddTo(Disposer, StagePanel, pot);
                break;
            case (Step.Step2, _):
                PollFridgeOverview(e);
                break;
        }
    }

    private static Observable<bool> Need<T>(Observable<IEntity> entities, Action<T> keep)
        where T : class =>
        entities.Do(entity => keep(entity.Require<T>())).Select(static _ => true);

    private static bool IsPlainStoveView(IEntity view) =>
        view.Require<CameraTarget>().Type == CameraTargetTag.Stove
        && !view.HasComponent<StageTagComponent>()
        && !view.HasComponent<RecipeTagComponent>();

    private int CountDone()
    {
        if (absorbComponent == null)
            return 0;
        var count = 0;
        foreach (var item in absorbComponent.Items)
            if (item.OrNull()?.Get<HeatableComponent>()?.CookedPercent.Value > Done)
                count++;
        return count;
    }

    private void ShowPlainStoveView()
    {
        if (camera.CameraTarget.Value?.Type == CameraTargetTag.Stove)
            camera.CameraTarget.Value = stoveTarget;
    }

    private void FinishDraining()
    {
        // This is a press: the recipe goes on at once.
        nextButton.IsOn = true;
        ResetDrainer();
    }

    private void ResetDrainer() => drainer.IsDraining.SetAndNotify(false);
}
