using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory.TakingOut;

/// <summary>
/// Lets food come out of the trays, see <see cref="OutsideFood"/>, and keeps the containers that list what is out.
/// Pieces that found no way back are parked below this system's object.
/// </summary>
public sealed class DragOutsideSystem : SystemBehaviour
{
    private const int PooledContainers = 3;

    private Group outsideFoodEntities = null!;

    /// <summary>The template of a container.</summary>
    [Persistent]
    public SceneObject? IngredientTemplate { get; set; }

    /// <summary>
    /// Holds the pieces that were put down, until a vessel takes them. What is still there goes with the next recipe.
    /// </summary>
    [Persistent]
    public SceneObject? LooseFood { get; set; }

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public CameraEntities CameraGroup { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    private IEnumerable<OutsideFoodComponent> Containers =>
        outsideFoodEntities.Entities.Select(static entity =>
            entity.Require<OutsideFoodComponent>()
        );

    /// <summary>The container that this tray has out with this food already, or an unused one.</summary>
    internal OutsideFoodComponent ContainerFor(InventoryComponent tray)
    {
        var (name, food) = ($"{tray.Name}Ingredient", tray.ItemTemplate.Value);
        var inUse = Containers.Where(static container => container.SceneObject.ActiveSelf);
        if (inUse.FirstOrDefault(open => open.Template == food && open.Name == name) is { } own)
            return own;
        var unused = Containers.Except(inUse).FirstOrDefault() ?? MakeContainer();
        unused.Pieces.Clear();
        unused.SceneObject.SetActive(true);
        unused.SceneObject.Name = name;
        unused.Template = food;
        return unused;
    }

    protected override void OnInitialize() =>
        outsideFoodEntities = CreateGroup(typeof(OutsideFoodComponent));

    protected override void OnEnable() =>
        BeginWithFirst(
            CameraGroup,
            camera =>
            {
                StreamSystem
                    .CameraStream.Where(static rig => rig.RestsAt(CameraTargetTag.Cleaning))
                    .Subscribe(_ => DestroyContainers())
                    .AddTo(Disposer);
                StreamSystem
                    .RecipeStartedAndFaded.Where(static recipe => recipe != null)
                    .Subscribe(_ => PrepareForRecipe())
                    .AddTo(Disposer);
                ForEach(InventoryEntities, inventory => SetUpTray(inventory, camera));
            }
        );

    private void SetUpTray(IEntity inventory, IEntity camera)
    {
        var tray = inventory.Require<InventoryComponent>();
        var tool = inventory.Require<DragComponent>();
        var food = new OutsideFood(this, inventory, camera);
        // The pieces of one tray are tinted together, and apart from those of other trays.
        tray.ItemTemplate.Select(static template =>
                template?.GetInChildren<Renderer>(includeInactive: true)?.SharedMaterial
            )
            .WhereNotNull()
            .Subscribe(material => tray.ItemMaterial = material.Copy())
            .AddTo(Disposer, tray);
        tool.Target.Where(static target => target == null)
            .DelayFrame(1)
            .Subscribe(_ => food.EndDrag())
            .AddTo(Disposer, tray);
        // After the tool drag has subscribed, which finds the place under the finger.
        tool.IsReady.Where(static isReady => isReady)
            .Take(1)
            .SelectMany(_ => tool.OnPointerDown)
            .Subscribe(food.TakeOut)
            .AddTo(Disposer, tray);
        OnEvent<AddToInventoryEvent>(_ => food.LetGoIfEmpty()).AddTo(tray);
        // A tap on a tray must not reach the strip, which would close.
        tray.SceneObject.Pointer().Click.Subscribe(static _ => { }).AddTo(Disposer, tray);
    }

    private OutsideFoodComponent MakeContainer()
    {
        var container = TemplateFactory.Instantiate(IngredientTemplate!);
        container.MoveToScene(SceneObject.Scene);
        container.SetActive(false);
        return container.Get<OutsideFoodComponent>()!;
    }

    private void PrepareForRecipe()
    {
        foreach (var container in Containers.ToArray())
            container.SceneObject.SetActive(false);
        for (var count = outsideFoodEntities.Entities.Count; count < PooledContainers; count++)
            MakeContainer();
        foreach (var leftOver in SceneObject.Children.Concat(LooseFood!.Children))
            leftOver.Destroy();
    }

    private void DestroyContainers() =>
        StartRoutine(
            DestroyUtilities.Destroy(Containers.Select(static c => c.SceneObject).ToList(), 0)
        );
}
