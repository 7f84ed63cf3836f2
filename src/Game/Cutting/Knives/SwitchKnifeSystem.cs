using Saucepan.Engine.Pointing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Cutting.Knives;

/// <summary>Opens the rack when food lies on the board, hands out its knives, and takes them back when the camera leaves.</summary>
public sealed class SwitchKnifeSystem : KnifeSystem
{
    private Group cuttingBoardEntities = null!;
    private Group touchItems = null!;
    private bool firstTime = true;

    /// <summary>The knife last taken from the rack.</summary>
    public KnifeType PlayerSelectedKnife { get; private set; } = KnifeType.None;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        cuttingBoardEntities = CreateGroup(
            typeof(CuttingBoardComponent),
            typeof(DragComponent),
            typeof(StageToggle)
        );
        touchItems = CreateGroup(
            typeof(CameraTagComponent),
            typeof(TouchItemComponent),
            typeof(StageToggle)
        );
    }

    protected override void Begin()
    {
        KnifeComponent.Type.Value = PlayerSelectedKnife;
        KnifeComponent.Type.DistinctUntilChanged().Subscribe(ShowKnife).AddTo(Disposer);
        ForEach(cuttingBoardEntities, SetUpHolder);
        Rig.State.DistinctUntilChanged()
            .Where(_ => !Rig.RestsAt(CameraTargetTag.Slice))
            .Subscribe(_ => PutKnifeAway())
            .AddTo(Disposer);
        OnEvent<DragOutsideEnd>(e =>
        {
            if (e.Inventory.Require<InventoryComponent>().ItemTemplate.Value == null)
                OfferKnives();
        });
        // What the slice machine has cut doesn't lie on the board, but the next food will.
        OnEvent<AutoCutFoodEvent>(_ => OfferKnives());
    }

    private void ShowKnife(KnifeType knife)
    {
        if (knife == KnifeType.BreadKnife)
            knife = KnifeType.ChefsKnife;
        foreach (var holder in cuttingBoardEntities.Entities)
            holder.Require<StageToggle>().IsOn =
                holder.Require<CuttingBoardComponent>().Type == knife;
        var hands = touchItems.Entities.FirstOrDefault(static item =>
            item.Require<CameraTagComponent>().Tag == CameraTargetTag.Slice
        );
        // The knife is also dropped on the way out, and the board's hands must not follow to other stations.
        hands?.Require<TouchItemComponent>().Interactable.Value =
            knife == KnifeType.None && Rig.CameraTarget.Value?.Type == CameraTargetTag.Slice;
        EventSystem.Publish(new KnifeChangedEvent(knife));
    }

    private void SetUpHolder(IEntity entity)
    {
        var holder = entity.Require<CuttingBoardComponent>();
        var taps = holder.SceneObject.Pointer().Click.Where(static click => !click.IsDragging);
        var drags = entity.Require<DragComponent>().Dragging.DistinctUntilChanged();
        Observable
            .Merge(
                taps.AsUnitObservable(),
                drags.Where(static isDragged => !isDragged).AsUnitObservable()
            )
            .Subscribe(_ => KnifeComponent.Type.Value = PlayerSelectedKnife = holder.Type)
            .AddTo(Disposer, holder);
    }

    private void OfferKnives()
    {
        if (!Rig.RestsAt(CameraTargetTag.Slice) || !firstTime && Knife != KnifeType.None)
            return;
        KnifeComponent.Get<StageToggle>()!.IsOn = true;
        firstTime = false;
    }

    private void PutKnifeAway()
    {
        SliceUtilities.GlobalMinCutVolume = SliceUtilities.DefaultGlobalMinCutVolume;
        KnifeComponent.Type.Value = KnifeType.None;
        firstTime = true;
    }
}
