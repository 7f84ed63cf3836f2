/*
 * Plays the salad's rustling each time the stirrer is dragged, but only while the current stage is
 * the third step of the salad recipe, so the same event in another recipe or step makes no sound
 * here.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Recipes.Salad;

/// <summary>The leaves rustle under the salad's spoon.</summary>
internal sealed class TossingAudioSystem : SystemBehaviour
{
    [Inject]
    public StageNavigationEntities Stages { get; set; } = null!;

    protected override void OnEnable() =>
        OnEvent<StirrerDraggedEvent>(_ =>
        {
            if (
                Stages.CurrentStageEvent is { RecipeName: RecipeType.Salad, State.Step: Step.Step3 }
            )
                EventSystem.PlaySound("preparationBoard/move/salad");
        });
}
