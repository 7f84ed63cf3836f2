using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>A topping that a finger leaves beside the pizza goes back to its tray.</summary>
public sealed class PizzaIngredientsRetrievalSystem : PizzaPartSystem
{
    private Group dragItemEntities = null!;

    /// <summary>From the middle of the dough, along the worktop.</summary>
    [Persistent]
    public float Radius { get; set; } = .15f;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        dragItemEntities = CreateGroup(typeof(DragItemComponent), typeof(RecipeTagComponent));
    }

    protected override void SetUpPizza(PizzaComponent pizza) =>
        ForEach(
                dragItemEntities,
                entity =>
                {
                    if (entity.Serves(RecipeType.Pizza))
                        WatchFingers(pizza, entity.Require<DragItemComponent>());
                }
            )
            .AddTo(pizza);

    private void WatchFingers(PizzaComponent pizza, DragItemComponent fingers)
    {
        List<Body> dragged = [];
        OnEvent<DraggedIngredientEvent>(_ =>
            {
                foreach (var held in fingers.DragItemTable.Values)
                    if (!dragged.Contains(held.Rigidbody))
                        dragged.Add(held.Rigidbody);
            })
            .AddTo(Disposer, pizza, fingers);
        // Each piece by itself: "Dragging" ends with the first finger that lifts, and doesn't tell of the others.
        Observable
            .EveryUpdate()
            .Subscribe(_ =>
            {
                for (var i = dragged.Count - 1; i >= 0; i--)
                {
                    var piece = dragged[i];
                    if (fingers.Holds(piece))
                        continue;
                    dragged.RemoveAt(i);
                    // What was let go over the pizza is still on its way there.
                    if (piece is not { IsKinematic: true })
                        RetrieveIfBeside(pizza, piece);
                }
            })
            .AddTo(Disposer, pizza, fingers);
    }

    private void RetrieveIfBeside(PizzaComponent pizza, Body piece)
    {
        if (
            pizza.PizzaDough.OrNull() is { } dough
            && piece.OrNull()?.SceneObject.GetInChildren<Collider>() is { } collider
            && LevelLength(collider.Bounds.Center - dough.Transform.Position) > Radius
        )
            EventSystem.Publish(
                new ObjectRetrievalEvent { Collider = collider, CameraTag = CameraTargetTag.Recipe }
            );

        static float LevelLength(Vector3 way) => float.Hypot(way.X, way.Z);
    }
}
