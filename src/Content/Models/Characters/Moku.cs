/*
 * Builds the koala's one CharacterModel from rounded shapes, with colours worked out from the
 * position of each point. Head, Ear and Body run while Model is being initialised, whereas the
 * nose and scarf are handed over as functions for the model to call. Static fields are initialised
 * from top to bottom, so a paint or shape that Model's initialiser uses has to be declared above
 * it. Several colours stand both in a paint and in a string of Model, and the two must change
 * together.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Characters.Wardrobe;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Characters;

/// <summary>The koala who runs the kitchen, bareheaded and in a white jacket, on which his uniforms are printed.</summary>
internal static class Moku
{
    private static readonly Paint Fur = new("AEB8CC", Cloth);
    private static readonly Paint White = new("FFFBF2", Cloth);

    public static readonly CharacterModel Model = new("Moku")
    {
        Head = Head(),
        HeadDetails = () => [Nose()],
        Ear = Ear(),
        EarAt = new(1.0f, .50f, -.10f),
        Body = Body(),
        BodyDetails = Scarf,
        Changes = ["Body"],
        Fur = "AEB8CC",
        Sleeve = "FFFBF2",
        SleeveLength = .74f,
        Trousers = "5F7FA8",
        Foot = Shoe("F47C68"),
        Eyes = new(.60f, -.02f),
        Brows = "6E7690",
        Mouth = new(0, -.62f),
        MouthWidth = .24f,
    };

    private static Field Head()
    {
        // The cheek lump is made on one side and mirrored, so the two sides cannot drift apart.
        var skull = Field
            .Egg(1.24f, 1.04f, 1.04f)
            .Join(Field.Egg(.58f, .46f, .5f).At(.72f, -.36f, .26f).MirroredX(), .35f);
        var chin = Field.Egg(.52f, .34f, .32f).At(0, -.52f, .84f);
        // The muzzle patch is centred at y = -.66 and .36 high each way, so on the middle line it
        // runs from -1.02 to -.30. IsInOval ignores depth, so without the test on Z the back of
        // the head would get a patch too. WithCheeks comes last because it looks for the surface
        // of the joined head and keeps the paint given so far outside its spots.
        return Field
            .Join(.18f, 0, skull, chin)
            .Painted(p => p.Z > 0 && IsInOval(p, 0, -.66f, .56f, .36f) ? new("F3F4F6", Cloth) : Fur)
            .WithCheeks(.90f, -.42f, "F5A9AE");
    }

    private static Part Nose() =>
        Part.Egg(.24f, .32f, .19f, 24)
            .At(0, -.14f, 1.08f)
            .Painted(p => new Paint("4A4358", .65f).To(new("6E6480", .65f), Soft(-.15f, .2f, p.Y)));

    private static Field Ear()
    {
        // A round dish, pink inside.
        var shell = Field
            .Egg(.50f, .48f, .24f)
            .At(.34f, .20f, 0)
            .Painted(p =>
                p.Z > 0 && new Vector2(p.X - .36f, p.Y - .22f).Length() < .32f
                    ? new("FFC9CF", Cloth)
                    : Fur
            );
        // The cutter shares its middle with the pink disc and is slightly smaller. Colours are
        // then read from the uncut shell, so the hollow is pink by position.
        return shell
            .Without(Field.Egg(.30f, .30f, .12f).At(.36f, .22f, .27f), .1f)
            .Painted(shell.PaintAt);
    }

    /// <summary>
    /// Below y = .09 the jacket gives way to the colour of Trousers, so body and legs look like one
    /// garment.
    /// </summary>
    private static Field Body() =>
        Torso(.84f, .70f).Painted(p => p.Y < .09f ? new("5F7FA8", Cloth) : White);

    private static Part[] Scarf()
    {
        var red = new Paint("EE5A4C", Cloth);
        // Turned about its own middle first and moved afterwards; the other way round, the turn
        // would swing it about the origin.
        var end = Part.Egg(.10f, .19f, .06f, 12).TurnZ(32).At(.13f, 1.09f, .55f).Painted(red);
        var knot = Part.Egg(.12f, .11f, .11f, 12).At(0, 1.26f, .53f).Painted(red);
        return [Collar(.42f, .14f, red).At(0, -.04f, 0), knot, end, end.Mirrored()];
    }
}
