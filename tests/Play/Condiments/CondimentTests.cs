/*
 * Plays the use of the condiments: what each adds to the taste levels, what it leaves on the dish
 * or in the glass, and what becomes of that when it is moved, falls off, is served or is eaten.
 * Each test has a playthrough of its own and starts with OpenBox, which orders a recipe, lays out
 * its food and skips to the box. Things are then used at places on the screen, and the results are
 * read from Levels, from the dots and from the loose toppings in the scene.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Play.Dining;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Condiments;

public sealed class CondimentTests : IDisposable
{
    /// <summary>What one use adds: spicy, pepper, sour, salty. The last column is where it is used, in centimetres.</summary>
    private static readonly (string Name, Vector4 Taste, Vector2 Place)[] Savoury =
    [
        ("Salt", new(0, 0, 0, 3), new(-4, 2)),
        ("Pepper", new(0, 3, 0, 0), new(4, 2)),
        ("Chili", new(3, 0, 0, 0), new(0, 8)),
        ("Dressing", new(0, 0, 3, 0), new(-7, 6)),
        ("Ketchup", default, new(0, -3)),
        ("Mustard", new(1, 0, 0, 0), new(7, 6)),
        ("Mayonnaise", default, new(-6, -2)),
        ("Herbs", default, new(-2, 4)),
        ("Sesame", default, new(6, -2)),
        ("GratedCheese", new(0, 0, 0, 1), new(1, 2)),
        ("Basil", default, new(0, 0)),
        ("LemonWedge", new(0, 0, 1, 0), new(8, 2)),
        ("Olive", default, new(-8, 2)),
    ];

    /// <summary>
    /// The three loops must stay last, as their test takes them by Sweet[3..]. Their order counts
    /// too: they go into the glass in it, and their colours are compared in it.
    /// </summary>
    private static readonly string[] Sweet =
    [
        "Chocolate",
        "Sprinkles",
        "Marshmallows",
        "PinkLoops",
        "GreenLoops",
        "OrangeLoops",
    ];

    private readonly Playthrough play = new();
    private readonly List<(string Name, SoundAction Action)> heard = [];

    public CondimentTests()
    {
        // Subscribed before ComeIn, so that heard also holds what is posted on the way in.
        play.World.Sounds.Posted += (name, action, _) => heard.Add((name, action));
        play.ComeIn();
    }

    private Player Child => play.Child;

    private Vector2 Beside => play.OnDish(-36, -12);

    /// <summary>
    /// In the same order as Taste in Savoury, so that levels and tastes can be added and compared
    /// as vectors.
    /// </summary>
    private Vector4 Levels =>
        new(
            play.Dish().SpicyLevel.Value,
            play.Dish().PepperLevel.Value,
            play.Dish().SourLevel.Value,
            play.Dish().SaltyLevel.Value
        );

    public void Dispose() => play.Dispose();

    [Fact]
    public void Everything_in_the_box_seasons_the_dish_but_not_beside_it_and_goes_to_the_table()
    {
        OpenBox("Pasta", "Cucumber", "Potato", "Tomato");
        AssertEasyToTouch([.. Savoury.Select(thing => thing.Name)], "box");
        foreach (var (name, taste, place) in Savoury)
        {
            var before = Levels;
            play.Season(name, Beside, 0.4);
            Assert.Equal(
                (name, before, 0, true),
                (name, Levels, play.Dots(name).Length, play.InBox(name).ActiveSelf)
            );

            // Things with a PourComponent stay in the box and leave dots; the others leave the box
            // and lie on the dish under a name with "Loose" in front. So this is also whether the
            // box must still show the thing after its use.
            var isPoured = play.InBox(name).Get<PourComponent>() is not null;
            play.TakeOut(name, play.OnDish(place.X, place.Y));
            Child.Wait(0.3);
            Child.CarryRound(play.OnDish(place.X + 2, place.Y));
            play.Picture(name);
            Child.LetGo();
            Child.Wait(1.1);
            Assert.Equal(
                (name, before + taste, isPoured),
                (name, Levels, play.InBox(name).ActiveSelf)
            );
            Assert.True(
                play.Dots(name).Length > 10 || Child.TryFind($"Loose{name}") != null,
                $"Nothing of {name} is there"
            );
        }
        play.Picture("seasoned", new WindowSize(2560, 1600));
        Assert.Contains(("preparationBoard/apply/Cheese", SoundAction.Play), heard);
        // Only 4 of spiciness has gathered by now, 3 from the chili and 1 from the mustard, so the
        // warning must not have sounded yet.
        Assert.DoesNotContain(
            heard,
            sound => sound.Name is "preparationBoard/apply/Salt" or "warnings/Spicy"
        );

        // Each of these uses adds 3 again: 4 + 3 * 3 = 13. The warning must sound once on the way,
        // not at each use.
        for (var i = 0; i < 3; i++)
            play.Season("Chili", play.OnDish(0, 8), 0.35);
        Assert.Equal(13, Levels.X);
        Assert.Single(heard, sound => sound.Name == "warnings/Spicy");

        // A dot counts as lying on food if its parent has a body. The array is made before
        // serving, so that the same dots are followed onto the table and into the mouth.
        var onFood = play.Dots()
            .Where(dot => dot.SceneObject.Parent!.Get<Body>() != null)
            .ToArray();
        Assert.True(onFood.Length > 60, $"{onFood.Length} dots lie on food");
        Assert.All(onFood, dot => Assert.InRange(DistanceToItsMesh(dot), 0, 0.008f));
        play.Serve();
        Child.Wait(1);
        play.Picture("served");
        Assert.Equal(new(13, 3, 4, 4), Levels);
        Assert.All(
            onFood,
            dot => Assert.Equal((1, true), (dot.ParticleCount, IsServed(dot.SceneObject)))
        );
        Assert.All(
            ["LooseBasil", "LooseLemonWedge", "LooseOlive"],
            name => Assert.True(IsServed(play.Find(name)), name)
        );

        play.Offer(play.NextPortion(), play.Diner());
        play.Picture("at-the-mouth");
        Child.LetGo();
        Child.Wait(1);
        play.FeedDish();
        Assert.DoesNotContain(onFood, dot => dot.IsActiveAndEnabled);
        // What missed the food shrinks on the plate that is left.
        Assert.Contains(play.Dots(), dot => dot.Transform.LocalScale.X is > 0 and < 1);
        // The shrinking dots had to be looked for before this wait, as none may be left after it.
        Child.Wait(1);
        Assert.Empty(play.Dots());
    }

    /// <summary>
    /// Lays each of three toppings at three places and knocks it off each time, nine falls in all.
    /// The next is laid only when the bowl has its thing back, or there would be nothing to take
    /// out.
    /// </summary>
    [Theory]
    [InlineData("Salad")]
    [InlineData("Pasta")]
    [InlineData("Wok")]
    [InlineData("Sandwich")]
    [InlineData("Pizza")]
    public void A_topping_stays_where_it_is_let_go_and_is_back_in_its_bowl_if_it_falls_off(
        string recipe
    )
    {
        string[] toppings = ["Basil", "LemonWedge", "Olive"];
        OpenBox(recipe, "Tomato", "Potato", "Cucumber");
        foreach (var name in toppings)
        foreach (var place in new[] { play.OnDish(), play.OnDish(-6, -3), play.OnDish(5, 4) })
        {
            KnockOff(LayDown(name, place));
            Child.WaitUntil(() => play.InBox(name).ActiveSelf, $"{name} in its bowl", 3);
        }
        play.Tick(1);
        // A lemon wedge adds 1 to the sour level when it is laid, so zero here shows that its
        // falls took the taste back too.
        Assert.Equal(default, Levels);

        // They lie at -5, 0 and 5 cm in the order of the names, so laid[2] is the olive, the one
        // that must not be served below.
        var laid = toppings.Select((name, i) => LayDown(name, play.OnDish(5 * i - 5))).ToArray();
        play.Picture($"toppings-{recipe}");
        KnockOff(laid[2]);
        play.Press(recipe == "Pasta" ? "Serving" : "NextButton");
        Child.Wait(.5);
        Assert.Equal(
            [true, true, false],
            laid.Select(thing => thing.GetInParents<DishwareComponent>() != null)
        );
        Assert.Null(Child.TryFind("LooseOlive"));
    }

    [Fact]
    public void Two_olives_are_laid_as_eyes_and_moved_and_taken_off_again()
    {
        OpenBox("Salad", "Tomato");
        // Both drags start from this one place; the first must get "Olive" and the second
        // "Olive2".
        var bowl = Child.PlaceOf(play.InBox("Olive"));
        foreach (var (name, x) in new[] { ("Olive", -3), ("Olive2", 3) })
        {
            Child.Drag(bowl, play.OnDish(x, -2));
            Child.Wait(1);
            Assert.False(play.InBox(name).ActiveSelf, name);
        }
        play.Picture("eyes");
        var eye = Child.Find("LooseOlive");
        Child.Drag(Child.PlaceOf(eye), play.OnDish(0, 3));
        Child.Wait(1);
        play.Picture("moved");
        Assert.InRange(Vector2.Distance(Child.PlaceOf(eye), play.OnDish(0, 3)), 0, 45);
        Child.Drag(Child.PlaceOf(eye), Beside);
        Child.WaitUntil(() => play.InBox("Olive").ActiveSelf, "the olive in its bowl", 3);
    }

    /// <summary>
    /// Shaking for 2, 4 and 6 seconds must add 3, 6 and 9. In the order of Levels that reads spicy
    /// 9 from the chili, pepper 6, sour 0 and salty 3.
    /// </summary>
    [Fact]
    public void A_long_shake_seasons_more_than_a_short_one()
    {
        OpenBox("Pasta", "Potato");
        play.Season("Salt", play.OnDish(0, 2), 2);
        play.Season("Pepper", play.OnDish(0, 2), 4);
        play.Season("Chili", play.OnDish(0, 2), 6);
        Assert.Equal(new(9, 6, 0, 3), Levels);
    }

    [Fact]
    public void The_sweets_go_into_the_glass_and_loops_keep_the_colour_of_their_bowl()
    {
        OpenBox("Smoothie");
        AssertEasyToTouch(Sweet, "sweet-box");
        foreach (var name in Sweet)
        {
            play.Season(name, Beside, 0.2);
            Assert.True(play.InBox(name).ActiveSelf, name);
            play.Season(
                name,
                Child.PlaceOf(play.Dishware().Transform.Position + new Vector3(0, 0.13f, 0.03f))
            );
            if (name == "Chocolate")
                play.Picture(name);
        }
        play.Picture("sweets");
        Assert.NotEmpty(play.Dots("Chocolate"));
        // It floats on the drink, where the rim doesn't hide it.
        Assert.All(
            play.Dots("Chocolate")
                .Select(dot => dot.Transform.Position - play.Drink().Top!.Position),
            place =>
                Assert.True(
                    place is { Y: > -.002f and < .004f, Z: > -.04f and < .005f },
                    $"{place}"
                )
        );
        Assert.True(
            play.Dots("Chocolate")[0].SortingOrder < play.Dishware().MeshRenderer!.SortingOrder,
            "The glass hides the sauce in it"
        );
        var inGlass = play.Dishware()
            .SceneObject.GetAllInChildren<CondimentComponent>()
            .FindAll(thing => thing.Get<Body>() != null);
        // Six sweets went in, but the chocolate leaves dots instead of a thing with a body, which
        // makes five.
        Assert.Equal(5, inGlass.Count);
        Assert.Equal(
            Sweet[3..].Select(name => ColorOf(play.InBox(name))),
            inGlass
                .Where(sweet => sweet.ContainerType == ContainerType.FruitLoops)
                .Select(loops => ColorOf(loops.SceneObject))
        );

        static Color ColorOf(SceneObject thing) => thing.Get<MeshRenderer>()!.SharedMaterial!.Color;
    }

    /// <summary>
    /// The vertices and the dot's local position are both in the parent's space, so they compare
    /// without a conversion. The nearest vertex is never closer than the surface itself, so the
    /// result can only be too large.
    /// </summary>
    private static float DistanceToItsMesh(ParticleSystem dot) =>
        dot
            .SceneObject.Parent!.Get<MeshRenderer>()!
            .SharedMesh!.Vertices.Min(vertex =>
                Vector3.Distance(vertex, dot.Transform.LocalPosition)
            );

    private static bool IsServed(SceneObject thing) =>
        thing.GetInParents<DishPartComponent>() != null;

    private SceneObject LayDown(string topping, Vector2 place)
    {
        play.Season(topping, place, 0.1);
        var laid = play.Find($"Loose{topping}");
        var seen = Child.PlaceOf(laid.Get<MeshRenderer>()!.Bounds.Center);
        Assert.InRange(Vector2.Distance(place, seen), 0, 45);
        return laid;
    }

    /// <summary>As food does that is pushed against it.</summary>
    private void KnockOff(SceneObject topping)
    {
        var body = topping.Get<Body>()!;
        // Physics moves a body only while it isn't kinematic. Without this the topping would hang
        // where it is put, 25 cm to the left of the dish's middle and 5 cm up.
        body.IsKinematic = false;
        body.Place(play.Dishware().Transform.Position + new Vector3(-.25f, .05f, 0));
    }

    private void OpenBox(string recipe, params string[] foods)
    {
        play.OrderAndSkipToTrays(recipe);
        play.LayOnDishware(foods);
        if (recipe == "Smoothie")
            play.FillGlass();
        Assert.False(play.InBox("FrontRow").Get<MeshRenderer>()!.IsVisible.Value);
        play.SkipToCondiments();
    }

    /// <summary>The longest run of pixels on which a finger gets the thing, across and up.</summary>
    private void AssertEasyToTouch(string[] names, string picture)
    {
        // The usual size comes last, so that the test goes on in the usual window.
        foreach (var size in new[] { WindowSize.Narrow, WindowSize.Wide, WindowSize.Usual })
        {
            play.Resize(size);
            play.Picture(picture);
            foreach (var thing in names.Select(play.InBox))
            foreach (var way in new[] { Vector2.UnitX, Vector2.UnitY })
            {
                var middle = Child.PlaceOf(thing);
                // Tries 150 points that are 2 px apart, from -150 to 148 px around the thing's
                // middle, and counts 2 px for each hit. The 70 px asked for below are thus 35
                // hits.
                var pixels =
                    Enumerable.Range(-75, 150).Count(i => IsAt(thing, middle + way * i * 2)) * 2;
                Assert.True(pixels >= 70, $"{thing.Name} takes {pixels} px along {way} at {size}");
            }
        }
    }

    private bool IsAt(SceneObject thing, Vector2 place)
    {
        // Single throws unless there is just one raycaster. The ray takes its camera and its mask,
        // to meet what a finger would meet; a hit on another object, even on a child of the thing,
        // counts as a miss.
        var fingers = play.World.Scenes.All<PointerRaycaster>().Single();
        return place.Y < 800
            && play.World.Physics.Raycast(
                fingers.Get<Camera>()!.ScreenRay(place),
                5,
                fingers.EventMask,
                out var hit
            )
            && hit.Collider.SceneObject == thing;
    }
}
