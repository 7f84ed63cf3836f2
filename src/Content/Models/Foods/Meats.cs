/*
 * Models three meats as distance fields with painted skins, and gives FoodModel a second paint
 * function for points inside. Sausage and Chicken find the depth under the surface by negating
 * their own field's distance, so the skin's colour follows the shape. Beef uses a single paint
 * function for outside and inside, which makes a cut at any place match the surface.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

internal static class Meats
{
    public static FoodModel Sausage()
    {
        Paint skin = new("C9603A", .55f),
            scar = new("8E3C22", .3f);
        // Zero along the middle of a slanting score. The other two terms add up to 1 on the
        // underside and near the ends, which lifts the sum over the .07 limit used below, so no
        // scores appear there.
        static float Scores(Vector3 p) =>
            MathF.Abs(Stripe(p.X + .35f * p.Z, .42f))
            + Soft(.22f, .06f, p.Y)
            + Soft(.64f, .78f, MathF.Abs(p.X));
        var body = Field
            .Tube(
                new(-.78f, .16f, 0, .27f),
                new(-.3f, -.02f, 0, .32f),
                new(.3f, -.02f, 0, .32f),
                new(.78f, .16f, 0, .27f)
            )
            .Embossed(.05f, p => -Soft(.07f, 0, Scores(p)))
            .Painted(p =>
                skin.To(new("DD7E50", .5f), Soft(-.1f, .3f, p.Y))
                    .To(scar, Soft(.075f, .04f, Scores(p)))
            );
        return new(
            body,
            p =>
                new Paint("EF9A7A")
                    .To("FBD0B8", Soft(.34f, .22f, Specks(p * 7)))
                    .To(skin, Soft(.06f, .03f, -body.Distance(p))),
            48,
            Field
                .Tube(new(1, .24f, 0, .075f), new(1.14f, .31f, 0, .09f))
                .MirroredX()
                .Painted(new Paint("A94B2C", .4f))
        );
    }

    public static FoodModel Beef()
    {
        Paint meat = new("D8413F", .45f),
            fat = new("FFE9CE", .35f);
        var outline = Outline.Rounded(
            .3f,
            new(-.62f, -.50f),
            new(.1f, -.66f),
            new(.78f, -.36f),
            new(.92f, .22f),
            new(.42f, .56f),
            new(-.14f, .34f),
            new(-.62f, .50f),
            new(-.98f, .04f)
        );
        static float Bone(Vector3 p) => new Vector2(p.X + .56f, p.Z).Length();
        Paint Cut(Vector3 p)
        {
            // The plate is drawn upright and then turned by −90 degrees about x, so its y is −z
            // here. Negating the distance gives the depth from the edge, with a small wobble.
            var rim =
                -Outline.Distance(outline, new(p.X, -p.Z)) + .015f * MathF.Sin(p.X * 9 + p.Z * 7);
            // Veins follow the lines where the noise passes .5 and stay out of the fat rim. The
            // zero for y keeps them the same through the whole thickness.
            var veins =
                Soft(.04f, .01f, MathF.Abs(Clouds(p * new Vector3(2.6f, 0, 4)) - .5f))
                * Soft(.12f, .2f, rim);
            return meat.To(new("EE6C62", .45f), Clouds(p * new Vector3(4, 0, 4)) * .6f)
                .To(fat, veins * .6f)
                .To(fat, Soft(.05f, .025f, rim))
                .To(new("FFF8EA", .3f), Soft(.21f, .19f, Bone(p)))
                .To(new("EFB49A", .3f), Soft(.12f, .10f, Bone(p)));
        }
        // The difference raises a ring round the bone: it is 1 at distance .15 and cancels to 0
        // within .08. Painting after the turn gives Cut the final coordinates it expects.
        var body = Field
            .Plate(.38f, .13f, outline)
            .TurnX(-90)
            .Embossed(.04f, p => Soft(.23f, .17f, Bone(p)) - Soft(.13f, .08f, Bone(p)))
            .Painted(Cut);
        return new(body, Cut, 54);
    }

    public static FoodModel Chicken()
    {
        Paint golden = new("D98536", .55f),
            dark = new("B5602A", .5f),
            bone = new("FFF6E6", .35f);
        var meat = Field
            .Egg(.62f, .52f, .50f)
            .At(-.34f, 0, 0)
            .Join(Field.Tube(new(-.1f, 0, 0, .4f), new(.46f, .02f, 0, .17f)), .25f)
            .Embossed(.025f, p => Clouds(p * 6) * 2 - 1)
            .Painted(p =>
                golden
                    .To(new("EFA552", .55f), Soft(-.1f, .45f, p.Y))
                    .To(
                        dark,
                        MathF.Max(
                            Soft(.55f, .8f, Clouds(p * 3.4f)) * .7f,
                            Soft(.4f, .6f, p.X) * .6f
                        )
                    )
            );
        var stick = Field
            .Tube(new(.4f, .02f, 0, .10f), new(.85f, .02f, 0, .095f))
            .Join(Field.Ball(.15f).At(.94f, .11f, 0), .05f)
            .Join(Field.Ball(.15f).At(.94f, -.08f, 0), .05f)
            .Painted(bone);
        // The bone's core radius of .10 matches the stick where it enters the meat, so a cut shows
        // it running on. Noise stretched along x looks like fibres.
        return new(
            meat,
            p =>
                new Paint("FBDDB2")
                    .To("EFC08A", Clouds(p * new Vector3(3, 14, 14)) * .7f)
                    .To(bone, Soft(.12f, .10f, new Vector2(p.Y, p.Z).Length()))
                    .To(golden, Soft(.07f, .03f, -meat.Distance(p))),
            44,
            stick
        );
    }
}
