using Saucepan.Content.Cooking;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Values;
using Saucepan.Game.Dish;
using Saucepan.Game.Heat;

namespace Saucepan.Content.Samples;

/// <summary>
/// Food in hot fat, raw on the left, done in the middle and burnt on the right. All begin raw, and each is taken off
/// when it has reached its place in the row.
/// </summary>
internal static class BrowningSample
{
    private const float Distance = .17f;

    private static readonly (float Fried, float Burnt)[] Steps =
    [
        (0, 0),
        (.3f, 0),
        (.6f, 0),
        (1, 0),
        (1, .25f),
        (1, .5f),
        (1, 1),
    ];

    private static readonly FoodType[] Foods =
    [
        FoodType.Sausage,
        FoodType.Potato,
        FoodType.Beef,
        FoodType.Mushroom,
    ];

    public static readonly SceneDefinition Definition = new("Samples/Browning", Build, Prepare);

    private static void Prepare() =>
        Parallel.ForEach(Foods, static food => Ingredients.Of(food).Prepare());

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 1.6f, 1.5f), new(0, 0, .02f), 18.8f);
        for (var row = 0; row < Foods.Length; row++)
        for (var step = 0; step < Steps.Length; step++)
        {
            var food = Ingredients.Of(Foods[row]).Make();
            food.Get<Body>()!.IsKinematic = true;
            food.Transform.Position = new(
                (step - (Steps.Length - 1) / 2f) * Distance,
                .04f,
                (row - (Foods.Length - 1) / 2f) * .13f
            );
            food.Add(new Fire { Goal = Steps[step] });
            scene.Add(food);
        }
    }

    /// <summary>Fries first, and burns what is left in the pan.</summary>
    private sealed class Fire : Behaviour, IUpdated
    {
        private const float Speed = .02f;

        public (float Fried, float Burnt) Goal { get; init; }

        public void OnUpdate()
        {
            var heat = Get<HeatableComponent>()!;
            if (!Rise(heat.FriedPercent, Goal.Fried) && !Rise(heat.BurntPercent, Goal.Burnt))
                return;
            var (fried, burnt) = (heat.FriedPercent.Value, heat.BurntPercent.Value);
            var look = Get<MeshRenderer>()!;
            Array.Fill(look.Mesh!.Paint, new(0, fried, burnt));
            look.Mesh.PaintChanged();
            look.Material!.Values.Set(ShaderValue.Curing, fried);
        }

        private static bool Rise(ReactiveValue<float> share, float goal)
        {
            if (share.Value >= goal)
                return false;
            share.Value = MathF.Min(goal, share.Value + Speed);
            return true;
        }
    }
}
