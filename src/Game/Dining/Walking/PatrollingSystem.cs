using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Walking;

/// <summary>
/// Sends whoever has no path along the street now and then, except while a recipe is cooked. From the end of a meal until
/// the next guests are called nobody sets out either, or they would still be passing the window.
/// </summary>
public sealed class PatrollingSystem : SystemBehaviour
{
    private static readonly RangedFloat FirstDelay = new(1, 7);
    private static readonly RangedFloat Period = new(3, 5);
    private static readonly Vector3 BesideStart = new(.1f, 0, 0);

    private Group patrollers = null!;
    private bool isPreparingRecipe;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    /// <summary>Walkers jump to their starts, so those lie out of sight.</summary>
    [Persistent]
    public List<PathComponent> Paths = [];

    protected override void OnInitialize() =>
        patrollers = CreateGroup(typeof(ViewComponent), typeof(WalkerComponent), typeof(Animator));

    protected override void OnEnable()
    {
        FollowRecipes(StreamSystem.RecipeStartedAndFaded, isPreparing: true);
        FollowRecipes(StreamSystem.RecipeCompletedAndFaded, isPreparing: false);
        FollowRecipes(StreamSystem.RecipeRestartedAndFaded, isPreparing: false);
        ForEach(patrollers, TryPatrol);
    }

    private void FollowRecipes(Observable<IEntity?> recipes, bool isPreparing) =>
        recipes
            .Where(static recipe => recipe != null)
            .Subscribe(_ => isPreparingRecipe = isPreparing)
            .AddTo(Disposer);

    /// <summary>One timer at once, and one more whenever the walker is without a path.</summary>
    private void TryPatrol(IEntity entity)
    {
        var walker = entity.Require<WalkerComponent>();
        walker
            .Path.DistinctUntilChanged()
            .Where(static path => path == null)
            .Prepend(walker.Path.Value)
            .SelectMany(_ => NextFreePath())
            .Where(_ => walker.Path.Value == null)
            .Subscribe(path =>
            {
                walker.Transform.Position = path.Waypoints[0].Transform.Position + BesideStart;
                walker.Path.Value = path;
                path.CurrentOccupant.Value = entity.ViewTransform();
            })
            .AddTo(Disposer, walker);
    }

    private Observable<PathComponent> NextFreePath() =>
        Observable
            .Timer(
                TimeSpan.FromSeconds(FirstDelay.Draw(World.Chance)),
                TimeSpan.FromSeconds(Period.Draw(World.Chance))
            )
            .Where(_ =>
                !isPreparingRecipe && SeatedCustomers.Entities.Count > 0 && Paths.Exists(IsFree)
            )
            .Take(1)
            .Select(_ =>
            {
                var free = Paths.FindAll(IsFree);
                return free[World.Chance.Next(free.Count)];
            });

    private static bool IsFree(PathComponent path) => !path.CurrentOccupant.Value.IsAlive();
}
