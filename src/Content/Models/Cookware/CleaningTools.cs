/*
 * Models the washing-up set: a bucket with a face, its foam, a trolley with wheels and a sponge.
 * Each Make method builds its shape about its own origin, and the public fields wrap the results
 * as props for others to place. The bucket's wall is described by Height, FootRadius and
 * MouthRadius, which its outline, its Hollow and the placing of the face share. The handle, the
 * smile and the foam have plain numbers fitted to that wall, so they need a look whenever those
 * constants change.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>For after the meal. On its trolley, the bucket's mouth is as high as the table.</summary>
public static class CleaningTools
{
    /// <summary>
    /// The top of the board. With the bucket's Height of .34 on it, the mouth comes to .56, so
    /// neither can change alone if it is to stay level with the table.
    /// </summary>
    public const float TrolleyHeight = .22f;
    /// <summary>
    /// Also the height of the axles and of the legs' lower ends, so the wheels touch y = 0.
    /// </summary>
    public const float WheelRadius = .065f;

    /// <summary>Above the bucket's foot.</summary>
    public const float FoamLevel = .3f;

    private const float Height = .34f;
    private const float FootRadius = .22f;
    private const float MouthRadius = .255f;

    /// <summary>
    /// The Hollow repeats the inside of the outline in MakeBucket, .012 in from the outer wall and
    /// with the floor at .014.
    /// </summary>
    public static readonly Vessel Bucket = new(
        new("Bucket", MakeBucket) { Shade = .5f },
        Hollow.Round(FootRadius - .012f, .014f, MouthRadius - .012f, Height - .01f)
    );

    /// <summary>
    /// Its y = 0 is the middle of the thin sheet of water, not the foot of the bucket.
    /// </summary>
    public static readonly Prop Foam = new("Foam", MakeFoam)
    {
        CastsShadow = false,
        Shade = .35f,
        Glow = .12f,
    };

    /// <summary>
    /// The axles are pieces of their own, not joined into the frame, so they can turn while it
    /// stays still.
    /// </summary>
    public static readonly Prop Trolley = new("Trolley", MakeTrolley)
    {
        Pieces = [Axle(-.16f), Axle(.16f)],
    };

    public static readonly Prop Sponge = new("Sponge", MakeSponge) { Shade = .7f };

    private static Part MakeBucket()
    {
        var cream = new Paint(Palette.White, .55f);
        // Large enough to hide the end of the handle, which meets the wall at the same height of
        // .29.
        var knob = Part.Egg(.022f, .028f, .028f, 10)
            .Painted(cream)
            .At(MouthRadius + .005f, .29f, 0);
        return Part.Join(
            Glaze.Turned(
                new(Palette.Mint, .6f),
                new("DDF3F7", .4f),
                .012f,
                36,
                new(0, 0),
                new(FootRadius, 0),
                new((FootRadius + MouthRadius) / 2, Height / 2),
                new(MouthRadius, Height - .012f),
                new(MouthRadius - .012f, Height - .01f),
                new(FootRadius - .012f, .018f),
                new(0, .014f)
            ),
            Part.Lathe(
                    .012f,
                    36,
                    new(MouthRadius - .014f, Height - .028f),
                    new(MouthRadius + .016f, Height - .028f),
                    new(MouthRadius + .016f, Height),
                    new(MouthRadius - .014f, Height),
                    new(MouthRadius - .014f, Height - .028f)
                )
                .Painted(new Paint(Palette.Coral, .55f)),
            Part.Tube(
                    8,
                    new(-.275f, .29f, 0, .009f),
                    new(-.23f, .38f, -.16f, .009f),
                    new(0, .44f, -.27f, .009f),
                    new(.23f, .38f, -.16f, .009f),
                    new(.275f, .29f, 0, .009f)
                )
                .Painted(new Paint(Palette.Steel, .7f)),
            Part.Tube(10, new(-.055f, .438f, -.266f, .02f), new(.055f, .438f, -.266f, .02f))
                .Painted(new Paint(Palette.Yellow, .4f)),
            knob,
            knob.Mirrored(),
            // Towards the middle of the view.
            MakeFace().TurnY(-16)
        );
    }

    private static Part MakeFace()
    {
        // Eyes, highlights and cheeks are made for one side and mirrored. The highlight is shifted
        // up and forward before OnWall, with the same angle and height as the eye, so it stays on
        // the eye wherever that goes.
        var dark = new Paint(Palette.Dark, .7f);
        var half = Part.Join(
            OnWall(Part.Egg(.019f, .03f, .01f, 12).Painted(dark), 20, .195f),
            OnWall(
                Part.Egg(.007f, .009f, .004f, 8).Painted(Palette.White).At(0, .012f, .009f),
                20,
                .195f
            ),
            OnWall(Part.Egg(.028f, .022f, .005f, 12).Painted(Palette.LightCoral), 33, .135f)
        );
        // Not placed by OnWall: its depth of .233 is fitted to this height, where the wall's
        // radius is about .231 to .235, so the tube lies half in the wall. Moving the smile up or
        // down needs another depth.
        var smile = Part.Tube(
            6,
            new(-.042f, .15f, .233f, .007f),
            new(-.024f, .118f, .233f, .007f),
            new(0, .108f, .233f, .007f),
            new(.024f, .118f, .233f, .007f),
            new(.042f, .15f, .233f, .007f)
        );
        return Part.Join(half, half.Mirrored(), smile.Painted(dark));

        // Leans the part by 6 degrees, the slope of a wall that widens by .035 over .34, moves it
        // out to the wall and only then turns it round the bucket's axis. At y = .195 the radius
        // comes to about .24. Turning before moving would leave each part in front.
        static Part OnWall(Part part, float degrees, float y) =>
            part.TurnX(6).At(0, y, float.Lerp(FootRadius, MouthRadius, y / Height)).TurnY(degrees);
    }

    /// <summary>Suds in a sunflower's spiral, higher towards the rim so that the sponge has a dip to lie in.</summary>
    private static Part MakeFoam()
    {
        const int count = 34;
        var white = new Paint("FFFFFF", .45f);
        var suds = Enumerable
            .Range(0, count)
            .Select(i =>
            {
                // The root spreads the suds evenly over the area rather than crowding them in the
                // middle: it runs from .12 for the first to .99 for the last. The half keeps the
                // first off the exact centre.
                var outwards = MathF.Sqrt((i + .5f) / count);
                // The remainder goes 0, 2, 4, 1, 3, so neighbours in the row differ in size, from
                // .036 to .060, without random numbers. The foam therefore looks the same each
                // time it is built.
                var radius = .036f + .006f * (i * 7 % 5);
                // The tint goes through 0, .75, .5 and .25 in turn. The sud's own radius is taken
                // off the distance, so large ones do not reach farther out than .25. Turning comes
                // last, because it swings the sud round the middle; 137.5 degrees is the golden
                // angle, which keeps the suds from lining up in spokes.
                return Part.Egg(radius, radius, radius * .85f, 12)
                    .TurnX(-90)
                    .Painted(white.To("D5F0FA", i * 3 % 4 / 4f))
                    .At(0, .004f + .02f * outwards, outwards * (.25f - radius))
                    .TurnY(i * 137.5f);
            });
        // Closes the gaps between the suds. Its radius of .24 is about that of the bucket's inside
        // at FoamLevel.
        var water = Part.Lathe(
            0,
            24,
            new(0, -.01f),
            new(.24f, -.01f),
            new(.24f, .01f),
            new(0, .01f)
        );
        return Part.Join([water.Painted(new Paint("D5F0FA", .4f)), .. suds]);
    }

    private static Part MakeTrolley()
    {
        var frame = new Paint(Palette.Coral, .4f);
        // Runs from axle height to .02 above the underside of the board, so the joint is hidden.
        var leg = Part.Tube(
                8,
                new(.16f, WheelRadius, .17f, .018f),
                new(.16f, TrolleyHeight - .03f, .17f, .018f)
            )
            .Painted(frame);
        // Mirroring gives the pair on one side, and half a turn of that pair gives the other two.
        var legs = Part.Join(leg, leg.Mirrored());
        return Part.Join(
            Part.Box(.5f, .05f, .48f, .022f, steps: 2)
                .Painted(new Paint(Palette.LightWood, .3f))
                .At(0, TrolleyHeight - .025f, 0),
            legs,
            legs.TurnY(180)
        );
    }

    /// <summary>Two wheels, with dots that show them turning.</summary>
    private static Prop Axle(float x) =>
        new(
            "Axle",
            () =>
            {
                // Placed on the wheel's outer face at z = .018, away from the hub, where turning
                // is visible.
                var dot = Part.Egg(.011f, .011f, .005f, 8)
                    .Painted(Palette.White)
                    .At(.038f, 0, .018f);
                // The disc is made lying flat and tipped by 90 degrees to roll about z. It is then
                // moved out to .225, clear of the legs at .17.
                var wheel = Part.Join(
                        Part.Lathe(
                                .012f,
                                16,
                                new(0, -.018f),
                                new(WheelRadius, -.018f),
                                new(WheelRadius, .018f),
                                new(0, .018f)
                            )
                            .TurnX(90)
                            .Painted(new Paint(Palette.Yellow, .4f)),
                        Part.Egg(.018f, .018f, .012f, 8).Painted(Palette.Coral).At(0, 0, .018f),
                        dot,
                        dot.TurnZ(120),
                        dot.TurnZ(240)
                    )
                    .At(0, 0, .225f);
                // Half a turn, so that the second wheel also has its hub and dots on the outside.
                return Part.Join(wheel, wheel.TurnY(180));
            }
        )
        {
            // The wheels are built round the origin and the height is given here, so turning the
            // piece turns them about their axle.
            At = new(x, WheelRadius, 0),
            CastsShadow = false,
        };

    private static Part MakeSponge()
    {
        // The yellow layer's height and the pores both follow from this. That layer spans .016 to
        // .09 and overlaps the green one, which ends at .028.
        const float top = .09f;
        // X and Y are the place on the top face, and Z is the pore's radius, not a height.
        Vector3[] pores =
        [
            new(-.055f, -.02f, .014f),
            new(-.022f, .022f, .01f),
            new(.004f, -.024f, .008f),
            new(.045f, .014f, .015f),
            new(.058f, -.026f, .008f),
            new(-.06f, .026f, .007f),
            new(.012f, .002f, .005f),
        ];
        var hole = new Paint("E8A422", .05f);
        // The pores are flat discs that face forward, so those on top are laid down by a turn of
        // 90 degrees. The first five serve again on the front face at z = .0675, half the depth of
        // .135: smaller, with X reversed so that the pattern does not repeat, and with Y squeezed
        // to a quarter to stay between about .047 and .060. The slice needs at least five entries
        // in pores and throws if there are fewer.
        return Part.Join([
            Part.Box(.2f, top - .016f, .135f, .028f, steps: 3)
                .Painted(new Paint("FFD63F", .08f))
                .At(0, top / 2 + .008f, 0),
            Part.Box(.196f, .028f, .131f, .013f, steps: 2)
                .Painted(new Paint(Palette.DeepLeaf, .08f))
                .At(0, .014f, 0),
            .. pores.Select(pore =>
                Part.Egg(pore.Z, pore.Z, .002f, 10).Painted(hole).TurnX(-90).At(pore.X, top, pore.Y)
            ),
            .. pores[..5]
                .Select(pore =>
                    Part.Egg(pore.Z * .7f, pore.Z * .6f, .002f, 8)
                        .Painted(hole)
                        .At(-pore.X, .054f + pore.Y * .25f, .0675f)
                ),
        ]);
    }
}
