using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory.Undo;

// The undo button, which sends the piece that was taken out last back into its tray. What missed the dish goes that way too.
public sealed partial class UndoSystem
{
    private const float HopHeight = 0.07f;

    /// <summary>It ends before the piece has reached its tray.</summary>
    private const double HopSeconds = 0.16;

    private readonly CompositeDisposable undoPanelDisposer = [];

    /// <summary>Where the last piece was taken out.</summary>
    private StepStage revocableState;

    [Persistent]
    public StageToggle UndoPanelToggle { get; set; } = null!;

    [Persistent]
    public StageToggle UndoToggle { get; set; } = null!;

    [Persistent]
    public StageToggle InventoryPanel { get; set; } = null!;

    /// <summary>The pieces that are out of their trays, the newest last.</summary>
    public List<IEntity> IngredientRecord { get; } = [];

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    private void SetUpButton()
    {
        OnEvent<FoodMissedDishEvent>(missed =>
        {
            if (missed.Piece.GetComponent<SliceComponent>() is { IsTweening: false } slice)
                SendHome(missed.Piece, slice);
        });
        ForEach(outsideFood, entity => TrackContainer(entity.Require<OutsideFoodComponent>()));

        var touches = UndoToggle.SceneObject.Pointer();
        touches.Click.Subscribe(_ => UndoLastPiece()).AddTo(Disposer);
        UndoToggle.OnTriggered(UndoLastPiece).AddTo(Disposer);
        touches.Down.Subscribe(_ => BlockInput(true)).AddTo(Disposer);
        touches.Up.Subscribe(_ => BlockInput(false)).AddTo(Disposer);
        // A finger whose button has gone is never heard to lift.
        UndoPanelToggle
            .isOn.DistinctUntilChanged()
            .Where(static isOn => !isOn)
            .Subscribe(_ => BlockInput(false))
            .AddTo(Disposer);

        EventSystem
            .OnEvent<ItemProcessedEvent>()
            // Food in the pan tells of it hundreds of times in a tick, and each would be queued.
            .DistinctUntilChangedBy(_ => World.Clock.Frame)
            .DelayFrame(2)
            .Subscribe(_ =>
            {
                IngredientRecord.Clear();
                UndoPanelToggle.IsOn = false;
            })
            .AddTo(Disposer);
        InventoryPanel
            .isOn.Where(static isOn => !isOn)
            .Subscribe(_ => UndoPanelToggle.IsOn = false)
            .AddTo(Disposer);
        Disposable.Create(undoPanelDisposer.Clear).AddTo(Disposer);
        SetUndoPanelActive();
    }

    private void BlockInput(bool blocks) =>
        BackComponent.OrNull()?.InputBlocker.OrNull()?.Enabled = blocks;

    private void TrackContainer(OutsideFoodComponent container) =>
        container
            .Pieces.ObserveAdd()
            .DelayFrame(1)
            .Where(added =>
                container.SceneObject.ActiveSelf && container.Pieces.Contains(added.Value)
            )
            .Subscribe(added => TrackPiece(container, added.Value))
            .AddTo(Disposer, container);

    /// <summary>A piece can be undone while it is in play, and its tray would take it back.</summary>
    private void TrackPiece(OutsideFoodComponent container, IEntity piece)
    {
        if (piece.OwnObject() is not { ActiveSelf: true } own)
            return;
        IngredientRecord.Add(piece);
        revocableState = Position;
        SetUndoPanelActive();
        Observable
            .Merge(
                container.Pieces.ObserveRemove().Where(e => e.Value == piece).AsUnitObservable(),
                container.SceneObject.Activity().Deactivated.AsUnitObservable(),
                own.Activity().Deactivated.AsUnitObservable()
            )
            .Where(static _ => !EcsApplication.IsQuitting)
            .Take(1)
            .Subscribe(_ =>
            {
                IngredientRecord.Remove(piece);
                SetUndoPanelActive();
            })
            .AddTo(Disposer);
    }

    private void SetUndoPanelActive()
    {
        undoPanelDisposer.Clear();
        var shows =
            IngredientRecord.Count > 0
            && InventoryPanel.IsOn
            && revocableState == Position
            && CameraEntities.Rig?.CameraTarget.Value?.Type
                is not (CameraTargetTag.TrashBin or CameraTargetTag.Fridge)
            && Position.Step == Step.Step3;
        UndoPanelToggle.IsOn = shows && !BackComponent.IsUndoing.Value;
        if (shows && !UndoPanelToggle.IsOn)
            BackComponent
                .IsUndoing.Where(static isUndoing => !isUndoing)
                .Take(1)
                .Subscribe(_ => UndoPanelToggle.IsOn = true)
                .AddTo(undoPanelDisposer);
    }

    private void UndoLastPiece()
    {
        while (IngredientRecord is [.., var piece])
        {
            IngredientRecord.RemoveAt(IngredientRecord.Count - 1);
            if (
                piece.OwnObject() is { ActiveSelf: true }
                && piece.GetComponent<SliceComponent>() is { IsTweening: false } slice
            )
            {
                SendHome(piece, slice);
                return;
            }
        }
    }

    private void SendHome(IEntity piece, SliceComponent slice)
    {
        if (Trays.FirstOrDefault(tray => tray.ItemEntities.Contains(piece)) is { } home)
            piece.Deserialize(home.ItemData[home.ItemEntities.IndexOf(piece)]);
        // The text may have been written at the end of a flight, and no second one would begin.
        slice.IsTweening = false;
        EventSystem.PlaySound("inventory/undo");
        // InventorySystem starts the flight at once.
        EventSystem.Publish(new UndoIngredientEvent { Entity = piece });
        PassThroughOthers(slice.SceneObject);
        // By then its vessel has let go of what lay higher.
        NextTick(() => Hop(slice)).AddTo(slice);
    }

    /// <summary>Until it is parked. It would sweep its neighbours off the dish.</summary>
    private void PassThroughOthers(SceneObject piece)
    {
        piece.Layer = LayerUtilities.IgnorePhysicsLayer;
        piece
            .Activity()
            .Deactivated.Take(1)
            .Subscribe(_ => piece.Layer = LayerUtilities.FoodLayer)
            .AddTo(Disposer);
    }

    /// <summary>An arc on top of the straight flight.</summary>
    private static void Hop(SliceComponent piece)
    {
        var lifted = 0f;
        ValueTween
            .Of(
                0,
                1,
                HopSeconds,
                share =>
                {
                    var height = float.SinPi(share) * HopHeight;
                    if (piece.IsTweening)
                        piece.Transform.Position += Vector3.UnitY * (height - lifted);
                    lifted = height;
                }
            )
            .Eased(Ease.Linear)
            .EndingWith(piece);
    }
}
