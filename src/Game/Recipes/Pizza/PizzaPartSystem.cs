using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>The base of the systems that follow each pizza for as long as it exists.</summary>
public abstract class PizzaPartSystem : SystemBehaviour
{
    private Group pizzaEntities = null!;

    protected override void OnInitialize() => pizzaEntities = CreateGroup(typeof(PizzaComponent));

    protected override void OnEnable() =>
        ForEach(pizzaEntities, entity => SetUpPizza(entity.Require<PizzaComponent>()));

    protected abstract void SetUpPizza(PizzaComponent pizza);

    /// <summary>Calls the handler with the pizza's state now and at every change, until the pizza or the owner goes.</summary>
    protected void OnState(
        PizzaComponent pizza,
        ComponentBehaviour owner,
        Action<PizzaState> handler
    ) => pizza.State.Subscribe(handler).AddTo(Disposer, pizza, owner);

    /// <summary>All pieces of food from the fridge, wherever they are.</summary>
    protected Group CreateIngredientGroup() =>
        CreateGroup(
            typeof(FoodTypeComponent),
            typeof(GlossyComponent),
            typeof(ShapeComponent),
            typeof(ColorComponent)
        );
}
