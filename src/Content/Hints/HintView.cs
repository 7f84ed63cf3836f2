using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Hints;

/// <summary>Tells the hands on its canvas where things are seen, so that they are right in every shape of window.</summary>
internal sealed class HintView : SystemBehaviour
{
    private readonly Dictionary<string, SceneObject?> found = [];
    private readonly Dictionary<Type, Component?> singles = [];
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
    public DirtyDishware DirtyDishware { get; set; } = null!;

    public Group Coins => field ??= CreateGroup(typeof(CollectableItemComponent));

    public Group Curries => field ??= CreateGroup(typeof(DeformableSauceComponent));

    public bool IsOvenOn => Ovens.GetOven()?.Get<StageToggle>()!.IsOn == true;

    /// <summary>How often the hand that asks was seen before: for work that needs another direction each time.</summary>
    public int Appearances { get; private set; }

    /// <summary>Above all other controls of the game. The caller adds it to its scene.</summary>
    public static SceneObject MakeCanvas(string name)
    {
        var canvas = Controls.Screen(name, order: 2);
        canvas.Add<HintView>();
        return canvas;
    }

    /// <summary>Nothing is shown while the camera moves.</summary>
    public Gesture? Ask(Aim aim, int appearances)
    {
        Appearances = appearances;
        return Cameras.Rig?.State.Value == CameraState.Idle ? aim(this) : null;
    }

    public bool RestsAt(CameraTargetTag tag) => Cameras.Rig!.RestsAt(tag);

    /// <summary>An active object, by the end of its path. Looking for one that isn't there is slow.</summary>
    public SceneObject? Find(string path)
    {
        if (found.GetValueOrDefault(path) is { IsGone: false, ActiveInHierarchy: true } known)
            return known;
        return found[path] = Search(path, static (thing, path) => EndsIn(thing, path));
    }

    /// <summary>Whether the toggle at that whole path is on; its object may be inactive.</summary>
    public bool IsOn(string path)
    {
        if (found.GetValueOrDefault(path) is not { IsGone: false } toggle)
            found[path] = toggle = World.Scenes.FindObject(path)!;
        return toggle.Get<StageToggle>()!.IsOn;
    }

    /// <summary>For a component of which only one is active. Looking for one that isn't there is slow.</summary>
    public T? The<T>()
        where T : Component
    {
        if (singles.GetValueOrDefault(typeof(T)) is T { IsActiveAndEnabled: true } known)
            return known;
        return (T?)(
            singles[typeof(T)] = Search("", static (thing, _) => thing.Get<T>() != null)?.Get<T>()
        );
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
                singles.Clear();
            })
            .AddTo(Disposer);

    private SceneObject? Search(string path, Func<SceneObject, string, bool> isWanted)
    {
        var scenes = World.Scenes.Loaded;
        for (var scene = 0; scene < scenes.Count; scene++)
        for (var root = 0; root < scenes[scene].Roots.Count; root++)
            scenes[scene].Roots[root].GetAllInChildren(candidates);
        SceneObject? thing = null;
        for (var i = 0; i < candidates.Count && thing == null; i++)
            if (isWanted(candidates[i].SceneObject, path))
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
