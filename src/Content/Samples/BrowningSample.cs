/*
 * Lays out each food of the fridge three times on a grid and lets a Frying behaviour on every copy
 * decide how long it is heated. Prepare readies the foods in parallel before Build makes them. All
 * copies share one heater, whose plane each Frying sets for its own food on every update. Stage 0
 * is left raw, stage 1 stops at browned and stage 2 at burnt.
 */
using Saucepan.Content.Cooking;
using Saucepan.Content.FridgeContents;
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Heat;

namespace Saucepan.Content.Samples;

/// <summary>
/// The fridge's foods on hot iron, each three times: raw, done and burnt. They get real heat steps and are turned over
/// and over, until the second is browned and the third burnt.
/// </summary>
internal static class BrowningSample
{
    /// <summary>
    /// Foods per row; the food's index modulo this gives the column, and divided by it the row.
    /// </summary>
    private const int Columns = 4;

    public static readonly SceneDefinition Definition = new("Samples/Browning", Build, Prepare);

    private static void Prepare() =>
        Parallel.ForEach(FridgeStock.Foods, static food => Ingredients.Of(food).Prepare());

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 3.3f, 2.7f), new(0, 0, .03f), 20);
        var iron = scene.Add("Iron");
        var heater = iron.Add(
            new HeaterComponent
            {
                HeatType = { Value = HeatType.Fry },
                HeatOrigin = iron.Transform,
                HeatInterval = 1,
                HeatDepth = .04f,
                HeatIntensity = { Value = .25f },
            }
        );
        foreach (var (i, name) in FridgeStock.Foods.Index())
            for (var stage = 0; stage < 3; stage++)
            {
                var food = Ingredients.Of(name).Make();
                food.Get<Body>()!.IsKinematic = true;
                // Food 5 is in column 1 and row 1, so its middle copy stands at x = (1 - 1.5) *
                // .52 = -.26 and z = (1 - 3.5) * .21 = -.525. The stages lie .16 to either side of
                // that.
                food.Transform.Position = new(
                    (i % Columns - 1.5f) * .52f + (stage - 1) * .16f,
                    0,
                    (i / Columns - 3.5f) * .21f
                );
                food.Transform.LocalEulerAngles = new(0, 35, 0);
                // Evens out the sizes: a mesh with a diagonal of .4 gets .16 / .4 * 1.3 = .52,
                // while tiny ones are enlarged by no more than 1.4.
                food.Transform.LocalScale = new(
                    MathF.Min(1.4f, .16f / FoodCatalog.Get(name).Mesh.Bounds.Size.Length() * 1.3f)
                );
                food.Add(new Frying { Heater = heater, Stage = stage });
                scene.Add(food);
            }
    }

    private sealed class Frying : Behaviour, IUpdated
    {
        private int turns;

        public HeaterComponent Heater { get; init; } = null!;

        public int Stage { get; init; }

        public void OnUpdate()
        {
            var food = Get<HeatableComponent>()!;
            var box = Get<MeshRenderer>()!.LocalBounds;
            // Rests the lowest point at height 0, whatever the bounds are by now: a lower bound of
            // -.05 at scale 1.2 lifts the food by .06.
            Transform.Position = Transform.Position with
            {
                Y = -box.Min.Y * Transform.LocalScale.Y,
            };
            // Heat is given only below this check, so a food that has reached its stage is no
            // longer touched here.
            if (
                Stage == 0
                || (
                    Stage == 1
                        ? food.FriedPercent.Value >= .6f || food.BurntPercent.Value > .04f
                        : food.BurntPercent.Value >= .55f
                )
            )
                return;
            food.Heater.Value = Heater;
            // Instead of turning the food, the iron is laid against one side after the other.
            var side =
                (turns / 2 % 3) switch
                {
                    0 => Vector3.UnitY,
                    1 => Vector3.UnitX,
                    _ => Vector3.UnitZ,
                } * (turns++ % 2 * 2 - 1);
            // The middle of the touched face. As turns counts up, the sides come as -Y, +Y, -X,
            // +X, -Z, +Z and then again from the start.
            var touch = Transform.TransformPoint(box.Center + side * box.Extents);
            var normal = Transform.TransformDirection(side);
            // The distance is chosen so that the plane passes through the touch point: normal ·
            // touch + D = 0.
            food.HeatPlane = new(normal, -Vector3.Dot(normal, touch));
            food.Heating.Value = true;
            Get<GlossyComponent>()!.Glossy = 1;
        }
    }
}
