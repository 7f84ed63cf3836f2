using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Ordering;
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

    private Group seats = null!;
    private SceneObject? dish;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public CurrentCustomers CurrentCustomers { get; set; } = null!;

    protected override void OnInitialize() => seats = CreateGroup(typeof(SeatComponent));

    protected override void OnEnable()
    {
        ServePictureMeals();
        ReportCleanTable();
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

    /// <summary>Nothing is really cooked yet, so the dish gets its picture from the menu, and goes when the recipe ends.</summary>
    private void ServePictureMeals()
    {
        OnEvent<RecipeOrderedEvent>(ordered => dish = ordered.Dish.SceneObject);
        StreamSystem
            .RecipeCompletedAndFaded.Where(_ => dish.IsAlive())
            .Subscribe(_ => ServePictureMeal(dish!.Get<DishComponent>()!))
            .AddTo(Disposer);
        StageNavigationEntities
            .CurrentStepStage.Where(static position => position == default)
            .Subscribe(_ => dish.OrNull()?.Destroy())
            .AddTo(Disposer);
    }

    private void ServePictureMeal(DishComponent order)
    {
        foreach (var seat in seats.Entities.Select(static seat => seat.Require<SeatComponent>()))
            if (seat.CustomerTransform.Value == order.Customer!.ViewTransform())
                order.Transform.Position = seat.PlateAnchor!.Position;
        if (World.Resources.Load<SceneObject>($"Meals/{order.Recipe.AsString()}") is { } meal)
            TemplateFactory.Instantiate(meal, order.SceneObject);
    }

    /// <summary>Nobody cleans yet: the table counts as clean a moment after the last guest has gone.</summary>
    private void ReportCleanTable() =>
        EventSystem
            .OnEvent<CharacterExitedRestaurantEvent>()
            .Delay(TimeSpan.FromSeconds(1))
            .Where(_ => CurrentCustomers.Entities.Count == 0)
            .Subscribe(_ => EventSystem.Publish(new CleaningEvent(IsFinished: true)))
            .AddTo(Disposer);

    private bool RestsAtItsStage(StageNavigationEvent e) =>
        e.CameraState == CameraState.Idle
        && StageNavigationEntities.CurrentStageNavigationComponent?.Preference is { } way
        && way.Stages.Exists(entry =>
            entry.Position == e.State && entry.Camera.Name == e.CameraTargetTag
        );
}
