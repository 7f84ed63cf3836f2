/*
 * Builds a round table, its cloth and a chair from lathed, tubed and boxed parts. The two props
 * are given builder methods, and the cloth is a piece of its own that hangs on the table at
 * TableHeight. Heights of tabletop, cushion and back are offsets from the constants, with y = 0 at
 * the floor and the pivot on the middle axis.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>Table and chairs for guests about a metre tall.</summary>
internal static class DiningSet
{
    public const float TableHeight = .56f;
    public const float TableRadius = .56f;
    public const float SeatHeight = .32f;

    public static readonly Prop Table = new("Table", Pedestal)
    {
        Pieces = [new("Tablecloth", Cloth) { At = new(0, TableHeight, 0), CastsShadow = false }],
    };

    public static readonly Prop Chair = new("Chair", Seat);

    /// <summary>
    /// Both profiles run from the axis outwards, up and back to the axis, so each closes as a
    /// solid. The foot ends at TableHeight - .06, where the top's underside begins. The wood stays
    /// .008 to .012 below TableHeight, which leaves room under the cloth.
    /// </summary>
    private static Part Pedestal() =>
        Part.Join(
            Part.Lathe(
                    .02f,
                    36,
                    new(0, TableHeight - .06f),
                    new(TableRadius - .04f, TableHeight - .06f),
                    new(TableRadius, TableHeight - .035f),
                    new(TableRadius, TableHeight - .012f),
                    new(0, TableHeight - .008f)
                )
                .Painted(new Paint(Palette.Wood, .3f)),
            Part.Lathe(
                    .04f,
                    28,
                    new(0, 0),
                    new(.26f, 0),
                    new(.25f, .04f),
                    new(.09f, .1f),
                    new(.07f, .28f),
                    new(.11f, TableHeight - .06f),
                    new(0, TableHeight - .06f)
                )
                .Painted(new Paint(Palette.Wood, .3f))
        );

    /// <summary>Hangs over the edge in soft scallops; its top is y = 0.</summary>
    private static Part Cloth()
    {
        const float hem = .085f;
        // Wider than the wood, .572 against .56, so that the skirt hangs clear of the rim.
        var edge = TableRadius + .012f;
        var paint = new Paint(Palette.Worktop, .2f);
        var trim = new Paint(Palette.LightCoral, .15f);
        // Paint goes by height, and its limit of -.055 falls between the two close points at -.057
        // and -.053. The colour thus changes within that narrow ring and not across the whole
        // skirt.
        return Part.Lathe(
                .02f,
                48,
                new(edge + .012f, -hem),
                new(edge + .01f, -hem + .028f),
                new(edge + .009f, -hem + .032f),
                new(edge, 0),
                new(TableRadius * .8f, 0),
                new(TableRadius * .55f, 0),
                new(TableRadius * .3f, 0),
                new(0, 0)
            )
            .Painted(p => p.Y < -hem + .03f ? trim : paint);
    }

    /// <summary>Faces +z.</summary>
    private static Part Seat()
    {
        var frame = new Paint(Palette.Wood, .3f);
        var pad = new Paint(Palette.Yellow, .3f);
        // The right leg, which Mirrored repeats on the left. Its top at y = .28 is hidden in the
        // cushion, which spans .27 to .32.
        var front = Part.Tube(
                10,
                new(.13f, SeatHeight - .04f, .13f, .026f),
                new(.17f, .03f, .17f, .024f)
            )
            .Painted(frame);
        var rear = Part.Tube(
                10,
                new(.13f, SeatHeight - .04f, -.13f, .026f),
                new(.17f, .03f, -.17f, .024f)
            )
            .Painted(frame);
        // The back's tube also starts and ends inside the cushion, at y = .29. The back pad is
        // turned before it is moved, so it tilts round its own middle; the other way round it
        // would swing about the floor.
        return Part.Join(
            Part.Lathe(
                    .025f,
                    32,
                    new(0, SeatHeight - .05f),
                    new(.19f, SeatHeight - .05f),
                    new(.21f, SeatHeight - .025f),
                    new(.19f, SeatHeight),
                    new(0, SeatHeight - .006f)
                )
                .Painted(pad),
            front,
            front.Mirrored(),
            rear,
            rear.Mirrored(),
            Part.Tube(
                    12,
                    new(-.165f, SeatHeight - .03f, -.11f, .026f),
                    new(-.19f, SeatHeight + .18f, -.19f, .026f),
                    new(-.14f, SeatHeight + .33f, -.215f, .026f),
                    new(0, SeatHeight + .37f, -.225f, .026f),
                    new(.14f, SeatHeight + .33f, -.215f, .026f),
                    new(.19f, SeatHeight + .18f, -.19f, .026f),
                    new(.165f, SeatHeight - .03f, -.11f, .026f)
                )
                .Painted(frame),
            Part.Box(.27f, .18f, .04f, .019f, steps: 3)
                .Painted(pad)
                .TurnX(-7)
                .At(0, SeatHeight + .21f, -.195f)
        );
    }
}
