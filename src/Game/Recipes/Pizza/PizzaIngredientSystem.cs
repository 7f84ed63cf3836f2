using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>One topping as it was: its kind, its entity's text, and the entity, which a cut may replace by others.</summary>
public readonly record struct PizzaIngredientData(FoodType Type, string Data, IEntity Source);

/// <summary>
/// Remembers the toppings before and after the bake, so that the back button can undo one or both. Food that is parked
/// or belongs to a tray is left alone.
/// </summary>
public sealed class PizzaIngredientSystem : PizzaPartSystem
{
    /// <summary>The engine's own components are in no text anyway.</summary>
    private static readonly Type[] IgnoredTypes =
    [
        typeof(GravityScaleComponent),
        typeof(BuoyancyComponent),
        typeof(SliceComponent),
    ];

    private readonly Dictionary<PizzaState, Snapshot> undoData = [];
    private Group ingredientEntities = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    /// <summary>Trays and the cache keep their pieces inactive.</summary>
    private List<IEntity> PiecesInPlay =>
        [
            .. ingredientEntities.Entities.Where(static piece =>
                piece.OwnObject() is { ActiveInHierarchy: true }
            ),
        ];

    protected override void OnInitialize()
    {
        base.OnInitialize();
        ingredientEntities = CreateIngredientGroup();
    }

    protected override void SetUpPizza(PizzaComponent pizza)
    {
        ForEach(ingredientEntities, piece => KeepWithPizza(pizza, piece)).AddTo(pizza);
        OnEvent<PizzaDoneEvent>(done => TakeSnapshot(pizza, done.State)).AddTo(pizza);
        pizza
            .State.Pairwise()
            .Subscribe(change => FollowState(pizza, change))
            .AddTo(Disposer, pizza);
        // The texts hold on to the toppings' meshes.
        Disposable.Create(undoData.Clear).AddTo(pizza);
    }

    private void FollowState(PizzaComponent pizza, (PizzaState From, PizzaState To) change)
    {
        switch (change)
        {
            case (PizzaState.AddedCheese, PizzaState.GoIntoOven)
            or (PizzaState.Baked, PizzaState.Done):
                TakeSnapshot(pizza, change.To);
                break;
            case (PizzaState.GoIntoOven, PizzaState.AddedCheese):
                PiecesInPlay.ForEach(LetLoose);
                break;
            case (PizzaState.Done, PizzaState.Baked):
                Restore(pizza, PizzaState.Done);
                break;
            case (PizzaState.Baked, PizzaState.GoIntoOven):
                Restore(pizza, PizzaState.GoIntoOven);
                break;
        }
    }

    private void TakeSnapshot(PizzaComponent pizza, PizzaState state)
    {
        var snapshot = undoData[state] = new(
            [],
            [.. ingredientEntities.Entities.Except(PiecesInPlay)]
        );
        foreach (var tray in InventoryEntities.Entities)
            snapshot.Spared.UnionWith(tray.Require<InventoryComponent>().Outside?.Pieces ?? []);
        foreach (var entity in PiecesInPlay.Except(snapshot.Spared))
        {
            var piece = entity.OwnObject()!;
            entity.Require<ShapeComponent>().ShapeMesh = new(piece.ShapeOrNull());
            piece.Strip<FixedSliceableComponent>();
            if (state == PizzaState.Done)
            {
                if (
                    pizza.PizzaDough.OrNull() is not { } dough
                    || !piece.LiesUnder(dough.SceneObject)
                )
                    continue;
                var (pose, transform) = (entity.Require<TransformDataComponent>(), piece.Transform);
                (pose.LocalPosition, pose.LocalRotation, pose.LocalScale) = (
                    transform.LocalPosition,
                    transform.LocalRotation,
                    transform.LocalScale
                );
                pose.Parent.Value = transform.Parent;
            }
            snapshot.Records.Add(
                new(
                    entity.Require<FoodTypeComponent>().Type,
                    entity.Serialize(null, IgnoredTypes),
                    entity
                )
            );
        }
    }

    private void Restore(PizzaComponent pizza, PizzaState state)
    {
        if (!undoData.TryGetValue(state, out var snapshot))
            return;
        var pieces = PiecesInPlay.Except(snapshot.Spared).ToList();
        foreach (var (type, text, source) in snapshot.Records)
        {
            if (
                pieces.Find(piece => piece.Require<FoodTypeComponent>().Type == type)
                is not { } entity
            )
                continue;
            pieces.Remove(entity);
            // A half that becomes the whole topping again is spared wherever that was.
            foreach (var other in undoData.Values.Where(other => other.Spared.Contains(source)))
                other.Spared.Add(entity);
            entity.Deserialize(text);
            var transform = entity.ViewTransform();
            transform.SceneObject.SetParent(pizza.PizzaDough!.SceneObject);
            if (state == PizzaState.Done && entity.Require<TransformDataComponent>() is var pose)
                (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = (
                    pose.LocalPosition,
                    pose.LocalRotation,
                    pose.LocalScale
                );
            EventSystem.Publish(new UndoPizzaIngredient(entity));
        }
        foreach (var piece in pieces)
            piece.OwnObject()!.Destroy();
    }

    /// <summary>Gives back what the oven's stage took.</summary>
    private static void LetLoose(IEntity entity)
    {
        var piece = entity.OwnObject()!;
        piece.Get<HullCollider>()?.Enabled = true;
        piece.GiveBack(new Body { AngularDrag = 2 });
        piece.GiveBack(new Sliceable());
        piece.GiveBack(new SliceComponent());
        piece.GiveBack(new GravityScaleComponent { Scale = { Value = 1 } });
        piece.SetBakingAsTopping(false);
    }

    /// <summary>A topping that is switched off after the bake goes when the pizza does.</summary>
    private void KeepWithPizza(PizzaComponent pizza, IEntity entity)
    {
        var piece = entity.ViewTransform().SceneObject;
        piece
            .Activity()
            .Deactivated.Where(_ =>
                piece is { IsGone: false, ActiveSelf: false }
                && piece.Get<Body>() == null
                && pizza.SceneObject.ActiveInHierarchy
                && pizza.State.Value >= PizzaState.Baked
                && StageNavigationEntities.CurrentStepStage.Value.Step > Step.Step2
            )
            .Subscribe(_ => piece.SetParent(pizza.SceneObject))
            .AddTo(Disposer, pizza, entity.Require<ViewComponent>());
    }

    /// <param name="Spared">Pieces that it has no record of, and that its restore must not destroy.</param>
    private sealed record Snapshot(List<PizzaIngredientData> Records, HashSet<IEntity> Spared);
}
