/*
 * Builds a fridge as a body with two pieces: a lining with a Shade and Glow of its own, and a door
 * that turns on its hinge. Body and lining are cut from the same Shell, which IsInside divides, so
 * that the inner faces can be lit unlike the outer ones. The door's racks, bottles and jars are
 * joined to its leaf and swing with it. The back is at z = 0 and the front of the body at z =
 * Body.
 */
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Furniture;

/// <summary>A round-shouldered fridge; its door swings to the left and carries bottles inside.</summary>
internal static class Fridge
{
    public const float Width = .92f;
    public const float Height = 1.76f;
    public const float Body = .56f;

    /// <summary>Where the cold room begins, above the freezer drawer.</summary>
    public const float Floor = .5f;

    /// <summary>
    /// The .055 is the wall's thickness at the back in Shell's profile; the two must change
    /// together.
    /// </summary>
    public const float Ceiling = Height - .055f;

    /// <summary>Towards the sink, from where food may come flying.</summary>
    public static readonly Bounds RightWall = Bounds.FromMinMax(
        new(Width / 2 - .05f, 0, 0),
        new(Width / 2, Height, Body)
    );

    /// <summary>
    /// Static fields are set in the order of the text, so the paints stand above Prop, whose
    /// builders read them.
    /// </summary>
    private static readonly Paint Skin = new(Palette.Sky, .45f);
    private static readonly Paint Lining = new("A6DCF2", .2f);

    public static readonly Prop Prop = new("Fridge", Cupboard)
    {
        // So the sun reaches the food inside, like a lamp.
        CastsShadow = false,
        Pieces =
        [
            new("Lining", () => Part.Join(Shell().Only(IsInside), Insides()))
            {
                Shade = .35f,
                Glow = .38f,
                CastsShadow = false,
            },
            new Prop("Door", Door)
            {
                At = new(-Width / 2 + .03f, Floor + .01f, Body),
                CastsShadow = false,
            },
        ],
    };

    private static Part Cupboard()
    {
        // The drawer's front ends at y = .475 and the door begins at .51, so the door swings clear
        // of it. It is sunk .01 into the body, so no gap shows behind it.
        var drawer = Part.Join(
            Part.Box(Width, Floor - .07f, .09f, .035f, steps: 3)
                .At(0, Floor / 2 + .01f, Body + .035f)
                .Painted(Skin),
            Cabinet.Handle(.34f, Palette.Cream, .017f).At(0, Floor - .1f, Body + .075f)
        );
        // Reaches .01 into the shell, whose underside is at y = .04.
        var feet = Part.Lathe(.008f, 12, new(0, 0), new(.03f, 0), new(.035f, .05f), new(0, .05f))
            .Painted(Palette.Pan)
            .At(Width / 2 - .1f, 0, Body - .04f);
        return Part.Join(Shell().Without(IsInside), drawer, feet, feet.Mirrored());
    }

    /// <summary>A thick-walled box that opens to the front.</summary>
    private static Part Shell() =>
        Part.Sweep(
                Width,
                Height - .04f,
                .11f,
                .02f,
                new(-1, 0),
                new(0, 0),
                new(0, Body),
                new(-.05f, Body),
                new(-.055f, .05f),
                new(-1, .045f)
            )
            .TurnX(90)
            .At(0, Height / 2 + .02f, 0)
            .Painted((p, normal) => IsInside(p, normal) ? Lining : new(Palette.DeepSky, .4f));

    /// <summary>
    /// Tells the room's faces from the outer ones by where they look. The inner back looks forward;
    /// other inner faces look towards the middle axis, which makes position times normal negative:
    /// a right inner wall at x = .4 gives -.4, the outer one at .46 gives +.46. The first test
    /// keeps out the front rim, which looks forward too. Shell's paint and both cuts share this
    /// test, so their borders agree.
    /// </summary>
    private static bool IsInside(Vector3 p, Vector3 normal) =>
        p.Z < Body - .01f
        && (normal.Z > .5f || p.X * normal.X + (p.Y - Height / 2) * normal.Y < -.05f);

    /// <summary>
    /// Shell is one hollow down to the ground, so the floor board here is what shuts the cold room
    /// off from the drawer. Its top lies at .505, just above Floor.
    /// </summary>
    private static Part Insides() =>
        Part.Join(
            Part.Box(Width - .12f, Height - Floor - .1f, .02f, .005f, cell: .12f)
                .At(0, (Height + Floor) / 2, .055f)
                .Painted(Lining),
            Part.Box(Width - .1f, .05f, Body - .06f, .01f, cell: .15f)
                .At(0, Floor - .02f, Body / 2)
                .Painted(Lining),
            Part.Box(.3f, .02f, .08f, .009f)
                .Painted(new Paint("FFFBE0", .6f))
                .At(0, Height - .075f, Body - .12f)
        );

    /// <summary>Round its hinge, which is its left edge.</summary>
    private static Part Door()
    {
        // Together with the door's own At this ends level with the body: .51 + 1.25 = 1.76.
        const float height = Height - Floor - .01f;
        // The hinge is .03 in from the left edge, so the leaf runs from -.03 to .89. The same .03
        // stands in the door's At; if only one changes, the leaf no longer lines up with the body.
        const float middle = Width / 2 - .03f;
        var leaf = Part.Box(Width, height, .09f, .04f, steps: 3)
            .At(middle, height / 2, .045f)
            .Painted((_, normal) => normal.Z < -.5f ? Lining : Skin);
        // Its ends are at z = .085, sunk .005 into the leaf's front at .09.
        var handle = Part.Tube(
                12,
                new(0, -.2f, 0, .017f),
                new(0, -.19f, .045f, .018f),
                new(0, 0, .055f, .02f),
                new(0, .19f, .045f, .018f),
                new(0, .2f, 0, .017f)
            )
            .Painted(new Paint(Palette.Cream, .5f))
            .At(Width - .13f, height * .45f, .085f);

        var rack = Part.Sweep(
                Width - .2f,
                .1f,
                .03f,
                .01f,
                new(-1, 0),
                new(0, 0),
                new(.004f, .09f),
                new(-.01f, .09f),
                new(-.014f, .012f),
                new(-1, .01f)
            )
            .Painted(new Paint(Palette.White, .4f));
        // The rack is .1 deep, so at z = -.05 it touches the leaf's back and reaches .1 into the
        // room. Its contents are placed .015 above its own height, just over its floor.
        var low = rack.At(middle, .1f, -.05f);
        var high = rack.At(middle, .62f, -.05f);
        // The note's magnet sits on the paper's upper edge and .006 further out than the others,
        // which lie on the bare door.
        return Part.Join(
            leaf,
            handle,
            low,
            high,
            Milk().At(middle - .24f, .115f, -.05f),
            Bottle(Palette.Orange, Palette.White).At(middle - .08f, .115f, -.05f),
            Bottle(Palette.Tomato, Palette.Yellow).At(middle + .07f, .115f, -.05f),
            Bottle(Palette.Leaf, Palette.Coral).At(middle + .2f, .115f, -.05f),
            Jar(Palette.Pink).At(middle - .2f, .635f, -.05f),
            Jar(Palette.Yellow).At(middle - .04f, .635f, -.05f),
            Jar(Palette.Mint).At(middle + .13f, .635f, -.05f),
            Note().At(middle - .14f, height * .62f, .092f),
            Magnet(Palette.Pink).At(middle - .14f, height * .62f + .09f, .096f),
            Magnet(Palette.Yellow).At(middle + .1f, height * .82f, .09f),
            Magnet(Palette.Leaf).At(middle + .2f, height * .76f, .09f)
        );
    }

    /// <summary>
    /// The blue band is .001 larger than the carton, since faces in one plane would flicker. The
    /// gable is a triangle turned to slope to front and back, and the ridge covers its tip.
    /// </summary>
    private static Part Milk() =>
        Part.Join(
            Part.Box(.085f, .17f, .075f, .01f).At(0, .085f, 0).Painted(Palette.White),
            Part.Box(.086f, .05f, .076f, .01f).At(0, .06f, 0).Painted(Palette.DeepSky),
            Part.Plate(.082f, .006f, .004f, new(-.037f, 0), new(.037f, 0), new(0, .05f))
                .TurnY(90)
                .At(0, .168f, 0)
                .Painted(Palette.White),
            Part.Box(.084f, .03f, .012f, .004f).At(0, .222f, 0).Painted(Palette.White)
        );

    /// <summary>
    /// The cap is wider than the neck and begins .01 below its end, so no juice shows between them.
    /// </summary>
    private static Part Bottle(Paint juice, Paint cap) =>
        Part.Join(
            Part.Lathe(
                    .02f,
                    10,
                    new(.03f, 0),
                    new(.038f, .01f),
                    new(.038f, .14f),
                    new(.016f, .2f),
                    new(.016f, .23f),
                    new(0, .23f)
                )
                .Painted(juice.WithGloss(.6f)),
            Part.Lathe(0, 10, new(.021f, .22f), new(.021f, .25f), new(0, .25f)).Painted(cap)
        );

    private static Part Jar(Paint jam) =>
        Part.Join(
            Part.Lathe(0, 12, new(.045f, 0), new(.045f, .085f), new(0, .09f))
                .Painted(jam.WithGloss(.6f)),
            Part.Lathe(0, 12, new(.047f, .085f), new(.047f, .11f), new(0, .11f))
                .Painted(Palette.Cream)
        );

    /// <summary>
    /// Turned as a whole at the end, so that picture and line tilt with the paper.
    /// </summary>
    private static Part Note() =>
        Part.Join(
                Part.Box(.15f, .18f, .006f, .002f).Painted(new Paint(Palette.White, .1f)),
                Part.Lathe(.002f, 20, new(0, 0), new(.04f, 0), new(.04f, .004f), new(0, .004f))
                    .TurnX(90)
                    .At(0, .01f, .002f)
                    .Painted(Palette.Yellow),
                Part.Box(.09f, .012f, .006f, .002f).At(0, -.055f, .002f).Painted(Palette.LightCoral)
            )
            .TurnZ(5);

    /// <summary>
    /// TurnX points the lathe's axis at +z, with the flat side on the door.
    /// </summary>
    private static Part Magnet(Paint paint) =>
        Part.Lathe(.007f, 16, new(0, 0), new(.022f, 0), new(.02f, .014f), new(0, .016f))
            .TurnX(90)
            .Painted(paint.WithGloss(.5f));
}
