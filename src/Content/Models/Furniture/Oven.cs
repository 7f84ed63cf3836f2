/*
 * Models the oven as a tree of named pieces: the rack, and the case with its lining, heating rods,
 * door, button and lamp. The origin is on the floor at the middle of the back, and z grows towards
 * the cook. One hollow box, Chamber, is split by IsInside into the lining and a part of the case,
 * so that the two can be shaded differently and still meet exactly. Walls and Roof repeat the
 * chamber's measures as plain numbers, so they must be changed together with it. Door, button and
 * marks are built round their own origins and placed by their Props.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>An oven at a child's eye level. Its glass door folds down towards the cook.</summary>
internal static class Oven
{
    public const float Width = .74f;
    public const float Height = 1.16f;

    /// <summary>The middle of the rack that trays and pizzas lie on.</summary>
    public static readonly Vector3 Rack = new(0, .71f, .37f);

    /// <summary>
    /// How deep the body is, and so the z of its front. The control panel above stands out .03
    /// further.
    /// </summary>
    public const float Body = .58f;
    /// <summary>
    /// The underside of the chamber's ceiling: Middle .8, plus half the outer height of .42, less
    /// the wall of .06, makes .95. It doesn't follow by itself when Sill or Opening changes.
    /// </summary>
    public const float Roof = .95f;
    /// <summary>
    /// Nearly the height of the door. The clear gap is smaller, .65 to .95, so the door overlaps
    /// the chamber's edge all round.
    /// </summary>
    public const float Opening = .34f;

    /// <summary>Round the rack.</summary>
    public static readonly Bounds[] Walls =
    [
        Bounds.FromMinMax(new(-Width / 2, 0, 0), new(.06f - Width / 2, Height, Body)),
        Bounds.FromMinMax(new(Width / 2 - .06f, 0, 0), new(Width / 2, Height, Body)),
        Bounds.FromMinMax(new(-Width / 2, 0, 0), new(Width / 2, Height, .06f)),
        Bounds.FromMinMax(new(-Width / 2, Roof, 0), new(Width / 2, Height, Body)),
    ];

    /// <summary>Of its lamp and button, which are large in the picture.</summary>
    private const int Sides = 44;

    /// <summary>
    /// The door's hinge is .01 above this, and Middle, the chamber's centre, comes to .8.
    /// </summary>
    private const float Sill = .62f;
    private const float Middle = Sill + Opening / 2 + .01f;
    /// <summary>
    /// On the face of the control panel, level with the lamp at x .2. This and Rack must stay above
    /// Prop, whose initializer reads them.
    /// </summary>
    public static readonly Vector3 ButtonAt = new(-.2f, 1.043f, Body + .03f);

    private static readonly Paint Skin = new(Palette.Cream, .4f);
    private static readonly Paint Enamel = new("F2C596", .15f);

    /// <summary>Nothing of it casts a shadow, so the sun reaches the food inside like a lamp.</summary>
    public static readonly Prop Prop = new("Oven")
    {
        Pieces =
        [
            new Prop("Rack", Wires) { At = Rack, CastsShadow = false },
            new Prop("Case", Case)
            {
                CastsShadow = false,
                Pieces =
                [
                    new("Lining", () => Chamber().Only(IsInside))
                    {
                        // This Shade applies to the lining alone, which is why it isn't left in
                        // the case.
                        Shade = .3f,
                        CastsShadow = false,
                    },
                    new("Rods", Rods) { Shade = 0, CastsShadow = false },
                    new("Door", Door)
                    {
                        At = new(0, Sill + .01f, Body),
                        CastsShadow = false,
                        Pieces =
                        [
                            new("Pane", Pane) { Surface = Surface.Glass, CastsShadow = false },
                        ],
                    },
                    new("Button", Button)
                    {
                        At = ButtonAt,
                        CastsShadow = false,
                        Pieces = [Mark(1), Mark(2), Mark(3)],
                    },
                    new("Lamp", Lamp) { At = new(.2f, 1.043f, Body + .03f), CastsShadow = false },
                ],
            },
        ],
    };

    /// <summary>A hollow box that opens to the front.</summary>
    private static Part Chamber() =>
        Part.Sweep(
                Width,
                Opening + .08f,
                .05f,
                .015f,
                new(-1, 0),
                new(0, 0),
                new(0, Body),
                new(-.06f, Body),
                new(-.065f, .06f),
                new(-1, .055f)
            )
            .TurnX(90)
            .At(0, Middle, 0)
            .Painted((p, normal) => IsInside(p, normal) ? Enamel : Skin);

    /// <summary>
    /// Expects a point in the oven's own coordinates, which is why Chamber is painted only after it
    /// has been turned and moved. The limits on z leave out the outer back at 0 and the front edge
    /// at Body. What remains is inside if it faces forwards, as the back wall does, or towards the
    /// axis: the right inner wall at x .31 with normal -1 gives -.31, the outer one at .37 gives
    /// +.37.
    /// </summary>
    private static bool IsInside(Vector3 p, Vector3 normal) =>
        p.Z is > .03f and < Body - .012f
        && (normal.Z > .5f || p.X * normal.X + (p.Y - Middle) * normal.Y < -.05f);

    private static Part Case()
    {
        // Drops just what the lining keeps. Using the same test on both sides prevents holes and
        // doubled faces.
        return Part.Join(
            Chamber().Without(IsInside),
            Part.Box(Width, Height - .97f, Body + .03f, .035f, steps: 3)
                .At(0, (Height + .99f) / 2, (Body + .03f) / 2)
                .Painted(Skin),
            Part.Box(Width, Sill - .07f, Body, .03f, steps: 2)
                .At(0, (Sill + .07f) / 2 - .01f, Body / 2)
                .Painted(Skin),
            Part.Box(Width - .06f, .07f, Body - .1f, .01f)
                .At(0, .035f, Body / 2 - .04f)
                .Painted(Palette.Pan),
            Cabinet.Front(Width - .08f, .42f, Palette.Mint).At(0, .33f, Body + .005f),
            Ring(.047f).At(.2f, 1.043f, Body + .028f),
            Cabinet.Handle(.3f, Palette.Yellow).At(0, .46f, Body + .02f)
        );
    }

    private static Part Wires()
    {
        // The wires run from back to front, and two thicker bars tie their ends. With the rack at
        // z .37 they span .18 to .56, inside the chamber.
        var wire = Part.Tube(6, new(0, 0, -.19f, .004f), new(0, 0, .19f, .004f));
        // The second argument is a count: 11 numbers from -5 to 5, so the outer wires are at x
        // -.26 and .26.
        var wires = Enumerable.Range(-5, 11).Select(i => wire.At(i * .052f, 0, 0)).ToList();
        wires.Add(Part.Tube(6, new(-.29f, 0, .19f, .006f), new(.29f, 0, .19f, .006f)));
        wires.Add(Part.Tube(6, new(-.29f, 0, -.19f, .006f), new(.29f, 0, -.19f, .006f)));
        return Part.Join([.. wires]).Painted(new Paint(Palette.Steel, .7f));
    }

    /// <summary>Round its hinge, the lower edge: folded down it lies in front of the oven.</summary>
    private static Part Door()
    {
        // The frame is lifted by half of this, which puts its lower edge at y 0, the axis of the
        // hinge. Its profile returns to its first point, which leaves the middle open for the
        // pane.
        const float height = Opening + .005f;
        var frame = Part.Sweep(
                Width - .02f,
                height,
                .05f,
                .012f,
                new(-.048f, 0),
                new(0, 0),
                new(0, .036f),
                new(-.044f, .036f),
                new(-.048f, 0)
            )
            .TurnX(90)
            .Painted(new Paint(Palette.Coral, .4f))
            .At(0, height / 2, 0);
        return Part.Join(
            frame,
            Cabinet
                .Handle(Width * .62f, Palette.Cream, .012f, sides: 20)
                .At(0, height - .014f, .024f)
        );
    }

    /// <summary>
    /// Slightly larger than the hole in the frame, .64 against .624 across, so its edges are
    /// hidden. It sits halfway through the frame's thickness of .036.
    /// </summary>
    private static Part Pane() =>
        Part.Box(Width - .1f, Opening - .08f, .012f, .004f)
            .At(0, Opening / 2, .018f)
            .Painted(new Paint("FFE9D0", .6f));

    /// <summary>White, for the heat to colour: a wavy rod on the back wall, and two along each side.</summary>
    private static Part Rods()
    {
        // Each Vector4 is a point and the tube's radius there. The 61 points make five full waves,
        // 12 steps each, between heights .76 and .82, and z .075 keeps the rod just clear of the
        // back wall.
        var wave = Enumerable
            .Range(0, 61)
            .Select(i => new Vector4(
                (i - 30) * .009f,
                .79f + .03f * MathF.Cos(i * MathF.Tau / 12),
                .075f,
                .007f
            ));
        // At x .293 with a radius of .007 the rods end at .3, just inside the wall.
        var side = Part.Tube(8, new(.293f, .8f, .09f, .007f), new(.293f, .8f, .52f, .007f));
        var sides = Part.Join(side, side.At(0, .06f, 0));
        return Part.Join(Part.Tube(6, [.. wave]), sides, sides.Mirrored()).Painted(Palette.White);
    }

    private static Part Ring(float radius) =>
        Part.Lathe(.005f, Sides, new(0, 0), new(radius, 0), new(radius - .002f, .01f), new(0, .01f))
            .TurnX(90)
            .Painted(new Paint(Palette.White, .4f));

    /// <summary>
    /// The slots' bars lie .021 deep in a face at .024, so they stand out to .0278. The lit marks
    /// are thicker and further forward, reaching .032, and so cover them completely.
    /// </summary>
    private static Part Button() =>
        Part.Join([
            Ring(.052f),
            Part.Lathe(
                    .008f,
                    Sides,
                    new(0, .008f),
                    new(.045f, .008f),
                    new(.043f, .024f),
                    new(0, .024f)
                )
                .TurnX(90)
                .Painted(new Paint(Palette.Teal, .5f)),
            .. Enumerable
                .Range(1, 3)
                .Select(level => Bar(level, .0068f).At(MarkX(level), 0, .021f).Painted("2F7F7C")),
        ]);

    /// <summary>One of three growing bars, which lights up over its slot in the button.</summary>
    private static Prop Mark(int level) =>
        new($"Mark{level}", () => Bar(level, .008f).Painted("FFD84A"))
        {
            At = new(MarkX(level), 0, .024f),
            Glow = .8f,
            CastsShadow = false,
        };

    /// <summary>
    /// Gives -.02, 0 and .02 for levels 1 to 3. Slots and marks share it, which keeps them aligned.
    /// </summary>
    private static float MarkX(int level) => (level - 2) * .02f;

    /// <summary>
    /// The bars share a lower end and grow upwards: level 1 ends at -.008, level 2 at .004 and
    /// level 3 at .016. Levels start at 1; 0 would put the end below the start.
    /// </summary>
    private static Part Bar(int level, float radius) =>
        Part.Tube(8, new(0, -.016f, 0, radius), new(0, -.02f + .012f * level, 0, radius));

    /// <summary>White: its material gives it its colour.</summary>
    private static Part Lamp() =>
        Part.Lathe(
                .014f,
                Sides,
                new(0, 0),
                new(.039f, 0),
                new(.034f, .025f),
                new(.014f, .032f),
                new(0, .032f)
            )
            .TurnX(90)
            .Painted(new Paint(Palette.White, .6f));
}
