/*
 * Generates the geometry of grated and melted cheese: heaps of strands for the handful, the
 * filling and the tufts, and domed sheets for the pool and its blisters. Pool and Blisters are
 * built once and used twice, as pieces of each shred and joined into Melted. The meshes are lazy,
 * so they are built on first use; Prepare forces them early. CheeseBowl takes the props, shreds
 * and joint names from here.
 */
using Orrin;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Presentation.Animation;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Recipes.Pizza;

/// <summary>Grated and melted cheese, nearly white: each cheese's material tints it.</summary>
internal static class CheeseModels
{
    public static readonly Prop Handful = new("Handful", static () => Heap(46, .03f, .03f, 0))
    {
        Shade = .35f,
        CastsShadow = false,
    };

    /// <summary>Fills a bowl.</summary>
    public static readonly Prop Filling = new("Filling", MakeFilling)
    {
        Shade = .35f,
        CastsShadow = false,
    };

    private const float PoolRadius = .047f;

    private static readonly Lazy<Mesh> Pool = new(MakePool);
    private static readonly Lazy<Mesh> Blisters = new(MakeBlisters);
    private static readonly Lazy<Mesh> Joined = new(static () =>
        Join([Pool.Value, Blisters.Value])
    );
    /// <summary>
    /// The range gives the seeds 1, 2 and 3, one for each tuft.
    /// </summary>
    private static readonly Lazy<Mesh[]> Jointed = new(static () =>
        [.. Enumerable.Range(1, 3).Select(MakeShred)]
    );

    /// <summary>The joints of a shred, in the order of its mesh's pieces.</summary>
    public static string[] Joints => ["Tuft", "Pool", "Blisters"];

    /// <summary>A few different tufts, each with what it melts into.</summary>
    public static Mesh[] Shreds => Jointed.Value;

    /// <summary>An open sheet, which is parted however close to its edge the cutter runs.</summary>
    public static Mesh Melted => Joined.Value;

    /// <summary>
    /// Reading the two properties is what builds the lazy meshes; the tuple itself is thrown away.
    /// Lazy lets only one thread build a value, so other threads may ask for it meanwhile.
    /// </summary>
    public static void Prepare() =>
        Parallel.Invoke(Handful.Prepare, Filling.Prepare, static () => _ = (Shreds, Melted));

    private static Mesh MakeShred(int seed)
    {
        var shred = new JointedMeshBuilder("Shred");
        // Heap samples from its seed up to seed + i + 57, so with 20 strands seed 1 uses 100 to
        // 176. The factor of 100 keeps the three tufts from sharing samples.
        shred.AddPiece(
            new MeshBuilder("Tuft").Add(Heap(20, .028f, .008f, seed * 100)).Build(.008f, .15f)
        );
        // The pieces must go in as tuft, pool, blisters, to match Joints.
        shred.AddPiece(Pool.Value);
        shred.AddPiece(Blisters.Value);
        return shred.Build();
    }

    /// <summary>Bent strands that lie criss-cross on a mound.</summary>
    private static Part Heap(int strands, float radius, float height, int seed) =>
        Part.Join([
            .. Enumerable
                .Range(0, strands)
                .Select(i =>
                {
                    // The root spreads the strands evenly over the area instead of crowding them
                    // in the middle. Of 20 strands, the first is at .16 of the radius and the last
                    // at .99.
                    var outwards = MathF.Sqrt((i + .5f) / strands);
                    var (length, bend) = (
                        .007f + .005f * Scatter(seed + i),
                        .005f * Scatter(seed + i + 31) - .0025f
                    );
                    // A strand is tilted and turned about its own middle before it is moved out,
                    // so these turns don't shift its place. The last turn, of 137.5 degrees per
                    // strand, winds the places into a spiral that doesn't line up in spokes. The
                    // height falls from the full mound in the middle to almost .001 at the edge.
                    return Part.Tube(
                            5,
                            new(-length, 0, 0, .0025f),
                            new(0, .002f, bend, .0031f),
                            new(length, 0, 0, .0025f)
                        )
                        .Painted(new Paint("FFFFFF", .3f).To("FFF0C8", Scatter(seed + i + 7)))
                        .TurnZ(24 * Scatter(seed + i + 13) - 12)
                        .TurnY(360 * Scatter(seed + i + 57))
                        .At(0, height * (1 - outwards * outwards) + .001f, radius * outwards)
                        .TurnY(i * 137.5f);
                }),
        ]);

    /// <summary>
    /// The egg is a solid core under the strands, so one can't see through the heap between them.
    /// </summary>
    private static Part MakeFilling() =>
        Part.Join(
            Part.Egg(.055f, .027f, .055f).Painted(new Paint("F7E6B8", .2f)),
            Heap(90, .05f, .028f, 500)
        );

    /// <summary>A low puddle with lobes, whose edge runs down to the dough.</summary>
    private static Mesh MakePool()
    {
        var pool = Dome(
            10,
            static at =>
            {
                // The waves have whole numbers of lobes, 3 and 5, so they close after a full turn.
                // Their factor outwards is 0 in the middle, where an angle means nothing.
                var (outwards, angle) = (Radius(at), Angle(at));
                var lobes =
                    1 + outwards * (.13f * MathF.Sin(3 * angle) + .1f * MathF.Sin(5 * angle + 1));
                // The rings crowd at the edge, where it curves.
                var place = at * PoolRadius * lobes * (1.5f - .5f * outwards * outwards);
                // The fifth power keeps the pool level until near its edge: halfway out it takes
                // off only .0002, at the edge the whole .006, which brings the base height of
                // .0034 to -.0026.
                return place with
                {
                    Y = .0034f + .0014f * Clouds(place * 45) - .006f * MathF.Pow(outwards, 5),
                };
            }
        );
        // Dome has already moved the vertices, so these are final places in metres and at.Y is the
        // real height. The limits in the last Soft are reversed: no tint from .002 up, full tint
        // from -.002 down.
        pool.Colors = Array.ConvertAll(
            pool.Vertices,
            static at =>
                new Paint("FFFFFF")
                    .To("F7C27C", Soft(.45f, .9f, Clouds(at * 70)))
                    // The sauce shines through where it runs thin.
                    .To("FFB877", Soft(.002f, -.002f, at.Y))
                    .Color
        );
        return pool;
    }

    private static Mesh MakeBlisters() =>
        Join([
            .. Enumerable
                .Range(0, 4)
                .Select(static i =>
                {
                    var size = .0065f + .007f * MathF.Pow(Scatter(i + 3), 2);
                    // Steps of 2.4 radians, about 137.5 degrees, scatter the blisters round the
                    // pool, at distances from .01 to .0295 from its middle.
                    var middle =
                        new Vector3(MathF.Sin(i * 2.4f), 0, MathF.Cos(i * 2.4f))
                        * (.01f + .0065f * i);
                    // A blister is .0062 high in its middle and .0035 at its edge, which is about
                    // the base height of the pool, so it seems to grow out of it.
                    var blister = Dome(
                        3,
                        at =>
                            middle
                            + at * size * (1.1f + .2f * MathF.Sin(2 * Angle(at) + i) * Radius(at))
                            + Vector3.UnitY * (.0062f - .0027f * at.LengthSquared())
                    );
                    // The colour follows the height, so only the top browns. Blisters with an odd
                    // i get just .3 of the darkest tone.
                    blister.Colors = Array.ConvertAll(
                        blister.Vertices,
                        at =>
                            new Paint("FFF0D4")
                                .To("EDAE6C", Soft(.0043f, .006f, at.Y))
                                .To("B96A42", Soft(.0055f, .0063f, at.Y) * (i % 2 == 0 ? 1 : .3f))
                                .Color
                    );
                    return blister;
                }),
        ]);

    /// <param name="shape">From a point of a flat disc of radius 1 to its place.</param>
    private static Mesh Dome(int rings, Func<Vector3, Vector3> shape)
    {
        const float step = .01f;
        var dome = RoundSheet.Make("Cheese", 1, rings);
        // The normals come from small steps along z and x on the flat disc, crossed in that order
        // so that a level sheet faces up. Points are drawn in to .97 first, so that at the rim a
        // step of .01 still stays within the disc. This must come before the vertices are
        // replaced, because shape expects points of the disc.
        dome.Normals = Array.ConvertAll(
            dome.Vertices,
            at =>
                Vector3.Normalize(
                    Vector3.Cross(
                        shape(at * .97f + Vector3.UnitZ * step) - shape(at * .97f),
                        shape(at * .97f + Vector3.UnitX * step) - shape(at * .97f)
                    )
                )
        );
        dome.Vertices = [.. dome.Vertices.Select(shape)];
        dome.Gloss = Array.ConvertAll(dome.Vertices, static _ => .55f);
        return dome;
    }

    /// <summary>
    /// Each mesh's corners are raised by the number of vertices before it: the first keeps its own,
    /// and the blisters in Melted start after the pool's last vertex. Each mesh needs a normal, a
    /// colour and a gloss for every vertex, or the values of later meshes would slip out of step.
    /// </summary>
    private static Mesh Join(Mesh[] meshes) =>
        new()
        {
            Name = "Cheese",
            Vertices = [.. meshes.SelectMany(static mesh => mesh.Vertices)],
            Normals = [.. meshes.SelectMany(static mesh => mesh.Normals)],
            Colors = [.. meshes.SelectMany(static mesh => mesh.Colors)],
            Gloss = [.. meshes.SelectMany(static mesh => mesh.Gloss)],
            Triangles =
            [
                .. meshes.SelectMany(
                    (mesh, i) =>
                        mesh.Triangles.Select(corner =>
                            corner + meshes[..i].Sum(static earlier => earlier.Vertices.Length)
                        )
                ),
            ],
        };
}
