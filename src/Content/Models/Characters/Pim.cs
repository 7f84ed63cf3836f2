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

    private static readonly Field Shirt = Torso();

    public static readonly CharacterModel Model = new("Pim")
    {
        Head = Head(),
        Ear = Ear(),
        EarAt = new(.74f, .80f, -.05f),
        Body = Body(),
        Badges = [Pocket(), Buttons()],
        Tail = Tail(),
        TailAt = new(0, .10f, -.50f),
        Fur = "D08545",
        Sleeve = "FFD15C",
        Trousers = "5B8FCB",
        Foot = Shoe("F2637E"),
        Eyes = new(.60f, -.04f),
        Mouth = new(0, -.46f),
        MouthWidth = .20f,
    };

    private static Field Head()
    {
        var skull = Field
            .Egg(1.18f, 1.06f, 1.06f)
            .Join(Field.Egg(.62f, .50f, .56f).At(.76f, -.42f, .24f).MirroredX(), .25f);
        var muzzle = Field.Egg(.42f, .30f, .34f).At(0, -.36f, .94f);
        var hair = Field
            .Tube(
                new(0, .92f, .40f, .20f),
                new(.02f, 1.14f, .36f, .15f),
                new(.12f, 1.30f, .30f, .06f)
            )
            .Join(
                Field.Tube(
                    new(-.14f, .94f, .42f, .16f),
                    new(-.28f, 1.12f, .40f, .10f),
                    new(-.38f, 1.20f, .36f, .05f)
                ),
                .08f
            );
        var fur = Field
            .Join(.14f, 0, skull, muzzle, hair)
            .Painted(p =>
            {
                if (p.Z < -.3f)
                    return Fur.To(Dark, Soft(.16f, .10f, MathF.Abs(p.X)));
                // Cream cheeks, and a pale arch over each eye with a dark one above it.
                var cheeks = new Vector2(MathF.Abs(p.X) / 1.5f, (p.Y + .74f) / .50f).Length();
                var nose = new Vector2(p.X / .30f, (p.Y + .24f) / .34f).Length();
                var arch = new Vector2(MathF.Abs(p.X) - .56f, (p.Y - .02f) * 1.15f);
                var over = Soft(-.05f, .12f, arch.Y);
                var pale = over * Soft(.10f, .06f, MathF.Abs(arch.Length() - .42f));
                var dark = over * Soft(.055f, .03f, MathF.Abs(arch.Length() - .585f));
                var crest = Soft(.12f, .08f, MathF.Abs(p.X)) * Soft(.50f, .62f, p.Y);
                return Fur.To(Dark, MathF.Max(dark, crest))
                    .To(
                        Cream,
                        MathF.Max(pale, MathF.Max(Soft(1.06f, .96f, cheeks), Soft(1.1f, .9f, nose)))
                    );
            })
            .WithCheeks(.94f, -.38f);
        var tip = Field
            .Egg(.155f, .115f, .11f)
            .At(0, -.19f, 1.26f)
            .Painted(new Paint("6B3D3D", .7f));
        var teeth = Field
            .Box(.13f, .17f, .07f, .03f)
            .At(.068f, -.60f, 1.17f)
            .MirroredX()
            .Painted(new Paint("FFFDF5", .4f));
        return fur.Join(tip, .02f, .01f).Join(teeth, 0, .008f);
    }

    private static Field Ear()
    {
        var inner = new Paint("F9C3A6", Cloth);
        return Field
            .Egg(.30f, .36f, .16f)
            .At(.10f, .18f, 0)
            .Join(Field.Tube(new(.14f, .34f, 0, .15f), new(.20f, .58f, 0, .05f)), .12f)
            .Painted(p =>
                Fur.To(
                        inner,
                        p.Z > .04f
                            ? Soft(.20f, .13f, new Vector2(p.X - .1f, (p.Y - .17f) * .8f).Length())
                            : 0
                    )
                    .To(Dark, Soft(.44f, .56f, p.Y))
            );
    }

    private static Field Body()
    {
        Paint yellow = new("FFD15C", Cloth),
            denim = new("5B8FCB", Cloth);
        return Shirt
            .Painted(p =>
            {
                var bib = Field.Corner(MathF.Abs(p.X) - .38f, p.Y - .98f);
                var strap = MathF.Abs(MathF.Abs(p.X) - .30f) - .08f;
                return yellow.To(
                    denim,
                    MathF.Max(
                        Soft(.02f, -.02f, p.Z > 0 ? MathF.Min(bib, strap) : strap),
                        Soft(.44f, .40f, p.Y)
                    )
                );
            })
            .Join(Field.Hoop(.38f, .10f).At(0, 1.44f, 0).Painted(yellow), .04f);
    }

    private static Field Pocket() =>
        Shirt.Patch(
            new(new(0, .66f, .62f), new(.27f, .22f, .12f)),
            p => Field.Corner(MathF.Abs(p.X) - .20f, MathF.Abs(p.Y - .66f) - .14f) - .03f,
            p => new Paint("7FAEE0", Cloth).To(new("FFF3E0", Cloth), Soft(.10f, .12f, p.Y - .66f))
        );

    private static Field Buttons() =>
        Field
            .Egg(.075f, .075f, .05f)
            .At(.30f, .93f, .545f)
            .MirroredX()
            .Painted(new Paint("FFC94A", .6f));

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
                return Fur.To(Cream, Soft(.30f, .24f, middle)).To(Dark, Soft(.13f, .08f, middle));
            });
}
