using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>A hippo with the biggest mouth at the table.</summary>
internal static class Tumbo
{
    private static readonly Paint Skin = new("A3ADE3", .2f);
    private static readonly Paint Pale = new("C9D0F5", .2f);

    private static readonly Field Shirt = Torso(.92f, .80f);

    public static readonly CharacterModel Model = new("Tumbo")
    {
        Head = Head(),
        Ear = Ear(),
        EarAt = new(.80f, .80f, -.02f),
        Body = Body(),
        Badges = [Sun()],
        Tail = Field
            .Tube(new(0, 0, 0, .12f), new(0, -.06f, -.2f, .09f), new(.04f, .04f, -.36f, .11f))
            .Painted(Skin),
        TailAt = new(0, .20f, -.62f),
        Fur = "A3ADE3",
        Sleeve = "7CC576",
        Trousers = "EE7B62",
        TrouserLength = .5f,
        Foot = Shoe("FFC24D"),
        Eyes = new(.58f, .36f),
        EyeSize = .95f,
        Iris = "5A5C9C",
        Mouth = new(0, -.50f),
        MouthWidth = .46f,
    };

    private static Field Head()
    {
        var skull = Field.Egg(1.22f, 1.02f, 1.02f).At(0, .08f, 0);
        var muzzle = Field.Egg(1.12f, .60f, .66f).At(0, -.46f, .62f);
        // The nostrils sit on two bumps.
        var bumps = Field.Egg(.30f, .22f, .22f).At(.44f, -.08f, 1.0f).MirroredX();
        var nostrils = Field
            .Egg(.10f, .07f, .09f)
            .At(.42f, .02f, 1.20f)
            .MirroredX()
            .Painted(new Paint("6A6EA8", .2f));
        var hair = Field
            .Tube(
                new(0, 1.02f, .1f, .08f),
                new(.02f, 1.26f, .08f, .06f),
                new(.10f, 1.40f, .06f, .055f)
            )
            .Join(
                Field.Tube(
                    new(.02f, 1.02f, .1f, .08f),
                    new(-.14f, 1.20f, .08f, .055f),
                    new(-.26f, 1.26f, .06f, .05f)
                ),
                .04f
            )
            .Painted(new Paint("6A6EA8", .2f));
        return Field
            .Join(.3f, .1f, skull.Painted(Skin), muzzle.Painted(Pale))
            .Join(bumps.Painted(Pale), .2f, .08f)
            .Without(nostrils, .05f)
            .WithCheeks(1.0f, -.22f, .25f)
            .Join(hair, .04f, .02f);
    }

    private static Field Ear() =>
        Field
            .Egg(.25f, .28f, .15f)
            .At(.08f, .16f, 0)
            .Painted(p =>
                Skin.To(
                    new("FFB3BE", .2f),
                    p.Z > .04f ? Soft(.17f, .11f, new Vector2(p.X - .08f, p.Y - .17f).Length()) : 0
                )
            );

    private static Field Sun() =>
        Shirt.Patch(
            new(new(0, .76f, .70f), new(.36f, .36f, .16f)),
            p =>
            {
                var ray = new Vector2(p.X, p.Y - .76f);
                return .8f
                    * (ray.Length() - .25f - .05f * MathF.Cos(8 * MathF.Atan2(ray.Y, ray.X)));
            },
            p =>
                new Paint("FFB938", Cloth).To(
                    new("FFDD6E", Cloth),
                    Soft(.2f, .15f, new Vector2(p.X, p.Y - .76f).Length())
                )
        );

    private static Field Body()
    {
        Paint green = new("7CC576", Cloth),
            cream = new("FFF6E0", Cloth),
            shorts = new("EE7B62", Cloth);
        return Shirt
            .Painted(p =>
            {
                return green
                    .To(
                        cream,
                        MathF.Max(Soft(.06f, .03f, MathF.Abs(p.Y - .30f)), Soft(1.22f, 1.25f, p.Y))
                    )
                    .To(shorts, Soft(.22f, .19f, p.Y));
            })
            .Join(Field.Hoop(.42f, .11f).At(0, 1.42f, 0).Painted(cream), .04f);
    }
}
