using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Fridge.Shelves;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Fridge.Taking;

/// <summary>
/// Gives food from the fridge to the trays: to the one it is dragged to, or to the first empty one at a tap. What
/// happens to one slot is told in <see cref="SlotDrag"/>.
/// </summary>
public sealed class DragFridgeSystem : SystemBehaviour
{
    private Group fridgeEntities = null!;
    private Group fridgeInventoryEntities = null!;
    private SerialDisposable itemDisposer = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    /// <summary>The copies that wait to follow a finger, by their template.</summary>
    public Dictionary<SceneObject, List<SceneObject>> Pool { get; } = [];

    public ReactiveValue<bool> IsDragging { get; } = new();

    public ReactiveValue<bool> IsOpen { get; } = new();

    /// <summary>For each pressed object, the tray that its finger is over.</summary>
    public Dictionary<SceneObject, IEntity> SelectedInventoryEntities { get; } = [];

    internal bool HasCameraArrived => Cameras.Rig?.RestsAt(CameraTargetTag.Fridge) == true;

    internal Observable<Unit> CameraLeaves =>
        EventSystem
            .OnEvent<StageNavigationEvent>()
            .Select(static e => e.CameraTargetTag == CameraTargetTag.Fridge)
            .Pairwise()
            .Where(static isHere => isHere.Previous && !isHere.Current)
            .AsUnitObservable();

    internal IEntity? FirstEmptyTray =>
        InventoryEntities
            .Entities.Where(static tray =>
                tray.Require<InventoryComponent>().ItemTemplate.Value == null
            )
            .MinBy(static tray => tray.Id, StringComparer.Ordinal);

    /// <summary>It stays in the pool. Null: there is none.</summary>
    internal SceneObject? FindCopy(SceneObject? substitute)
    {
        if (substitute == null || !Pool.TryGetValue(substitute, out var copies))
            return null;
        copies.RemoveAll(static copy => !copy.IsAlive());
        return copies.FirstOrDefault();
    }

    /// <summary>No two tomatoes are quite the same size.</summary>
    internal void HandOver(SceneObject ingredient, IEntity tray)
    {
        var food = TemplateFactory.Instantiate(ingredient, SceneObject);
        var size = float.Lerp(0.96f, 1.08f, World.Chance.NextSingle());
        food.Transform.LocalScale *= size;
        // Its pieces are compared with it at this size.
        if (food.Get<SliceComponent>() is { } whole)
            whole.Volume.Value = whole.StartingVolume *= size * size * size;
        var entity = food.Get<EntityBehaviour>()!.Entity;
        food.SetActive(false);
        EventSystem.Publish(new AddIngredientFromFridgeToInventory(tray, ingredient, [entity]));
    }

    protected override void OnInitialize()
    {
        fridgeEntities = CreateGroup(typeof(InventoriesContainerComponent), typeof(Animator));
        fridgeInventoryEntities = CreateGroup(
            typeof(InventoryItemComponent),
            typeof(DragComponent),
            typeof(Animator)
        );
    }

    protected override void OnEnable()
    {
        itemDisposer = new SerialDisposable().AddTo(Disposer);
        fridgeEntities
            .Follow(static fridge => fridge.Require<InventoriesContainerComponent>().IsOpen)
            .Subscribe(isOpen => IsOpen.Value = isOpen)
            .AddTo(Disposer);
        StreamSystem.RecipeStartedAndFaded.WhereNotNull().Subscribe(FillPool).AddTo(Disposer);
        StreamSystem
            .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
            .Subscribe(_ => ClearPool())
            .AddTo(Disposer);
        ForEach(InventoryEntities, SetUpDropAreas);
        ForEach(fridgeInventoryEntities, slot => new SlotDrag(this, slot).SetUp());
    }

    private void FillPool(IEntity recipe)
    {
        var name = recipe.GetComponent<RecipeTagComponent>()?.RecipeName;
        itemDisposer.Disposable = fridgeInventoryEntities
            .OnAdd()
            .Where(slot => slot.Serves(name))
            .Select(static slot => slot.Require<InventoryItemComponent>().Substitute)
            .WhereNotNull()
            .Subscribe(PrepareCopy);
    }

    private void PrepareCopy(SceneObject substitute)
    {
        if (!Pool.TryGetValue(substitute, out var copies))
            Pool[substitute] = copies = [TemplateFactory.Instantiate(substitute, SceneObject)];
        copies.ForEach(static copy => copy.OrNull()?.SetActive(false));
    }

    private void ClearPool()
    {
        itemDisposer.Disposable = null;
        List<IList<SceneObject>> copies = [.. Pool.Values];
        Pool.Clear();
        StartRoutine(DestroyUtilities.Destroy(copies, 0));
    }

    private void SetUpDropAreas(IEntity tray)
    {
        var drag = tray.Require<DragComponent>();
        var areas = tray.GetComponent<InteractableComponent>()?.TouchAreas
            is { Length: > 0 } authored
            ? authored.OfType<Transform>().Select(static area => area.SceneObject).ToArray()
            : [drag.SceneObject];
        foreach (var area in areas)
        {
            area.Pointer().Enter.Subscribe(pointer => Select(pointer, tray)).AddTo(Disposer, drag);
            area.Pointer().Exit.Subscribe(Deselect).AddTo(Disposer, drag);
            if (area != areas[0])
                IsDragging.Subscribe(area.SetActive).AddTo(Disposer, drag);
        }
    }

    private void Select(PointerEvent pointer, IEntity tray)
    {
        if (pointer.Pressed is { } pressed)
            SelectedInventoryEntities[pressed] = tray;
    }

    private void Deselect(PointerEvent pointer)
    {
        if (pointer.Pressed is { } pressed)
            SelectedInventoryEntities.Remove(pressed);
    }
}
