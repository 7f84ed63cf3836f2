/*
 * Builds smoothie glasses from one description of their inside. An Inside gives the radius at the
 * floor and the rim and a belly between them, and RadiusAt turns that into a radius for any
 * height. The wall, the lining and trim such as Foot, Hoop, Lattice and Crown ask RadiusAt, so
 * they follow a changed shape by themselves; Stem and the jar's handle have fixed numbers and
 * don't. The constructor stores the inside and gives the Prop functions that read it later.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Models.Cookware;

/// <summary>
/// A glass for a smoothie: a clear wall round an inside outline, and a solid trim. All are equally high, and their floors
/// are wide, because sweets sink straight down in them.
/// </summary>
internal sealed class SmoothieGlass
{
    /// <summary>
    /// The wall ends here, but the lip is centred on this height and reaches .0036 higher.
    /// </summary>
    public const float RimHeight = .178f;

    /// <summary>How high a full drink stands.</summary>
    public const float FullHeight = .166f;

    /// <summary>
    /// Measured level, from the inside outwards, not at right angles to the wall: where the wall
    /// slopes by 45 degrees, .004 leaves only about .0028 across.
    /// </summary>
    private const float Thickness = .004f;

    public static readonly SmoothieGlass Tall = new(
        "TallGlass",
        new(.05f, .026f, .062f, static _ => 0),
        static glass =>
            Part.Join(
                glass.Foot(Palette.Pink),
                glass.Dots(Palette.White, .12f, 9),
                glass.Lip(Palette.Pink)
            )
    );

    /// <summary>
    /// The belly is widest half way up: at height .1 the share is .5 and Arc is 1, so the radius is
    /// .0545 + .027 = .0815. A power below 1 makes the belly fuller towards the floor and the rim,
    /// where it still ends at 0.
    /// </summary>
    public static readonly SmoothieGlass Round = new(
        "RoundGlass",
        new(.047f, .022f, .062f, static share => .027f * MathF.Pow(Arc(share), .8f)),
        static glass => Part.Join(glass.Foot("5AB8F0"), glass.Lip("5AB8F0"))
    );

    /// <summary>
    /// The square root moves the widest belly down to a share of .25, where the root is .5. That is
    /// height .0895, with a radius of .0505 + .016 = .0665.
    /// </summary>
    public static readonly SmoothieGlass Stemmed = new(
        "StemmedGlass",
        new(.044f, .06f, .07f, static share => .016f * Arc(MathF.Sqrt(share))),
        static glass => Part.Join(Stem("B57BE8"), glass.Lip("B57BE8"))
    );

    public static readonly SmoothieGlass Jar = new(
        "JarGlass",
        new(
            .058f,
            .02f,
            .06f,
            static share => .009f * Shape.Soft(0, .1f, share) * Shape.Soft(.86f, .72f, share)
        ),
        static glass =>
            Part.Join(
                glass.Foot(Palette.Teal),
                glass.Lip(Palette.Teal),
                glass.Hoop(Palette.Teal, .166f, .0022f),
                Part.Tube(
                        10,
                        new(.073f, .125f, 0, .0075f),
                        new(.102f, .122f, 0, .0075f),
                        new(.106f, .075f, 0, .0075f),
                        new(.073f, .052f, 0, .0075f)
                    )
                    .Painted(new Paint(Palette.Teal, .6f))
            )
    );

    public static readonly SmoothieGlass Pineapple = new(
        "PineappleGlass",
        new(.048f, .02f, .06f, static share => .021f * MathF.Pow(Arc(share), .7f)),
        static glass =>
            Part.Join(
                glass.Foot(Palette.Yellow),
                glass.Lattice(),
                glass.Crown(),
                glass.Lip(Palette.DeepLeaf)
            )
    );

    private readonly Inside inside;

    private SmoothieGlass(string name, Inside inside, Func<SmoothieGlass, Part> trim)
    {
        // Must be set before the shape functions run, because trim, MakeLining and Outline all
        // read it through RadiusAt.
        this.inside = inside;
        Prop = new(name, () => trim(this))
        {
            Shade = .4f,
            Pieces =
            [
                Clear("Lining", MakeLining),
                Clear("Wall", () => Turned(Outline(Thickness, RimHeight))),
            ],
        };
    }

    /// <summary>The trim, with the clear pieces "Lining" and "Wall".</summary>
    public Prop Prop { get; }

    public float FloorHeight => inside.FloorHeight;

    /// <summary>Of the inside, at this height.</summary>
    public float RadiusAt(float height)
    {
        // Where the height lies between the floor, 0, and the rim, 1.
        var share = Shape.Share((height - FloorHeight) / (RimHeight - FloorHeight));
        return float.Lerp(inside.FloorRadius, inside.RimRadius, share) + inside.Belly(share);
    }

    /// <summary>
    /// Half a sine wave: 0 at the floor and the rim, 1 in the middle. Rounding could leave a tiny
    /// negative value, and MathF.Pow would turn that into NaN, so it is cut off at 0.
    /// </summary>
    private static float Arc(float share) => MathF.Max(float.SinPi(share), 0);

    private static Prop Clear(string name, Func<Part> shape) =>
        new(name, shape)
        {
            Surface = Surface.StainedGlass,
            Shade = 0,
            CastsShadow = false,
        };

    /// <summary>
    /// A rounding of 0 keeps the even spacing that Outline gives the vertices. The 36 sides are the
    /// same as in Foot and Hoop, so that their facets line up with the wall's.
    /// </summary>
    private static Part Turned(Vector2[] outline) =>
        Part.Lathe(0, 36, outline).Painted(new Paint("EAF8FB", .7f));

    /// <summary>
    /// The top repeats by hand what Foot would work out for Stemmed: its floor is at .06, and its
    /// radius there is .044 + .004 + .002 = .05. Change these numbers together with that glass's
    /// Inside, or the wall loses its seat.
    /// </summary>
    private static Part Stem(string color) =>
        // Thick enough to hide the juicer's stream, which falls to the worktop.
        Part.Lathe(
                .007f,
                32,
                new(0, 0),
                new(.054f, 0),
                new(.052f, .008f),
                new(.012f, .016f),
                new(.012f, .04f),
                new(.046f, .052f),
                new(.05f, .062f),
                new(0, .06f)
            )
            .Painted(new Paint(color, .6f));

    /// <summary>
    /// A point on the outer face of the wall. Turns count whole circles from +z towards +x, so .25
    /// lies on +x; above moves the point further out.
    /// </summary>
    private Vector3 OnWall(float height, float turns, float above = 0)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * turns);
        var radius = RadiusAt(height) + Thickness + above;
        return new(sin * radius, height, cos * radius);
    }

    /// <summary>It takes the stains, and ends where a full drink does: they show only as that goes down.</summary>
    private Part MakeLining() =>
        Turned([.. Outline(-.0034f, FullHeight).Reverse(), .. Outline(-.003f, FullHeight)]);

    /// <summary>From the floor up, so far outside the inside. Evenly spaced, because stains are painted on vertices.</summary>
    private Vector2[] Outline(float offset, float top) =>
        [
            .. Enumerable
                .Range(0, 21)
                .Select(i => float.Lerp(FloorHeight, top, i / 20f))
                .Select(height => new Vector2(RadiusAt(height) + offset, height)),
        ];

    /// <summary>
    /// The foot's edge rises .002 above the floor and stands .002 outside the wall, so it holds the
    /// wall's open lower end. Its top also serves as the floor of the glass, since the wall has
    /// none.
    /// </summary>
    private Part Foot(string color)
    {
        var radius = RadiusAt(FloorHeight) + Thickness + .002f;
        return Part.Lathe(
                .006f,
                36,
                new(0, 0),
                new(radius - .002f, 0),
                new(radius, FloorHeight + .002f),
                new(0, FloorHeight)
            )
            .Painted(new Paint(color, .6f));
    }

    private Part Lip(string color) => Hoop(color, RimHeight, .0036f);

    /// <summary>
    /// The nine points go once round a small circle in eighths, from its lowest point over the
    /// outside, and the last meets the first to close the ring. The centre is three quarters into
    /// the wall. For the lip, that covers the wall's open edge from .0006 inside the inner surface
    /// to .0066 outside it.
    /// </summary>
    private Part Hoop(string color, float height, float thickness) =>
        Part.Lathe(
                0,
                36,
                [
                    .. Enumerable
                        .Range(0, 9)
                        .Select(i => new Vector2(
                            RadiusAt(height) + Thickness * .75f + thickness * float.SinPi(i / 4f),
                            height - thickness * float.CosPi(i / 4f)
                        )),
                ]
            )
            .Painted(new Paint(color, .6f));

    /// <summary>
    /// One dot is placed on the wall at +z and then copied round the axis. The angle is worked out
    /// in floats, so any positive count spreads evenly; nine dots stand 40 degrees apart.
    /// </summary>
    private Part Dots(string color, float height, int count)
    {
        var dot = Part.Egg(.0055f, .0055f, .0012f, 10)
            .Painted(color)
            .At(0, height, OnWall(height, 0).Z);
        return Part.Join([.. Enumerable.Range(0, count).Select(i => dot.TurnY(360f * i / count))]);
    }

    /// <summary>
    /// A strand climbs through six points and winds .062 of a turn at each step, .31 of a turn in
    /// all. Its mirror image winds the other way, and the crossings of eight such pairs form the
    /// diamonds. The strands end at .158, where the lower edges of the crown's leaves cover them.
    /// </summary>
    private Part Lattice()
    {
        const int strands = 8;
        var strand = Part.Tube(
                4,
                [
                    .. Enumerable
                        .Range(0, 6)
                        .Select(i => new Vector4(
                            OnWall(float.Lerp(FloorHeight, .158f, i / 5f), i * .062f),
                            .0017f
                        )),
                ]
            )
            .Painted(new Paint(Palette.Yellow, .6f));
        var pair = Part.Join(strand, strand.Mirrored());
        return Part.Join([
            .. Enumerable.Range(0, strands).Select(i => pair.TurnY(360f * i / strands)),
        ]);
    }

    /// <summary>
    /// The leaves tilt by 24 degrees about a point .005 outside the wall. That brings their lower
    /// edge, .012 further down, back in by about .0049, so it meets the wall while the tips lean
    /// outwards above the rim. Keep the number of leaves even, or two of the same colour end up
    /// side by side.
    /// </summary>
    private Part Crown()
    {
        const int leaves = 12;
        var leaf = Part.Plate(
                .003f,
                .0012f,
                .003f,
                new(-.014f, -.012f),
                new(.014f, -.012f),
                new(.012f, .004f),
                new(0, .026f),
                new(-.012f, .004f)
            )
            .TurnX(24)
            .At(0, .168f, OnWall(.168f, 0, .005f).Z);
        return Part.Join([
            .. Enumerable
                .Range(0, leaves)
                .Select(i =>
                    leaf.Painted(new Paint(i % 2 == 0 ? Palette.Leaf : Palette.DeepLeaf, .5f))
                        .TurnY(360f * i / leaves)
                ),
        ]);
    }

    /// <param name="Belly">What the radius has more than a straight wall's, from the floor (0) to the rim (1).</param>
    private sealed record Inside(
        float FloorRadius,
        float FloorHeight,
        float RimRadius,
        Func<float, float> Belly
    );
}
