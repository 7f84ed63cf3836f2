using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes;

/// <summary>
/// The base of each recipe's stage system, which decides when the work of a stage is done and then offers the way on.
/// Events that come before its toggles wait for them.
/// </summary>
public abstract class RecipeStageSystem(RecipeType recipe) : SystemBehaviour
{
    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    public ReactiveValue<bool> DependenciesLoaded { get; } = new();

    /// <summary>Carries the next button, or the serving button.</summary>
    protected StageToggle StagePanel { get; private set; } = null!;

    /// <summary>The way out of the fridge.</summary>
    protected StageToggle OverviewPanel { get; private set; } = null!;

    /// <summary>One stream for each further thing that the recipe needs, see <see cref="NeedToggle"/>.</summary>
    protected virtual Observable<bool>[] Dependencies => [];

    protected override void OnEnable()
    {
        Observable
            .CombineLatest([
                NeedToggle("StagePanel", panel => StagePanel = panel),
                NeedToggle("OverviewPanel", panel => OverviewPanel = panel),
                .. Dependencies,
            ])
            .Subscribe(found => DependenciesLoaded.Value = !found.Contains(false))
            .AddTo(Disposer);
        StreamSystem
            .ProgressionStream.Where(e => e.RecipeName == recipe)
            .HeldUntil(DependenciesLoaded)
            .Subscribe(e =>
            {
                if (e.CameraState == CameraState.Idle)
                    OnIdle(e);
                else if (e.CameraState == CameraState.Transitioning)
                    OnTransitioning(e);
            })
            .AddTo(Disposer);
    }

    /// <summary>The camera rests at a stage; again whenever the child comes back to it.</summary>
    protected abstract void OnIdle(StageNavigationEvent e);

    /// <summary>The camera sets out for a stage.</summary>
    protected virtual void OnTransitioning(StageNavigationEvent e) { }

    /// <summary>Hands every toggle of that path to <paramref name="keep"/>, and yields true for it.</summary>
    protected Observable<bool> NeedToggle(string path, Action<StageToggle> keep) =>
        StageToggleEntities
            .GetStageToggleAsync(path, firstOrDefault: false)
            .Do(onNext: keep)
            .Select(static toggle => toggle.IsAlive());

    /// <summary>Switches the panel on in the first tick of this stage in which the condition holds.</summary>
    protected IDisposable Poll(StageToggle panel, Func<bool> condition) =>
        StageNavigationEntities
            .EveryUpdateUntilStageChanged()
            .TakeWhile(_ => !panel.IsOn)
            .Subscribe(_ => panel.IsOn = condition())
            .AddTo(Disposer, panel);

    /// <summary>The child may leave the fridge once some tray holds food.</summary>
    protected void PollFridgeOverview(StageNavigationEvent e)
    {
        if (e.CameraTargetTag == CameraTargetTag.Fridge)
            Poll(OverviewPanel, () => Any<InventoryComponent>(InventoryEntities, HoldsFood));

        static bool HoldsFood(InventoryComponent tray) => tray.ItemTemplate.Value != null;
    }

    /// <summary>For conditions that are asked every tick: it allocates nothing.</summary>
    protected static bool Any<T>(Group group, Func<T, bool> condition)
        where T : class
    {
        for (var i = 0; i < group.Entities.Count; i++)
            if (condition(group.Entities[i].Require<T>()))
                return true;
        return false;
    }
}
