using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Content.Hints;

/// <summary>Tells the hands on its canvas where things are seen, so that they are right in every shape of window.</summary>
internal sealed class HintView : SystemBehaviour
{
    /// <summary>A search goes through all scenes, and a hand asks every tick, also for what isn't there.</summary>
    private const int TicksBetweenSearches = 15;

    /// <summary>By path or by type.</summary>
    private readonly Dictionary<object, (SceneObject? Thing, long NextSearch)> found = [];
    private readonly List<Collider> shapes = [];
    private readonly List<Transform> candidates = [];

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public InventoryEntities Trays { get; set; } = null!;

    [Inject]
    public DishEntities Dishes { get; set; } = null!;

    [Inject]
    public OvenEntities Ovens { get; set; } = null!;

    [Inject]
    public CurrentCustomers Guests { get; set; } = null!;

    [Inject]
    public StageNavigationEntities Stages { get; set; } = null!;

    [Inject]
    public DirtyDishware DirtyDishware { get; set; } = null!;

    [Inject]
    public SceneLoadingSystem Loading { get; set; } = null!;

    public Group Coins => field ??= CreateGroup(typeof(CollectableItemComponent));

    public Group Curries => field ??= CreateGroup(typeof(DeformableSauceComponent));

    /// <summary>Of a pizza; one while it is whole.</summary>
    public Group Slices => field ??= CreateGroup(typeof(DoughComponent), typeof(SliceComponent));

    public bool IsOvenOn => Ovens.GetOven()?.Get<StageToggle>()!.IsOn == true;

    public bool OffersAccept => IsOn("AcceptCanvas/AcceptPanel");

    /// <summary>Above all other controls of the game. The caller adds it to its scene.</summary>
    public static SceneObject MakeCanvas(string name)
    {
        var canvas = Controls.Screen(name, order: 2);
        canvas.Add<HintView>();
        return canvas;
    }

    /// <summary>Nothing is shown while the camera moves or the loading cover is seen.</summary>
    public Gesture? Ask(Aim aim) =>
        Cameras.Rig?.State.Value == CameraState.Idle
        && Loading.FadingState.Value == FadeState.FadedIn
            ? aim(this)
            : null;

    public bool RestsAt(CameraTargetTag tag) => Cameras.Rig!.RestsAt(tag);

    /// <summary>An active object, by the end of its path.</summary>
    public SceneObject? Find(string path) =>
        Find(path, static (thing, path) => EndsIn(thing, (string)path));

    /// <summary>Whether the toggle at that whole path is on; its object may be inactive.</summary>
    public bool IsOn(string path)
    {
        if (found.GetValueOrDefault(path).Thing is not { IsGone: false } toggle)
            found[path] = (toggle = World.Scenes.FindObject(path)!, 0);
        return toggle.Get<StageToggle>()!.IsOn;
    }

    /// <summary>For a component of which only one is active.</summary>
    public T? The<T>()
        where T : Component =>
        Find(typeof(T), static (thing, _) => thing.Get<T>() != null)?.Get<T>();

    /// <summary>The first such tray.</summary>
    public InventoryComponent? FindTray(Func<InventoryComponent, HintView, bool> condition)
    {
        for (var i = 0; i < Trays.Entities.Count; i++)
            if (
                Trays.Entities[i].Require<InventoryComponent>() is var tray
                && condition(tray, this)
            )
                return tray;
        return null;
    }

    public bool AnyPiece(Func<IEntity, HintView, bool> condition) => FindPiece(condition) != null;

    /// <summary>Of the pieces that are out of their trays.</summary>
    public IEntity? FindPiece(Func<IEntity, HintView, bool> condition)
    {
        for (var tray = 0; tray < Trays.Entities.Count; tray++)
        {
            var pieces = Trays.Entities[tray].Require<InventoryComponent>().Outside?.Pieces;
            for (var i = 0; i < pieces?.Count; i++)
                if (condition(pieces[i], this))
                    return pieces[i];
        }
        return null;
    }

    /// <summary>Where a finger gets the thing. Its middle may be a gap, as in a tall sandwich or a bitten slice.</summary>
    public Vector2? GripOf<T>(T thing, Vector3 middle)
        where T : Component
    {
        var place = PlaceOf(middle);
        shapes.Clear();
        thing.SceneObject.GetAllInChildren(shapes);
        for (var i = 0; World.Pointer.Look(place!.Value).Object?.GetInParents<T>() != thing; i++)
        {
            if (i == shapes.Count)
                return null;
            place = PlaceOf(shapes[i].Bounds.Center);
        }
        return place;
    }

    public Vector2? PlaceOf(string path) => PlaceOf(Find(path));

    /// <summary>Of the middle of a control, of what takes a thing's touches, or of its model.</summary>
    public Vector2? PlaceOf(SceneObject? thing)
    {
        if (thing == null)
            return null;
        if (thing.Get<RectTransform>() is { } rect)
            return rect.Transform.TransformPoint(new(rect.Rect.Center, 0)).AsVector2();
        return PlaceOf(
            thing.Get<Collider>()?.Bounds.Center
                ?? thing.GetInChildren<MeshRenderer>()?.Bounds.Center
                ?? thing.Transform.Position
        );
    }

    public Vector2? PlaceOf(Vector3? point) =>
        point is { } there ? Cameras.Rig!.Get<Camera>()!.WorldToScreen(there).AsVector2() : null;

    // What was found must not keep a scene alive that is gone.
    protected override void OnEnable() =>
        World
            .Scenes.OnUnloaded.Subscribe(_ =>
            {
                found.Clear();
                shapes.Clear();
            })
            .AddTo(Disposer);

    private SceneObject? Find(object key, Func<SceneObject, object, bool> isWanted)
    {
        var (thing, nextSearch) = found.GetValueOrDefault(key);
        if (thing is { IsGone: false, ActiveInHierarchy: true })
            return thing;
        if (World.Clock.Frame < nextSearch)
            return null;
        thing = Search(key, isWanted);
        found[key] = (thing, thing == null ? World.Clock.Frame + TicksBetweenSearches : 0);
        return thing;
    }

    private SceneObject? Search(object key, Func<SceneObject, object, bool> isWanted)
    {
        var scenes = World.Scenes.Loaded;
        for (var scene = 0; scene < scenes.Count; scene++)
        for (var root = 0; root < scenes[scene].Roots.Count; root++)
            scenes[scene].Roots[root].GetAllInChildren(candidates);
        SceneObject? thing = null;
        for (var i = 0; i < candidates.Count && thing == null; i++)
            if (isWanted(candidates[i].SceneObject, key))
                thing = candidates[i].SceneObject;
        candidates.Clear();
        return thing;
    }

    private static bool EndsIn(SceneObject? thing, ReadOnlySpan<char> path)
    {
        var cut = path.LastIndexOf('/');
        return thing != null
            && path[(cut + 1)..].SequenceEqual(thing.Name)
            && (cut < 0 || EndsIn(thing.Parent, path[..cut]));
    }
}
