/*
 * Builds the models of carrot, onion, potato and lotus root from distance fields. Each method
 * shapes and paints the outside, then returns it with a function that colours a point inside; the
 * carrot adds its leaves and the onion its roots as a further field. Paints are layered with To,
 * so order counts: inside, the skin comes last and lies over the flesh at the edge. The methods
 * share no state and can run in any order.
 */
using Saucepan.Content.Models.Kit;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Foods;

/// <summary>Vegetables from below the ground.</summary>
internal static class Roots
{
    public static FoodModel Carrot()
    {
        Paint orange = new("F58A1F", .35f),
            groove = new("DE6C12", .25f);
        // Used for both relief and paint, so that the dark lines lie exactly in the dents. The
        // inner sines bend the rings, and only crests above .6 count, which leaves wide smooth
        // bands between narrow grooves.
        static float Grooves(Vector3 p) =>
            Soft(.6f, .98f, MathF.Sin(p.X * 14 + MathF.Sin(p.Z * 4 + p.X * 5) * 1.5f));
        var root = Field
            .Tube(
                new(-1.05f, 0, 0, .035f),
                new(-.70f, 0, 0, .17f),
                new(-.05f, 0, 0, .32f),
                new(.48f, 0, 0, .38f)
            )
            .Embossed(.022f, p => -Grooves(p))
            .Painted(p => orange.To(groove, Grooves(p) * .8f));

        // A stalk with leaflets to both sides and one at its tip.
        var leaflet = Field.Egg(.15f, .07f, .085f).At(.12f, 0, 0);
        // The stalk starts at the origin and runs along X. A leaflet has its near end close to the
        // origin too, so TurnZ swings it about its base before At moves it to its place on the
        // stalk.
        var sprig = Field.Join(
            .04f,
            0,
            Field.Tube(new(0, 0, 0, .05f), new(.25f, .03f, 0, .05f), new(.50f, .04f, 0, .04f)),
            leaflet.TurnZ(62).At(.20f, .04f, 0),
            leaflet.TurnZ(-62).At(.24f, 0, 0),
            leaflet.TurnZ(48).At(.38f, .05f, 0),
            leaflet.TurnZ(-48).At(.40f, .02f, 0),
            leaflet.Scaled(1.2f).At(.50f, .04f, 0)
        );
        // Three sprigs lean outwards and stand 120 degrees apart round the carrot's axis, with a
        // larger one upright between them. They start at X = .76, inside the thick end, which
        // reaches about .48 + .38 = .86, so no gap shows.
        var top = Field.Join(
            .04f,
            0,
            sprig.TurnZ(28).At(.76f, 0, 0),
            sprig.TurnZ(26).TurnX(120).At(.76f, 0, 0),
            sprig.TurnZ(30).TurnX(240).At(.76f, 0, 0),
            sprig.Scaled(1.15f).At(.78f, 0, 0)
        );

        return new(
            root,
            p =>
            {
                // Distance from the axis as a share of the carrot's thickness at this X, so that
                // the core tapers with the root. At X = -.35 the share is .7 / 1.4 = .5 and the
                // divisor lies halfway between .05 and .38, at .215.
                var radius =
                    MathF.Sqrt(p.Y * p.Y + p.Z * p.Z)
                    / Mix(.05f, .38f, Share((p.X + 1.05f) / 1.4f));
                // Six waves round the axis give the core a star-shaped edge: where the cosine is 1
                // the edge lies .05 further in, where it is -1 as much further out. Six is a whole
                // number, so the star closes where Atan2 jumps.
                var star = radius + .05f * MathF.Cos(6 * MathF.Atan2(p.Y, p.Z));
                return new Paint("FB9F38")
                    .To("FFC766", Soft(.50f, .42f, star))
                    .To(orange, Soft(.82f, .9f, radius));
            },
            64,
            top.Painted(p => new Paint("5FAE3C", .2f).To(new("8BCF55", .2f), (p.X - .85f) * 1.8f))
        );
    }

    public static FoodModel Onion()
    {
        Paint skin = new("B9763A", .5f),
            pale = new("E9B56C", .5f);
        // Eleven whole waves round the bulb, so the pattern meets itself; the sine of Y makes the
        // veins sway. The paint below fades them out near the axis, where they would crowd
        // together.
        static float Veins(Vector3 p) =>
            .5f + .5f * MathF.Cos(Angle(p) * 11 + .5f * MathF.Sin(p.Y * 4));
        var bulb = Field
            .Egg(.88f, .74f, .88f)
            .Join(
                Field.Tube(
                    new(0, .45f, 0, .34f),
                    new(0, .8f, 0, .12f),
                    new(.05f, 1.1f, .02f, .07f)
                ),
                .4f
            )
            .Painted(p =>
                pale.To(skin, .25f + .6f * Soft(.7f, 1, Veins(p)) * Soft(.05f, .4f, Radius(p)))
                    .To(new("9C5F2C", .4f), Soft(.55f, 1.05f, p.Y))
            );
        var roots = Field
            .Tube(new(0, -.68f, 0, .06f), new(0, -.78f, .16f, .045f), new(0, -.80f, .32f, .03f))
            .Ring(7)
            .Painted(new Paint("C98B52", .1f));
        return new(
            bulb,
            p =>
            {
                // Rings that close towards both poles.
                var ring = MathF.Sqrt(
                    Radius(p) * Radius(p) / .76f + p.Y * p.Y / (p.Y > 0 ? .9f : .55f)
                );
                // One thin line for every .24 of ring. The two divisors for Y squared fit the
                // rings to the taller upper half and the flatter lower one; both terms are 0 at Y
                // = 0, so the halves meet without a step.
                var line = Soft(.055f, .02f, MathF.Abs(Stripe(ring + .04f, .24f)));
                return new Paint("FFFDEE")
                    .To("C9D284", line)
                    .To("DDEBAA", Soft(.3f, .1f, ring))
                    .To(skin, Soft(.93f, .97f, ring));
            },
            42,
            roots
        );
    }

    public static FoodModel Potato()
    {
        Paint skin = new("D9A566", .2f);
        Vector3[] eyes =
        [
            new(.45f, .46f, .2f),
            new(-.4f, .5f, .1f),
            new(0, .3f, .52f),
            new(-.65f, .1f, .42f),
            new(.6f, .05f, .42f),
            new(.1f, .45f, -.35f),
            new(-.3f, -.1f, -.6f),
        ];
        // Distance to the nearest eye. Dents and dark spots both come from it, so an eye moved in
        // the list above takes both along.
        float Eyes(Vector3 p)
        {
            // Larger than any distance on a body about 1 in radius, so the first eye always
            // replaces it.
            var nearest = 9f;
            foreach (var eye in eyes)
                nearest = MathF.Min(nearest, Vector3.Distance(p, eye));
            return nearest;
        }
        // The dent of an eye begins .14 from its middle and the dark paint .12, which keeps the
        // spot inside its dent.
        var body = Field
            .Egg(.95f, .60f, .66f)
            .Join(Field.Egg(.5f, .5f, .52f).At(.42f, .06f, .06f), .4f)
            .Embossed(.05f, p => Clouds(p * 2.2f) - .5f - Soft(.14f, .02f, Eyes(p)))
            .Painted(p =>
                skin.To(new("E8BC80", .2f), Clouds(p * 3))
                    .To(new("B07640", .15f), Soft(.12f, .03f, Eyes(p)))
            );
        return new(
            body,
            p =>
                new Paint("FFE9A4")
                    .To("F9DB86", Clouds(p * 5) * .6f)
                    .To(skin, Soft(.05f, .02f, -body.Distance(p))),
            36
        );
    }

    public static FoodModel Lotus()
    {
        Paint skin = new("E6BE8C", .3f),
            flesh = new("FFF3DC", .3f),
            shade = new("CF9F6C", .2f);
        // A thick slice that stands on its cut face: everyone knows it by its holes.
        var root = Field.Egg(.96f, 1.15f, .96f).Below(.36f, .12f).Above(-.36f, .12f);
        // Half a height of 3 is far more than the slice's .36, so a hole goes right through. Eight
        // middles at .53 lie about .41 apart and the holes are .30 wide, which leaves walls of
        // about .1.
        var hole = Field.Egg(.15f, 3, .12f).At(0, 0, .53f).Ring(8);
        var holes = hole.Join(Field.Egg(.11f, 3, .11f), 0).Painted(shade);
        // The inner paint measures its depth from root, the slice before the holes are cut, so the
        // skin colour follows the outer edge and not the walls of the holes.
        return new(
            root.Painted(p =>
                    skin.To(new("BE8A58", .2f), Soft(.3f, .15f, Specks(p * 3)) * .6f)
                        .To(flesh, Soft(.27f, .33f, MathF.Abs(p.Y)))
                )
                .Without(holes, .03f),
            p => flesh.To(skin, Soft(.05f, .02f, -root.Distance(p))),
            36
        );
    }
}
