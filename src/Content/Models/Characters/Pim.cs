/*
 * Builds the chipmunk's CharacterModel, whose markings and clothes are mostly painted by position
 * rather than modelled. Shirt is the bare body shape: Body paints it for the model, and Dungarees
 * asks the same shape where to put the pocket and buttons, so they follow any change of its cut.
 * Head, Ear, Body and Tail run during the initialisation of Model, which therefore has to stay
 * below the paints and Shirt. The nose, hair and dungarees are made when the model calls for them.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>A chipmunk in dungarees, always in a hurry, with room for one more nut in each cheek.</summary>
internal static class Pim
{
    private static readonly Paint Fur = new("D08545", Cloth);
    private static readonly Paint Cream = new("FFF0D8", Cloth);
    private static readonly Paint Dark = new("7E4C30", Cloth);
    private static readonly Paint Yellow = new("FFD15C", Cloth);

    /// <summary>
    /// Body calls a method on this while Model is initialised, so declared below Model it would not
    /// be set yet.
    /// </summary>
    private static readonly Field Shirt = Torso();

    public static readonly CharacterModel Model = new("Pim")
    {
        Head = Head(),
        HeadDetails = () => [Nose(), Hair()],
        Ear = Ear(),
        EarAt = new(.74f, .80f, -.05f),
        Body = Body(),
        BodyDetails = Dungarees,
        Tail = Tail(),
        TailAt = new(0, .10f, -.50f),
        Fur = "D08545",
        Sleeve = "FFD15C",
        Trousers = "5B8FCB",
        Foot = Shoe("F2637E"),
        Eyes = new(.55f, -.02f),
        Brows = "7E4C30",
        BrowHeight = .55f,
        Mouth = new(0, -.45f),
        MouthWidth = .22f,
        HasFrontTeeth = true,
    };

    private static Field Head() =>
        Field
            .Egg(1.18f, 1.06f, 1.06f)
            .Join(Field.Egg(.62f, .50f, .56f).At(.72f, -.42f, .24f).MirroredX(), .3f)
            .Join(Field.Egg(.46f, .36f, .34f).At(0, -.40f, .88f), .22f)
            .Painted(p =>
            {
                // A cream mask: round patches about the eyes that run into cheeks and chin.
                var patches =
                    (new Vector2((MathF.Abs(p.X) - .55f) / .37f, (p.Y + .04f) / .46f).Length() - 1)
                    * .4f;
                // Negative below a border at about y = -.17 on the face. The last term lowers that
                // border from Z = .25 backwards: at Z = 0 it adds .225, so the border on the
                // middle line drops to -.395 and the back of the head stays brown.
                var cheeks = p.Y + .17f + .05f * p.X * p.X + .9f * MathF.Max(0, .25f - p.Z);
                // Both measures are negative inside their shape, and SoftMin runs them together
                // without a sharp corner. The eye patches count as 1, well outside, on the back,
                // because they are computed from X and Y alone. Cream is decided before the
                // stripe, so the stripe cannot cross the mask.
                if (SoftMin(p.Z > 0 ? patches : 1, cheeks, .16f) < 0)
                    return Cream;
                // A stripe from the forehead over the crown to the neck.
                var stripe = p.Z > 0 ? .15f * MathF.Sqrt(Share((p.Y - .40f) / .4f)) : .15f;
                // On the face the stripe starts at no width at y = .40 and widens upwards: at y =
                // .50 the root of .25 is .5, which gives .075 to each side of the middle. Behind,
                // it keeps the full .15.
                return MathF.Abs(p.X) < stripe ? Dark : Fur;
            })
            .WithCheeks(.92f, -.47f, "FFB4A0");

    private static Part Nose() =>
        Part.Egg(.15f, .105f, .11f).At(0, -.21f, 1.19f).Painted(new Paint("6B3D3D", .7f));

    /// <summary>
    /// Both tufts begin a little below the surface of the skull, so that no gap shows at their
    /// roots.
    /// </summary>
    private static Part Hair() =>
        Part.Join(
                Part.Tube(
                    8,
                    new(0, .94f, .30f, .13f),
                    new(.03f, 1.16f, .33f, .10f),
                    new(.16f, 1.30f, .33f, .035f)
                ),
                Part.Tube(
                    8,
                    new(-.04f, .96f, .28f, .10f),
                    new(-.13f, 1.12f, .29f, .075f),
                    new(-.27f, 1.19f, .29f, .03f)
                )
            )
            .Painted(Dark);

    /// <summary>
    /// The factor .8 makes the pink disc taller than wide: .185 to each side, but about .23 up and
    /// down.
    /// </summary>
    private static Field Ear() =>
        Field
            .Egg(.31f, .38f, .16f)
            .At(.10f, .18f, 0)
            .Painted(p =>
                p.Z > 0 && new Vector2(p.X - .10f, (p.Y - .19f) * .8f).Length() < .185f
                    ? new("F9C3A6", Cloth)
                    : Fur
            );

    private static Field Body() =>
        Shirt.Painted(p =>
        {
            var isBib = p.Z > 0 && MathF.Abs(p.X) < .38f && p.Y < .98f;
            // Each strap covers .20 to .38 from the middle, so its outer edge meets that of the
            // bib. There is no test on Z, so the straps also run over the shoulders and down the
            // back.
            var isStrap = MathF.Abs(MathF.Abs(p.X) - .29f) < .09f;
            return isBib || isStrap || p.Y < .42f ? new("5B8FCB", Cloth) : Yellow;
        });

    /// <summary>
    /// The buttons are at .29, the middle line of the straps painted in Body, and just below the
    /// bib's upper edge at .98. Move them together with those numbers.
    /// </summary>
    private static Part[] Dungarees() =>
        [
            Collar(.38f, .10f, Yellow),
            Shirt.Sticker(new(0, .62f), Stickers.RoundBox(.21f, .16f), new("8DB9E6", Cloth)),
            Shirt.Button(.29f, .92f, .07f, new("FFC94A", .6f)),
            Shirt.Button(-.29f, .92f, .07f, new("FFC94A", .6f)),
        ];

    private static Field Tail() =>
        Field
            .Tube(
                new(0, 0, 0, .15f),
                new(.25f, 0, -.45f, .32f),
                new(.90f, .35f, -.74f, .45f),
                new(1.18f, 1.0f, -.74f, .50f),
                new(1.0f, 1.60f, -.86f, .40f),
                new(.62f, 1.72f, -.96f, .20f)
            )
            .Painted(p =>
            {
                // The stripe follows the middle of the curl.
                var middle = MathF.Abs(new Vector2(p.X - .55f, p.Y - .95f).Length() - .68f);
                // Distance is measured from a circle of radius .68 about (.55, .95), which the
                // curl roughly follows. The tube's point at (1.18, 1.0) is .05 off the circle and
                // dark, while the root at (0, 0) is .42 off and stays fur. The narrower band must
                // be tested first, since the wider one contains it.
                return middle < .11f ? Dark
                    : middle < .28f ? Cream
                    : Fur;
            });
}
