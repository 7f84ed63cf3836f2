using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes.Smoothie;

/// <summary>Says when a stage of the smoothie is done, and empties what the child goes back to. The choice of a glass ends by itself.</summary>
public sealed class SmoothieStageSystem() : RecipeStageSystem(RecipeType.Smoothie)
{
    public const float ServedScale = 1.5f;

    private Group creams = null!;
    private Group dishParts = null!;
    private Group liquids = null!;
    private Group straws = null!;
    private Group juicers = null!;

    protected override void OnInitialize()
    {
        creams = CreateGroup(typeof(CreamComponent));
        dishParts = CreateGroup(typeof(DishPartComponent));
        liquids = CreateGroup(typeof(LiquidComponent));
        straws = CreateGroup(typeof(StrawComponent), typeof(Animator));
        juicers = CreateGroup(typeof(JuicerComponent), typeof(ProcessedLiquidComponent));
    }

    protected override void OnIdle(StageNavigationEvent e)
    {
        switch (e.State)
        {
            case (Step.Step2, _):
                PollFridgeOverview(e);
                break;
            case (Step.Step3, Stage.Stage1) when e.CameraTargetTag == CameraTargetTag.Recipe:
                Poll(
                        StagePanel,
                        () =>
                            !Any<LiquidComponent>(liquids, static drink => drink.Percent.Value <= 0)
                    )
                    .AddTo(OverviewPanel);
                break;
            case (Step.Step3, Stage.Stage2):
                StagePanel.IsOn = true;
                RemoveCream();
                break;
            case (Step.Step3, Stage.Stage3):
                StagePanel.IsOn = true;
                break;
            case (Step.Step4, Stage.Stage1):
                foreach (var part in dishParts.Entities)
                    part.ViewTransform().LocalScale *= ServedScale;
                break;
        }
    }

    protected override void OnTransitioning(StageNavigationEvent e)
    {
        switch (e.State)
        {
            case (Step.Step3, Stage.Stage1):
                ResetFilling();
                break;
            case (Step.Step4, Stage.Stage1):
                foreach (var straw in straws.Entities)
                    straw.Require<Animator>().SetBool(AnimatorParameters.IsOn, true);
                break;
        }
    }

    private void RemoveCream()
    {
        foreach (var cream in creams.Entities)
            cream.Require<CreamComponent>().Percent.Value = 0;
    }

    private void ResetFilling()
    {
        RemoveCream();
        foreach (var liquid in liquids.Entities)
            liquid.Require<LiquidComponent>().Percent.Value = 0;
        foreach (var juicer in juicers.Entities)
        {
            var juice = juicer.Require<ProcessedLiquidComponent>();
            juice.TargetColor.Value = Color.Clear;
            juice.CurrentColor.Value = Color.Clear;
        }
    }
}
