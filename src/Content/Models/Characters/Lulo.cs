/*
 * Describes the lamb for CharacterModel: fields for the large shapes, which are painted by
 * position, and small parts for what their grids can't show. Model gathers them, and its detail
 * functions run only when the meshes are made. The wool is partly paint on the head and partly the
 * balls from Puffs, which leave the face free.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>A lamb under a cloud of wool.</summary>
internal static class Lulo
{
    /// <summary>
    /// These paints must stay above Model: static fields are set in the order of the text, and the
    /// tail takes Wool at once.
    /// </summary>
    private static readonly Paint Skin = new("EDBE98", Cloth);
    private static readonly Paint Wool = new("FFF7EA", Cloth);
    private static readonly Paint Deep = new("4FA495", Cloth);

    /// <summary>
    /// Some colours are written twice and have to change together: Fur is that of Skin, Trousers
    /// that of Wool, and Sleeve that of the jumper in Body.
    /// </summary>
    public static readonly CharacterModel Model = new("Lulo")
    {
        Head = Head(),
        HeadDetails = () => [Nose(), .. Puffs()],
        Ear = Ear(),
        EarAt = new(1.08f, .16f, -.02f),
        Body = Body(),
        BodyDetails = () => [Collar(.40f, .13f, Deep)],
        Tail = Field.Ball(.26f).Embossed(.05f, Curls).Painted(Wool),
        TailAt = new(0, .34f, -.70f),
        Fur = "EDBE98",
        Sleeve = "62BFAE",
        SleeveLength = .72f,
        Trousers = "FFF7EA",
        Foot = Shoe("8B6FB8"),
        Eyes = new(.58f, -.14f),
        Brows = "B9835E",
        BrowHeight = .41f,
        Iris = "4F7F86",
        Mouth = new(0, -.52f),
        MouthWidth = .20f,
    };

    /// <summary>
    /// Runs between -1 and 1 and changes sign about every .24 units along each axis, which makes
    /// rows of bumps and hollows.
    /// </summary>
    private static float Curls(Vector3 p) =>
        MathF.Sin(p.X * 13) * MathF.Sin(p.Y * 13 + 1) * MathF.Sin(p.Z * 13 + 2);

    /// <summary>
    /// The first match wins, so wool covers the back and the crown before the pale oval round the
    /// mouth and the skin are tried: a point at height .8 is wool even in front.
    /// </summary>
    private static Field Head() =>
        Field
            .Egg(1.14f, 1.02f, 1.02f)
            .Join(Field.Egg(.5f, .42f, .45f).At(.62f, -.40f, .32f).MirroredX(), .3f)
            .Join(Field.Egg(.44f, .34f, .34f).At(0, -.46f, .86f), .22f)
            .Painted(p =>
                p.Z < -.1f || p.Y > .72f ? Wool
                : IsInOval(p, 0, -.52f, .42f, .33f) ? new("FCE2C8", Cloth)
                : Skin
            )
            .WithCheeks(.82f, -.52f, "F79E8C", .18f);

    /// <summary>
    /// Set by hand to the front of the muzzle, so it has to follow if the muzzle in Head moves; the
    /// mouth finds the surface itself.
    /// </summary>
    private static Part Nose() =>
        Part.Egg(.13f, .09f, .09f).At(0, -.31f, 1.17f).Painted(new Paint("B5655E", .6f));

    /// <summary>Balls of wool from the forehead over the crown to the neck.</summary>
    private static IEnumerable<Part> Puffs()
    {
        // The puffs lie on a shell round this point, a little above and behind the middle of the
        // head.
        var middle = new Vector3(0, .1f, -.1f);
        for (var i = 0; i < 46; i++)
        {
            // Falls from about .98 to -.53, so it stays within -1 and 1 and the root below is
            // real.
            var height = 1 - (i + .5f) / 46 * 1.55f;
            var radius = MathF.Sqrt(1 - height * height);
            // Each puff is turned by the golden angle, about 137.5 degrees, from the last, which
            // spreads them without visible rows.
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var place = middle + new Vector3(sin * radius * 1.06f, height * .98f, cos * radius);
            // Puff 0, at about (0, 1.06, .08), is kept; one in front and below .62 would cover the
            // face.
            var isFace = place.Z > .12f && place.Y < .62f;
            if (isFace)
                continue;
            // Puffs at the back get a lower detail number, and all lose what lies within .8 of the
            // middle, deep in the head.
            var size = .31f + .07f * Scatter(i);
            yield return Part.Egg(size, size, size, place.Z > -.5f ? 16 : 10)
                .At(place.X, place.Y, place.Z)
                .Only((p, _) => (p - middle).Length() > .8f)
                .Painted(p =>
                    Wool.To(new("F3E2CB", Cloth), Soft(1.25f, 1.0f, (p - middle).Length()))
                );
        }
    }

    /// <summary>
    /// The pink oval is on the front only and slopes down with the ear: at x .42 its middle is at y
    /// -.05, and it ends at x .72.
    /// </summary>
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
                p.Z > .02f
                && new Vector2((p.X - .42f) / .30f, (p.Y + .22f * p.X - .04f) / .125f).Length() < 1
                    ? new("F9A9A0", Cloth)
                    : Skin
            );

    /// <summary>A jumper with a wavy white band, over woolly trousers.</summary>
    private static Field Body() =>
        Torso()
            .Painted(p =>
                p.Y < .11f || MathF.Abs(p.Y - .70f - .04f * MathF.Cos(Angle(p) * 8)) < .1f ? Wool
                : p.Y < .26f ? Deep
                : new("62BFAE", Cloth)
            );
}
