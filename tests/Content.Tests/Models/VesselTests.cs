/*
 * Checks that the floor on which a vessel's hollow lets food lie agrees with the mesh one sees.
 * HighestUnder looks straight down at one point of the vessel's mesh, and the result is held
 * against the hollow's FloorHeight. A grill may have a gap at that point, which gives null instead
 * of a height.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Game;

namespace Saucepan.Content.Tests.Models;

public class VesselTests
{
    /// <summary>All but the fryers, where food lies on the wires of a basket.</summary>
    public static TheoryData<string> Names =>
        new(
            CookwareCatalog
                .Vessels.Except([Pots.DeepFryer, Pots.FryingPot])
                .Select(v => v.Prop.Name)
        );

    [Theory]
    [MemberData(nameof(Names))]
    public void Food_lies_on_the_floor_that_is_seen(string name)
    {
        using var host = new GameHost();
        GameStart.Prepare(host.World, AllContent.Register);
        var vessel = CookwareCatalog.Vessels.Single(v => v.Prop.Name == name);
        var mesh = vessel.Prop.Make().Get<MeshRenderer>()!.SharedMesh!;

        // The point lies a little beside the middle. The hollow's floor may be up to .002 below
        // the height found there or .004 above it.
        var seen = HighestUnder(mesh, new(.0131f, .0072f));

        // Between the bars of a grill one sees nothing.
        if (seen is { } height)
            Assert.InRange(vessel.Hollow.FloorHeight, height - .002f, height + .004f);
        else
            Assert.EndsWith("Grill", name.Replace("Skewer", "Grill"));
        Assert.True(vessel.Hollow.Rim.X < mesh.Bounds.Extents.X + .002f, "it ends within its rim");
    }

    /// <summary>The highest point of a mesh above a point of the ground.</summary>
    private static float? HighestUnder(Mesh mesh, Vector2 at)
    {
        // Stays null if no triangle lies over the point.
        float? highest = null;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var a = mesh.Vertices[mesh.Triangles[i]];
            var b = mesh.Vertices[mesh.Triangles[i + 1]];
            var c = mesh.Vertices[mesh.Triangles[i + 2]];
            // Twice the triangle's signed area as seen from above. The shares below divide by it,
            // which cancels the sign, so triangles facing down count as well.
            var whole = Cross(b - a, c - a);
            var point = new Vector3(at.X, 0, at.Y);
            var towardsC = Cross(b - a, point - a) / whole;
            var towardsB = Cross(point - a, c - a) / whole;
            // An upright triangle has no area from above, so its shares become NaN or infinite.
            // Comparisons with NaN are false, and the negated condition therefore skips such a
            // triangle too.
            if (!(towardsB >= 0 && towardsC >= 0 && towardsB + towardsC <= 1))
                continue;
            // The shares weigh the corners' heights. With a at 0, b at .1, c at .2 and shares of
            // .5 and .25 for b and c, the height is .05 + .05 = .1.
            var height = a.Y + towardsB * (b.Y - a.Y) + towardsC * (c.Y - a.Y);
            highest = MathF.Max(highest ?? height, height);
        }
        return highest;
    }

    /// <summary>
    /// Works on x and z alone and leaves the height out.
    /// </summary>
    private static float Cross(Vector3 a, Vector3 b) => a.X * b.Z - a.Z * b.X;
}
