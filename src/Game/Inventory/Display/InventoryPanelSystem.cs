using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Game.Inventory.Display;

/// <summary>Shows the panel with the trays at the stations, and slides their strip in and out as the work goes on.</summary>
public sealed class InventoryPanelSystem : SystemBehaviour
{
    private StageToggle panel = null!;
    private StageToggle inventoryTray = null!;
    private CameraComponent camera = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    private CameraTargetTag? Station => camera.CameraTarget.Value?.Type;

    private bool IsOpenKitchen => StageNavigationEntities.CurrentStepStage.Value.Step == Step.Step2;

    private IEnumerable<InventoryComponent> Trays =>
        InventoryEntities.Entities.Select(static tray => tray.Require<InventoryComponent>());

    protected override void OnEnable() =>
        Observable
            .CombineLatest(
                StageToggleEntities.GetStageToggleAsync(
                    StaticVariables.InventoryPanelName,
                    firstOrDefault: true
                ),
                StageToggleEntities.GetStageToggleAsync(
                    StaticVariables.InventoryPanelContainerName,
                    firstOrDefault: true
                ),
                CameraEntities.OnAdd().Select(static rig => rig.Require<CameraComponent>()),
                static (panel, inventoryTray, camera) => (panel, inventoryTray, camera)
            )
            .Take(1)
            .Subscribe(found =>
            {
                (panel, inventoryTray, camera) = found;
                InstallRules();
            })
            .AddTo(Disposer);

    private void InstallRules()
    {
        camera
            .State.DistinctUntilChanged()
            .Where(static state => state == CameraState.Idle)
            .Subscribe(_ => ShowAtStation())
            .AddTo(Disposer);

        OnEvent<BlenderSpeedChangedAboveZeroEvent>(_ => panel.IsOn = false);
        OnEvent<DragOutsideEnd>(e => CloseIfEmptied(e.Inventory));
        OnEvent<OvenHeatingStarted>(_ => inventoryTray.IsOn = false);
        OnEvent<BBQHeatingStart>(_ => inventoryTray.IsOn = false);

        OnEvent<CutToTheLimit>(_ => UpdateStrip(isForced: false));
        OnEvent<AcceptButtonClicked>(_ => UpdateStrip(isForced: false));
        OnEvent<UndoIngredientEvent>(_ => UpdateStrip(isForced: false));
        OnEvent<BBQToolChanged>(e => OfferFoodIf(e.Target.IsAlive()));
        OnEvent<OvenToolChangedEvent>(e => OfferFoodIf(e.Type != OvenToolType.None));
        OnEvent<CookerUnitChangedEvent>(_ => OfferFoodIf(IsOpenKitchen));

        OnEvent<FoodProcessingCompleted>(_ => OpenIf(Station == Blender));
        OnEvent<BBQHeatingCompleted>(_ => OpenIf(Station == Barbecue));
        OnEvent<OvenHeatingCompleted>(_ => OpenIf(Station == Oven && IsOpenKitchen));
    }

    private void ShowAtStation()
    {
        if (IsOpenKitchen && Station is Slice or Oven or Barbecue or Stove)
            panel.IsOn = true;
        OpenIf(Station is Fridge or TrashBin or Blender);
    }

    private void OpenIf(bool condition)
    {
        if (!condition)
            return;
        panel.IsOn = true;
        inventoryTray.IsOn = true;
    }

    /// <summary>The board takes one food at a time, so there it is enough that this tray is empty.</summary>
    private void CloseIfEmptied(IEntity inventory)
    {
        var trays = Station == Slice ? [inventory.Require<InventoryComponent>()] : Trays;
        if (trays.All(static tray => tray.ItemTemplate.Value == null))
            inventoryTray.IsOn = false;
    }

    private void OfferFoodIf(bool hasTool)
    {
        if (hasTool)
            UpdateStrip(isForced: true);
    }

    private void UpdateStrip(bool isForced) =>
        inventoryTray.IsOn =
            Station != TrashBin
            && (
                isForced && camera.State.Value == CameraState.Idle
                || Trays.Any(static tray => tray.Outside != null)
            );
}
