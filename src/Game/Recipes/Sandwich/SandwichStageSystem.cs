/*
 * Sets the condition under which each stage of the sandwich counts as done. OnIdle picks it by the
 * event's step and stage: a selected bread, then a cut one, then the fridge check, and at the end
 * a top half that isn't moving under physics. The selection and the top's body are changed by
 * SandwichSystem and BreadHalves; here they are only read.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Recipes.Sandwich;

/// <summary>Says when a stage of the sandwich is done.</summary>
public sealed class SandwichStageSystem() : RecipeStageSystem(RecipeType.Sandwich)
{
    private Group breadEntities = null!;
    private StageToggle sandwichPlateAbsorb = null!;

    protected override Observable<bool>[] Dependencies =>
        [NeedToggle("SandwichPlate/Container/Absorb", absorb => sandwichPlateAbsorb = absorb)];

    protected override void OnInitialize() => breadEntities = CreateGroup(typeof(BreadComponent));

    protected override void OnIdle(StageNavigationEvent e)
    {
        switch (e.State)
        {
            case (Step.Step1, Stage.Stage1):
                Poll(StagePanel, () => AnyBread(static bread => bread.IsSelected.Value));
                break;
            case (Step.Step1, Stage.Stage2):
                Poll(StagePanel, () => AnyBread(static bread => bread.IsCut));
                break;
            case (Step.Step2, _):
                PollFridgeOverview(e);
                break;
            case (Step.Step3, Stage.Stage1 or Stage.Stage2):
                Poll(StagePanel, static () => true);
                break;
            // BreadHalves.Drop makes the top's body non-kinematic and Freeze ends that, so a
            // falling or settling top holds the stage back. A bun without an upper half, or whose
            // half has no body, doesn't match the pattern and blocks nothing.
            case (Step.Step3, Stage.Stage3)
                when sandwichPlateAbsorb.Get<AbsorberComponent>() != null:
                Poll(
                    StagePanel,
                    () =>
                        !AnyBread(static bread =>
                            bread.UpperHalfBread.OrNull()?.Get<Body>() is { IsKinematic: false }
                        )
                );
                break;
        }
    }

    private bool AnyBread(Func<BreadComponent, bool> condition) => Any(breadEntities, condition);
}
