using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>A lamb under a cloud of wool.</summary>
internal static class Lulo
{
    private static readonly Paint Skin = new("EDBE98", Cloth);
    private static readonly Paint Wool = new("FFF7EA", Cloth);

    private static readonly Field Jumper = Torso();

    public static readonly CharacterModel Model = new("Lulo")
    {
        Head = Head(),
        Ear = Ear(),
        EarAt = new(1.08f, .16f, -.02f),
        Body = Body(),
        Badges = [Zigzag()],
        Tail = Field.Ball(.26f).Embossed(.05f, Curls).Painted(Wool),
        TailAt = new(0, .34f, -.70f),
        Fur = "EDBE98",
        Sleeve = "62BFAE",
        SleeveLength = .72f,
        Trousers = "FFF7EA",
        Foot = Shoe("8B6FB8"),
        Eyes = new(.58f, -.14f),
        Iris = "4F7F86",
        Mouth = new(0, -.52f),
        MouthWidth = .20f,
    };

    private static float Curls(Vector3 p) =>
        MathF.Sin(p.X * 13) * MathF.Sin(p.Y * 13 + 1) * MathF.Sin(p.Z * 13 + 2);

    private static Field Head()
    {
        var face = Field
            .Egg(1.14f, 1.02f, 1.02f)
            .Join(Field.Egg(.5f, .42f, .45f).At(.62f, -.40f, .32f).MirroredX(), .3f)
            .Join(Field.Egg(.42f, .30f, .34f).At(0, -.42f, .88f), .2f)
            .Painted(p =>
                Skin.To(
                    new("FBDDC2", Cloth),
                    Soft(1.1f, .8f, new Vector2(p.X / .5f, (p.Y + .45f) / .34f).Length())
                        * (p.Z > 0 ? 1 : 0)
                )
            )
            .WithCheeks(.84f, -.42f, .25f);
        // Balls of wool from the forehead over the crown to the neck.
        var puffs = new List<Field>();
        for (var i = 0; i < 46; i++)
        {
            var height = 1 - (i + .5f) / 46 * 1.55f;
            var radius = MathF.Sqrt(1 - height * height);
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var place = new Vector3(
                sin * radius * 1.06f,
                height * .98f + .10f,
                cos * radius * 1.0f - .10f
            );
            var isFace = place.Z > .12f && place.Y < .62f;
            if (!isFace)
                puffs.Add(Field.Ball(.29f + .07f * Scatter(i)).At(place.X, place.Y, place.Z));
        }
        var wool = Field
            .Join(.07f, 0, [.. puffs])
            .Painted(p =>
                Wool.To(
                    new("F3E2CB", Cloth),
                    Soft(1.25f, 1.0f, (p - new Vector3(0, .1f, -.1f)).Length())
                )
            );
        var nose = Field
            .Egg(.13f, .09f, .09f)
            .At(0, -.30f, 1.21f)
            .Painted(new Paint("B5655E", .6f));
        return face.Join(wool, .03f, .02f).Join(nose, .02f, .01f);
    }

    private static Field Ear() =>
        Field
            .Tube(
                new(0, 0, 0, .17f),
                new(.34f, -.02f, .04f, .23f),
                new(.68f, -.16f, .08f, .18f),
                new(.86f, -.28f, .10f, .08f)
            )
            .Stretched(1, 1, .6f)
            .Painted(p =>
                Skin.To(
                    new("F9A9A0", Cloth),
                    Soft(.05f, .08f, p.Z) * Soft(.15f, .08f, MathF.Abs(p.Y + .25f * p.X - .02f))
                )
            );

    private static Field Body()
    {
        // Knitted, over woolly trousers.
        var deep = new Paint("4FA495", Cloth);
        return Jumper
            .Embossed(.012f, p => MathF.Sin(Angle(p) * 30) * Soft(.16f, .22f, p.Y))
            .Painted(p =>
                new Paint("62BFAE", Cloth)
                    .To(deep, Soft(.24f, .21f, p.Y))
                    .To(Wool, Soft(.14f, .11f, p.Y))
            )
            .Join(Field.Hoop(.40f, .13f).At(0, 1.42f, 0).Painted(deep), .04f);
    }

    /// <summary>A white line that goes up and down round the jumper.</summary>
    private static Field Zigzag() =>
        Jumper
            .Grown(.012f)
            .Patch(
                new(new(0, .68f, 0), new(.90f, .24f, .80f)),
                p =>
                {
                    var height =
                        .24f * MathF.Abs(Stripe(Angle(p), MathF.Tau / 12)) / (MathF.Tau / 12);
                    return .75f * (MathF.Abs(p.Y - .62f - height) - .045f);
                },
                _ => new("FFF3E0", Cloth)
            );
}
