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
        Ear = Ear(),
        EarAt = new(.70f, .66f, -.08f),
        Hat = Flower(),
        HatAt = new(-.56f, .74f, .60f),
        Body = Body(),
        Badges = [Dots()],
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
        Iris = "7A4E8C",
        Mouth = new(0, -.50f),
        MouthWidth = .20f,
    };

    private static Field Head()
    {
        var skull = Field
            .Egg(1.22f, 1.0f, 1.04f)
            .Join(Field.Egg(.5f, .4f, .45f).At(.80f, -.38f, .18f).MirroredX(), .3f);
        var ruff = Field
            .Tube(
                new(.95f, -.32f, .05f, .36f),
                new(1.32f, -.42f, 0, .20f),
                new(1.54f, -.44f, -.04f, .08f)
            )
            .MirroredX();
        // A short pointed snout.
        var snout = Field.Tube(new(0, -.36f, .8f, .40f), new(0, -.30f, 1.20f, .17f));
        return Field
            .Join(.16f, 0, skull, ruff, snout)
            .Painted(p =>
            {
                var mask = new Vector2(MathF.Abs(p.X) / 1.75f, (p.Y + .70f) / .46f).Length();
                var bridge = new Vector2(p.X / .26f, (p.Y + .12f) / .40f).Length();
                var pale = MathF.Max(Soft(1.08f, .96f, mask), Soft(1.15f, .9f, bridge));
                return Fur.To(White, p.Z > -.2f ? pale : 0);
            })
            .WithCheeks(.92f, -.42f)
            .Join(
                Field.Egg(.13f, .10f, .10f).At(0, -.24f, 1.38f).Painted(new Paint("5B3A3A", .7f)),
                .02f,
                .01f
            );
    }

    private static Field Flower()
    {
        var petals = Field
            .Egg(.125f, .055f, .17f)
            .At(0, 0, .19f)
            .Ring(5)
            .Painted(new Paint("F2537A", .3f));
        var heart = Field.Egg(.11f, .09f, .11f).Painted(new Paint("FFC94A", .35f));
        return petals.Join(heart, .01f, .01f).TurnX(48).TurnY(-34);
    }

    private static Field Ear()
    {
        var inner = new Paint("FFB3AE", Cloth);
        return Field
            .Tube(
                new(0, -.1f, 0, .40f),
                new(.22f, .42f, 0, .46f),
                new(.50f, 1.0f, 0, .30f),
                new(.70f, 1.40f, -.02f, .11f)
            )
            .Stretched(1, 1, .5f)
            .Without(
                Field.Egg(.30f, .62f, .16f).TurnZ(-25).At(.27f, .48f, .24f).Painted(inner),
                .08f
            )
            .Painted(p =>
            {
                var shell = new Vector2(
                    (p.X - .27f) * .9f + (p.Y - .48f) * -.42f,
                    (p.Y - .48f) * .42f + (p.X - .27f) * .2f
                ).Length();
                return Fur.To(inner, p.Z > .06f ? Soft(.30f, .22f, shell) : 0);
            });
    }

    private static Field Body()
    {
        var cream = new Paint("FFF6E6", Cloth);
        var collar = Field
            .Egg(.30f, .09f, .24f)
            .TurnX(28)
            .At(.22f, 1.30f, .30f)
            .MirroredX()
            .Painted(cream);
        return Dress
            .Painted(p => new Paint("F47C68", Cloth).To(cream, Soft(.03f, 0, p.Y)))
            .Join(Field.Hoop(.38f, .10f).At(0, 1.42f, 0).Painted(cream), .04f)
            .Join(collar, .03f, .01f);
    }

    /// <summary>White spots in rows, each between two of the row below.</summary>
    private static Field Dots() =>
        Dress.Patch(
            new(new(0, .60f, 0), new(1.1f, .55f, 1)),
            p =>
            {
                const float rows = .31f,
                    around = MathF.Tau / 10;
                var row = MathF.Round(p.Y / rows);
                var along = Stripe(Angle(p) + row % 2 * around / 2, around);
                return new Vector2(along * Radius(p), p.Y - row * rows).Length() - .070f;
            },
            _ => new("FFF6E6", Cloth)
        );

    private static Field Tail() =>
        Field
            .Tube(
                new(0, 0, 0, .13f),
                new(.1f, -.02f, -.45f, .26f),
                new(.35f, .25f, -.95f, .34f),
                new(.62f, .75f, -1.15f, .24f),
                new(.76f, 1.08f, -1.1f, .05f)
            )
            .Painted(p => Fur.To(new("B9804E", Cloth), Soft(.62f, .86f, p.Y)));
}
