using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Kitchen.Blender.Pieces;

/// <summary>
/// Turns the chopped pieces of a blend into real food. The child drags it into a tray, see <see cref="BlendDrag"/>; what
/// is still in the jar when the camera leaves goes into the first empty one.
/// </summary>
public sealed class DragBlenderPieceSystem : SystemBehaviour
{
    private Group blenders = null!;
    private Group pieceEntities = null!;

    public SceneObject BlenderPieceTemplate { get; init; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public QualitySettingsSystem QualitySettingsSystem { get; set; } = null!;

    /// <summary>The share of the chopped pieces that the device can bear as food.</summary>
    private float PieceMultiplier =>
        QualitySettingsSystem.Performance.Value switch
        {
            DevicePerformance.High or DevicePerformance.Highest => 1,
            DevicePerformance.Medium => .75f,
            _ => .4f,
        };

    /// <summary>Makes the blended pieces, below this system's object.</summary>
    public IEntity[] GetPieces(IEntity blenderEntity)
    {
        var blender = blenderEntity.Require<BlenderComponent>();
        var chopped = blender
            .PiecesTransform.SceneObject.Children.Where(static child => child.ActiveSelf)
            .ToArray();
        var types = blender
            .Absorber.Container.Value!.SceneObject.GetAllInChildren<FoodTypeComponent>(
                includeInactive: true
            )
            .ConvertAll(static food => food.Type);
        var share =
            blenderEntity.Require<FoodProcessorComponent>().CurrentAmount.Value / chopped.Length;
        return
        [
            .. chopped
                .Take((int)(PieceMultiplier * chopped.Length) + 1)
                .Select(model => MakePiece(model, types, share)),
        ];
    }

    /// <summary>Nothing lies in it, and nothing is out that may come back.</summary>
    internal static bool IsEmpty(IEntity tray) =>
        tray.Require<InventoryComponent>()
            is { Outside: null, ItemTemplate.Value: null, SerializedItems.Count: 0 };

    /// <summary>What has been blended is gone. Food that was dropped in since still belongs to its tray.</summary>
    internal void DestroyBlendedFood(AbsorberComponent jar)
    {
        var takenOut = InventoryEntities
            .Entities.SelectMany(static tray =>
                tray.Require<InventoryComponent>().Outside?.Pieces ?? []
            )
            .Select(static piece => piece.OwnObject());
        foreach (var item in jar.Items.Except(takenOut).ToArray())
        {
            jar.Items.Remove(item!);
            item!.Destroy();
        }
    }

    protected override void OnInitialize()
    {
        blenders = CreateGroup(
            typeof(BlenderComponent),
            typeof(FoodProcessorComponent),
            typeof(Animator)
        );
        pieceEntities = CreateGroup(
            typeof(PieceComponent),
            typeof(DragComponent),
            typeof(ViewComponent)
        );
    }

    protected override void OnEnable() =>
        blenders
            .OnAdd()
            .CombineLatest(pieceEntities.OnAdd(), (blender, handle) => (blender, handle))
            .Subscribe(pair => SetUpBlender(pair.blender, pair.handle.Require<DragComponent>()))
            .AddTo(Disposer);

    private void SetUpBlender(IEntity blender, DragComponent handle)
    {
        var drag = new BlendDrag(this, blender, handle);
        // After the tool drag has subscribed, which lets go of the pieces first.
        handle
            .IsReady.Where(static isReady => isReady)
            .Take(1)
            .SelectMany(_ => handle.Dragging)
            .Subscribe(drag.Follow)
            .AddTo(Disposer, handle);
        blender
            .Require<BlenderComponent>()
            .Power.Where(static power => power > 0)
            .Subscribe(_ => handle.Dragging.Value = false)
            .AddTo(Disposer, handle);
        ForEach(InventoryEntities, tray => WatchTray(tray, drag, handle)).AddTo(handle);
        StreamSystem
            .CameraTargetStream.Select(static target => target.Type)
            .Pairwise()
            .Where(static move => move is (CameraTargetTag.Blender, not CameraTargetTag.Blender))
            .Subscribe(_ => Leave(blender, handle))
            .AddTo(Disposer, handle);
    }

    private void WatchTray(IEntity tray, BlendDrag drag, DragComponent handle)
    {
        var touches = tray.OwnObject()!.Pointer();
        touches
            .Enter.Where(finger => finger.Dragged == handle.SceneObject)
            .Subscribe(_ => drag.Enter(tray))
            .AddTo(Disposer, handle);
        touches.Exit.Subscribe(_ => drag.Exit(tray)).AddTo(Disposer, handle);
    }

    private void Leave(IEntity blenderEntity, DragComponent handle)
    {
        var blender = blenderEntity.Require<BlenderComponent>();
        var processor = blenderEntity.Require<FoodProcessorComponent>();
        // While a finger carries the blend the jar counts as empty, and it would be lost.
        handle.Dragging.Value = false;
        if (
            processor.CurrentAmount.Value > 0
            && InventoryEntities.Entities.FirstOrDefault(IsEmpty) is { } tray
        )
        {
            tray.Require<InventoryComponent>().Intact.Value = true;
            var pieces = GetPieces(blenderEntity);
            DestroyBlendedFood(blender.Absorber);
            EventSystem.Publish(new ExitBlenderEvent(pieces, tray, BlenderPieceTemplate));
        }
        blender.SwitchButtonsOff();
        blender.Power.Value = 0;
        processor.ClearAmounts();
        blenderEntity.Require<Animator>().SetBool(AnimatorParameters.IsOpen, false);
    }

    private IEntity MakePiece(SceneObject chopped, List<FoodType> types, float share)
    {
        var piece = TemplateFactory.Instantiate(BlenderPieceTemplate, SceneObject);
        var (renderer, mesh) = (
            piece.Get<MeshRenderer>()!,
            chopped.Get<MeshRenderer>()!.SharedMesh!
        );
        piece.Get<FoodTypeCollectionComponent>()!.FoodTypes.AddRange(types);
        piece.TakeLookOf(chopped);
        renderer.SharedMesh = mesh;
        renderer.Values.Set(ShaderValue.Clip, 0);
        PieceColliders.UseHull(piece, mesh);
        piece.Get<VolumeComponent>()!.MaxVolume = share;
        var slice = piece.Get<SliceComponent>()!;
        slice.Volume.Value = slice.StartingVolume;
        piece.SetActive(true);
        return piece.Get<EntityBehaviour>()!.Entity;
    }
}
