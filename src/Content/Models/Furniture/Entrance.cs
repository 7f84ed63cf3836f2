/*
 * Models a glazed door, a window with two wings and a wall clock as trees of props, in which the
 * leaf, the wings and the hands are pieces of their own. Each of these is built with its hinge or
 * axle at its own origin, and At puts that origin in the parent, so a plain turn opens a wing or
 * sets a hand. The turning itself is left to whoever uses the props. Heights count from the
 * threshold for the door and from the sill for the window.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>What guests touch on their way in: the door, the window beside it, the clock on the wall.</summary>
internal static class Entrance
{
    public const float DoorWidth = 1.2f;
    public const float DoorHeight = 1.5f;
    public const float WindowWidth = 1.36f;
    public const float WindowHeight = 1.3f;

    /// <summary>From the sill to the wings.</summary>
    private const float Transom = .84f;

    /// <summary>Wide, and glazed far down: two guests show their whole faces in it. Its middle is that of the threshold.</summary>
    public static readonly Prop Door = new("Door", DoorFrame)
    {
        Pieces =
        [
            new("Leaf", DoorLeaf)
            {
                // The hinge lies .02 inside the opening's left edge. The leaf is DoorWidth - .04
                // wide and leaves .02 on the right as well: it runs from -.58 to .58.
                At = new(-DoorWidth / 2 + .02f, .01f, -.02f),
                Pieces = [new("Pane", DoorPane) { Surface = Surface.Glass, CastsShadow = false }],
            },
        ],
    };

    /// <summary>
    /// From the middle of the sill: one clear pane, and above it two wings, which open into the room over everybody's ears.
    /// </summary>
    public static readonly Prop Window = new(
        "Window",
        () =>
            Part.Join(
                Windows.Frame(WindowWidth, WindowHeight),
                Sash(WindowWidth, Transom).At(-WindowWidth / 2, 0, 0)
            )
    )
    {
        // Both pivots sit on the window's outer edges. Wing is built rightwards from x = 0, so the
        // right one is first moved left by its own width, .68, which brings its right edge onto
        // its pivot.
        Pieces =
        [
            new("LeftWing", Wing) { At = new(-WindowWidth / 2, Transom, 0), CastsShadow = false },
            new("RightWing", () => Wing().At(-WindowWidth / 2, 0, 0))
            {
                At = new(WindowWidth / 2, Transom, 0),
                CastsShadow = false,
            },
        ],
    };

    /// <summary>
    /// Its hands hang on a dial that looks into the wall, so that turning them about z by a positive angle moves them
    /// clockwise for whoever reads the time.
    /// </summary>
    public static readonly Prop Clock = new("Clock", Case)
    {
        CastsShadow = false,
        Pieces =
        [
            new("Dial")
            {
                // With the dial turned round, its -z points into the room. The minute hand's -.006
                // therefore puts it in front of the hour hand, at .056 against .05 from the wall;
                // as each is .005 thick, .001 remains between them.
                At = new(0, 0, .05f),
                Turned = new(0, 180, 0),
                Pieces =
                [
                    new("HourHand", () => Hand(.09f, .02f, Palette.Ink)) { CastsShadow = false },
                    new("MinuteHand", () => Hand(.135f, .014f, Palette.Coral))
                    {
                        At = new(0, 0, -.006f),
                        CastsShadow = false,
                    },
                ],
            },
        ],
    };

    private static Part DoorFrame()
    {
        var post = Part.Box(.09f, DoorHeight + .09f, .12f, .024f, cell: .2f, steps: 2)
            .Painted(new Paint(Palette.White, .3f));
        // The posts end at 1.59, inside the lintel, which spans 1.495 to 1.605. They reach .015
        // into the opening, to x = .585, and stop just short of the leaf's edge at .58.
        return Part.Join(
            post.At(-DoorWidth / 2 - .03f, (DoorHeight + .09f) / 2, .02f),
            post.At(DoorWidth / 2 + .03f, (DoorHeight + .09f) / 2, .02f),
            Part.Box(DoorWidth + .2f, .11f, .14f, .03f, cell: .2f, steps: 2)
                .Painted(new Paint(Palette.White, .3f))
                .At(0, DoorHeight + .05f, .025f),
            Part.Box(DoorWidth + .1f, .02f, .2f, .008f)
                .Painted(new Paint(Palette.DarkWood, .2f))
                .At(0, .008f, 0)
        );
    }

    /// <summary>Round its hinge, the left edge.</summary>
    private static Part DoorLeaf()
    {
        const float width = DoorWidth - .04f;
        const float height = DoorHeight - .02f;
        var paint = new Paint(Palette.Teal, .35f);
        // A profile swept round a rectangle: its first number counts inwards from the edge, its
        // second along the axis, which TurnX(90) swings from y to z. It closes on itself before
        // the middle and so leaves a rim .075 wide round an opening. The -.025 centres its depth
        // of .05 on the hinge.
        var panel = Part.Sweep(
                width,
                height,
                .04f,
                .01f,
                new(-.075f, 0),
                new(0, 0),
                new(0, .05f),
                new(-.065f, .05f),
                new(-.075f, 0)
            )
            .TurnX(90)
            .Painted(paint)
            .At(width / 2, height / 2, -.025f);
        return Part.Join(
            panel,
            Part.Box(width - .12f, .3f, .03f, .01f, cell: .2f).Painted(paint).At(width / 2, .2f, 0),
            Cabinet.Front(width - .24f, .18f, Palette.Mint).At(width / 2, .2f, .015f),
            Part.Tube(
                    10,
                    new(0, -.06f, 0, .012f),
                    new(0, -.055f, .04f, .013f),
                    new(0, .055f, .04f, .013f),
                    new(0, .06f, 0, .012f)
                )
                .Painted(new Paint(Palette.Yellow, .6f))
                .At(width - .04f, .68f, .025f),
            Wreath().At(width / 2, 1.3f, .03f)
        );
    }

    /// <summary>
    /// A little larger than the opening, so that its edges vanish in the leaf. It runs from y =
    /// .34, below the lower panel's top at .35, to 1.42, above the rim's inner edge at 1.405.
    /// </summary>
    private static Part DoorPane() =>
        Part.Box(DoorWidth - .16f, DoorHeight - .42f, .01f, .003f)
            .Painted(new Paint("DDF3F7", .7f))
            .At(DoorWidth / 2 - .02f, .88f, 0);

    private static Part Wreath()
    {
        var leaf = Part.Tube(
                6,
                new(0, 0, 0, .004f),
                new(.015f, .03f, .008f, .016f),
                new(.03f, .065f, .01f, .003f)
            )
            .Stretched(1, 1, .5f);
        var parts = new List<Part>();
        // Each leaf is moved out first and then turned, which carries it round a ring; turned
        // first, all would sit on one spot. 18 steps of 20 degrees close the circle.
        for (var i = 0; i < 18; i++)
            parts.Add(
                leaf.Painted(new Paint("4FA85C", .2f).To("8FD16A", Shape.Scatter(i)))
                    .At(.1f, 0, 0)
                    .TurnZ(i * 20)
            );
        // The extra 15 degrees give 15, 87, 159, 231 and 303, none of which is a leaf's angle, and
        // z = .02 lifts the berries in front.
        for (var i = 0; i < 5; i++)
            parts.Add(
                Part.Lathe(
                        .008f,
                        10,
                        new(0, -.014f),
                        new(.013f, -.006f),
                        new(.012f, .008f),
                        new(0, .014f)
                    )
                    .Painted(new Paint(Palette.Coral, .5f))
                    .At(.115f, 0, .02f)
                    .TurnZ(i * 72 + 15)
            );
        return Part.Join([.. parts]);
    }

    private static Part Wing()
    {
        var (width, height) = (WindowWidth / 2, WindowHeight - Transom);
        // The teal is put on last, over the white that Sash brings.
        return Part.Join(Sash(width / 2, height), Sash(width / 2, height).At(width / 2, 0, 0))
            .Painted(new Paint(Palette.Teal, .35f));
    }

    /// <summary>A thin frame, from its lower left corner.</summary>
    private static Part Sash(float width, float height)
    {
        const float bar = .035f;
        var upright = Part.Box(bar, height, bar, .012f, cell: .3f).At(0, height / 2, 0);
        var level = Part.Box(width, bar, bar, .012f, cell: .3f).At(width / 2, 0, 0);
        // Bars are moved in by half their thickness, so the outer edges lie exactly at 0, width
        // and height, and two sashes side by side touch without overlapping.
        return Part.Join(
                upright.At(bar / 2, 0, 0),
                upright.At(width - bar / 2, 0, 0),
                level.At(0, bar / 2, 0),
                level.At(0, height - bar / 2, 0)
            )
            .Painted(new Paint(Palette.White, .3f));
    }

    private static Part Case()
    {
        // Painted after the turn, so the distance from the axis is measured in x and y. The limit
        // of .167 falls between the dial's edge at .164 and the rim at .168.
        var parts = new List<Part>
        {
            Part.Lathe(
                    .012f,
                    40,
                    new(0, 0),
                    new(.19f, 0),
                    new(.2f, .03f),
                    new(.19f, .05f),
                    new(.168f, .05f),
                    new(.164f, .034f),
                    new(0, .032f)
                )
                .TurnX(90)
                .Painted(p =>
                    MathF.Sqrt(p.X * p.X + p.Y * p.Y) < .167f
                        ? new Paint(Palette.White, .2f)
                        : new Paint(Palette.Coral, .4f)
                ),
        };
        for (var hour = 0; hour < 12; hour++)
        {
            // Outer ends all lie at .14, inner ones at .104 for the quarters and .122 for the
            // rest. The marks are turned anticlockwise, which makes no difference because the long
            // ones recur every 90 degrees.
            var size = hour % 3 == 0 ? .036f : .018f;
            parts.Add(
                Part.Plate(.006f, .002f, 0, Outline.Rectangle(.014f, size))
                    .Painted(Palette.Ink)
                    .At(0, .14f - size / 2, .034f)
                    .TurnZ(hour * 30)
            );
        }
        // Reaches from .03 to .072, through both hands and out in front of them.
        parts.Add(
            Part.Lathe(.004f, 16, new(0, .03f), new(.016f, .03f), new(.014f, .07f), new(0, .072f))
                .TurnX(90)
                .Painted(new Paint(Palette.Yellow, .5f))
        );
        return Part.Join([.. parts]);
    }

    /// <summary>
    /// Runs .012 past its axle, a tail that the button covers. The minute hand's tip so comes to
    /// .135 - .012 = .123, just at the short marks.
    /// </summary>
    private static Part Hand(float length, float width, Paint paint) =>
        Part.Box(width, length, .005f, .0024f).Painted(paint).At(0, length / 2 - .012f, 0);
}
