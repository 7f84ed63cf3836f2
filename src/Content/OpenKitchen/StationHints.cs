using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Recipes.Pizza;
using static Saucepan.Content.Animators.Rhythm;
using static Saucepan.Content.OpenKitchen.StationHint;

namespace Saucepan.Content.OpenKitchen;

/// <summary>The stations' jokes. They are seen from across the room, so everything in them is larger than life.</summary>
internal static class StationHints
{
    /// <summary>The door opens a crack, and a tomato looks who is there.</summary>
    public static readonly StationHint Peek = new(
        new(.24f, 1.15f, Fridge.Body - .04f),
        new Clip("Peek", 2.7f).Pose(static p =>
        {
            var open = Rise(p.Time, 0, .45f) - Rise(p.Time, 2.15f, 2.45f);
            var leans = Rise(p.Time, .4f, .8f) - Rise(p.Time, 1.85f, 2.1f);
            p.Turn(Thing, 0, -22 * open - 3 * Bump(p.Time, 2.45f, 2.7f), 0);
            p.Move("Peeker", .27f * leans, .05f * Bump(p.Time, 1.45f, 1.75f), .2f * leans);
            p.Turn("Peeker", 0, 28 * Shake(p.Time, .8f, 1.6f, 1), -18 * leans);
            Size(p, "Peeker", Rise(p.Time, .3f, .5f) - Rise(p.Time, 2, 2.15f));
        })
    )
    {
        Props = new("Peeker", Tomato) { Glow = .1f },
        FindThings = static hint => [hint.Scene!.Find($"{Fridge.Prop.Name}/Door")!],
    };

    /// <summary>A knife hops across the board and takes its leave with a somersault.</summary>
    public static readonly StationHint KnifeHop = new(
        new(0, Cabinet.Height + .09f, .56f),
        new Clip("KnifeHop", 2.5f).Pose(static p =>
        {
            var hop = Hops(p.Time, .3f, 1.6f, 4);
            var along = Rise(p.Time, .3f, 1.6f) - .5f - .5f * Rise(p.Time, 1.65f, 2.2f);
            p.Move("HoppingKnife", .3f * along, .13f * hop + .3f * Bump(p.Time, 1.65f, 2.4f), 0);
            p.Turn("HoppingKnife", -15, 0, 32 * hop + 360 * Rise(p.Time, 1.7f, 2.3f));
            Size(p, "HoppingKnife", 2.1f * Appearing(p));
        })
    )
    {
        Props = new("HoppingKnife") { Pieces = [Knives.ChefsKnife] },
    };

    public static readonly StationHint PanWiggle = new(
        Stove.Burner,
        new Clip("PanWiggle", 2.2f).Pose(static p =>
        {
            var wiggle = Shake(p.Time, .1f, 1.4f, 4);
            var toss = Bump(p.Time, 1.45f, 2);
            p.Move("WigglingPan", .05f * wiggle, .07f * Bump(p.Time, 0, 1.5f) + .2f * toss, 0);
            p.Turn("WigglingPan", 22 * toss, 28 * wiggle, 14 * wiggle);
            Size(p, "WigglingPan", 1.2f * Appearing(p));
        })
    )
    {
        // The burner is empty while the child is away.
        Props = new("WigglingPan", Pots.MakePan),
    };

    /// <summary>Button and lamp turn into eyes, and one of them winks twice.</summary>
    public static readonly StationHint OvenWink = new(
        new(0, 1.065f, Oven.Body + .07f),
        new Clip("OvenWink", 2.5f).Pose(static p =>
        {
            var isShut = p.Time is > .8f and < 1.1f or > 1.3f and < 1.85f;
            Size(p, "OvenFace", Appearing(p));
            p.Turn("OvenFace", 0, 0, -7 * Bump(p.Time, .6f, 2.1f));
            Size(p, "OpenEye", isShut ? 0 : 1);
            Size(p, "ShutEye", isShut ? 1 : 0);
        })
    )
    {
        Props = new("OvenFace", OvenFace)
        {
            Pieces =
            [
                new("OpenEye", () => Eye(.075f)) { At = new(.2f, 0, 0) },
                new("ShutEye", () => Arc(.07f, .04f)) { At = new(.2f, -.015f, .02f) },
            ],
        },
    };

    public static readonly StationHint Puffs = new(
        Barbecue.Rim,
        new Clip("Puffs", 2.7f).Pose(static p =>
        {
            Puff(p, "FirstPuff", 0, -.16f, .8f);
            Puff(p, "SecondPuff", .5f, .17f, .9f);
            Puff(p, "LastPuff", 1.15f, 0, 1.35f);
        })
    )
    {
        Props = new("Smoke")
        {
            Pieces = [Cloud("FirstPuff"), Cloud("SecondPuff"), Cloud("LastPuff")],
        },
    };

    public static readonly StationHint DishHop = new(
        Island.Board,
        new Clip("DishHop", 2.1f).Pose(static p =>
        {
            p.Move(Thing, 0, .09f * Hops(p.Time, 0, 1.1f, 3) + .2f * Hops(p.Time, 1.35f, 2, 1), 0);
            p.Turn(Thing, 0, 0, 9 * Shake(p.Time, 0, 2, 3));
        })
    )
    {
        FindThings = FindDish,
    };

    /// <summary>
    /// The dishware at the hint's place, and what lies on it. A raw pizza and a cut bun don't hang below it before the
    /// toppings come.
    /// </summary>
    private static SceneObject[] FindDish(SceneObject hint)
    {
        var scenes = hint.World.Scenes;
        var dishware = scenes
            .All<DishwareComponent>()
            .Select(static dishware => dishware.SceneObject)
            .FirstOrDefault(IsHere);
        if (dishware == null)
            return [];
        var pizzas = scenes.All<PizzaComponent>().Select(static pizza => pizza.SceneObject);
        var buns = scenes.All<BreadComponent>().Select(static bun => bun.LowerHalfBread.OrNull());
        return
        [
            dishware,
            .. pizzas
                .Concat(buns.OfType<SceneObject>())
                .Where(food => IsHere(food) && !food.LiesUnder(dishware)),
        ];

        bool IsHere(SceneObject thing) =>
            Vector3.Distance(thing.Transform.Position, hint.Transform.Position) < .2f;
    }

    private static void Size(Poser p, string joint, float size) => p.Scale(joint, size, size, size);

    /// <summary>Pops up at the clip's beginning and shrinks away at its end.</summary>
    private static float Appearing(Poser p) =>
        Rise(p.Share, 0, .08f) + .2f * Bump(p.Share, .04f, .16f) - Rise(p.Share, .91f, 1);

    private static float Hops(float time, float from, float to, int count) =>
        MathF.Abs(MathF.Sin(MathF.PI * count * Math.Clamp((time - from) / (to - from), 0, 1)));

    private static void Puff(Poser p, string joint, float start, float side, float size)
    {
        var age = Math.Clamp((p.Time - start) / 1.5f, 0, 1);
        p.Move(joint, side * (.5f + age), .55f * MathF.Sqrt(age), 0);
        p.Turn(joint, -20, 0, 12 * Swing(age));
        Size(p, joint, size * (Rise(age, 0, .25f) - Rise(age, .75f, 1)));
    }

    private static Prop Cloud(string name) =>
        new(
            name,
            static () =>
                Part.Join(
                        Ball(.085f).At(0, .03f, 0),
                        Ball(.06f).At(-.09f, -.005f, .01f),
                        Ball(.066f).At(.09f, 0, .01f),
                        Ball(.055f).At(0, -.025f, .045f)
                    )
                    .Painted(new Paint("D9D6E6", .05f))
        )
        {
            Shade = .5f,
        };

    private static Part Tomato()
    {
        var leaf = Part.Egg(.045f, .012f, .018f, 8).At(.04f, .1f, 0).Painted(Palette.DeepLeaf);
        var eye = Eye(.032f).At(.042f, .02f, .105f);
        return Part.Join([
            Part.Egg(.125f, .105f, .115f).Painted(new Paint(Palette.Tomato, .5f)),
            .. Enumerable.Range(0, 5).Select(i => leaf.TurnY(72 * i)),
            Part.Egg(.012f, .03f, .012f, 8).At(0, .12f, 0).Painted(Palette.DeepLeaf),
            eye,
            eye.Mirrored(),
            Arc(.06f, -.035f).Scaled(.45f).At(0, -.025f, .112f),
        ]);
    }

    private static Part OvenFace()
    {
        var cheek = Part.Egg(.045f, .028f, .01f, 10).At(.3f, -.075f, 0).Painted(Palette.LightCoral);
        return Part.Join(
            Eye(.075f).At(-.2f, 0, 0),
            Arc(.08f, -.045f).At(0, -.015f, 0),
            cheek,
            cheek.Mirrored()
        );
    }

    private static Part Eye(float radius) =>
        Part.Join(
                Part.Egg(1, 1.1f, .35f, 14).Painted(new Paint(Palette.White, .5f)),
                Part.Egg(.62f, .72f, .25f, 12).At(0, 0, .22f).Painted(new Paint(Palette.Dark, .7f)),
                Ball(.18f, 8).At(-.2f, .28f, .42f).Painted(Palette.White)
            )
            .Scaled(radius);

    /// <summary>A closed eye, or with a negative bow a smile.</summary>
    private static Part Arc(float reach, float bow) =>
        Part.Tube(
                8,
                new(-reach, 0, 0, .013f),
                new(-reach / 2, bow * .8f, 0, .015f),
                new(reach / 2, bow * .8f, 0, .015f),
                new(reach, 0, 0, .013f)
            )
            .Painted(Palette.Dark);

    private static Part Ball(float radius, int sides = 12) =>
        Part.Egg(radius, radius, radius, sides);
}
