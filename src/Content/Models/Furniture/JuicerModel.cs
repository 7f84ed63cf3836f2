/*
 * Assembles the juicer as a Prop whose root holds one piece, "Machine", with jar, cone, press and
 * button nested in it so that they move along with the motor. Hollow, the inside of the jar, is
 * worked out first, and its floor and rim heights place the cone and the press. The stream of
 * juice is a separate Prop at Spout, so moving the machine doesn't move it. Jar and button come
 * from MachineParts.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>The juicer: tall, so that a glass fits under the spout on its right. As with the blender, only "Machine" shakes.</summary>
internal static class JuicerModel
{
    /// <summary>
    /// The outer radius of the jar at its rim. The press is sized from it too, so that it keeps
    /// fitting when this changes.
    /// </summary>
    private const float Radius = .112f;
    private const float MotorHeight = .25f;

    /// <summary>The degrees by which the motor's front leans back where the button is.</summary>
    private const float Lean = 7;

    /// <summary>Where the juice comes out.</summary>
    public static readonly Vector3 Spout = new(.22f, .205f, 0);

    /// <summary>
    /// Gives a floor at .26 with radius .091 and a rim at .43 with radius .107. Must stay above
    /// Prop, whose initializer reads it, as Spout must stay above Stream.
    /// </summary>
    public static readonly Hollow Hollow = MachineParts.JarHollow(MotorHeight, Radius, .18f);

    public static readonly Prop Prop = new("Juicer")
    {
        Pieces =
        [
            new("Machine", Motor)
            {
                // The cone's piece is named "Blades" although it has none. Button takes Lean as a
                // positive number and negates it itself, while Motor passes -Lean to TurnX for the
                // slice behind it; both then tilt back alike.
                Pieces =
                [
                    MachineParts.Jar(Hollow, Palette.Coral),
                    new("Blades", Cone) { At = new(0, Hollow.FloorHeight, 0), CastsShadow = false },
                    new("Lid", Press) { At = new(0, Hollow.RimHeight, 0), CastsShadow = false },
                    MachineParts.Button(1, Palette.Leaf, new(0, .115f, .098f), Lean),
                ],
            },
        ],
    };

    /// <summary>One metre long, and hanging from its origin.</summary>
    public static readonly Prop Stream = new(
        "Stream",
        () =>
            Part.Lathe(
                    0,
                    12,
                    new(0, -1),
                    new(.008f, -1),
                    new(.009f, -.4f),
                    new(.013f, 0),
                    new(0, 0)
                )
                .Painted("FFFFFF")
    )
    {
        // With a length of one, the scale along y equals the distance the juice falls. The top
        // radius of .013 fits within the pipe's mouth of .016.
        At = Spout,
        CastsShadow = false,
        Shade = 0,
    };

    /// <summary>
    /// The first and last points of each sweep reach in by -1, past the middle, which closes the
    /// block below and above. The post ends at .43, level with the jar's rim, and at z -.132 it
    /// passes behind the glass. The pipe bends down at its end so that it opens over Spout.
    /// </summary>
    private static Part Motor() =>
        Part.Join(
            Part.Sweep(
                    .21f,
                    .21f,
                    .085f,
                    .03f,
                    new(-1, .01f),
                    new(.006f, .01f),
                    new(.002f, .09f),
                    new(-.012f, .19f),
                    new(.002f, MotorHeight),
                    new(-1, MotorHeight)
                )
                .Painted(new Paint(Palette.Coral, .45f)),
            Part.Sweep(
                    .235f,
                    .235f,
                    .095f,
                    .01f,
                    new(-1, 0),
                    new(0, 0),
                    new(0, .026f),
                    new(-1, .03f)
                )
                .Painted(new Paint(Palette.Cream, .4f)),
            // The press is hinged to this post.
            Part.Tube(
                    10,
                    new(0, .2f, -.1f, .014f),
                    new(0, .27f, -.128f, .012f),
                    new(0, .43f, -.132f, .013f)
                )
                .Painted(new Paint(Palette.Steel, .7f)),
            OrangeSlice().TurnX(-Lean).At(0, .115f, .104f),
            Part.Tube(
                    12,
                    new(.08f, .228f, 0, .018f),
                    new(.16f, .236f, 0, .017f),
                    new(Spout.X - .012f, .234f, 0, .017f),
                    new(Spout.X, Spout.Y + .012f, 0, .016f)
                )
                .Painted(new Paint(Palette.Steel, .7f))
        );

    /// <summary>The button sits in the middle of it.</summary>
    private static Part OrangeSlice()
    {
        // Raised by .043 first, so that TurnZ carries it round the centre. Nine steps of 40
        // degrees close the circle, and the segments reach from .031 to .055, mostly outside the
        // button's radius of .034.
        var segment = Part.Egg(.0135f, .012f, .004f, 8).At(0, .043f, .004f).Painted(Palette.Orange);
        return Part.Join([
            Part.Lathe(.004f, 28, new(0, -.02f), new(.06f, -.02f), new(.06f, .004f), new(0, .005f))
                .TurnX(90)
                .Painted(new Paint("FFE2A0", .4f)),
            .. Enumerable.Range(0, 9).Select(i => segment.TurnZ(40 * i)),
        ]);
    }

    private static Part Cone()
    {
        // The cosine of eight times the angle raises eight ridges round the cone.
        var cone = Field
            .Lathe(.004f, new(0, 0), new(.036f, 0), new(.024f, .02f), new(0, .036f))
            .Embossed(.005f, p => MathF.Cos(Shape.Angle(p) * 8));
        return Part.Of(cone, 22).Painted(new Paint(Palette.White, .4f));
    }

    /// <summary>It fits into the jar. While it is folded back the child sees its underside, half an orange.</summary>
    private static Part Press() =>
        Part.Join(
            Part.Join([
                Part.Lathe(.002f, 32, new(0, -.015f), new(.088f, -.015f), new(.088f, 0), new(0, 0))
                    .Painted(new Paint("FFF0C4", .3f)),
                .. Enumerable
                    .Range(0, 8)
                    .Select(static i =>
                        Part.Egg(.036f, .004f, .019f, 12)
                            .At(.044f, -.0155f, 0)
                            .TurnY(45 * i)
                            .Painted(new Paint(Palette.Orange, .4f))
                    ),
            ]),
            Part.Lathe(
                    .008f,
                    32,
                    new(0, -.012f),
                    new(Radius - .014f, -.012f),
                    new(Radius - .01f, .008f),
                    new(0, .018f)
                )
                .Painted(new Paint(Palette.Yellow, .45f)),
            Part.Tube(10, new(0, .01f, 0, .011f), new(0, .06f, 0, .011f))
                .Painted(new Paint(Palette.Steel, .7f)),
            Part.Egg(.032f, .024f, .032f).At(0, .07f, 0).Painted(new Paint(Palette.Coral, .5f))
        );
}
