using System.Diagnostics;
using Saucepan.Content.Cooking;
using Saucepan.Content.FridgeContents;
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Play.Cutting;

public sealed class SliceSheetTests
{
    [Fact]
    [Figure("slices-cold", "ms", atMost: 500)]
    public void Every_fridge_food_has_a_light_centred_slice_that_a_knife_can_halve()
    {
        using var game = new SingleScene("Samples/Slices");
        game.Picture("sheet");
        var began = Stopwatch.GetTimestamp();
        Parallel.ForEach(TrayFoods.All, static food => food.Sliced!.Unprepared().Prepare());
        Figures.Report("slices-cold", Stopwatch.GetElapsedTime(began).TotalMilliseconds);

        Assert.All(
            FridgeStock.Foods,
            name =>
            {
                var food = FoodCatalog.Get(name).Sliced!;
                var slice = food.Slice;
                Assert.InRange(slice.Triangles.Length / 3, 100, 3999);
                Assert.InRange(slice.Bounds.Size.Y, .006f, .012f);
                Assert.InRange(slice.Bounds.Center.Length(), 0, .003f);
                var (front, back) = MeshCutter.Halve(slice, new(Vector3.UnitX, -.001f))!.Value;
                var halves = ShapeSystem.VolumeOfMesh(front) + ShapeSystem.VolumeOfMesh(back);
                Assert.InRange(halves / ShapeSystem.VolumeOfMesh(slice), .95f, 1.05f);
                if (food.Shred is not { } shred)
                    return;
                Assert.InRange(shred.Triangles.Length / 3, 50, 399);
                Assert.InRange(shred.Bounds.Size.X, .03f, .05f);
            }
        );
    }
}
