using Saucepan.Content.Models.Kit;
using Saucepan.Content.Models.Meals;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Drawing.Cutting;
using Saucepan.Engine.Objects;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>A bread for sandwiches, whole and in two halves. Each of the three meshes stands on its origin.</summary>
/// <param name="Size">The longest side in metres.</param>
/// <param name="Seeds">Their paint, if it has any on top.</param>
internal sealed record Bun(
    string Name,
    float Size,
    Func<Field> Crust,
    Paint Crumb,
    Paint? Seeds = null
)
{
    /// <summary>The share of its height that the lower half gets.</summary>
    private const float CutShare = .42f;

    private static readonly Paint Golden = new("E59A45", .35f),
        Baked = new("CC7430", .4f),
        Pale = new("F7D497", .2f);

    public static readonly Bun Sesame = new(
        "SesameBun",
        .23f,
        () => Dome(1, .98f).Painted(p => Browned(p.Y)),
        "FFEDC4",
        "FFF4D8"
    );

    public static readonly Bun WhiteLoaf = new("WhiteLoaf", .205f, SquareLoaf, "FFF5DC");

    public static readonly Bun LongRoll = new("LongRoll", .255f, ScoredRoll, "FFEBC0");

    public static readonly Bun SeededRoll = new(
        "SeededRoll",
        .23f,
        () =>
            Dome(1, .86f)
                .Painted(p => new Paint("B9824E", .2f).To(new("7C4A2C", .3f), Soft(0, .75f, p.Y))),
        "DDB684",
        "EBD29A"
    );

    public static readonly Bun Bagel = new("Bagel", .22f, Ring, "FFEFCB", "5A4650");

    private (Mesh Whole, Mesh Upper, Mesh Lower)? meshes;

    public Mesh Whole => Meshes.Whole;

    public Mesh Upper => Meshes.Upper;

    public Mesh Lower => Meshes.Lower;

    public float CutHeight => Lower.Bounds.Size.Y;

    private (Mesh Whole, Mesh Upper, Mesh Lower) Meshes
    {
        get
        {
            lock (Crust)
                return meshes ??= MakeMeshes();
        }
    }

    private static Paint Browned(float height) =>
        Pale.To(Golden, Soft(.2f, .55f, height))
            .To(Baked, Soft(.55f, 1, height) * .8f)
            .To(Golden, Soft(.2f, 0, height) * .8f);

    private static Field Dome(float x, float z) =>
        Field.Egg(x, .68f, z).At(0, .28f, 0).Above(0, .16f);

    private static Field SquareLoaf() =>
        Field
            .Box(1.86f, .7f, 1.86f, .2f)
            .At(0, .35f, 0)
            .Join(
                Field
                    .Box(2, .4f, 2, .2f)
                    .Bent(p => p with { Y = p.Y + .09f * (p.X * p.X + p.Z * p.Z) }, reach: .2f)
                    .At(0, .8f, 0),
                .1f
            )
            .Painted(p =>
                new Paint("FBE2B0", .15f)
                    .To(new("EDB060", .3f), Soft(.45f, .8f, p.Y))
                    .To(Golden, Soft(.8f, 1, p.Y))
                    .To("EDB060", Soft(.15f, 0, p.Y))
            );

    private static Field ScoredRoll()
    {
        static float Scores(Vector3 p) =>
            Soft(.11f, .02f, MathF.Abs(Stripe(p.X + p.Z * .7f, .46f)))
            * Soft(.42f, .54f, p.Y)
            * Soft(.8f, .6f, MathF.Abs(p.X));
        return Field
            .Tube(new(-.6f, .24f, 0, .4f), new(0, .25f, 0, .44f), new(.6f, .24f, 0, .4f))
            .Stretched(1, 1, 1.15f)
            .Above(0, .1f)
            .Embossed(.05f, p => -Scores(p))
            .Painted(p => Browned(p.Y * 1.45f).To(new("FCE3AE", .15f), Scores(p)));
    }

    private static Field Ring() =>
        Field
            .Hoop(.6f, .4f)
            .Stretched(1, 1.2f, 1)
            .At(0, .42f, 0)
            .Above(0, .08f)
            .Painted(p => Browned(p.Y * 1.1f).WithGloss(.5f));

    private (Mesh, Mesh, Mesh) MakeMeshes()
    {
        var crust = Crust();
        var bread = new FoodModel(crust, Inside, Cells: 46).Build(Name, Size);
        bread.Coarse = null;
        var box = bread.Bounds;
        var cut = box.Min.Y + box.Size.Y * CutShare;
        var halves = MeshCutter.Cut(bread, new(Vector3.UnitY, -cut));
        Mesh[] seeds = Seeds is { } paint ? [MakeSeeds(bread, paint)] : [];
        return (
            StandingOn(box.Min.Y, [bread, .. seeds]),
            StandingOn(cut, [.. halves.Where(half => half.Bounds.Center.Y > cut), .. seeds]),
            StandingOn(box.Min.Y, [.. halves.Where(half => half.Bounds.Center.Y < cut)])
        );

        Paint Inside(Vector3 p) =>
            Crumb
                .To("C99A58", .35f * Soft(.32f, .18f, Specks(p * 7)))
                .To(crust.PaintAt(p).To(Golden, .5f), Soft(.07f, .03f, -crust.Distance(p)));
    }

    private Mesh StandingOn(float height, Mesh[] parts)
    {
        var joined = new Helpings();
        foreach (var part in parts)
            joined.Put(part, new(0, -height, 0));
        return joined.Join(Name);
    }

    /// <summary>Along a sunflower's spiral, each dropped from above onto the crust.</summary>
    private Mesh MakeSeeds(Mesh bread, Paint paint)
    {
        const int count = 46;
        var (box, solid, seeds) = (bread.Bounds, bread.Solid!, new Helpings());
        var seed = new MeshBuilder("Seed")
            .Add(Part.Egg(.0019f, .0036f, .0013f, sides: 6).Painted(paint))
            .Build();
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + .5f * Scatter(i));
            var reach = .8f * MathF.Sqrt((i + .5f) / count);
            var at = new Vector3(sin * reach, 1, cos * reach) * box.Extents;
            while (at.Y > box.Center.Y && solid.Distance(at) > .0003f)
                at.Y -= .0003f;
            if (at.Y < box.Max.Y / 3)
                continue;
            var normal = new Vector3(
                Slope(at, Vector3.UnitX),
                Slope(at, Vector3.UnitY),
                Slope(at, Vector3.UnitZ)
            );
            var turn =
                Turn.Look(normal, Vector3.UnitZ) * Turn.Euler(0, 0, 360 * Scatter(i + count));
            seeds.Put(seed, at, Turn.ToEuler(turn));
        }
        return seeds.Join("Seeds");

        float Slope(Vector3 at, Vector3 axis) =>
            (solid.Distance(at + axis * .001f) - solid.Distance(at - axis * .001f)) * 500;
    }
}
