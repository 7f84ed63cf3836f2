/*
 * Plays the smoothie recipe with simulated fingers and checks what the scene then shows, from the
 * glass on the shelf to the last sip at the table. One long test takes five glasses through the
 * whole recipe; the others cover food that lands beside the jar, changes of mind, a glass put down
 * half drunk, and sticks in a sandwich. Each test drives the Playthrough held in the play field,
 * so its steps must stay in the order in which a player could take them. Heights and places are
 * mostly measured in the drink's own space, which keeps them comparable when the glass is moved or
 * enlarged.
 */
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Smoothie;
using Saucepan.Play.Condiments;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;
using Saucepan.Play.Undo;

namespace Saucepan.Play.Recipes;

public sealed class SmoothieTests : IDisposable
{
    /// <summary>
    /// Only the first part of each name: the test appends a number from 1 to 3 to get the stick's
    /// full name. Four kinds here are the four sticks that the test counts later.
    /// </summary>
    private static readonly string[] Kinds = ["Umbrella", "Stirrer", "VegetableStick", "Sparkler"];

    /// <summary>Where they are let go, in centimetres; the last two over the rim.</summary>
    private static readonly (string Name, float X)[] Sweets =
    [
        ("Sprinkles", 0),
        ("Marshmallows", -6.5f),
        ("GreenLoops", 6.5f),
    ];

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no test sees the restaurant that
    /// another has left behind.
    /// </summary>
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <summary>
    /// The names "drinking" and "whole-sip" in the figures are the ones given to play.Stretch
    /// further down, so they have to be renamed together.
    /// </summary>
    [Fact]
    [Figure("smoothie-tick", "drinking", Measure.MedianTick, atMost: 1)]
    [Figure("smoothie-tick-bytes", "whole-sip", Measure.Bytes, atMost: 0)]
    public void Every_glass_is_filled_topped_decorated_and_drunk()
    {
        // Three stars, because the round below expects all five glasses and a sparkler to be
        // available. The glass with 0 sprays covers sweets that lie on bare juice.
        play.OpenRestaurant(stars: 3);
        (string Glass, string[] Fruits, int Sprays)[] smoothies =
        [
            ("TallGlass", ["Strawberry", "Banana", "Pitaya"], 4),
            ("RoundGlass", ["Orange", "Lemon", "Strawberry"], 0),
            ("StemmedGlass", ["Pitaya", "Watermelon", "Strawberry"], 4),
            ("JarGlass", ["Kiwi", "Cucumber", "Banana"], 4),
            ("PineappleGlass", ["Orange", "Carrot", "Watermelon"], 4),
        ];
        foreach (var (name, fruits, sprays) in smoothies)
        {
            // Tied to the names and not to the index: whoever reorders the list must change these
            // too, as the allocation figure is taken in the last round.
            var (isFirst, isLast) = (name == "TallGlass", name == "PineappleGlass");
            play.Order("Smoothie");
            play.WaitAt(CameraTargetTag.Recipe);
            play.Child.Wait(isFirst ? 3 : 1);
            Assert.All(smoothies, offered => Assert.True(play.CanTouch($"Board/{offered.Glass}")));
            Picture("1-shelf", isFirst);
            play.ChooseGlass(name);
            play.Press(OpenKitchenSteps.WaitingDish);
            play.Child.Wait(.6);
            play.FillJar(fruits);
            // Fruit in the jar is not enough to go on; the juicer has to run first.
            Assert.False(play.CanTouch("NextButton"));
            Assert.Equal(
                play.Dishware().Transform.Position,
                play.Find($"Food/{name}").Transform.Position
            );
            play.RunJuicer();
            Picture("2-filled", isFirst);
            // The juice has splashed the wall, but no higher than it stands.
            var wall = play.Dishware().MeshRenderer!.SharedMesh!;
            // Paint runs parallel to Vertices, so vertex i is stained if Paint[i] differs from
            // Clean. Max throws on an empty sequence, so a wall without a single stain fails as
            // well.
            var stains = wall.Vertices.Where((_, i) => wall.Paint[i] != Stains.Clean).ToArray();
            Assert.InRange(
                stains.Max(stain => stain.Y),
                0,
                InGlass(play.Drink().Top!.SceneObject).Y + .001f
            );

            play.Press("NextButton");
            play.Child.Wait(.7);
            for (var spray = 1; spray <= sprays; spray++)
            {
                // The first spray is measured from 0 and must add .04 to .06; each later one adds
                // at least .015 to what is there. Four sprays thus reach at least .04 + 3 * .015 =
                // .085.
                var before = spray == 1 ? 0 : CreamHeight();
                play.Spray(isFirst && spray == 2 ? $"{name}-3-spraying" : null);
                Assert.InRange(CreamHeight() - before, spray == 1 ? .04f : .015f, .06f);
                Picture($"3-cream-{spray}", isFirst);
            }

            play.Press("NextButton");
            play.Child.Wait(1);
            Picture("4-bottles", isFirst);
            // The length of the glass's name shifts the number, so that the rounds try different
            // variants. TallGlass has 9 letters and gives Umbrella1, Stirrer2, VegetableStick3 and
            // Sparkler1; RoundGlass has 10 and starts with Umbrella2.
            foreach (var (i, kind) in Kinds.Index())
                play.Stick($"{kind}{(i + name.Length) % 3 + 1}", play.OnGlass(y: 25));
            foreach (var (sweet, x) in Sweets)
                play.Season(sweet, play.OnGlass(x), .1);
            // Two hands that let go at the same place.
            play.TakeOut("PinkLoops", play.OnGlass());
            // The second finger carries its sweet while the first still holds one. Both are let go
            // before time passes, so neither has come to rest when the other starts to fall.
            play.TakeOut("OrangeLoops", play.OnGlass(), play.Child.SecondFinger);
            play.Child.LetGo();
            play.Child.SecondFinger.LetGo();
            play.Child.Wait(1.1);
            if (name == "JarGlass")
            {
                play.TakeOut("Chocolate", play.OnGlass(-6.5f));
                play.Child.Carry(play.OnGlass(6.5f), 1.5);
                Picture("4-chocolate");
                var bottle = play.Find("CarriedChocolate").GetInChildren<MeshRenderer>()!;
                // The carried bottle is lifted above the finger's place, and its centre has to
                // stay on the screen even so, with 50 pixels to spare at the upper end of the
                // range.
                Assert.InRange(play.Child.PlaceOf(bottle.Bounds.Center).Y, 0, Screen.Height - 50);
                play.Child.LetGo();
                play.Child.Wait(1);
                Assert.Contains(
                    play.Dots("Chocolate"),
                    dot => dot.SceneObject.Parent!.Name == "Cream"
                );
                Assert.Equal(0, play.Find("LooseSprinkles").Get<MeshRenderer>()!.SortingOrder);
            }
            Picture("5-decorated");
            var sticks = play.StuckSticks();
            // The comparison relies on the order of ContainerType: whatever comes from Sprinkles
            // onwards counts as a sweet. Five are expected, three from Sweets and two from the two
            // fingers, also for the jar glass, which got chocolate as well.
            var sweets = play.Find($"Food/{name}")
                .GetAllInChildren<CondimentComponent>()
                .FindAll(sweet => sweet.ContainerType >= ContainerType.Sprinkles);
            Assert.Equal((4, 5), (sticks.Length, sweets.Count));
            Assert.All(
                sweets,
                sweet =>
                    Assert.InRange(InGlass(sweet.SceneObject).Y, .165f, sprays == 0 ? .167f : .28f)
            );
            // Kept in the drink's space, so that serving the glass and lifting it to the guest
            // don't count as movement. The sips below pair these places with sticks and sweets by
            // index, so neither list may be reordered in between.
            var (stuckAt, lyingAt) = (
                Array.ConvertAll(sticks, InGlass),
                sweets.ConvertAll(sweet => InGlass(sweet.SceneObject))
            );

            // Each place is at distance 0 from itself, so exactly one match means that no other
            // sweet lies within .028. The two let go at the same place must therefore have moved
            // apart.
            Assert.All(
                lyingAt,
                one => Assert.Single(lyingAt, other => Vector3.Distance(one, other) < .028f)
            );

            AssertNothingPokesThrough();

            play.Press("Serving");
            play.Child.Wait(1.2);
            Picture("6-served");
            var (glass, guest) = (Assert.Single(play.Portions()), play.Diner());
            // Serving enlarges the glass one and a half times. InGlass undoes the scale, so the
            // limits below can be the same as in the kitchen.
            Assert.Equal(1.5f, play.Drink().Transform.LossyScale.X, .001f);
            if (isLast)
            {
                // Passers-by allocate on their walks.
                play.World.Scenes.All<PatrollingSystem>()[0].Enabled = false;
                // Gives walks that are already under way time to end before the stretch that may
                // not allocate a single byte.
                play.Child.Wait(20);
            }
            play.Offer(glass, guest);
            for (var sip = 1; sip <= 3; sip++)
            {
                // A sip takes a quarter: .75, .5 and .25 are left after the three sips here. The
                // fourth, which empties the glass, is awaited after the loop.
                var left = 1 - sip / 4f;
                // The first sip spills, and its crumbs fly until the second.
                play.Stretch(
                    isLast && sip == 3 ? "whole-sip" : "drinking",
                    () =>
                    {
                        play.Child.WaitUntil(
                            () => glass.PercentageRemaining.Value <= left,
                            "a sip"
                        );
                        play.Tick(7);
                    }
                );

                Picture($"7-sip-{sip}", isFirst || sip == 2);
                AssertNothingPokesThrough();
                var lips = guest.Get<EaterComponent>()!.Lips!.Position;
                Assert.InRange(
                    Vector3.Distance(play.Find("Straw/Tip").Transform.Position, lips),
                    0,
                    .03f
                );
                // The glass leaves the face in view.
                Assert.InRange(MathF.Abs(play.Drink().Transform.Position.X - lips.X), .15f, .35f);
                // The surface falls in proportion to what is left, with an allowance that grows as
                // the glass empties. With half left it must lie between .083 and .083 + .03 + .005
                // = .118.
                Assert.InRange(
                    InGlass(play.Drink().Top!.SceneObject).Y,
                    .166f * left,
                    .166f * left + .06f * (1 - left) + .005f
                );
                // Sticks keep their place in the glass while the juice sinks around them; only a
                // thousandth is allowed for rounding.
                Assert.All(
                    sticks.Zip(stuckAt),
                    stick =>
                        Assert.InRange(
                            Vector3.Distance(InGlass(stick.First), stick.Second),
                            0,
                            .001f
                        )
                );
                // Sweets ride down with the surface. One that lay at .166 has to be between .083
                // and .114 when half is left: never below its share of the height, and above it by
                // no more than .06 * .5 + .001.
                Assert.All(
                    sweets.Zip(lyingAt),
                    sweet =>
                        Assert.InRange(
                            InGlass(sweet.First.SceneObject).Y - sweet.Second.Y * left,
                            0,
                            .06f * (1 - left) + .001f
                        )
                );
            }
            // The finger has held the glass since Offer. Letting go before the glass is used up
            // would put it down instead of finishing it.
            play.Child.WaitUntil(() => glass.IsUsedUp, "the last sip");
            play.Child.LetGo();
            play.Child.Wait(.5);
            Picture("8-empty", isFirst);
            // The used glass among the dirty dishes must have the very shape of the glass that was
            // ordered, vertex by vertex.
            Assert.Contains(
                play.DirtyCopies(),
                copy => copy.MeshRenderer!.SharedMesh!.Vertices.SequenceEqual(WallOf(name))
            );
            play.WaitAt(CameraTargetTag.Table);

            // Takes every vertex of the sticks and sweets into the drink's space and compares its
            // distance from the glass's axis with the wall's at the nearest height. It is called
            // once after decorating and again after each sip, since sinking sweets reach narrower
            // parts of the glass.
            void AssertNothingPokesThrough()
            {
                // The lining lies 7 mm inside the wall's outside.
                var outline = WallOf(name).DistinctBy(point => point.Y).ToArray();
                // What stands above .178 is left out, because there sticks may lean over the rim
                // without touching the wall.
                var points = sticks
                    .Concat(sweets.Select(sweet => sweet.SceneObject))
                    .SelectMany(thing => thing.GetAllInChildren<MeshRenderer>())
                    .SelectMany(look =>
                        look.SharedMesh!.Vertices.Select(vertex =>
                            play.Drink()
                                .Transform.InverseTransformPoint(
                                    look.Transform.TransformPoint(vertex)
                                )
                        )
                    )
                    .Where(point => point.Y < .178f);
                // A point at radius .035 beside a ring of .030 passes with .005, one at .038 fails
                // with .008. Points well inside give negative numbers, and -1 merely leaves room
                // for them.
                Assert.InRange(
                    points.Max(point =>
                        Radius(point) - Radius(outline.MinBy(ring => MathF.Abs(ring.Y - point.Y)))
                    ),
                    -1,
                    .007f
                );
            }

            void Picture(string moment, bool isWanted = true)
            {
                if (isWanted)
                    play.Picture($"{name}-{moment}");
            }
        }

        // Distance from the vertical axis: (.03, .1, .04) gives .05, whatever the height.
        static float Radius(Vector3 point) => (point with { Y = 0 }).Length();

        // Looks the drink up anew on each call, so it also holds after the glass has been served
        // or lifted.
        Vector3 InGlass(SceneObject thing) =>
            play.Drink().Transform.InverseTransformPoint(thing.Transform.Position);

        // Reads the shape from the item that the loading system holds, not from the glass in play,
        // so it can still be asked for after the glass has been drunk and cleared away.
        Vector3[] WallOf(string name) =>
            play
                .World.Scenes.All<RecipeItemLoadingSystem>()
                .Single()
                .SmoothieItems[0]
                .Items[0]
                .FindDeep(name)!
                .Get<DishwareProxyComponent>()!
                .MeshRenderer!.SharedMesh!.Vertices;
    }

    [Fact]
    public void Food_beside_the_jar_comes_into_it_so_that_the_juicer_starts()
    {
        play.ComeIn();
        play.OrderAndSkipToTrays("Smoothie");
        play.FillJar(["Strawberry", "Cucumber", "Watermelon"]);
        var jar = play.Processor("JuicerStand/Juicer").Absorber;
        // A copy, because the jar's own list changes in the loop as pieces leave it and come back.
        foreach (var piece in jar.Items.ToArray())
        {
            // In plain sight, where it would lie after a bounce off the rim.
            piece
                .Get<Body>()!
                .Place(
                    jar.Transform.Position with
                    {
                        Y = play.Drink().Transform.Position.Y + .1f,
                    } + new Vector3(.15f, 0, .15f)
                );
            // The piece must first be seen to be gone. Without this wait the next one could be met
            // at once by the list from before the move.
            play.Child.WaitUntil(() => !jar.Items.Contains(piece), $"{piece.Name} outside");
            play.Child.WaitUntil(() => jar.Items.Contains(piece), $"{piece.Name} in the jar", 8);
        }
        play.Child.Wait(1);
        play.Picture("retrieved");
        play.RunJuicer();
        // The button opens only after juicing, so this shows that the juicer accepted the pieces
        // that came back.
        Assert.True(play.CanTouch("NextButton"));
    }

    [Fact]
    public void A_child_can_change_its_mind_about_glass_sticks_cream_and_juice()
    {
        // It shows everything smallest.
        play.Resize(WindowSize.Narrow);
        play.ComeIn();
        play.Order("Smoothie");
        play.Choose("TallGlass");
        play.Child.Wait(2);
        // The second choice has to replace the first while the board is still shown. That it did
        // is checked further down, where the drink must lie under RoundGlass.
        play.Child.Tap("Board/RoundGlass");
        play.Child.Wait(1.3);
        Assert.False(play.CanTouch("Board/JarGlass"));
        play.Picture("selected");
        play.Child.Wait(1.4);
        // The choice is not final at once: some 2.7 seconds after the tap the recipe still stands
        // at its first step.
        Assert.Equal(Step.Step1, play.Position().Step);
        play.Child.Wait(.4);
        play.WaitAtRest();
        play.Picture("waiting");
        play.Fetch("Banana");
        play.Child.TapOnceThere("BackToOverview");
        play.WaitAt(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        Assert.True(play.Drink().SceneObject.LiesUnder(play.Find("RoundGlass")));

        // Both rounds make the same checks, so the second fails if going back has left any juice,
        // cream, stick or sweet behind.
        for (var round = 0; round < 2; round++)
        {
            // The second time it is the banana that came back.
            play.Child.Wait(.6);
            play.TapTray(1);
            play.RunJuicer();
            play.Press("NextButton");
            play.Child.Wait(.7);
            Assert.InRange(GlassPixels(), 300, 400);
            // A can that is held sprays again and again, and a peak grows no further.
            play.Child.Hold("CreamCan/WhippedCream");
            play.Child.Carry(play.OnGlass(), .2);
            play.Child.WaitUntil(() => play.Cream().Percent.Value > 0, "cream");
            Assert.InRange(CreamHeight(), 0, .02f);
            // Percent passes 1 instead of stopping there, as the can goes on spraying while it is
            // held. Only the height is limited, to .115.
            play.Child.WaitUntil(() => play.Cream().Percent.Value > 1, "the fifth spray", 10);
            play.Child.LetGo();
            play.Child.Wait(1.5);
            Assert.InRange(CreamHeight(), .1f, .115f);

            play.Press("NextButton");
            play.Child.Wait(1);
            play.Picture("locked");
            Assert.InRange(GlassPixels(), 300, 400);
            // This test comes in without the three stars of the first one, so the sparkler is
            // still locked.
            Assert.False(play.CanTouch("Sparkler1"));
            // Let go 14 cm beside the middle the stick misses the glass, and it must be back in
            // its place for the next line to take it again.
            play.Stick("Umbrella1", play.OnGlass(14));
            Assert.Empty(play.StuckSticks());
            play.Stick("Umbrella1", play.OnGlass());
            Assert.Null(play.Child.TryFind("Umbrella1"));
            // A glass holds one stick of a kind: the new umbrella sends the first one home. The
            // shared material tells which of the two is in the glass.
            play.Stick("Umbrella3", play.OnGlass());
            Assert.True(play.CanTouch("Umbrella1"));
            Assert.Equal(
                play.Find("Umbrellas").FindDeep("Umbrella3")!.Get<MeshRenderer>()!.SharedMaterial,
                Assert.Single(play.StuckSticks()).Get<MeshRenderer>()!.SharedMaterial
            );
            play.Season("Marshmallows", play.OnGlass(), .1);

            // Back from decorating: sticks, sweets and cream are gone, but the juice stays. The
            // second step back takes the juice as well.
            play.GoBack();
            Assert.Empty(play.StuckSticks());
            Assert.Null(play.Child.TryFind("LooseMarshmallows"));
            Assert.Equal((1, 0), (play.Drink().Percent.Value, play.Cream().Percent.Value));
            play.GoBack();
            Assert.Equal(0, play.Drink().Percent.Value);
            Assert.False(play.CanTouch("NextButton"));
        }
    }

    [Fact]
    public void A_glass_that_is_put_down_half_drunk_stands_in_its_place_and_can_be_taken_again()
    {
        play.ComeIn();
        play.Order("Smoothie");
        play.ChooseGlass();
        play.Press(OpenKitchenSteps.WaitingDish);
        play.FillGlass();
        play.Press("NextButton");
        // Pressed twice in a row to pass the cream, which may be left out.
        play.Press("NextButton");
        play.Child.Wait(1);
        play.Stick("Umbrella1", play.OnGlass());
        // A stick that is still in the hand stays in the kitchen.
        play.Child.Hold("Stirrer1");
        play.Child.Carry(play.OnGlass(12), .3);
        // Served by the second finger while the first still holds the stirrer, so the kitchen is
        // left in the middle of a carry.
        play.Child.SecondFinger.Tap("Serving");
        play.WaitAt(CameraTargetTag.Feeding);
        play.Child.Wait(1);
        var (glass, place) = (Assert.Single(play.Portions()), play.Drink().Transform.Position);
        var middle = play.Child.PlaceOf(place + new Vector3(0, .15f, 0));
        // The finger from the kitchen is still down. Letting go right over the served glass shows
        // that the stirrer did not travel along in the hand.
        play.Child.Carry(middle, .3);
        play.Child.LetGo();
        play.Child.Wait(.5);
        Assert.Null(glass.SceneObject.FindDeep("Stirrer"));

        play.Offer(glass, play.Diner());
        play.Child.WaitUntil(() => glass.PercentageRemaining.Value <= .5f, "two sips");
        play.Child.LetGo();
        play.Child.Wait(1);
        play.Picture("put-down");
        Assert.InRange(Vector3.Distance(place, play.Drink().Transform.Position), 0, .002f);
        // Touches the screen where the glass stood before it was lifted, so it is selected only if
        // it is back there and can be taken.
        play.Child.Hold(middle);
        Assert.True(glass.Get<InteractableComponent>()!.IsSelected.Value);
    }

    [Fact]
    public void Sticks_go_into_a_sandwich_and_with_it_to_the_guest()
    {
        play.OpenRestaurant(stars: 3);
        play.Order("Sandwich");
        // Five stages on, the sandwich is ready for its condiments.
        for (var stage = 0; stage < 5; stage++)
            play.GoOn();
        play.WaitAtRest();
        play.Child.Wait(3);
        play.Picture("sandwich-bottles");
        string[] names =
        [
            "OliveStick1",
            "OliveStick3",
            "OliveStick2",
            "FlagStick1",
            "CheeseStick1",
        ];
        // Five sticks side by side, at -4, -2, 0, 2 and 4 cm.
        foreach (var (i, name) in names.Index())
            play.Stick(name, play.OnDish(i * 2 - 4));
        // Three olive sticks use up the supply, and the bottle disappears with the last of them.
        // After going back it has to be there again.
        Assert.Null(play.Child.TryFind("OliveSticks/Goods/Bottle"));
        play.GoBack();
        Assert.Empty(play.StuckSticks());

        play.Press("NextButton");
        play.Child.Wait(3);
        play.Find("OliveSticks/Goods/Bottle");
        // The last three names, at -3.5, 0 and 3.5 cm.
        foreach (var (i, name) in names[2..].Index())
            play.Stick(name, play.OnDish(i * 3.5f - 3.5f));
        play.Picture("sandwich-sticks");
        var sticks = play.StuckSticks();
        Assert.Equal(
            ["UpperHalf", "UpperHalf", "UpperHalf"],
            sticks.Select(stick => stick.Parent!.Name)
        );
        // Local to the upper half that carries them, so the places must stay exactly equal when
        // the sandwich is lifted and held out.
        var places = Array.ConvertAll(sticks, stick => stick.Transform.LocalPosition);
        play.Press("Serving");
        play.HoldOut(play.NextPortion(), new(640, 480));
        play.Child.Wait(.5);
        play.Picture("sandwich-served");
        Assert.Equal(places, sticks.Select(stick => stick.Transform.LocalPosition));
    }

    /// <summary>
    /// How tall the glass looks on the screen: the distance in pixels between its foot and a point
    /// .18 above it.
    /// </summary>
    private float GlassPixels()
    {
        var foot = play.Dishware().Transform.Position;
        return Vector2.Distance(
            play.Child.PlaceOf(foot),
            play.Child.PlaceOf(foot + new Vector3(0, .18f, 0))
        );
    }

    /// <summary>
    /// Top of the cream in its own space, so neither the glass's place nor its scale changes the
    /// figure.
    /// </summary>
    private float CreamHeight() => play.Cream().Get<SkinnedMeshRenderer>()!.LocalBounds.Max.Y;
}
