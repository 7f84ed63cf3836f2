/*
 * Turns events of the kitchen into requests to store food, and runs each request against the trays
 * it concerns. Request sorts a tray, then either calls Receive at once or lets FlyHome bring the
 * pieces one by one, each arrival ending in Receive. Receive has MapToInventory write the pieces
 * into the lists and park their objects, then sorts again, because the sizes of the next take-outs
 * depend on what is stored. Parked objects and ItemEntities belong together: a parked object that
 * no tray lists is destroyed when a recipe starts.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation;
using Saucepan.Game.Foundation.Movement;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Inventory.Storing;

/// <summary>
/// Puts food into the trays when a station asks for it, and when the camera leaves. Stored pieces are parked below this
/// system's object, which must have no other children.
/// </summary>
public sealed partial class InventorySystem : SystemBehaviour
{
    private const double PutAwayDelaySeconds = 1;
    private const float LongestStepSeconds = 0.2f;

    /// <summary>Many pieces arrive a tick apart. Their flights overlap, or nobody would see them.</summary>
    private const int FlightTicks = 9;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    [Inject]
    public CameraEntities CameraEntities { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    protected override void OnEnable()
    {
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => DestroyUnlistedPieces())
            .AddTo(Disposer);
        ForEach(CameraEntities, WatchForLeaving);
        // GroupsSize isn't persistent, so it must be worked out again from the restored ItemTypes.
        OnEvent<UndoInventoryEvent>(e => SortTray(e.inventoryComponent));
        OnEvent<RecordIngredientAdd>(e => SortInventory(e.Entity));
        OnEvent<DestroyIngredientEvent>(e => ForgetObject(e.Ingredient));

        OnEvent<AddIngredientFromFridgeToInventory>(e =>
            Replace(e.Inventory, e.Targets, e.IngredientTemplate)
        );
        OnEvent<AutoCutFoodEvent>(e => Replace(e.Inventory, e.Entities, e.Template));
        OnEvent<AddPieceToInventory>(e => Replace(e.Inventory, e.Entities, e.Piece));
        OnEvent<ExitBlenderEvent>(e => Replace(e.Inventory, e.Entities, e.Piece));
        OnEvent<ItemReturnedToInventoryEvent>(e =>
            Request(new() { Entities = e.Pieces, OutsideFood = e.OutsideFoodComponent })
        );
        OnEvent<CutToTheLimit>(e =>
            After(PutAwayDelaySeconds, () => PutAwayCutFood(e.OutsideFoodComponent))
        );
        OnEvent<AcceptButtonClicked>(_ =>
            After(PutAwayDelaySeconds, () => Request(new() { IsTween = true }))
        );
        // Concerns looks for the first entity in each tray's container, so only the tray that the
        // piece came from answers.
        OnEvent<UndoIngredientEvent>(e =>
            Request(
                new()
                {
                    IsTween = true,
                    IsSingleItem = true,
                    Entities = [e.Entity!],
                }
            )
        );
        // A bare request names no tray and no pieces: each tray with something out takes all of it
        // back, and the others are skipped because Overwrite is false.
        OnEvent<CookerUnitChangedEvent>(_ => Request(new()));
        OnEvent<OvenToolChangedEvent>(_ => Request(new()));
        OnEvent<BBQToolChanged>(_ => Request(new()));
        OnEvent<AddToInventoryWhenExitingToOverview>(_ => Request(new()));
        // The pieces are written into the lists and leave their container, but their objects stay
        // where they are instead of being parked.
        OnEvent<FinishedEatingDishEvent>(_ => Request(new() { ShouldDestroy = false }));
    }

    private void Replace(IEntity inventory, IEntity[] entities, SceneObject template) =>
        Request(AddToInventoryInfo.Replacing(inventory, entities, template));

    /// <summary>
    /// The container may have been emptied or destroyed during the delay, so it is checked only
    /// now.
    /// </summary>
    private void PutAwayCutFood(OutsideFoodComponent? outside)
    {
        if (outside.OrNull() is { Pieces.Count: > 0 })
            Request(new() { IsTween = true, OutsideFood = outside });
    }

    private void Request(AddToInventoryInfo info)
    {
        IEntity[] targets = info.Inventory is { } named ? [named] : [.. InventoryEntities.Entities];
        foreach (var inventory in targets)
        {
            SortInventory(inventory);
            var tray = inventory.Require<InventoryComponent>();
            if (!info.Concerns(tray))
                continue;
            if (info.IsTween)
                FlyHome(inventory, tray, info);
            else
                Receive(inventory, info.Entities, info);
        }
    }

    private void Receive(IEntity inventory, IEntity[]? pieces, AddToInventoryInfo info)
    {
        var tray = inventory.Require<InventoryComponent>();
        // An overwrite empties the lists first, so every piece then counts as a gain. When 3
        // pieces replace 5, 3 > 0 still gives the sound, which 3 > 5 would not. If only crumbs
        // came, or nothing was out, the count doesn't grow and the tray stays quiet.
        var before = info.Overwrite ? 0 : tray.SerializedItems.Count;
        MapToInventory(inventory, pieces, info.Template, info.Overwrite, info.ShouldDestroy);
        SortInventory(inventory);
        if (tray.SerializedItems.Count > before && tray.SceneObject.ActiveInHierarchy)
            Gulp(inventory.Require<Animator>());
    }

    private void Gulp(Animator animator)
    {
        EventSystem.PlaySound("inventory/add");
        animator.SetBool(AnimatorParameters.Add, true);
        NextTick(() => animator.SetBool(AnimatorParameters.Add, false));
    }

    private void FlyHome(IEntity inventory, InventoryComponent tray, AddToInventoryInfo info)
    {
        // Concerns lets a tray without a container through only for an overwrite, so Outside is
        // set in the second case. That case copies the list, because each arrival removes its
        // piece from the container.
        IEntity[] pieces =
            info.IsSingleItem || info.Overwrite ? info.Entities! : [.. tray.Outside!.Pieces];
        // The gap between two arrivals. Ten pieces come 0.1 s apart and share one second; four
        // would get 0.25 s, which is cut to 0.2 s. Very many keep at least a physics step between
        // them, and so take longer than a second. No pieces give infinity, which is clamped too,
        // and the loop doesn't run.
        var step = Math.Clamp(1f / pieces.Length, PhysicsWorld.StepSeconds, LongestStepSeconds);
        for (var i = 0; i < pieces.Length; i++)
        {
            var piece = pieces[i];
            var slice = piece.GetComponent<SliceComponent>();
            if (slice is { IsTweening: true })
                continue;
            // Set before the flight begins, so that a second request skips a piece that is still
            // waiting its turn.
            slice?.IsTweening = true;
            piece.GetComponent<Body>()?.IsKinematic = true;
            var arrival = Clock.FramesIn(step * (i + 1));
            // With an arrival at tick 12 the piece sets off at tick 3. With one at tick 6 there is
            // no time to wait, so it sets off at once and has a shorter flight.
            var start = Math.Max(0, arrival - FlightTicks);
            if (start == 0)
                SetOff();
            else
                After(start * Clock.Delta, SetOff).AddTo(tray);
            After(arrival * Clock.Delta, Arrive).AddTo(tray);

            // Another request may have stored the piece meanwhile, and the child taken it out again.
            bool IsOnItsWay() => slice?.IsTweening != false;

            // The flight begins a tick from now, and its end destroys what wasn't parked by then.
            void SetOff()
            {
                // Takes off the tick before the flight begins: from start 3 to arrival 12 that
                // leaves 8 ticks, from tick 4 to tick 12. At least one tick remains for the
                // shortest flights.
                var seconds = Math.Max(1, arrival - start - 1) * Clock.Delta;
                if (IsOnItsWay() && piece.OwnObject() is { ActiveSelf: true })
                    piece.DOMove(
                        tray.FlightTarget!,
                        seconds,
                        null,
                        tray.Disposer,
                        0,
                        isDestroy: true
                    );
            }

            void Arrive()
            {
                if (IsOnItsWay())
                    Receive(inventory, [piece], info);
            }
        }
    }

    /// <summary>
    /// A pair needs two different targets, so the first one publishes nothing. Only the target
    /// being left is checked: going from Slice straight to Blender counts as leaving, just like
    /// going to Overview, while setting out from Overview does not.
    /// </summary>
    private void WatchForLeaving(IEntity camera)
    {
        var rig = camera.Require<CameraComponent>();
        // Every change of stage tells the target again, also when it stays the same.
        rig.CameraTarget.DistinctUntilChanged()
            .Pairwise()
            .Where(static move => move.Previous.OrNull() is { Type: not CameraTargetTag.Overview })
            .DelayFrame(1)
            .Subscribe(_ => EventSystem.Publish(new AddToInventoryWhenExitingToOverview()))
            .AddTo(Disposer, rig);
    }

    private void ForgetObject(SceneObject? cached)
    {
        if (cached.OrNull()?.Get<EntityBehaviour>()?.Entity is not { } piece)
            return;
        foreach (var inventory in InventoryEntities.Entities)
        {
            // The entry is blanked, not removed, because ItemData is matched to it by place.
            // RecoverItems drops such entries at the next overwrite. AddToInventory lists a piece
            // once per tray, so the first match is enough.
            var listed = inventory.Require<InventoryComponent>().ItemEntities;
            if (listed.IndexOf(piece) is >= 0 and var place)
                listed[place] = null;
        }
    }

    private void DestroyUnlistedPieces()
    {
        // Blended pieces get their colours adjusted once per entry in this list, so it starts
        // empty with each recipe.
        CreatedPieces.Clear();
        blendedPictures.Clear();
        var listed = InventoryEntities
            .Entities.SelectMany(static tray => tray.Require<InventoryComponent>().ItemEntities)
            .Select(static piece => piece.OwnObject());
        var unlisted = SceneObject.Children.Except(listed).OfType<SceneObject>().ToList();
        StartRoutine(DestroyUtilities.Destroy(unlisted, 0));
    }
}
