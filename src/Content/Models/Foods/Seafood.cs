/*
 * Models the fish, lying along X with its head towards -X and its tail near X = 1. The painted
 * body is the coat, fins and eyes are joined into a second field, and the inner paint reuses the
 * body's distance so that the skin lines the edge of a cut.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

internal static class Seafood
{
    public static FoodModel Fish()
    {
        Paint back = new("4FA9D6", .55f),
            belly = new("EAF6F4", .5f),
            fin = new("F7A23C", .4f);
        var body = Field
            .Egg(.80f, .50f, .34f)
            .Join(Field.Tube(new(.3f, 0, 0, .30f), new(.95f, .02f, 0, .11f)), .2f);
        static float Scales(Vector3 p)
        {
            // Scales stand in rows .15 apart, and odd rows are shifted by half a scale, .085 of
            // .17. The result is the distance to a circle of radius .085 whose middle lies .05
            // towards the head. A row spans .075 to both sides, so mainly the arc facing the tail
            // is drawn.
            var row = MathF.Round(p.X / .15f);
            var up = Stripe(p.Y + (row % 2 == 0 ? 0 : .085f), .17f);
            return MathF.Abs(new Vector2(p.X - row * .15f + .05f, up).Length() - .085f);
        }
        var coat = body.Painted(p =>
        {
            var scales =
                Soft(.022f, .01f, Scales(p)) * Soft(-.32f, -.2f, p.X) * Soft(-.1f, .06f, p.Y);
            var cheek = Soft(.13f, .05f, new Vector2(p.X + .42f, p.Y + .11f).Length());
            return belly
                .To(back, Soft(-.16f, .06f, p.Y + .05f * MathF.Sin(p.X * 9)))
                .To(new("86CBEA", .55f), scales * .7f)
                .To(new("FF9C8C", .3f), cheek * .7f);
        });
        var tail = Field.Egg(.17f, .42f, .085f).At(0, .30f, 0);
        var side = Field.Egg(.20f, .11f, .06f).TurnZ(-34);
        var fins = Field
            .Join(
                .06f,
                0,
                tail.TurnZ(-42).At(1, 0, 0),
                tail.TurnZ(-138).At(1, .04f, 0),
                Field.Egg(.36f, .2f, .08f).TurnZ(-14).At(.06f, .48f, 0),
                Field.Egg(.18f, .13f, .07f).TurnZ(30).At(.18f, -.46f, 0),
                side.TurnY(-24).At(-.06f, -.16f, .33f),
                side.TurnY(24).At(-.06f, -.16f, -.33f)
            )
            .Painted(p =>
                fin.To(new("FFC566", .4f), .5f + .5f * MathF.Sin(MathF.Atan2(p.Y, p.X - .8f) * 22))
            );
        // Made as a pair looking along Z, then turned to the sides of the head: the mirrored .235
        // becomes the distance to either side and .52 the place along the body. The paint comes
        // after the turn, so the glint at X = -.55 is in the fish's own coordinates and falls on
        // both eyes.
        var eyes = Field
            .Egg(.06f, .115f, .10f)
            .At(.235f, .10f, .52f)
            .MirroredX()
            .TurnY(-90)
            .Painted(p =>
            {
                var glint = new Vector2(p.X + .55f, p.Y - .15f).Length();
                return new Paint("3B2A33", .7f).To(new("FFFFFF", .7f), Soft(.045f, .03f, glint));
            });
        return new(
            coat,
            p =>
            {
                // The term with the absolute Y has a kink at Y = 0, which gives the rings a point
                // there instead of leaving them plain ovals.
                var rings = MathF.Sqrt(p.Y * p.Y * .6f + p.Z * p.Z * 2) + .4f * MathF.Abs(p.Y);
                return new Paint("FF9470")
                    .To("FFCBB4", Soft(.024f, .012f, MathF.Abs(Stripe(rings, .12f))))
                    .To("FFF6EA", Soft(.08f, .06f, new Vector2(p.Y, p.Z).Length()))
                    .To(back, Soft(.03f, .015f, -body.Distance(p)));
            },
            66,
            fins.Join(eyes, 0, .01f)
        );
    }
}
