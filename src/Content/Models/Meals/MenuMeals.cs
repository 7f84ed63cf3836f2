/*
 * Builds the food that lies on the crockery of the menu's dishes. Register offers each meal's Make
 * to the world; a meal runs its Serve method when its food is first needed, or earlier if Prepare
 * asks for it. A Serve method shapes doughs, sauces and creams from fields, takes slices and whole
 * foods from the catalog, and puts them into a Helpings at hand-set places in metres, y up.
 * Prepare works on several dishes at once, so what they share must bear being asked for from
 * several threads, as the lazy Basil does.
 */
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Presentation.Animation;
using static Saucepan.Content.Models.Kit.Shape;
using static Saucepan.Content.Models.Meals.Carving;

namespace Saucepan.Content.Models.Meals;

/// <summary>The six dishes on the menu, under paths like "Meals/Pizza", named after their recipes.</summary>
public static class MenuMeals
{
    /// <summary>
    /// The name also ends the resource path, so renaming a dish changes what callers must ask for.
    /// The entries hold the Serve methods without running them.
    /// </summary>
    private static readonly Meal[] All =
    [
        new("Pasta", Dishes.LargeDish.Prop, ServePasta),
        new("Pizza", Dishes.LargeDish.Prop, ServePizza),
        new("Salad", Crockery.SaladBowl.Prop, ServeSalad),
        new("Sandwich", Dishes.SmallPlate.Prop, ServeSandwich),
        new("Wok", Dishes.LargeDish.Prop, ServeCurry),
        new("Smoothie", Dishes.TallGlass.Prop, ServeSmoothie),
    ];

    /// <summary>Makes all their meshes now, side by side.</summary>
    public static void Prepare() => Parallel.ForEach(All, meal => meal.Prepare());

    public static void Register(World world)
    {
        // Passes Make itself and not its result, so this loop builds no mesh.
        foreach (var meal in All)
            world.Resources.Register($"Meals/{meal.Name}", meal.Make);
    }

    private static Mesh Food(string name) => FoodCatalog.Get(name).Mesh;

    /// <summary>
    /// Fields are drawn at a handy size and scaled to metres here: a radius of 1 with a unit of
    /// .135 becomes 13.5 cm. Numbers inside a field's formulas are therefore in its own units.
    /// </summary>
    private static Mesh Made(string name, Field field, int cells, float unit) =>
        new MeshBuilder(name).Add(Part.Of(field, cells).Scaled(unit)).Build();

    /// <summary>
    /// Pasta, pizza and curry share this one leaf; whichever asks first makes it while the others
    /// wait. The ends of Soft are swapped to paint a pale vein: full up to .03 from the middle
    /// line, half at .05, gone from .07.
    /// </summary>
    private static readonly Lazy<Mesh> Basil = new(() =>
        Made(
            "Basil",
            Field
                .Egg(.62f, .16f, 1)
                .Bent(p => p with { Y = p.Y + .3f * p.Z * p.Z - .25f * p.X * p.X }, reach: .35f)
                .Painted(p =>
                    new Paint("4FA838", .35f).To("8BD05E", Soft(.07f, .03f, MathF.Abs(p.X)))
                ),
            22,
            .017f
        )
    );

    private static void ServePasta(Helpings meal)
    {
        var (penne, bow) = (Noodle(Noodles.Penne()), Noodle(Noodles.Bow()));
        // A heap of three layers, each with its count, radius, height and lean.
        (int Count, float Radius, float Height, float Lean)[] layers =
        [
            (14, .088f, .024f, 15),
            (11, .06f, .04f, 30),
            (6, .028f, .055f, 22),
        ];
        // The radius also shifts the starting angle, by 3.52, 2.4 and 1.12 radians, so the layers
        // don't line up. The Scatter indices start at 280, 220 and 120 and don't overlap, so no
        // layer repeats another's chances, yet the heap comes out the same on every run.
        foreach (var (count, radius, height, lean) in layers)
            for (var i = 0; i < count; i++)
            {
                var (angle, chance) = (
                    MathF.Tau * i / count + radius * 40,
                    Scatter(i + count * 20)
                );
                var at = new Vector3(
                    MathF.Sin(angle) * radius,
                    height + .006f * chance,
                    MathF.Cos(angle) * radius
                );
                // One in three is a bow, from the second on: 5, 4 and 2 in the layers. Chance
                // swings the heading up to 55 degrees either way and the roll up to 15.
                meal.Put(
                    i % 3 == 1 ? bow : penne,
                    at,
                    new(lean, float.RadiansToDegrees(angle) + 110 * chance - 55, 30 * chance - 15)
                );
            }
        // Sauce that runs down on all sides.
        var sauce = Field
            .Egg(.95f, .26f, .95f)
            .Embossed(
                .16f,
                p => MathF.Sin(Angle(p) * 5 + 1) * Soft(.4f, .9f, Radius(p)) + .5f * Clouds(p * 5)
            )
            .Bent(p => p with { Y = p.Y + .3f * Radius(p) * Radius(p) }, reach: .45f)
            .Painted(p => new Paint("E03A1C", .65f).To(new("F0602F", .65f), Clouds(p * 4)));
        // The five folds of the sauce come from the angle, which changes abruptly near the axis;
        // Soft holds them at nothing within a radius of .4, so the top stays smooth.
        meal.Put(Made("Sauce", sauce, 44, .05f), new(0, .07f, 0));
        meal.PutRound(Slice("Tomato", Vector3.UnitY, .42f, .56f), 3, .082f, .05f, 32, 20, .55f);
        meal.PutRound(Basil.Value, 3, .012f, .092f, -16, 40, 1.25f);

        static Mesh Noodle(Part shape) => new MeshBuilder("Noodle").Add(shape).Build();
    }

    private static void ServePizza(Helpings meal)
    {
        static float Melted(Vector3 p) => Clouds(p * new Vector3(5, 1, 5));
        var crust = Field
            .Disc(1, .12f, .05f)
            .Join(Field.Hoop(.93f, .105f).At(0, .05f, 0), .06f)
            .Embossed(.02f, p => Clouds(p * 6) * 2 - 1)
            .Painted(p =>
                new Paint("EDB05C", .3f).To(
                    new("C97B34", .3f),
                    Soft(.55f, .8f, Clouds(p * 5)) * Soft(.05f, .12f, p.Y)
                )
            );
        // Melted drives both the relief and the pale patches, so they follow each other. The last
        // paint reddens the edge in nine waves: the sine moves its start between radius .68 and
        // .84.
        var cheese = Field
            .Disc(.84f, .14f, .05f)
            .At(0, .06f, 0)
            .Embossed(.05f, p => Melted(p) * 2 - 1)
            .Painted(p =>
                new Paint("FFCE55", .5f)
                    .To(new("FFE9A6", .5f), Soft(.5f, .75f, Melted(p)))
                    .To(
                        new("E4482A", .5f),
                        Soft(.76f, .84f, Radius(p) + .08f * MathF.Sin(Angle(p) * 9))
                    )
            );
        meal.Put(Made("Pizza", crust.Join(cheese, .02f, .02f), 74, .135f), new(0, .026f, 0));
        const float top = .042f;
        // No meat: the menu also lies before vegetarians.
        var tomato = Slice("Tomato", Vector3.UnitY, .44f, .54f);
        // Six slices make the ring and the seventh, with no way outwards, fills the middle. The
        // turn of 40 degrees more each time hides that they are one mesh.
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6 + .3f);
            var outwards = i == 6 ? 0 : .073f;
            meal.Put(
                tomato,
                new(sin * outwards, top + .007f, cos * outwards),
                new(0, 40 * i, 0),
                .75f
            );
        }
        // The tomatoes stand at about 17, 77 and so on, so a start of 48 puts the mushrooms in the
        // gaps.
        meal.PutRound(
            Slice("Mushroom", Vector3.UnitZ, .44f, .56f),
            6,
            .098f,
            top + .005f,
            4,
            48,
            .5f
        );
        meal.PutRound(Basil.Value, 6, .045f, top + .005f, -6, 50, 1.1f);
    }

    private static void ServeSalad(Helpings meal)
    {
        // A lean of −100 tips the outer leaves past flat, while −80 leaves the inner ones a little
        // raised.
        PutLeaves(meal, Lettuce.Round, 9, .082f, .078f, -100);
        PutLeaves(meal, Lettuce.Round, 5, .036f, .082f, -80);
        meal.PutRound(Slice("Tomato", Vector3.UnitY, .42f, .56f), 3, .068f, .106f, 26, 12, .8f);
        // Starting 60 degrees after the tomatoes, the cucumber takes the places between them.
        meal.PutRound(Slice("Cucumber", Vector3.UnitX, .48f, .53f), 3, .074f, .104f, 32, 72, 1.2f);
        // Starting at 0 needs only one cut, and Slice turns that cut upwards, so the halves show
        // their inside.
        var egg = Slice("Egg", Vector3.UnitZ, 0, .5f);
        meal.Put(egg, new(-.026f, .118f, -.016f), new(28, -12, 0), .9f);
        meal.Put(egg, new(.030f, .116f, -.010f), new(30, 18, 0), .9f);
        meal.Put(Food("Broccoli"), new(-.062f, .112f, -.062f), new(-24, 0, 22), .5f);
        meal.Put(Food("Broccoli"), new(.002f, .104f, .034f), new(30, 0, -10), .42f);
    }

    /// <summary>Torn pieces in a ring. They stand upright by themselves, and lie flat at a lean of −90.</summary>
    private static void PutLeaves(
        Helpings meal,
        Lettuce lettuce,
        int count,
        float radius,
        float height,
        float lean
    )
    {
        // Each leaf is a ring of one, because piece and height alternate: odd leaves use another
        // piece and lie 4 mm higher than their neighbours. With an odd count the last and first
        // leaf are alike. The lettuce needs at least three pieces, as indices 1 and 2 are used.
        for (var i = 0; i < count; i++)
            meal.PutRound(
                lettuce.Pieces[1 + i % 2].Mesh,
                1,
                radius,
                height + i % 2 * .004f,
                lean,
                360f * i / count
            );
    }

    private static void ServeSandwich(Helpings meal)
    {
        var cheese = Field
            .Box(2, .12f, 2, .05f)
            .Bent(p => p with { Y = p.Y + .12f * p.X * p.X * p.Z * p.Z }, reach: .13f)
            .Painted("FFC936");
        // The heights are set by hand from the bottom up, so a thicker layer means raising
        // whatever follows.
        meal.Put(Bun.Sesame.Lower, new(0, .008f, 0), scale: .9f);
        meal.Put(Food("LettuceLeaf"), new(0, .039f, .004f), new(0, 20, 0), 1.1f);
        // The bend grows with both x and z: nothing along the middle lines, .12 at the corners, or
        // about 6 mm after scaling. Its reach of .13 stays just above that.
        meal.Put(Made("CheeseSlice", cheese, 40, .052f), new(0, .050f, 0), new(0, 42, 0));
        var tomato = Slice("Tomato", Vector3.UnitY, .44f, .56f);
        meal.Put(tomato, new(-.032f, .058f, .028f), new(4, 0, 3), .78f);
        meal.Put(tomato, new(.034f, .058f, .026f), new(4, 40, -3), .78f);
        meal.Put(tomato, new(0, .059f, -.03f), new(-3, 80, 0), .78f);
        meal.Put(Bun.Sesame.Upper, new(0, .068f, -.004f), new(-7, 0, 0), .9f);

        // An olive on a stick holds it together.
        var stick = new MeshBuilder("Stick")
            .Add(
                Part.Tube(8, new(0, -.03f, 0, .0015f), new(0, .034f, 0, .0015f)).Painted("E9B67A"),
                Part.Of(Field.Egg(.0095f, .0115f, .0095f).Painted(new Paint("8CA83A", .5f)), 14)
                    .At(0, .018f, 0),
                Part.Of(Field.Ball(.0085f).Painted(new Paint("E8402A", .5f)), 12).At(0, .034f, 0)
            )
            .Build();
        // Tilted by the same −7 as the upper bun, so the stick stands square to it.
        meal.Put(stick, new(0, .112f, -.009f), new(-7, 0, 0));
    }

    private static void ServeCurry(Helpings meal)
    {
        meal.Put(Food("Rice"), new(-.048f, .042f, -.010f), scale: 1.12f);
        var curry = Field
            .Egg(1.08f, .24f, 1.02f)
            .Above(-.02f, .05f)
            .Embossed(
                .05f,
                p => .5f * MathF.Sin(Angle(p) * 7) * Soft(.5f, .9f, Radius(p)) + Clouds(p * 4) - .5f
            )
            .Painted(p => new Paint("C96F1E", .7f).To(new("E59A38", .7f), Clouds(p * 3)));
        // The ripples add up to half a unit either way and the clouds another half, so the relief
        // stays between −1 and 1 times its depth.
        meal.Put(Made("Curry", curry, 50, .082f), new(.042f, .012f, .008f));
        var carrot = Slice("Carrot", Vector3.UnitX, .44f, .54f);
        // Ending at 1 leaves the potato's own rounded end uncut.
        var potato = Slice("Potato", Vector3.UnitX, .62f, 1);
        (Mesh Mesh, Vector3 At, Vector3 Turned, float Scale)[] chunks =
        [
            (carrot, new(.020f, .034f, .060f), new(20, 30, 70), .95f),
            (potato, new(.070f, .034f, .044f), new(0, 120, 20), .62f),
            (Food("Broccoli"), new(.064f, .052f, -.036f), new(-10, 0, -14), .52f),
            (carrot, new(.104f, .032f, .002f), new(70, 0, 30), .95f),
            (potato, new(.022f, .034f, .012f), new(10, 200, -10), .55f),
            (Food("Beans"), new(.060f, .038f, .008f), new(6, 40, 0), .62f),
            (Food("Broccoli"), new(.012f, .048f, -.066f), new(-20, 60, 10), .42f),
        ];
        foreach (var (mesh, at, turned, scale) in chunks)
            meal.Put(mesh, at, turned, scale);
        meal.PutRound(Basil.Value, 2, .008f, .082f, -10, 60, 1.1f);
    }

    private static void ServeSmoothie(Helpings meal)
    {
        static Paint Drink(float height) =>
            new Paint("FFB23E", .4f)
                .To(new("FF7F6E", .4f), Soft(.03f, .065f, height))
                .To(new("F25C86", .4f), Soft(.07f, .11f, height));
        // Drawn straight in metres, in the glass's own place, hence put at zero. The outline
        // starts and ends on the axis to close bottom and top; between them the radius grows from
        // .0286 to .0363 m, so a change to the glass needs new numbers here.
        var drink = Part.Lathe(
                .003f,
                28,
                [
                    .. Enumerable
                        .Range(0, 9)
                        .Select(i => new Vector2(
                            i == 0 ? 0 : .0275f + .0088f * i / 8,
                            .0125f + .0125f * i
                        )),
                    new(0, .114f),
                ]
            )
            .Painted(p => Drink(p.Y));
        meal.Put(new MeshBuilder("Drink").Add(drink).Build(), Vector3.Zero);
        // Whipped cream: a rope wound up to a tip.
        var cream = new Field(
            new(new(0, .45f, 0), new(1.15f, .95f, 1.15f)),
            p =>
            {
                // 0 up to a height of −.35 and 1 from 1.3, where the tip is.
                var high = Math.Clamp((p.Y + .35f) / 1.65f, 0, 1);
                var ridges = .5f + .5f * MathF.Cos(Angle(p) * 6 + high * 7);
                // The wall narrows from between .84 and 1 at the foot to .02 at the tip. On a
                // sloping, ridged wall the plain difference in radius overstates the distance, and
                // .7 shrinks it. The formula has no floor, so the ball given to Within has to
                // close it below.
                return .7f * (Radius(p) - (1 - high) * (.82f + .16f * ridges) - .02f);
            },
            _ => new("FFFBF0", .4f)
        ).Within(Field.Ball(1.35f).At(0, .5f, 0), .2f);
        // The tip comes to 1.3 × .034 + .124, about .168, just under the strawberry's place.
        meal.Put(Made("Cream", cream, 40, .034f), new(0, .124f, 0));
        meal.Put(Food("Strawberry"), new(-.006f, .172f, .008f), new(10, 0, 14), .54f);
        meal.Put(
            Slice("Orange", Vector3.UnitY, .46f, .55f),
            new(.043f, .132f, .012f),
            new(80, 20, 0),
            .62f
        );
        var straw = Part.Tube(
                10,
                new(-.02f, .06f, -.008f, .0042f),
                new(-.036f, .185f, -.018f, .0042f),
                new(-.042f, .205f, -.020f, .0042f),
                new(-.066f, .214f, -.024f, .0042f)
            )
            .Painted(p =>
                MathF.Abs(Stripe(p.Y + .3f * p.X, .016f)) < .004f
                    ? new Paint("FFFDF5", .5f)
                    : new Paint("62BFAE", .5f)
            );
        // The stripes repeat every 16 mm and the first paint covers 4 mm to both sides of each
        // middle, so half and half; the share of x makes them slant.
        meal.Put(new MeshBuilder("Straw").Add(straw).Build(), Vector3.Zero);
    }
}
