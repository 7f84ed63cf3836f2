/*
 * Sets what must hold before each stage of the salad counts as done, and tidies the bowl's
 * contents as the fridge step runs. KeepBowl stores the absorber and its anchor when the needed
 * toggle arrives, and two groups supply the heads and the leaf pieces. OnIdle then picks the check
 * for the event's stage, reading state that SaladSystem changes: which head is selected, how many
 * heads there are and which pieces have been pulled.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Game.Recipes.Salad;

/// <summary>Says when a stage of the salad is done, and puts leaves that fell beside the bowl back into it.</summary>
public sealed class SaladStageSystem() : RecipeStageSystem(RecipeType.Salad)
{
    /// <summary>One more is the working head, which goes with its last leaf.</summary>
    private const int HeadsOnDisplay = 3;

    private const float BelowAnchor = 0.15f;

    private Group lettuceEntities = null!;
    private Group pieces = null!;
    private AbsorberComponent bowlAbsorb = null!;
    private InputAnchorComponent inputAnchor = null!;

    protected override Observable<bool>[] Dependencies =>
        [NeedToggle("Bowl/Container/Absorb", KeepBowl)];

    protected override void OnInitialize()
    {
        lettuceEntities = CreateGroup(typeof(LettuceComponent));
        pieces = CreateGroup(typeof(LettucePieceComponent), typeof(Body));
    }

    protected override void OnIdle(StageNavigationEvent e)
    {
        switch (e.State)
        {
            case (Step.Step1, Stage.Stage1):
                Poll(
                    StagePanel,
                    () =>
                        Any<LettuceComponent>(lettuceEntities, static head => head.IsSelected.Value)
                );
                break;
            case (Step.Step1, Stage.Stage2):
                // The working head makes four. When its leaves are gone, SaladSystem.TurnHead
                // destroys it and the count is back at three.
                Poll(StagePanel, () => lettuceEntities.Entities.Count == HeadsOnDisplay);
                break;
            case (Step.Step2, _):
                MoveLettuceIntoBowl();
                PollFridgeOverview(e);
                break;
            case (Step.Step3, Stage.Stage1):
                StagePanel.IsOn = true;
                break;
            case (Step.Step3, Stage.Stage2 or Stage.Stage3):
                Poll(StagePanel, static () => true);
                break;
        }
    }

    private void KeepBowl(StageToggle absorb)
    {
        bowlAbsorb = absorb.Get<AbsorberComponent>()!;
        inputAnchor = bowlAbsorb.InteractionArea.Value!.Get<InputAnchorComponent>()!;
    }

    private void MoveLettuceIntoBowl()
    {
        foreach (var entity in pieces.Entities)
        {
            var piece = entity.Require<LettucePieceComponent>();
            // A piece stays put only if the absorber lists it and it also lies inside. One that is
            // still listed but has rolled out fails the second test and is put back.
            if (!piece.IsPulled || LiesInBowl(piece.SceneObject))
                continue;
            piece.SceneObject.SetParent(
                bowlAbsorb.Container.Value!.SceneObject,
                keepWorldPose: false
            );
            // Set after the change of parent, which doesn't keep the world pose. Physics takes
            // over from here once the body is no longer kinematic.
            piece.Transform.Position = inputAnchor.DrawPlace() - Vector3.UnitY * BelowAnchor;
            entity.Require<Body>().IsKinematic = false;
        }
    }

    private bool LiesInBowl(SceneObject piece) =>
        bowlAbsorb.Items.Contains(piece) && bowlAbsorb.IsInside(piece);
}
