using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Flow.Loading.Sets;

/// <summary>Has the stations there while something is cooked, and tidies them away after the meal.</summary>
public sealed class RecipeSceneDependencyLoadingSystem : SystemBehaviour
{
    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    [Persistent]
    public MultiSceneSetup RecipeCoreSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup FridgeSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup StoveSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup OvenSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup BBQSetup { get; set; } = new();

    [Persistent]
    public MultiSceneSetup CuttingBoardSetup { get; set; } = new();

    private MultiSceneSetup[] Stations =>
        [FridgeSetup, StoveSetup, OvenSetup, BBQSetup, CuttingBoardSetup];

    protected override void OnEnable()
    {
        base.OnEnable();
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ =>
            {
                EventSystem.Load(RecipeCoreSetup, shouldFade: true);
                foreach (var station in Stations)
                    EventSystem.Load(station, shouldFade: true);
            })
            .AddTo(Disposer);
        if (QualitySettingsSystem.IsLowEnd())
            Observable
                .Merge(StreamSystem.RecipeCompletedAndFaded, StreamSystem.RecipeRestartedAndFaded)
                .Where(static recipe => recipe != null)
                .Subscribe(_ => UnloadStations())
                .AddTo(Disposer);

        var waitForCleaning = new SerialDisposable().AddTo(Disposer);
        OnEvent<FinishedEatingMealEvent>(_ =>
            waitForCleaning.Disposable = UnloadOnceTableIsClean()
        );
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!EcsApplication.IsQuitting)
            UnloadAfterMeal();
    }

    /// <summary>The core's main scene stays.</summary>
    private void UnloadStations()
    {
        EventSystem.Unload(RecipeCoreSetup, shouldFade: true, from: 1);
        foreach (var station in Stations)
            EventSystem.Unload(station, shouldFade: true);
    }

    private IDisposable UnloadOnceTableIsClean() =>
        EventSystem
            .OnEvent<CleaningEvent>()
            .Where(static cleaning => cleaning.IsFinished)
            .Take(1)
            .SelectMany(_ => StreamSystem.CameraStream)
            .Where(static rig => rig.RestsAt(CameraTargetTag.Table))
            .Take(1)
            .Subscribe(_ => UnloadAfterMeal());

    private void UnloadAfterMeal()
    {
        EventSystem.Unload(RecipeCoreSetup, shouldFade: true);
        EventSystem.Unload(StoveSetup, shouldFade: true);
        EventSystem.Unload(FridgeSetup, shouldFade: true);
    }
}
