/*
 * Builds a stove as one fixed mesh, with the knob and the lamp as separate props so that each can
 * change without the rest. Burner and Dial tie the two together: the mesh puts its hotplate, dial
 * and lamp socket under these points, and the props stand on them. Both include a height above the
 * hob, so the mesh takes only their x and z. Static fields are set in the order they are written,
 * so Burner must stay above HotplateBox, and Dial above Prop, or they would be read as zero.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A broad stove with one large burner, and its knob and lamp on the hob before it.</summary>
internal static class Stove
{
    /// <summary>
    /// Hob, body, panel, drawer and plinth all take their widths from this, each less a margin of
    /// its own. Hotplate and dial keep their size.
    /// </summary>
    public const float Width = .8f;

    /// <summary>Degrees from one of the knob's marks to the next.</summary>
    public const float KnobStep = 60;

    /// <summary>Where cookware stands on the burner.</summary>
    public static readonly Vector3 Burner = new(0, Cabinet.Height + .032f, .28f);

    /// <summary>No food rolls under the cookware.</summary>
    public static readonly Bounds HotplateBox = new(
        Burner with
        {
            Y = Cabinet.Height,
        },
        new(.1f, .03f, .1f)
    );

    /// <summary>
    /// Dial plate and lamp socket have radii of .06 and .031, which leaves .115 - .091 = .024 of
    /// hob between them.
    /// </summary>
    private const float LampAside = .115f;

    /// <summary>
    /// The .004 is the height of the dial plate's upper face, on which the knob sits. The lamp
    /// takes it off again, because its foot stands on the hob itself.
    /// </summary>
    private static readonly Vector3 Dial = new(0, Cabinet.Height + .004f, .486f);

    /// <summary>
    /// Burner and KnobMount are given no mesh method and serve as places to attach to. The mount
    /// holds the quarter turn, so the knob's own angle can start from zero at the mark for off.
    /// </summary>
    public static readonly Prop Prop = new("Stove", Cupboard)
    {
        Pieces =
        [
            new Prop("Burner") { At = Burner },
            // The knob turns about its own y axis, which points up at the cook.
            new Prop("KnobMount")
            {
                At = Dial,
                Turned = new(0, -90, 0),
                Pieces = [new("Knob", Knob) { CastsShadow = false }],
            },
            new Prop("Lamp", Lamp)
            {
                At = Dial + new Vector3(LampAside, -.004f, 0),
                CastsShadow = false,
            },
        ],
    };

    private static Part Cupboard()
    {
        const float top = Cabinet.Height;
        // The box is centred, so lowering it by half its .07 brings its top to Cabinet.Height, and
        // half its depth puts its back at z = 0.
        var hob = Part.Box(Width, .07f, Cabinet.Depth + .02f, .026f, cell: .16f, steps: 2)
            .At(0, top - .035f, (Cabinet.Depth + .02f) / 2)
            .Painted(new Paint(Palette.Counter, .15f));
        // Reaches from y = .05 to top - .07, exactly the underside of the hob. Its front is at z =
        // .57.
        var body = Part.Box(Width - .02f, top - .12f, .56f, .03f, steps: 2)
            .At(0, (top - .12f) / 2 + .05f, .29f)
            .Painted(new Paint(Palette.Coral, .35f));
        // Its height is a plain number, as are those of the drawer, so a new Cabinet.Height would
        // move hob and body but not these.
        var panel = Part.Box(Width - .09f, .11f, .04f, .018f, steps: 2)
            .At(0, .72f, .575f)
            .Painted(new Paint("FFFDF8", .4f));
        // The inner field stands .01 further out than the front behind it and ends at y = .5. The
        // front goes on to .63, which leaves a strip for the handle at .575.
        var drawer = Part.Join(
            Part.Box(Width - .09f, .5f, .03f, .014f, steps: 2)
                .At(0, .38f, .58f)
                .Painted(new Paint(Palette.LightCoral, .35f)),
            Part.Box(Width - .2f, .3f, .03f, .008f)
                .At(0, .35f, .59f)
                .Painted(new Paint("FFB09C", .35f)),
            Cabinet.Handle(Width * .62f, Palette.Cream, .015f).At(0, .575f, .59f)
        );
        // Hotplate and dial plate start at the hob's surface, so they are placed at top; with
        // Burner.Y they would float by .032. The last box is the plinth: it overlaps the body by
        // .005 in height and ends at z = .49, well behind the body's front.
        return Part.Join(
            hob,
            body,
            panel,
            drawer,
            Hotplate().At(Burner.X, top, Burner.Z),
            DialPlate().At(Dial.X, top, Dial.Z),
            LampSocket().At(Dial.X + LampAside, top, Dial.Z),
            Part.Box(Width - .04f, .05f, .46f, .01f).At(0, .03f, .26f).Painted(Palette.Pan)
        );
    }

    private static Part Hotplate()
    {
        // Its top is at .023 + .009 = .032, the height that Burner adds to the hob, so cookware
        // rests on the bars and not on the disc, which ends at .022. Change both together.
        var bar = Part.Box(.012f, .018f, .085f, .005f).At(0, .023f, .085f).Painted(Palette.Dark);
        // The bar lies off the axis, from z = .0425 to .1275, so the four turns spread copies of
        // it into a diagonal cross with an open middle.
        return Part.Join(
            Part.Lathe(.006f, 40, new(0, 0), new(.145f, 0), new(.14f, .009f), new(0, .009f))
                .Painted(new Paint("4E4656", .3f)),
            Part.Lathe(
                    .005f,
                    32,
                    new(0, .008f),
                    new(.062f, .008f),
                    new(.06f, .02f),
                    new(.03f, .022f),
                    new(0, .022f)
                )
                .Painted(new Paint("6B6173", .35f)),
            bar.TurnY(45),
            bar.TurnY(135),
            bar.TurnY(225),
            bar.TurnY(315)
        );
    }

    /// <summary>With a grey mark for off, and a larger and redder one for each level.</summary>
    private static Part DialPlate() =>
        Part.Join([
            Part.Lathe(0, 40, new(.06f, 0), new(.058f, .004f), new(.05f, .004f), new(0, .004f))
                .Painted(new Paint(Palette.Cream, .2f)),
            .. ((string[])["9A93A3", "FFB02E", Palette.Orange, Palette.Tomato]).Select(
                (color, level) =>
                    Part.Egg(.004f + .0013f * level, .002f, .004f + .0013f * level, 12)
                        .At(.0505f, .004f, 0)
                        .TurnY(level * KnobStep)
                        .Painted(color)
            ),
        ]);

    /// <summary>
    /// The white pointer lies mostly towards -z, from -.035 to .011. The mount's turn of -90
    /// degrees brings it to +x, where DialPlate puts the mark for level 0. Each further KnobStep
    /// about y leads to the next mark, so level 2 is at 120 degrees. The knob's radius of .04
    /// leaves the marks at .0505 in sight.
    /// </summary>
    private static Part Knob() =>
        Part.Join(
            Part.Lathe(
                    .01f,
                    28,
                    new(0, 0),
                    new(.04f, 0),
                    new(.037f, .012f),
                    new(.03f, .017f),
                    new(0, .018f)
                )
                .Painted(new Paint(Palette.Yellow, .45f)),
            Part.Box(.014f, .016f, .046f, .006f)
                .At(0, .02f, -.012f)
                .Painted(new Paint(Palette.White, .3f))
        );

    /// <summary>The dial's little sister.</summary>
    private static Part LampSocket() =>
        Part.Lathe(0, 36, new(.031f, 0), new(.029f, .005f), new(.022f, .005f), new(0, .004f))
            .Painted(new Paint(Palette.Cream, .2f));

    /// <summary>
    /// Its radius of .02 fits into the socket's rim at .022, and its foot is sunk to the hob below
    /// the socket's face.
    /// </summary>
    private static Part Lamp() =>
        Part.Lathe(.008f, 36, new(0, 0), new(.02f, 0), new(.017f, .014f), new(0, .018f))
            .Painted(new Paint("A8564A", .7f));
}
