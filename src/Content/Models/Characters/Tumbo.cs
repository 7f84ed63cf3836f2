/*
 * Builds the hippo's CharacterModel, with a broad muzzle as the main mass of the head. Shirt is
 * the bare body: Body paints its bands, and Sun lays two stickers on the same shape. In the same
 * way Nostrils puts its stickers on the finished Model.Head, so it can run only once Model has
 * been assigned, and the function given as HeadDetails provides that delay. The paints and Shirt
 * must be declared above Model, because its initialiser uses them.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;

namespace Saucepan.Content.Models.Characters;

/// <summary>A hippo with the biggest mouth at the table.</summary>
internal static class Tumbo
{
    private static readonly Paint Skin = new("A3ADE3", .2f);
    private static readonly Paint Pale = new("C9D0F5", .2f);
    private static readonly Paint Dark = new("6A6EA8", .2f);
    private static readonly Paint Cream = new("FFF6E0", Cloth);

    /// <summary>
    /// Wider and deeper than the usual Torso. Sun finds its place on this shape, so a new cut moves
    /// the print along with it.
    /// </summary>
    private static readonly Field Shirt = Torso(.92f, .80f);

    public static readonly CharacterModel Model = new("Tumbo")
    {
        Head = Head(),
        HeadDetails = () => [Hair(), .. Nostrils()],
        Ear = Ear(),
        EarAt = new(.80f, .80f, -.02f),
        Body = Body(),
        BodyDetails = () => [Collar(.42f, .11f, Cream), .. Sun()],
        Tail = Field
            .Tube(new(0, 0, 0, .12f), new(0, -.06f, -.2f, .09f), new(.04f, .04f, -.36f, .11f))
            .Painted(Skin),
        TailAt = new(0, .20f, -.62f),
        Fur = "A3ADE3",
        Sleeve = "7CC576",
        Trousers = "EE7B62",
        TrouserLength = .5f,
        Foot = Shoe("FFC24D"),
        Eyes = new(.54f, .36f),
        EyeSize = .95f,
        Brows = "6A6EA8",
        BrowHeight = .36f,
        Iris = "5A5C9C",
        Mouth = new(0, -.50f),
        MouthWidth = .46f,
    };

    private static Field Head()
    {
        var skull = Field.Egg(1.22f, 1.02f, 1.02f).At(0, .08f, 0);
        var muzzle = Field.Egg(1.12f, .60f, .66f).At(0, -.46f, .62f);
        // The nostrils sit on two bumps.
        var bumps = Field.Egg(.28f, .20f, .20f).At(.40f, -.14f, 1.0f).MirroredX();
        // The bumps are joined to the muzzle first with a smaller blend, .2 instead of .3, so they
        // stay distinct. The pale oval spans y from -1.21 to .09 and is kept to Z above .3, or it
        // would show on the back as well.
        return Field
            .Join(.3f, 0, skull, muzzle.Join(bumps, .2f))
            .Painted(p => p.Z > .3f && IsInOval(p, 0, -.56f, 1.1f, .65f) ? Pale : Skin)
            .WithCheeks(.78f, -.40f, "F7B5CB", .17f);
    }

    /// <summary>
    /// The x of .38 puts each nostril close to the middle of its bump at .40 in Head. Calling this
    /// while Model is being initialised would find Model not yet assigned.
    /// </summary>
    private static IEnumerable<Part> Nostrils() =>
        from x in (float[])[-.38f, .38f]
        select Model.Head.Sticker(
            new(x, -.13f),
            way => way * new Vector2(.085f, .06f),
            Dark,
            sides: 16
        );

    /// <summary>
    /// The two tufts share their first point, which lies inside the skull, so they grow out of one
    /// root.
    /// </summary>
    private static Part Hair() =>
        Part.Join(
                Part.Tube(
                    8,
                    new(0, 1.02f, .1f, .07f),
                    new(.02f, 1.26f, .08f, .055f),
                    new(.12f, 1.40f, .06f, .05f)
                ),
                Part.Tube(
                    8,
                    new(0, 1.02f, .1f, .07f),
                    new(-.12f, 1.20f, .08f, .05f),
                    new(-.26f, 1.26f, .06f, .045f)
                )
            )
            .Painted(Dark);

    private static Field Ear() =>
        Field
            .Egg(.25f, .28f, .15f)
            .At(.08f, .16f, 0)
            .Painted(p =>
                p.Z > 0 && new Vector2(p.X - .08f, p.Y - .18f).Length() < .15f
                    ? new("FFB3BE", .2f)
                    : Skin
            );

    private static Part[] Sun()
    {
        // Both stickers use this point, so the disc stays in the middle of the rays.
        var middle = new Vector2(0, .76f);
        return
        [
            Shirt.Sticker(
                middle,
                way => way * (.27f + .045f * MathF.Cos(8 * MathF.Atan2(way.Y, way.X))),
                new("FFB938", Cloth),
                sides: 64
            ),
            Shirt.Sticker(middle, way => way * .17f, new("FFDD6E", Cloth), lift: .02f),
        ];
    }

    /// <summary>
    /// From below: trousers up to .20, a cream hem up to .34, green up to 1.26 and cream at the
    /// neck. The trousers have to be tested first, since "below .34" is true for them too.
    /// </summary>
    private static Field Body() =>
        Shirt.Painted(p =>
            p.Y < .20f ? new("EE7B62", Cloth)
            : p.Y is < .34f or > 1.26f ? Cream
            : new("7CC576", Cloth)
        );
}
