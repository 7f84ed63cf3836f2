/*
 * Builds the fox's CharacterModel around one shared shape, Dress. Body paints it, and Dots puts
 * spots on it: each time it turns the dress until the wanted side faces front, places a sticker
 * there and turns the sticker back by the same angle. Odd rows begin at 18 degrees and even ones
 * at 0, half a step of 36 apart. Dress and the paints must be declared above Model, whose
 * initialiser already calls Head, Ear, Body and Tail. Flower, the collar and the spots are made
 * when the model calls for them.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>A desert fox who hears every pot boil.</summary>
internal static class Quessa
{
    private static readonly Paint Fur = new("F5C98D", Cloth);
    private static readonly Paint White = new("FFF8EC", Cloth);

    /// <summary>Wide below, with a wavy hem.</summary>
    private static readonly Field Dress = Torso(.72f, .62f)
        .Join(
            Field
                .Egg(1.02f, .62f, .90f)
                .At(0, .18f, 0)
                .Above(-.06f, .08f)
                .Embossed(.05f, p => MathF.Sin(Angle(p) * 10) * Soft(.5f, 0, p.Y)),
            .25f
        );

    public static readonly CharacterModel Model = new("Quessa")
    {
        Head = Head(),
        HeadDetails = () => [Nose()],
        Ear = Ear(),
        EarAt = new(.70f, .66f, -.08f),
        Hat = Flower,
        HatAt = new(-.56f, .74f, .60f),
        Body = Body(),
        BodyDetails = () => [.. Collars(), .. Dots()],
        Tail = Tail(),
        TailAt = new(0, .12f, -.58f),
        Fur = "F5C98D",
        Sleeve = "F47C68",
        SleeveLength = .34f,
        Trousers = "FFF6E6",
        TrouserLength = .4f,
        Foot = Shoe("6FC3B2"),
        Eyes = new(.60f, -.10f),
        EyeSize = 1.06f,
        Brows = "B9804E",
        Iris = "7A4E8C",
        Mouth = new(0, -.47f),
        MouthWidth = .20f,
    };

    private static Field Head()
    {
        // The lump at the side is mirrored, so one set of numbers shapes both cheeks.
        var skull = Field
            .Egg(1.22f, 1.0f, 1.04f)
            .Join(Field.Egg(.5f, .4f, .45f).At(.80f, -.38f, .18f).MirroredX(), .3f);
        // The tube thins from .36 to .08 on its way outwards, which draws each cheek out to a
        // point of fur.
        var ruff = Field
            .Tube(
                new(.95f, -.32f, .05f, .36f),
                new(1.32f, -.42f, 0, .20f),
                new(1.54f, -.44f, -.04f, .08f)
            )
            .MirroredX();
        // A short pointed snout.
        var snout = Field.Egg(.42f, .35f, .44f).At(0, -.40f, .80f);
        return Field
            .Join(.2f, 0, skull, ruff, snout)
            .Painted(p =>
            {
                // White cheeks, which rise to a blaze between the eyes.
                var edge =
                    -.30f
                    + .42f * MathF.Exp(-p.X * p.X * 16) * Share(p.Z)
                    - .9f * MathF.Max(0, -p.Z);
                // On the middle line at Z = 1 the edge is -.30 + .42 = .12, which makes the blaze.
                // At X = .25 the bump has shrunk to .37 of its height and the edge is about -.15.
                // Behind the middle the last term pulls it down, to -.75 at Z = -.5, so the back
                // of the head is mostly fur.
                return p.Y < edge ? White : Fur;
            })
            .WithCheeks(.88f, -.52f, "FFB3AE", .17f);
    }

    private static Part Nose() =>
        Part.Egg(.13f, .095f, .10f).At(0, -.25f, 1.21f).Painted(new Paint("5B3A3A", .7f));

    private static Part Flower()
    {
        // Moved up before it is turned, so that turning carries the petal round the heart instead
        // of spinning it in place.
        var petal = Part.Egg(.115f, .15f, .05f, 12)
            .At(0, .19f, 0)
            .Painted(new Paint("F2537A", .3f));
        var heart = Part.Egg(.10f, .10f, .09f, 12).Painted(new Paint("FFC94A", .35f));
        // Five petals at steps of 72 degrees close the circle; another number of petals needs
        // another step. The whole flower is tilted only after joining, to lie against the side of
        // the head where HatAt puts it.
        return Part.Join([heart, .. Enumerable.Range(0, 5).Select(i => petal.TurnZ(72 * i))])
            .At(0, 0, .06f)
            .TurnX(-36)
            .TurnY(-30);
    }

    private static Field Ear()
    {
        var inner = new Paint("FFB3AE", Cloth);
        // The tube is flattened before the cut, so the cutter keeps its own depth. At y = .42 the
        // radius of .46 becomes about .27 from front to back, and the cutter reaches in to z =
        // .08, which leaves a back wall.
        return Field
            .Tube(
                new(0, -.1f, 0, .40f),
                new(.22f, .42f, 0, .46f),
                new(.50f, 1.0f, 0, .30f),
                new(.68f, 1.34f, -.02f, .14f)
            )
            .Stretched(1, 1, .58f)
            .Without(
                Field.Egg(.30f, .62f, .16f).TurnZ(-25).At(.27f, .48f, .24f).Painted(inner),
                .08f
            )
            .Painted(p =>
            {
                // A slanted oval about the cutter's middle. Where X grows by .467 for each 1 of Y,
                // a lean of 25 degrees like the cutter's, the first term is zero, so the oval is
                // longest that way: about .51 up and down, against .28 sideways. Change it along
                // with the cutter.
                var shell = new Vector2(
                    (p.X - .27f) * .9f + (p.Y - .48f) * -.42f,
                    (p.Y - .48f) * .42f + (p.X - .27f) * .2f
                ).Length();
                return p.Z > 0 && shell < .26f ? inner : Fur;
            });
    }

    /// <summary>
    /// The white band takes in the wavy hem; the red above it is the colour of Sleeve.
    /// </summary>
    private static Field Body() => Dress.Painted(p => p.Y < .06f ? White : new("F47C68", Cloth));

    private static Part[] Collars()
    {
        // Tilted and turned about its own middle, then moved to the neck. The mirrored copy makes
        // the collar's other half.
        var flap = Part.Egg(.25f, .20f, .06f)
            .TurnX(-42)
            .TurnY(26)
            .At(.21f, 1.27f, .42f)
            .Painted(White);
        return [Collar(.38f, .10f, White), flap, flap.Mirrored()];
    }

    /// <summary>White spots in rows, each between two of the row below.</summary>
    private static IEnumerable<Part> Dots() =>
        from row in Enumerable.Range(1, 3)
        from spot in Enumerable.Range(0, 10)
        let degrees = 36 * spot + 18 * (row % 2)
        select Dress
            .TurnY(-degrees)
            .Sticker(new(0, .31f * row), way => way * .075f, White, sides: 14)
            .TurnY(degrees);

    /// <summary>
    /// The tip is white by height alone, so raising or bending the tube moves the border along it.
    /// </summary>
    private static Field Tail() =>
        Field
            .Tube(
                new(0, 0, 0, .13f),
                new(.1f, -.02f, -.45f, .26f),
                new(.35f, .25f, -.95f, .34f),
                new(.62f, .75f, -1.15f, .24f),
                new(.76f, 1.08f, -1.1f, .05f)
            )
            .Painted(p => p.Y > .66f ? White : Fur);
}
