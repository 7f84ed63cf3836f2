using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes;

/// <summary>
/// The stages whose cooking doesn't exist yet: the way on is offered as soon as the camera rests there, and at the
/// table the dish is eaten by itself. A recipe that gets its own rules loses its row here.
/// </summary>
public sealed class UnbuiltStages : SystemBehaviour
{
    private static readonly TimeSpan EatingTime = TimeSpan.FromSeconds(3);

    private static readonly Dictionary<RecipeType, Step[]> Rows = new()
    {
        [RecipeType.Pizza] = [Step.Step1, Step.Step2, Step.Step3],
        [RecipeType.Pasta] = [Step.Step1, Step.Step2],
        [RecipeType.Wok] = [Step.Step1, Step.Step2, Step.Step3],
        [RecipeType.Salad] = [Step.Step1, Step.Step2, Step.Step3],
        [RecipeType.Sandwich] = [Step.Step1, Step.Step2, Step.Step3],
        [RecipeType.Smoothie] = [Step.Step1, Step.Step2, Step.Step3],
    };

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    protected override void OnEnable()
    {
        var eating = new SerialDisposable().AddTo(Disposer);
        StreamSystem
            .ProgressionStream.Where(RestsAtItsStage)
            .Subscribe(e =>
            {
                if (e.State.Step == Step.Step4)
                    eating.Disposable = Observable
                        .Timer(EatingTime)
                        .Subscribe(_ => EventSystem.Publish(new FinishedEatingDishEvent(null)));
                else if (Rows[e.RecipeName].Contains(e.State.Step))
                    StageToggleEntities.GetStageToggle("StagePanel")!.IsOn = true;
            })
            .AddTo(Disposer);
    }

    private bool RestsAtItsStage(StageNavigationEvent e) =>
        e.CameraState == CameraState.Idle
        && StageNavigationEntities.CurrentStageNavigationComponent?.Preference is { } way
        && way.Stages.Exists(entry =>
            entry.Position == e.State && entry.Camera.Name == e.CameraTargetTag
        );
}
