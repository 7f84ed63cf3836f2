using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Fluids.Pouring;

/// <summary>Marks the one object in whose space streams simulate. Nothing is poured or sprinkled without it.</summary>
public sealed class SauceSimulationSpace : ComponentBehaviour;

/// <summary>
/// A system that fills a pool when a recipe starts, so that nothing is made in a drag. The pool is destroyed at once when
/// the recipe is given up, and bit by bit after the meal.
/// </summary>
public abstract class RecipePoolSystem : SystemBehaviour
{
    /// <summary>At one a tick, the dots of a box would still be going when the next recipe has made its own.</summary>
    private const int MostTicksToDestroy = 60;

    private Group sauceSimulationSpaceEntities = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public TemplatePool Pool { get; } = new();

    /// <summary>Subscriptions that end with the recipe.</summary>
    protected CompositeDisposable RecipeDisposer { get; } = [];

    protected Transform SimulationSpace { get; private set; } = null!;

    protected virtual Observable<Unit> MealOver =>
        StreamSystem
            .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
            .AsTrigger();

    protected override void OnInitialize() =>
        sauceSimulationSpaceEntities = CreateGroup(
            typeof(SauceSimulationSpace),
            typeof(ViewComponent)
        );

    protected override void OnEnable() =>
        BeginWithFirst(sauceSimulationSpaceEntities, FollowRecipes);

    /// <summary>The place to subscribe: the simulation space is there.</summary>
    protected abstract void Begin();

    protected abstract void WarmUp(RecipeType recipe);

    /// <summary>Forgets what the system keeps of a recipe besides the pool.</summary>
    protected abstract void CleanUp();

    /// <summary>Until the recipe ends, calls the handler for every member that serves it.</summary>
    protected void ForEachOfRecipe(IGroup group, RecipeType recipe, Action<IEntity> handler) =>
        group
            .OnAdd()
            .Where(entity => entity.Serves(recipe))
            .Subscribe(handler)
            .AddTo(RecipeDisposer);

    private void FollowRecipes(IEntity space)
    {
        SimulationSpace = space.ViewTransform();
        Disposable.Create(RecipeDisposer.Clear).AddTo(Disposer);
        MealOver.Subscribe(_ => DestroySlowly(EndRecipe())).AddTo(Disposer);
        StreamSystem
            .RecipeRestartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => EndRecipe().ForEach(static copy => copy.Destroy()))
            .AddTo(Disposer);
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(recipe =>
            {
                RecipeDisposer.Clear();
                WarmUp(recipe!.Require<RecipeTagComponent>().RecipeName);
            })
            .AddTo(Disposer);
        Begin();
    }

    private void DestroySlowly(List<SceneObject> copies)
    {
        foreach (var share in copies.Chunk(MostTicksToDestroy))
            StartRoutine(DestroyUtilities.Destroy(share.ToList(), 0));
    }

    private List<SceneObject> EndRecipe()
    {
        RecipeDisposer.Clear();
        CleanUp();
        return Pool.TakeAll();
    }
}
