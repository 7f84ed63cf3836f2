using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>
/// Gives a recipe up: after a second, confirming tap on the reset button, and whenever the menu opens for a new order.
/// </summary>
public sealed class ResetRecipeSystem : SystemBehaviour
{
    private Group stageNavigators = null!;

    [Persistent]
    public StageToggle? ResetRecipeButtonPanelToggle { get; set; }

    [Persistent]
    public ConfirmableButtonComponent? ResetRecipeButton { get; set; }

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        stageNavigators = CreateGroup(typeof(StageNavigationComponent));
        ResetRecipeButtonPanelToggle!.IsOn = false;
    }

    public void ResetRecipes()
    {
        ResetRecipeButtonPanelToggle!.IsOn = false;
        foreach (var recipe in stageNavigators.Entities.ToArray())
            recipe.Require<StageNavigationComponent>().CurrentStage.Value = default;
    }

    protected override void OnEnable()
    {
        Cameras
            .OnAdd()
            .Select(static camera => camera.Require<CameraComponent>())
            .Subscribe(rig =>
                rig.CameraTarget.DistinctUntilChanged()
                    .DelayFrame(1)
                    .Subscribe(target =>
                        ResetRecipeButtonPanelToggle!.IsOn =
                            target?.Type == CameraTargetTag.Overview && IsAnythingUnfinished()
                    )
                    .AddTo(Disposer, rig)
            )
            .AddTo(Disposer);

        ResetRecipeButton!.OnConfirmed(ResetRecipes).AddTo(Disposer);

        StreamSystem.FoodMenuOpened.Subscribe(_ => ResetRecipes()).AddTo(Disposer);
    }

    /// <summary>Something has been prepared, and the dish doesn't stand on the table yet.</summary>
    private bool IsAnythingUnfinished()
    {
        foreach (var recipe in stageNavigators.Entities)
            if (
                recipe.Require<StageNavigationComponent>().CurrentStage.Value is
                { Step: Step.Step2 or Step.Step3, Stage: Stage.Stage1 }
            )
                return true;
        return false;
    }
}
