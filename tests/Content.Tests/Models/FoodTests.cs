/*
 * Checks each food of the catalogue for its stated size, a closed surface, a bounded triangle
 * count and a coarse form that keeps the volume, using the measures in MeshMeasures.
 */
using Saucepan.Content.Models.Foods;

namespace Saucepan.Content.Tests.Models;

public class FoodTests
{
    /// <summary>
    /// Runs once, before the first use of Names or any test here, so the foods are prepared before
    /// Get asks for their meshes.
    /// </summary>
    static FoodTests() => FoodCatalog.Prepare(FoodCatalog.Foods);

    public static TheoryData<string> Names => new(FoodCatalog.Foods.Select(food => food.Name));

    [Theory]
    [MemberData(nameof(Names))]
    public void A_food_is_closed_as_large_as_it_says_and_light_enough(string name)
    {
        var food = FoodCatalog.Get(name);
        var mesh = food.Mesh;

        var size = mesh.Bounds.Size;
        // The longest side counts, within one percent of the stated size.
        Assert.Equal(food.Size, MathF.Max(size.X, MathF.Max(size.Y, size.Z)), food.Size * .01f);
        Assert.InRange(mesh.Triangles.Length / 3, 500, 20_000);
        Assert.Equal(0, mesh.OpenEdges());
        // The solid that a knife asks is the same shape.
        var error = mesh.Vertices.Average(p => MathF.Abs(mesh.Solid!.Distance(p)));
        // The solid's distance is 0 on its surface, so the mean over the vertices tells how far
        // mesh and solid differ.
        Assert.InRange(error, 0, food.Size * .003f);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void The_coarse_form_keeps_the_shape(string name)
    {
        var mesh = FoodCatalog.Get(name).Mesh;
        Assert.Equal(0, mesh.Coarse!.OpenEdges());
        // Both lengths count indices, so this allows at most 60 percent of the full form's
        // triangles.
        Assert.InRange(mesh.Coarse!.Triangles.Length, 1, mesh.Triangles.Length * 3 / 5);
        Assert.InRange(mesh.Coarse!.Volume() / mesh.Volume(), .94, 1.06);
    }
}
