using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Slices;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Samples;

/// <summary>All slices at their true size, and below them all shreds.</summary>
internal static class SliceSample
{
    private const float Width = .86f,
        Gap = .014f;

    private static IEnumerable<SlicedFood> Foods =>
        FoodCatalog.Foods.Select(static food => food.Sliced).OfType<SlicedFood>();

    public static void Register(World world) =>
        world.Scenes.Register(new("Samples/Slices", Build, Prepare));

    private static void Prepare() => Parallel.ForEach(Foods, static food => food.Prepare());

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 3, 1.3f), Vector3.Zero, 11f);
        var meshes = Foods
            .Select(static food => food.Slice)
            .Concat(Foods.Select(static food => food.Shred).OfType<Mesh>());
        var (left, top, rowDepth) = (0f, -.3f, 0f);
        foreach (var mesh in meshes)
        {
            var size = mesh.Bounds.Size;
            if (left + size.X > Width)
                (left, top, rowDepth) = (0, top + rowDepth + Gap, 0);
            Studio.Show(scene, mesh, new Vector3(left - Width / 2, 0, top) + size / 2);
            (left, rowDepth) = (left + size.X + Gap, MathF.Max(rowDepth, size.Z));
        }
    }
}
