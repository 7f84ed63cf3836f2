/*
 * Remembers which object was added at which position, and takes objects away when navigation goes
 * backwards. Events fill ObjectRecord through SetUpRecords, while OnNavigated compares each new
 * position with previousState and starts UndoAsync on a step back. That routine first sends loose
 * pieces home, then removes the recorded objects, and last restores the trays from InventoryRecord
 * if the position has a snapshot. Reaching Step.None cancels a restore and clears both records, so
 * nothing carries over to the next recipe.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Foundation;
using Saucepan.Game.Recipes.Pasta;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Game.Recipes.Salad;
using Saucepan.Game.Recipes.Smoothie;
using Saucepan.Game.Recipes.Wok;

namespace Saucepan.Game.Inventory.Undo;

/// <summary>
/// Records what is added at each position of a recipe, and takes it away again when the recipe goes back. Pieces from the
/// trays are parked below this system's object, which must have no other children.
/// </summary>
public sealed partial class UndoSystem : SystemBehaviour
{
    private static readonly Wait WaitForOneSecond = Wait.ForSeconds(1);

    private Group outsideFood = null!;
    private Group dishes = null!;
    /// <summary>
    /// The position before the latest move. OnNavigated may overwrite it only after comparing with
    /// it and handing it to UndoAsync.
    /// </summary>
    private StepStage previousState;

    [Persistent]
    public BackComponent BackComponent { get; set; } = null!;

    /// <summary>The oldest first.</summary>
    public List<UndoObject> ObjectRecord { get; } = [];

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    private StepStage Position => StageNavigationEntities.CurrentStepStage.Value;

    private IEnumerable<InventoryComponent> Trays =>
        InventoryEntities.Entities.Select(static tray => tray.Require<InventoryComponent>());

    protected override void OnInitialize()
    {
        outsideFood = CreateGroup(typeof(OutsideFoodComponent));
        dishes = CreateGroup(typeof(DishComponent));
    }

    protected override void OnEnable()
    {
        // Once a new recipe has started and faded, the parked pieces are destroyed. The children
        // are copied to a list because destroying them changes the collection.
        StreamSystem
            .RecipeStartedAndFaded.WhereNotNull()
            .Subscribe(_ =>
                StartRoutine(DestroyUtilities.Destroy(SceneObject.Children.ToList(), 0))
            )
            .AddTo(Disposer);
        // Skip(1) drops the value that is sent on subscribing, so only real moves reach
        // OnNavigated.
        StageNavigationEntities.CurrentStepStage.Skip(1).Subscribe(OnNavigated).AddTo(Disposer);
        SetUpRecords();
        SetUpSnapshots();
        SetUpButton();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // A restore cut off by disabling would otherwise leave IsUndoing true and the trays
        // locked.
        if (!EcsApplication.IsQuitting)
            CancelRestore();
    }

    private void SetUpRecords()
    {
        OnEvent<CheeseAddRecord>(e => Record(e.Target));
        OnEvent<SauceAdded>(e => Record(e.Target));
        OnEvent<RecordLettuceAdd>(e => Record(e.Target));
        OnEvent<PastaAddRecord>(e => Record(e.Target));
        OnEvent<RiceAddRecord>(e => Record(e.Target));
        OnEvent<WokCurryAddRecord>(e => Record(e.Target));
        OnEvent<RecordStickDecorationAdd>(e => Record(e.Target));
        OnEvent<CondimentAddedRecord>(e => Record(e.Target));
        // The only record with isDestroy false: a piece from a tray is hidden and parked, so that
        // RecoverItemsAsync can wake it again.
        OnEvent<RecordIngredientAdd>(e => Record(e.Target, isDestroy: false));

        OnEvent<DestroyIngredientEvent>(e => ForgetPiece(e.Ingredient));
        OnEvent<AddToInventoryEvent>(e =>
        {
            foreach (var piece in e.Entities ?? [])
                ForgetPiece(piece.OwnObject());
        });

        // Position is read when the event arrives, so an addition must be announced before
        // navigation moves on.
        void Record(SceneObject target, bool isDestroy = true) =>
            ObjectRecord.Add(new(Position, target, isDestroy));
    }

    /// <summary>The piece is in a tray or in the cache. It may come out as another food, and without its dots of sauce.</summary>
    private void ForgetPiece(SceneObject? piece)
    {
        if (piece == null)
            return;
        // If its record stayed, a later step back would hide and park a piece that is already
        // stored.
        ObjectRecord.RemoveAll(record => !record.IsDestroy && record.Target == piece);
        // Only direct children with a particle system are destroyed. Their records stay behind,
        // which is why readers of ObjectRecord test IsAlive.
        foreach (var (_, target, _) in ObjectRecord)
            if (target.IsAlive() && target.Parent == piece && target.Get<ParticleSystem>() != null)
                target.Destroy();
    }

    private void OnNavigated(StepStage position)
    {
        // Started before the branch below, which clears the records that UndoAsync reads.
        if (position.IsBefore(previousState))
            StartRoutine(UndoAsync(previousState, position));
        if (position.Step == Step.None)
        {
            CancelRestore();
            ObjectRecord.Clear();
            InventoryRecord.Clear();
        }
        previousState = position;
        SetUndoPanelActive();
    }

    private IEnumerator UndoAsync(StepStage from, StepStage to)
    {
        // The records are emptied meanwhile, so a served dish is left alone.
        if (from.Step == Step.Step4 && to.Step == Step.None)
            yield return WaitForOneSecond;
        // Comes before the removal: a piece flying home may still have a record, and would be
        // parked instead of stored.
        if (to.Step != Step.None)
            StorePiecesUnderWay();
        // Has to run before the restore, which only recovers pieces that are hidden. Without a
        // snapshot for the position, this removal is all that happens and the trays keep their
        // contents.
        RemoveObjectsSince(to);
        if (
            to.Step != Step.None
            && InventoryRecord.FindLast(snapshot => snapshot.State == to)
                is { Inventories: [_, ..] texts }
        )
            StartRestore(texts);
    }

    /// <summary>
    /// The given position is included: with records at A, B and C in that order, going back to B
    /// removes those of B and C and keeps A.
    /// </summary>
    private void RemoveObjectsSince(StepStage position)
    {
        // Collected before RemoveAll applies the same test, or there would be nothing left to take
        // away.
        var records = ObjectRecord.FindAll(IsUndone);
        ObjectRecord.RemoveAll(IsUndone);
        var targets = records.Select(static record => record.Target).ToHashSet();
        foreach (var entity in outsideFood.Entities)
        {
            var pieces = entity.Require<OutsideFoodComponent>().Pieces;
            // ToArray finishes the search first, since removing from Pieces while walking it would
            // throw.
            foreach (var piece in pieces.Where(p => targets.Contains(p.OwnObject()!)).ToArray())
                pieces.Remove(piece);
        }
        // Only after the pieces are taken out can a container be seen to be empty.
        foreach (var tray in Trays.Where(static tray => tray.Outside is { Pieces.Count: 0 }))
            tray.DropContainer();
        foreach (var dish in dishes.Entities)
            dish.Require<DishComponent>()
                .Ingredients.RemoveAll(food => targets.Contains(food.SceneObject));
        // Comes last, when neither the outside food nor the dishes list these objects any more.
        foreach (var (_, target, isDestroy) in records)
            if (isDestroy)
                target.Destroy();
            else
            {
                target.SetActive(false);
                target.SetParent(SceneObject);
            }

        bool IsUndone(UndoObject record) =>
            !record.State.IsBefore(position) && record.Target.IsAlive();
    }
}
