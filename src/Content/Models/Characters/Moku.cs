using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>The koala who runs the kitchen, in a cook's jacket and hat.</summary>
internal static class Moku
{
    private static readonly Paint Fur = new("AEB8CC", Cloth);
    private static readonly Paint White = new("FFFBF2", Cloth);
    private static readonly Paint Mint = new("6FC3B2", Cloth);

    public static readonly CharacterModel Model = new("Moku")
    {
        Head = Head(),
        Ear = Ear(),
        EarAt = new(1.0f, .50f, -.10f),
        Hat = Hat(),
        HatAt = new(-.08f, .98f, .02f),
        Body = Body(),
        Badges = [Buttons(), Scarf()],
        Fur = "AEB8CC",
        Sleeve = "FFFBF2",
        SleeveLength = .74f,
        Trousers = "5F7FA8",
        Foot = Shoe("F47C68"),
        Eyes = new(.60f, -.02f),
        Mouth = new(0, -.62f),
        MouthWidth = .24f,
    };

    private static Field Head()
    {
        var skull = Field
            .Egg(1.24f, 1.04f, 1.04f)
            .Join(Field.Egg(.58f, .46f, .5f).At(.72f, -.36f, .26f).MirroredX(), .35f);
        var chin = Field.Egg(.52f, .34f, .32f).At(0, -.52f, .84f);
        var nose = Field
            .Egg(.24f, .32f, .19f)
            .At(0, -.14f, 1.08f)
            .Painted(p => new Paint("4A4358", .65f).To(new("6E6480", .65f), Soft(-.15f, .2f, p.Y)));
        return Field
            .Join(.18f, 0, skull, chin)
            .Painted(p =>
                Fur.To(
                    new("F3F4F6", Cloth),
                    p.Z > 0
                        ? Soft(1.1f, .85f, new Vector2(p.X / .66f, (p.Y + .64f) / .30f).Length())
                        : 0
                )
            )
            .WithCheeks(.92f, -.36f)
            .Join(nose, .03f, .012f);
    }

    /// <summary>A band with a cloud on it, a little askew.</summary>
    private static Field Hat()
    {
        var cloud = Field
            .Egg(.32f, .34f, .32f)
            .At(0, .50f, .36f)
            .Ring(6)
            .Join(Field.Egg(.5f, .36f, .5f).At(0, .58f, 0), .12f);
        return Field
            .Disc(.54f, .50f, .10f)
            .At(0, .16f, 0)
            .Join(cloud, .05f)
            .Painted(p => White.To(new("6FC3B2", Cloth), Soft(.075f, .045f, MathF.Abs(p.Y - .10f))))
            .TurnX(-8)
            .TurnZ(9);
    }

    private static Field Ear()
    {
        // Round, with white fluff inside.
        var shell = Field
            .Egg(.50f, .48f, .24f)
            .At(.34f, .20f, 0)
            .Painted(p =>
                Fur.To(
                    new("FFC9CF", Cloth),
                    p.Z > .05f ? Soft(.36f, .26f, new Vector2(p.X - .36f, p.Y - .24f).Length()) : 0
                )
            );
        var fluff = Field
            .Join(
                .06f,
                0,
                Field.Ball(.15f).At(.20f, -.02f, .13f),
                Field.Ball(.17f).At(.40f, -.08f, .11f),
                Field.Ball(.14f).At(.60f, .02f, .10f),
                Field.Ball(.11f).At(.30f, .10f, .17f)
            )
            .Painted(new Paint("F7F8FA", Cloth));
        return shell.Join(fluff, .03f, .02f);
    }

    private static Field Body() =>
        Torso(.84f, .70f)
            .Painted(p =>
                White
                    .To(Mint, p.Z > 0 ? Soft(.035f, .015f, MathF.Abs(p.X - .02f - .1f * p.Y)) : 0)
                    .To(Mint, Soft(.08f, .05f, MathF.Abs(p.Y - .16f)))
                    .To(new("5F7FA8", Cloth), Soft(.10f, .07f, p.Y))
            );

    private static Field Buttons()
    {
        var row = Field.Join(
            0,
            0,
            Field.Ball(.065f).At(.17f, .40f, .685f),
            Field.Ball(.065f).At(.18f, .66f, .655f),
            Field.Ball(.065f).At(.18f, .90f, .56f)
        );
        return row.MirroredX().Painted(Mint.WithGloss(.4f));
    }

    private static Field Scarf() =>
        Field
            .Hoop(.42f, .14f)
            .At(0, 1.38f, 0)
            .Join(Field.Egg(.14f, .12f, .12f).At(0, 1.26f, .52f), .05f)
            .Join(Field.Egg(.11f, .21f, .07f).TurnZ(28).At(.13f, 1.07f, .57f).MirroredX(), .05f)
            .Painted(new Paint("EE5A4C", Cloth));
}
