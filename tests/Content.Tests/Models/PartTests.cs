/*
 * Builds meshes from the kit's parts and compares them with what is known by hand. One theory
 * takes each shape's volume, winding, normals and distance field; the other test reads the light
 * that MeshBuilder leaves in the vertex colours' alpha.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Tests.Models;

public class PartTests
{
    /// <summary>
    /// Half an outline, as radius and height, from the axis at the bottom round to the axis at the
    /// top. Turned about the axis, body, shoulder and neck make π × (.000768 + .000129 + .000036),
    /// about .00293.
    /// </summary>
    private static readonly Vector2[] Bottle =
    [
        new(0, -.1f),
        new(.08f, -.1f),
        new(.08f, .02f),
        new(.03f, .06f),
        new(.03f, .1f),
        new(0, .1f),
    ];

    /// <summary>Every shape with its volume, worked out by hand, and how far the bevels may take away from it.</summary>
    public static TheoryData<string, Part, double, double> Shapes =>
        new()
        {
            { "box", Part.Box(.2f, .3f, .1f, .01f), .006, .02 },
            { "wall", Part.Box(2, 1, .1f, .01f, cell: .15f), .2, .02 },
            { "lathe", Part.Lathe(.004f, 48, Bottle), .00293, .02 },
            { "tube", Part.Tube(32, new(0, 0, 0, .05f), new(.2f, .3f, 0, .05f)), .00336, .03 },
            { "plate", Part.Plate(.02f, .002f, .01f, Outline.Rectangle(.3f, .2f)), .0012, .04 },
            {
                "plate, outline backwards",
                Part.Plate(.02f, .002f, .01f, [.. Outline.Rectangle(.3f, .2f).Reverse()]),
                .0012,
                .04
            },
            { "field", Part.Of(Field.Egg(.3f, .2f, .1f), 40), .02513, .02 },
            { "twin", Part.Box(.2f, .3f, .1f, .01f).TurnX(30).At(1, 0, 0).Mirrored(), .006, .02 },
        };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void A_part_is_closed_and_faces_outwards(
        string name,
        Part part,
        double volume,
        double tolerance
    )
    {
        var mesh = new MeshBuilder(name).Add(part).Build();

        // The sum is signed, so a part facing inwards comes out negative and fails the range. For
        // the box, .2 × .3 × .1 = .006, and its tolerance of .02 allows .00588 to .00612.
        var measured = 0.0;
        var away = 0;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            var (p, q, r) = (mesh.Vertices[a], mesh.Vertices[b], mesh.Vertices[c]);
            measured += Vector3.Dot(p, Vector3.Cross(q, r)) / 6;
            // The winding gives the triangle's own direction, and the corners' normals the one it
            // is lit by. A negative product means that they point to opposite sides.
            if (
                Vector3.Dot(
                    Vector3.Cross(q - p, r - p),
                    mesh.Normals[a] + mesh.Normals[b] + mesh.Normals[c]
                ) < 0
            )
                away++;
        }
        Assert.InRange(measured, volume * (1 - tolerance), volume * (1 + tolerance));
        Assert.Equal(0, away);
        Assert.All(mesh.Normals, normal => Assert.Equal(1, normal.Length(), 1e-3));
        // The field that darkens the neighbours is the same shape in the same place.
        Assert.All(
            mesh.Vertices,
            point => Assert.InRange(part.Field.Distance(point), -.011f, .011f)
        );
    }

    [Fact]
    public void Corners_are_darker_than_open_places()
    {
        // The floor's top lies at y = 0, since it is .1 thick and centred at -.05. The crate
        // stands on it and reaches from 0 to .3.
        var floor = Part.Box(1, .1f, 1, .01f, cell: .1f).At(0, -.05f, 0);
        var crate = Part.Box(.3f, .3f, .3f, .01f).At(0, .15f, 0);
        var mesh = new MeshBuilder("crate on a floor").Add(floor, crate).Build();

        // Light exists only at vertices, so this takes the nearest one to the place.
        float LightNear(Vector3 place) =>
            mesh.Colors[
                Array.IndexOf(mesh.Vertices, mesh.Vertices.MinBy(p => Vector3.Distance(p, place)))
            ].A;
        // The middle of the crate's top has nothing above it. The second place is on the floor,
        // .05 from the crate's side at x = .15, where the crate takes light away.
        Assert.InRange(LightNear(new(0, .3f, 0)), .95f, 1);
        Assert.InRange(LightNear(new(.2f, 0, 0)), 0, .7f);
    }
}
