using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Content.Serving;

/// <summary>An empty portion, to which the division hands food. Its pivot lies right below that food.</summary>
internal static class PortionTemplate
{
    public static SceneObject Make(FoodAffordance affordance)
    {
        var isDrink = affordance == FoodAffordance.Drink;
        var portion = new SceneObject("Portion");
        // Or its touch area would reshape the dishware's body at every step.
        portion.Add(new Body { IsKinematic = true });
        portion.Add(
            new DishPartComponent
            {
                Affordance = affordance,
                SmoothTime = .03f,
                PercentageRemaining = { Value = 1 },
                // Never food, its own least of all. A glass is kitchenware itself.
                ConstraintMask = isDrink
                    ? Layers.Mask("Static")
                    : Layers.Mask("Static", "Kitchenware"),
                // Generous, because what looks right on the screen may be 10 cm off. A finger holds a glass by its foot,
                // and may bring that to the mouth.
                ConsumableBounds = isDrink
                    ? new(new(0, .1f, 0), new(.09f, .3f, .1f))
                    : new(new(0, .03f, 0), new(.06f, .07f, .1f)),
            }
        );
        portion.Add(
            new InteractableComponent { TouchAreas = isDrink ? [AddTouchArea(portion)] : [] }
        );
        if (!isDrink)
            portion.Add<ShrinksWhenBitten>();
        portion.Add<JigglesWhenTaken>();
        portion.Add<EntityBehaviour>();
        return portion;
    }

    /// <summary>All round the glass, which is put down turned any way.</summary>
    private static Transform AddTouchArea(SceneObject portion)
    {
        var area = new SceneObject("TouchArea", portion);
        area.Transform.LocalPosition = new(0, .13f, 0);
        area.Add(new BoxCollider { IsTrigger = true, Size = new(.18f, .3f, .18f) });
        return area.Transform;
    }
}
