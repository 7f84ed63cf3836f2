/*
 * Sets the animator's IsSmoothie flag on every blender when the camera begins a transition and a
 * stage event is current. The flag comes from IsFinishingSmoothie, a test that BlenderAudioSystem
 * uses too.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Blender.Effects;

/// <summary>Dresses the blender up while a smoothie is finished. It changes only as the camera sets out.</summary>
public sealed class ChangeBlenderBodySystem : SystemBehaviour
{
    private Group blenders = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        blenders = CreateGroup(typeof(BlenderComponent), typeof(Animator));

    protected override void OnEnable() =>
        StreamSystem
            .CameraStateStream.Where(state =>
                state == CameraState.Transitioning
                && StageNavigationEntities.CurrentStageEvent != null
            )
            .Subscribe(_ => DressBlenders())
            .AddTo(Disposer);

    /// <summary>
    /// Writes false as well as true, so the first such transition after the smoothie's last step
    /// also undresses the blender.
    /// </summary>
    private void DressBlenders()
    {
        foreach (var blender in blenders.Entities)
            blender
                .Require<Animator>()
                .SetBool(
                    AnimatorParameters.IsSmoothie,
                    StageNavigationEntities.IsFinishingSmoothie()
                );
    }
}

internal static class SmoothieStep
{
    /// <summary>
    /// With no current recipe, or one without a RecipeTagComponent, the name is null and the answer
    /// is false. A smoothie at any step other than Step3 gives false too.
    /// </summary>
    public static bool IsFinishingSmoothie(this StageNavigationEntities recipes) =>
        recipes.CurrentStepStage.Value.Step == Step.Step3
        && recipes.CurrentStageNavigationComponent?.Get<RecipeTagComponent>()?.RecipeName
            == RecipeType.Smoothie;
}
