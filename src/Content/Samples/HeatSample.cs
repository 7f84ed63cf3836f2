/*
 * Shows six foods in seven states of heating, as a grid with a row for each food and a column for
 * each state. Prepare builds the meshes in parallel, and Build places a renderer for each pair,
 * giving it the state's vertex paint and shader values.
 */
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Samples;

/// <summary>Foods in all states that heat brings them to, row by row: to judge whether one still wants to eat them.</summary>
public static class HeatSample
{
    /// <summary>
    /// Rows lie this far apart; columns lie 1.2 times as far, which is .156.
    /// </summary>
    private const float Step = .13f;

    private static readonly Lazy<Mesh>[] Foods =
    [
        new(() => Meats.Sausage().Build("Sausage", .11f)),
        new(() => Meats.Beef().Build("Beef", .11f)),
        new(() => Seafood.Shrimp().Build("Shrimp", .09f)),
        new(() => Vegetables.Mushroom().Build("Mushroom", .07f)),
        new(() => Roots.Potato().Build("Potato", .09f)),
        new(() => Bakery.Toast().Build("Toast", .1f)),
    ];

    // Paint (grilled, fried, burnt), how done it is, and the tint that long heating ends in.
    private static readonly (Color Heat, float Curing, Color Tint)[] States =
    [
        (Color.Clear, 0, Color.Clear),
        (Color.Clear, 1, new(.7f, .7f, .7f)),
        (new(0, .5f, 0), .5f, new(.4f, .4f, .4f, .5f)),
        (new(0, 1, 0), 1, new(.4f, .4f, .4f)),
        (new(1, 0, 0), 1, new(.4f, .4f, .4f)),
        (new(1, 0, .5f), 1, new(.35f, .35f, .35f)),
        (new(1, 1, 1), 1, new(.3f, .3f, .3f)),
    ];

    public static readonly SceneDefinition Definition = new("Samples/Heat", Build, Prepare);

    private static void Prepare() => Parallel.ForEach(Foods, static mesh => _ = mesh.Value);

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 1.2f, .8f), new(0, 0, .02f), 34);
        for (var row = 0; row < Foods.Length; row++)
        for (var column = 0; column < States.Length; column++)
        {
            var (heat, curing, tint) = States[column];
            var mesh = Foods[row].Value;
            var food = scene.Add(mesh.Name);
            // The 3 and the 2.5 centre seven columns and six rows, giving x from -.468 to .468 and
            // z from -.325 to .325. Change them when a food or a state is added. The height puts
            // the mesh's lowest point at 0.
            food.Transform.Position = new(
                (column - 3) * Step * 1.2f,
                -mesh.Bounds.Min.Y,
                (row - 2.5f) * Step
            );
            // The surface is looked up by mesh name, so the names given in Foods matter beyond
            // labelling.
            var shown = food.Add(
                new MeshRenderer { SharedMesh = mesh, SharedMaterial = FoodSurface.Make(mesh.Name) }
            );
            // Paint goes to the renderer's Mesh, not to the SharedMesh that the whole row starts
            // from, as each column needs paint of its own. It takes one colour per vertex, and
            // PaintChanged must follow.
            shown.Mesh!.Paint = Enumerable.Repeat(heat, mesh.Vertices.Length).ToArray();
            shown.Mesh.PaintChanged();
            shown.Values.Set(ShaderValue.Curing, curing);
            shown.Values.Set(ShaderValue.Overlay, tint);
        }
    }
}
