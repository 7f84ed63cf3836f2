/*
 * Describes the film's pot as a body with pieces hung on it: soup, lid, eyes, cheeks and mouths.
 * Shapes are built by small functions round the pot's upright axis, with the bottom at y = 0 and
 * the face towards positive z. FilmPot makes Pot, finds the lid and the face pieces by name and
 * shows one pair of eyes and one mouth at a time, so the names here are relied on there.
 * FilmEffects takes Ball for its drops and puffs, and Height for the rim they rise from.
 */
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Film;

/// <summary>The logo's pot in clay, with every face that it makes as a piece of its own.</summary>
internal static class FilmPotModel
{
    /// <summary>
    /// The top of the wall; the rim's ring reaches .01 higher, and there the lid rests. The soup's
    /// height and the inner floor are written as plain numbers and do not follow a change.
    /// </summary>
    public const float Height = .21f;

    /// <summary>
    /// The wall at its widest, and also the distance of hinge and face from the axis. The inner
    /// wall at .148, the soup, the rim and the lid have radii of their own, which must be changed
    /// along with it.
    /// </summary>
    private const float Radius = .168f;
    private const float EyeHeight = .125f;
    private const float MouthHeight = .088f;

    private static readonly Paint Dark = new(Palette.Dark, .7f);

    /// <summary>
    /// The three pairs of eyes share one height and stand 21 degrees to each side, so that a change
    /// of look does not make them jump.
    /// </summary>
    public static readonly Prop Pot = new("Pot", Body)
    {
        Shade = .5f,
        Pieces =
        [
            new(
                "Soup",
                () =>
                    Part.Lathe(.002f, 32, new(.152f, -.004f), new(.15f, 0), new(.07f, 0), new(0, 0))
                        .Painted(new Paint("FFA83A", .5f))
            )
            {
                // Above the inner floor at .12 and .032 below the top of the wall. The soup's
                // radius of .152 is a little more than the inner wall's .148, so its edge sinks
                // into the clay and leaves no gap.
                At = new(0, .178f, 0),
                CastsShadow = false,
                Glow = .15f,
            },
            // It turns about the back of the rim.
            new("Lid", () => Lid().At(0, 0, Radius))
            {
                At = new(0, Height + .01f, -Radius),
                Shade = .4f,
            },
            FacePiece("Eyes", EyeHeight, () => Pair(Eye(), 21)),
            FacePiece(
                "HappyEyes",
                EyeHeight,
                () =>
                    Pair(
                        Stroke(
                            new(-.018f, -.007f),
                            new(-.009f, .006f),
                            new(0, .01f),
                            new(.009f, .006f),
                            new(.018f, -.007f)
                        ),
                        21
                    )
            ),
            FacePiece("SqueezedEyes", EyeHeight, SqueezedEyes),
            FacePiece(
                "Cheeks",
                .092f,
                () =>
                    Pair(Ball(.021f, .014f, .005f).Painted(new Paint(Palette.LightCoral, .1f)), 35)
            ),
            FacePiece(
                "Smile",
                MouthHeight,
                () =>
                    Stroke(
                            new(-.022f, .008f),
                            new(-.012f, -.003f),
                            new(0, -.007f),
                            new(.012f, -.003f),
                            new(.022f, .008f)
                        )
                        .At(0, 0, Radius - .002f)
            ),
            FacePiece("OpenMouth", MouthHeight + .012f, OpenMouth),
            FacePiece(
                "TightMouth",
                MouthHeight,
                () =>
                    Stroke(
                            new(-.024f, 0),
                            new(-.012f, .005f),
                            new(0, -.003f),
                            new(.012f, .005f),
                            new(.024f, 0)
                        )
                        .At(0, 0, Radius - .002f)
            ),
        ],
    };

    /// <summary>By its three radii.</summary>
    public static Part Ball(float x, float y, float z) =>
        Part.Lathe(
                0,
                20,
                [
                    .. Enumerable
                        .Range(0, 13)
                        .Select(i => i * MathF.PI / 12)
                        .Select(a => new Vector2(MathF.Abs(MathF.Sin(a)), -MathF.Cos(a))),
                ]
            )
            .Stretched(x, y, z);

    /// <summary>Its pivot lies on the pot's axis, so turning it moves it along the wall.</summary>
    private static Prop FacePiece(string name, float height, Func<Part> shape) =>
        new(name, shape)
        {
            At = new(0, height, 0),
            CastsShadow = false,
            Shade = 0,
        };

    /// <summary>
    /// The first outline runs from the middle of the bottom up the outside, over the edge and down
    /// to a floor inside, so the pot is a real cup. The second is a closed loop, its last point
    /// equal to its first, and overlaps the wall inside and out. The wooden handle starts at .2,
    /// inside its holder that ends at .205, so no gap shows. The body's colour goes from the first
    /// paint at y = 0 to the second at Height.
    /// </summary>
    private static Part Body() =>
        Part.Join(
            Part.Lathe(
                    .035f,
                    56,
                    new(0, 0),
                    new(.135f, 0),
                    new(Radius - .002f, .06f),
                    new(Radius, .13f),
                    new(Radius - .004f, Height),
                    new(.148f, Height),
                    new(.148f, .12f),
                    new(0, .12f)
                )
                .Painted(p => new Paint("3FB5A0", .45f).To(new("68D2BE", .45f), p.Y / Height)),
            Part.Lathe(
                    .012f,
                    56,
                    new(.162f, Height - .02f),
                    new(.184f, Height - .018f),
                    new(.184f, Height + .01f),
                    new(.146f, Height + .01f),
                    new(.146f, Height - .02f),
                    new(.162f, Height - .02f)
                )
                .Painted(new Paint("9BE3D5", .45f)),
            Part.Join(
                    Part.Tube(14, new(.17f, .162f, 0, .022f), new(.205f, .169f, 0, .022f))
                        .Painted(new Paint("3B9F8D", .4f)),
                    Part.Tube(
                            14,
                            new(.2f, .168f, 0, .018f),
                            new(.27f, .182f, 0, .022f),
                            new(.33f, .194f, 0, .021f)
                        )
                        .Painted(new Paint(Palette.Wood, .3f))
                )
                .TurnY(22)
        );

    /// <summary>
    /// Built round its own middle. Pot moves the shape forward by Radius and hangs the piece at
    /// −Radius, so the two cancel: closed, it sits centred on the pot, yet it turns about the back
    /// of the rim. Its parts overlap on purpose: the dome starts within the ring, and the knob
    /// reaches down to .081, below the dome's top at .09.
    /// </summary>
    private static Part Lid() =>
        Part.Join(
            Part.Lathe(
                    .012f,
                    56,
                    new(0, .012f),
                    new(.14f, .008f),
                    new(.15f, 0),
                    new(.186f, 0),
                    new(.186f, .024f),
                    new(.16f, .024f)
                )
                .Painted(new Paint(Palette.LightCoral, .4f)),
            Part.Lathe(.06f, 56, new(.168f, .018f), new(.15f, .06f), new(.07f, .088f), new(0, .09f))
                .Painted(new Paint(Palette.Coral, .45f)),
            Ball(.028f, .027f, .028f).At(0, .108f, 0).Painted(new Paint(Palette.Yellow, .5f))
        );

    /// <summary>
    /// The small white ball sits off centre and stands out of the dark one. Pair turns the eye to
    /// each side without mirroring it, so the glint is on the same side in both eyes.
    /// </summary>
    private static Part Eye() =>
        Part.Join(
            Ball(.0155f, .021f, .008f).Painted(Dark),
            Ball(.0058f, .0058f, .004f).At(.005f, .008f, .006f).Painted(new Paint("FFFFFF"))
        );

    private static Part SqueezedEyes()
    {
        // Two strokes that meet in a tip at x = −.013. The tips of the two eyes must point
        // opposite ways, so the second is a mirror image, where Pair would only turn it. For that
        // reason the 21 degrees of the other eyes are repeated here.
        var eye = Part.Join(
                Stroke(new(.014f, .014f), new(-.013f, 0)),
                Stroke(new(.014f, -.014f), new(-.013f, 0))
            )
            .At(0, 0, Radius)
            .TurnY(21);
        return Part.Join(eye, eye.Mirrored());
    }

    /// <summary>
    /// The shift by −.012 takes back the .012 that Pot adds to the height, so the mouth sits where
    /// the others do. It puts the pivot on the mouth's upper edge, as the highest points at .012
    /// come to lie at 0.
    /// </summary>
    private static Part OpenMouth() =>
        Part.Join(
                Part.Plate(
                        .008f,
                        .002f,
                        .008f,
                        new(-.029f, .012f),
                        new(-.025f, -.012f),
                        new(-.011f, -.025f),
                        new(.011f, -.025f),
                        new(.025f, -.012f),
                        new(.029f, .012f)
                    )
                    .Painted(new Paint("7E2F35", .1f)),
                Ball(.015f, .009f, .003f).At(0, -.014f, .004f).Painted(new Paint("FF8D7C", .2f))
            )
            .At(0, -.012f, Radius - .003f);

    /// <summary>
    /// Draws in the flat plane z = 0 round the origin; whoever calls it moves the line out to the
    /// wall. The mouths use Radius − .002 for that, because at their height the wall is only about
    /// .167 from the axis.
    /// </summary>
    private static Part Stroke(params Vector2[] points) =>
        Part.Tube(8, Array.ConvertAll(points, p => new Vector4(p, 0, .0048f))).Painted(Dark);

    /// <summary>On the wall, this many degrees to each side.</summary>
    private static Part Pair(Part part, float degrees) =>
        Part.Join(
            part.At(0, 0, Radius - .001f).TurnY(degrees),
            part.At(0, 0, Radius - .001f).TurnY(-degrees)
        );
}
