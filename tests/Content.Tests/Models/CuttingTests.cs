using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;

namespace Saucepan.Content.Tests.Models;

public class CuttingTests
{
    private static readonly Mesh Tomato = FoodCatalog.Get("Tomato").Mesh;

    [Fact]
    public void Pieces_together_are_as_much_as_the_whole()
    {
        var slanted = new Plane(Vector3.Normalize(new(1, .4f, -.2f)), -.006f);
        var halves = MeshCutter.Cut(Tomato, slanted);
        var quarters = halves
            .SelectMany(half => MeshCutter.Cut(half, new(Vector3.UnitZ, 0)))
            .ToList();

        Assert.Equal(2, halves.Count);
        Assert.Equal(4, quarters.Count);
        Assert.InRange(halves.Sum(half => half.Volume()) / Tomato.Volume(), .99, 1.01);
        Assert.InRange(quarters.Sum(quarter => quarter.Volume()) / Tomato.Volume(), .985, 1.015);
        Assert.All(
            quarters,
            quarter => Assert.True(quarter.Coarse!.Vertices.Length < quarter.Vertices.Length)
        );
        // First comes what lies in front of the plane.
        Assert.True(Plane.DotCoordinate(slanted, halves[0].Bounds.Center) > 0);
    }

    [Fact]
    public void A_plane_that_misses_cuts_nothing() =>
        Assert.Empty(MeshCutter.Cut(Tomato, new(Vector3.UnitX, -.2f)));

    [Fact]
    public void What_falls_apart_comes_as_several_pieces()
    {
        // A horseshoe that lies open towards +x: its ends are cut off, the bow stays whole.
        var horseshoe = new FoodModel(
            Field.Hoop(.8f, .18f).Without(Field.Box(1, 1, .8f, .1f).At(.9f, 0, 0)),
            _ => "FFFFFF"
        ).Build("horseshoe", .1f);

        var pieces = MeshCutter.Cut(horseshoe, new(Vector3.UnitX, -.002f));
        Assert.Equal(3, pieces.Count);

        // Each end is a piece of its own: a cut through one doesn't open a face where the other was.
        var halved = MeshCutter.Cut(pieces[0], new(Vector3.UnitX, -.015f));
        Assert.Equal(2, halved.Count);
        Assert.InRange(halved.Sum(p => p.Volume()) / pieces[0].Volume(), .97, 1.03);
    }

    [Fact]
    public void A_hollow_food_stays_one_piece_with_its_hollow()
    {
        // The hollow's skin touches nothing when the stem is cut off.
        var pepper = FoodCatalog.Get("Pepper").Mesh;
        var pieces = MeshCutter.Cut(pepper, new(Vector3.UnitY, -pepper.Bounds.Max.Y * .8f));
        Assert.Equal(2, pieces.Count);
    }

    [Fact]
    public void The_skin_keeps_what_heat_did_to_it_and_the_new_face_is_raw()
    {
        var fried = Tomato.Copy();
        fried.Paint = Array.ConvertAll(fried.Vertices, _ => new Color(0, 1, 0));

        var half = MeshCutter.Cut(fried, new(Vector3.UnitY, 0))[0];

        Assert.Equal(half.Vertices.Length, half.Paint.Length);
        for (var i = 0; i < half.Vertices.Length; i++)
            Assert.Equal(half.Normals[i] == -Vector3.UnitY ? 0 : 1, half.Paint[i].G);
    }
}
