using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Cooking;

/// <summary>Loose food to pick up, throw and cook, under "Foods/Carrot" and so on.</summary>
internal static class Ingredients
{
    /// <summary>Kilograms in a cubic metre of the box around a food, which it fills by half.</summary>
    private const float Density = 500;

    // By the length of their longest side in metres.
    private static readonly Ingredient[] All =
    [
        new(FoodType.Apple, Fruits.Apple, .075f),
        new(FoodType.Broccoli, Vegetables.Broccoli, .1f),
        new(FoodType.Eggplant, Vegetables.Eggplant, .17f),
        new(FoodType.Mushroom, Vegetables.Mushroom, .055f),
        new(FoodType.Sausage, Meats.Sausage, .14f),
        new(FoodType.Tomato, Vegetables.Tomato, .075f),
        new(FoodType.Carrot, Roots.Carrot, .17f),
        new(FoodType.Cucumber, Vegetables.Cucumber, .18f),
        new(FoodType.Avocado, Vegetables.Avocado, .1f),
        new(FoodType.Beef, Meats.Beef, .15f),
        new(FoodType.Beans, Vegetables.Beans, .13f),
        new(FoodType.Egg, Staples.Egg, .06f),
        new(FoodType.Lotus, Roots.Lotus, .14f),
        new(FoodType.Onion, Roots.Onion, .08f),
        new(FoodType.Pumpkin, Vegetables.Pumpkin, .19f),
        new(FoodType.Fish, Seafood.Fish, .2f),
        new(FoodType.Pineapple, TropicalFruits.Pineapple, .24f),
        new(FoodType.Corn, Vegetables.Corn, .18f),
        new(FoodType.Potato, Roots.Potato, .09f),
        new(FoodType.Lettuce, Vegetables.Lettuce, .18f),
        new(FoodType.Tofu, Staples.Tofu, .1f),
        new(FoodType.Dumpling, Staples.Dumpling, .06f),
        new(FoodType.Banana, TropicalFruits.Banana, .17f),
        new(FoodType.Kiwi, TropicalFruits.Kiwi, .065f),
        new(FoodType.Mango, TropicalFruits.Mango, .11f),
        new(FoodType.Orange, Fruits.Orange, .08f),
        new(FoodType.Pitaya, TropicalFruits.Pitaya, .12f),
        new(FoodType.Strawberry, Fruits.Strawberry, .045f),
        new(FoodType.Watermelon, TropicalFruits.Watermelon, .22f),
    ];

    public static void Register(World world)
    {
        world.Resources.Register("Materials/Food", static () => Material.Food("Food"));
        foreach (var ingredient in All)
            world.Resources.Register($"Foods/{ingredient.Type}", ingredient.Make);
    }

    public static IMakeable Of(FoodType type) => Array.Find(All, food => food.Type == type)!;

    private sealed class Ingredient(FoodType type, Func<FoodModel> model, float size) : IMakeable
    {
        private readonly Lazy<Mesh> mesh = new(() => model().Build($"{type}", size));

        public FoodType Type => type;

        public void Prepare() => _ = mesh.Value;

        public SceneObject Make()
        {
            var shape = mesh.Value;
            var food = new SceneObject($"{type}") { Layer = LayerUtilities.FoodLayer };
            food.Add(
                new MeshRenderer
                {
                    SharedMesh = shape,
                    SharedMaterial = food.World.Resources.Load<Material>("Materials/Food"),
                }
            );
            var room = shape.Bounds.Size;
            food.Add(new Body { Mass = Density * room.X * room.Y * room.Z, AngularDrag = 1 });
            food.Add(new HullCollider { Points = HullCollider.Outermost(shape.Vertices) });
            food.Add<DraggableComponent>();
            food.Add(new FoodTypeComponent { Type = type });
            food.Add<HeatableComponent>();
            food.Add(new TransformDataComponent { LocalScale = Vector3.One });
            food.Add<GravityScaleComponent>().Scale.Value = 1;
            food.Add<EntityBehaviour>();
            return food;
        }
    }
}
