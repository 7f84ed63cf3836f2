/*
 * Registers three scenes that lay out food models for viewing side by side. The first two share
 * Spread, which walks the food catalogue and asks a callback for the mesh and rotation to show:
 * Whole passes the mesh as it is, Cut passes one half turned to show its cut face. Spread then
 * brings the foods to one size and stands them on coloured mats in a grid. Meals places six
 * finished dishes by itself, at their own scale.
 */
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Models.Meals;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Samples;

/// <summary>Contact sheets: every food whole, every food cut, and the dishes on the menu.</summary>
internal static class FoodSamples
{
    private const int Columns = 10;
    private const float Distance = .16f;

    private static readonly Lazy<Mesh>[] Mats =
    [
        .. new[] { "FFD9C2", "CDEBDD", "FFEFA8", "F9D3DC", "D3E6F6", "DDEFB4" }.Select(
            paint => new Lazy<Mesh>(() =>
                new MeshBuilder("Mat")
                    .Add(
                        Part.Lathe(
                                .002f,
                                40,
                                new(0, 0),
                                new(.072f, 0),
                                new(.072f, .004f),
                                new(0, .004f)
                            )
                            .Painted(paint)
                    )
                    .Build()
            )
        ),
    ];

    /// <summary>Foods that are cut lengthwise; the others across.</summary>
    private static readonly HashSet<string> Lengthwise =
    [
        "Apple",
        "Avocado",
        "Broccoli",
        "Egg",
        "Eggplant",
        "Mango",
        "Mushroom",
        "Onion",
        "Pepper",
        "Pineapple",
        "Pitaya",
        "Pumpkin",
        "Strawberry",
        "Beans",
    ];

    public static void Register(World world)
    {
        world.Scenes.Register(new("Samples/Foods", Whole, Prepare));
        world.Scenes.Register(new("Samples/CutFoods", Cut, Prepare));
        world.Scenes.Register(new("Samples/Meals", Meals, MenuMeals.Prepare));
    }

    private static void Prepare() => FoodCatalog.Prepare(FoodCatalog.Foods);

    private static void Whole(Scene scene) =>
        Spread(scene, food => (food.Mesh, Quaternion.Identity));

    private static void Cut(Scene scene) =>
        Spread(
            scene,
            food =>
            {
                // Foods missing from the set fall through to a cut across X, except Tomato and
                // Orange, which are cut across Y. The names must match the catalogue's spelling
                // exactly, capitals included.
                var isLong = Lengthwise.Contains(food.Name);
                var across =
                    isLong ? Vector3.UnitZ
                    : food.Name is "Tomato" or "Orange" ? Vector3.UnitY
                    : Vector3.UnitX;
                var half = MeshCutter.Cut(food.Mesh, new(across, 0)).Last();
                // The cut face leans back and looks at the camera.
                var turn = isLong
                    ? Quaternion.Identity
                    : Turn.Look(across == Vector3.UnitY ? -Vector3.UnitZ : new(-1, 0, .25f));
                // The right-hand factor of a quaternion product acts first, so the half is turned
                // towards the viewer and then tilted by -40 about X. In the other order the tilt
                // would be turned along with the food.
                return (
                    half,
                    Turn.Euler(-40, 0, 0) * (across == Vector3.UnitY ? Turn.Euler(90, 0, 0) : turn)
                );
            }
        );

    private static void Spread(Scene scene, Func<Food, (Mesh, Quaternion)> show)
    {
        Studio.Open(scene, new(0, 4, 3.4f), new(0, .03f, .035f), 11.8f);
        for (var i = 0; i < FoodCatalog.Foods.Count; i++)
        {
            var food = FoodCatalog.Foods[i];
            var (mesh, turn) = show(food);
            var thing = Studio.Show(scene, mesh, Vector3.Zero);
            // The box is measured on the turned vertices, because turning changes which side is
            // longest and where the lowest point lies. A longest side of .06 gives a scale of 2.
            var box = Bounds.Around(
                Array.ConvertAll(mesh.Vertices, p => Vector3.Transform(p, turn))
            );
            // All equally large, however small they are in the kitchen.
            var scale = .12f / MathF.Max(box.Size.X, MathF.Max(box.Size.Y, box.Size.Z));
            thing.LocalScale = new(scale);
            thing.LocalRotation = turn;
            // Column 0 lies at -4.5 * .16 = -.72 and column 9 at .72. Row 2 lies at z = 0, so five
            // rows are centred; a sixth would extend the sheet on one side.
            var place =
                new Vector3(i % Columns - (Columns - 1) / 2f, 0, (i / Columns - 2) * 1.2f)
                * Distance;
            // Adding the row number makes one step down move 11 places on, which is 5 of the 6
            // colours, so neighbours differ both along a row and down a column.
            Studio.Show(scene, Mats[(i + i / Columns) % Mats.Length].Value, place);
            // The middle of the box's underside, scaled like the food, is moved onto the mat's top
            // at .004. Without this, a mesh whose origin lies off its centre would float or sink.
            thing.Position =
                place + new Vector3(0, .004f, 0) - (box.Center with { Y = box.Min.Y }) * scale;
        }
    }

    private static void Meals(Scene scene)
    {
        Studio.Open(scene, new(0, .95f, 1.3f), new(0, .05f, .03f), 25);
        string[] names = ["Pasta", "Pizza", "Salad", "Sandwich", "Wok", "Smoothie"];
        // Three dishes to a row, at x = -.36, 0 and .36, with the rows at z = -.18 and .18.
        // Roots[0] needs an object in the scene already, so Studio.Open has to come first.
        for (var i = 0; i < names.Length; i++)
            scene
                .Add(scene.Roots[0].World.Resources.Load<SceneObject>($"Meals/{names[i]}")!.Copy())
                .Transform.Position = new((i % 3 - 1) * .36f, 0, i / 3 * .36f - .18f);
    }
}
