/*
 * Plays the wok recipe with simulated fingers: curry is poured and heated, food is fried, rice is
 * seated, and the dish is served and eaten. The tests follow one curry sheet through all of this
 * and check that it fills, hides, splits into portions and starts bare again on a new order.
 * OrderWok must run first, because it stores the mesh from which the eaten share is read. WokSteps
 * supplies the touches for pouring and for placing rice.
 */
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Condiments;
using Saucepan.Play.Dining;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;
using Saucepan.Play.Undo;

namespace Saucepan.Play.Recipes;

public sealed class WokTests : IDisposable
{
    private const string Next = "NextButton";

    private readonly Playthrough play = new();

    /// <summary>Of the curry that was ordered last.</summary>
    private Mesh sheet = null!;

    public WokTests() => play.OpenRestaurant(stars: 3);

    public void Dispose() => play.Dispose();

    /// <summary>
    /// One blob of curry belongs to each portion, so a dish with curry on it has four.
    /// </summary>
    private SauceMushComponent[] Blobs => [.. play.World.Scenes.All<SauceMushComponent>()];

    /// <summary>
    /// Counts only rice that lies under the dish; a mound in its bowl or in the hand is not
    /// included.
    /// </summary>
    private int Mounds =>
        play.Dishware()
            .SceneObject.GetAllInChildren<CondimentComponent>()
            .Count(thing => thing.ContainerType == ContainerType.Rice);

    /// <summary>The share of the pool that has not sunk.</summary>
    private float Pool => sheet.Vertices.Average(vertex => vertex.Y > -.02f ? 1f : 0);

    [Fact]
    [Figure("curry-tick", "pouring", Measure.LongestTick, atMost: 16)]
    public void Curry_is_poured_heated_and_served_with_rice_and_leaves_with_the_portions()
    {
        var sounds = new HeardSounds(play, "stove");
        play.LetGuestsIn();
        play.Child.TapOnceThere("Cover");
        for (var page = 0; page < 2; page++)
        {
            play.Child.Wait(2);
            play.Child.TapOnceThere("PageOn");
        }
        play.Child.Wait(1);
        play.Picture("0-menu");
        // Sets sheet as well, which Pool and LiftAndPutBack read later in this test.
        OrderWok();
        play.Child.Wait(3.2);
        play.Picture("1-wok-bare");
        play.HoldOverWok("YellowCurry", 3);
        play.Stretch("pouring", () => play.Child.Carry(play.InWok(150, 6), 2));
        play.Picture("1-wok-pouring");
        play.Child.Carry(play.InWok(270, 6), 1.5);
        play.Child.LetGo();
        // The yellow pouch was let go before the wok was full, so the red one has to fill the rest
        // and both colours end up in it.
        play.FillWok("RedCurry", 4);
        play.Child.Wait(2.6);
        play.Picture("1-wok-full");
        Assert.False(play.CanTouch(Next));
        play.TurnKnobTo(2);
        play.Child.Wait(4);
        play.Picture("1-wok-hot");
        // The two curries differ in green: some vertex must stay below .4 and another rise above
        // .6. A single even mixture would fail.
        var paint = play.Curry().CurrentMesh!.colors!.Select(color => color.G).ToArray();
        Assert.True(paint.Min() < .4f && paint.Max() > .6f, "Both curries show");
        Assert.Superset(
            new HashSet<string>([
                "stove/curry/pick",
                "stove/curry/open",
                "stove/curry/apply",
                "stove/curry/blub",
            ]),
            sounds.All.ToHashSet()
        );
        Assert.Contains("stove/Grill", sounds.Loops);

        play.Press(Next);
        FryInPan("Carrot", "Chicken");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(3.2);
        play.Picture("2-rices");
        Assert.False(play.CanTouch(Next));
        play.PlaceRice("BearRice");
        play.Child.Wait(1.2);
        play.Picture("2-rice");
        play.Press(Next);
        play.Picture("3-curry");
        play.EmptyTray(1);
        play.EmptyTray(2);
        // Four slices of two foods make eight pieces, and every one must still be fried after its
        // time in the tray.
        SceneObject[] food = [.. play.OutOfTray(1), .. play.OutOfTray(2)];
        Assert.Equal(8, food.Count(piece => piece.Heat().FriedPercent.Value > 0));
        play.Child.Wait(1);
        play.Picture("3-food");
        var top = play.Curry().Get<MeshRenderer>()!.Bounds.Max.Y;
        // At least one piece dips 2 mm or more into the curry, yet none is covered by it.
        Assert.Contains(food, piece => piece.Get<MeshRenderer>()!.Bounds.Min.Y < top - .002f);
        Assert.All(food, piece => Assert.True(piece.Get<MeshRenderer>()!.Bounds.Max.Y > top));
        play.Press(Next);
        play.Child.Wait(1);
        play.Season("Pepper", play.OnDish(6, 6));
        play.Picture("4-seasoned");
        play.Press(Next);
        play.Picture("5-close");
        // Fetched while the rice is on its seat, to recognise the same object among what is
        // served.
        var rice = play.SeatedRice()!;
        play.Press("Serving");
        play.Child.Wait(1.5);
        play.Picture("6-served");
        Assert.Superset(new HashSet<SceneObject>([rice, .. food]), play.Served());
        Assert.Equal(4, play.Portions().Length);
        Assert.All(
            play.Portions(),
            portion =>
            {
                Assert.Single(portion.SceneObject.GetAllInChildren<SauceMushComponent>());
                Assert.Equal(play.Curry().MushColor.Value, portion.Color);
            }
        );
        LiftAndPutBack();

        var guest = play.Diner();
        play.Feed(play.NextPortion(), guest);
        play.Feed(play.NextPortion(), guest);
        play.Child.Wait(1);
        play.Picture("8-half-eaten");
        // Two of four portions are gone, so about half of the sheet is still up.
        Assert.InRange(Pool, .42f, .55f);
        play.FeedDish();
        play.Child.Wait(1);
        Assert.Equal(0, Pool);
        play.Picture("9-eaten");

        play.Order("Pizza");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Knead();
        // The pizza's sauce is the same component as the curry. Tomato is poured into it and given
        // up, so that the next wok would show any of it that was left.
        Assert.Same(play.Sauce(), play.Curry());
        play.PourUntilEnough("TomatoJar");
        play.GiveUp();
        OrderWok();
        AssertBareAndCold();
    }

    [Fact]
    public void Going_back_asks_for_rice_and_curry_again()
    {
        OrderWok();
        // Heat without curry doesn't open the way on. The first test checks the opposite case, a
        // full wok that is cold.
        play.TurnKnobTo(1);
        play.Child.Wait(1);
        Assert.False(play.CanTouch(Next));
        Assert.InRange(play.FillWok("GreenCurry"), 4, 8);
        play.Press(Next);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(.7);
        play.Child.Hold("Bowl/YellowRice");
        // 32 cm beside the middle is off the plate, so the rice must not be seated.
        play.Child.Carry(play.OnDish(-32), .3);
        play.Child.LetGo();
        play.Child.Wait(1);
        Assert.Equal((0, false), (Mounds, play.CanTouch(Next)));
        // The mound under a second finger goes home, and can be taken later.
        play.Child.SecondFinger.Hold("Bowl/WhiteRice");
        play.Child.SecondFinger.Carry(play.OnDish(-4), .3);
        play.PlaceRice("BearRice");
        play.Child.Wait(1);
        play.Child.SecondFinger.LetGo();
        play.Child.Wait(1);
        Assert.Equal(1, Mounds);
        play.Press(Next);
        play.GoBack();
        // The same rice twice in a row, then another: a bowl must be ready again after going back,
        // and a new mound must replace the old one.
        foreach (var rice in (string[])["YellowRice", "YellowRice", "WhiteRice"])
        {
            play.PlaceRice(rice);
            play.Press(Next);
            Assert.Equal((1, 4), (Mounds, Blobs.Length));
            Assert.True(play.Curry().SceneObject.LiesUnder(play.Dishware().SceneObject));
            play.Picture($"again-{rice}");
            play.LayOnDishware(["Tomato"], 2);
            play.Press(Next);
            // One stage back keeps rice and curry. Only the second step back, to the choice of
            // rice, takes both off the plate.
            play.GoBack();
            Assert.Equal((1, 4), (Mounds, Blobs.Length));
            play.GoBack();
            play.Child.Wait(1);
            Assert.Equal((0, 0, false), (Mounds, Blobs.Length, play.CanTouch(Next)));
            // The curry is hidden and not destroyed, as Curry also finds it while it is inactive.
            Assert.False(play.Curry().SceneObject.ActiveInHierarchy);
        }

        play.GoBack();
        // No button leads back from the open kitchen.
        play.SkipTo(Step.Step1);
        AssertBareAndCold();
        // A finger that holds still, high up on the wok's wall.
        play.HoldOverWok("BrownCurry", 14);
        play.Child.Wait(2.5);
        // The finger is 14 cm from the middle, but the stream has to come within 8 cm of it.
        Assert.InRange(StreamToMiddle(), 0, .08f);
        var poured = play.Curry().CurrentPercentage.Value;
        play.Child.Wait(1.5);
        // A finger at rest keeps pouring, by at least .05 in these 1.5 seconds, but the wok must
        // not fill up yet.
        Assert.InRange(play.Curry().CurrentPercentage.Value, poured + .05f, .7f);
        play.Child.Wait(1.5);
        play.Child.LetGo();
        play.Child.WaitUntil(() => play.Curry().CurrentPercentage.Value >= 1, "the full wok", 2);
        // Clear marks a vertex without curry. Even poured from one spot, the curry has to reach
        // all of them in the end.
        Assert.DoesNotContain(Color.Clear, play.Curry().CurrentMesh!.colors!);
        Assert.False(play.CanTouch(Next));
        play.TurnKnobTo(3);
        play.Child.Wait(3);
        play.Picture("again-wok");
        play.Press(Next);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.PlaceRice("WhiteRice");
        play.Press(Next);
        play.Serve();
        play.Child.Wait(1);
        play.Picture("again-served");
        Assert.Equal((1, 4), (Mounds, play.Portions().Length));

        // Each is bitten smaller and put back before it is eaten up, and still takes its whole quarter along.
        var guest = play.Diner();
        for (var left = 4; left > 0; left--)
        {
            var portion = play.NextPortion();
            play.Offer(portion, guest);
            play.Child.WaitUntil(() => portion.PercentageRemaining.Value < 1, "a bite", 10);
            play.Child.LetGo();
            play.Child.Wait(2);
            if (!portion.IsUsedUp)
                play.Feed(portion, guest);
            play.Child.Wait(.5);
            // A portion takes its quarter along however often it was put down: after the first,
            // .75 of the sheet is left, give or take .04.
            Assert.InRange(Pool, (left - 1) / 4f - .04f, (left - 1) / 4f + .04f);
        }
        Assert.Equal(0, Pool);
    }

    [Fact]
    public void Nothing_is_left_of_a_curry_that_was_given_up()
    {
        // Gives up after 0 to 5 stages. Each round orders anew, so AssertBareAndCold also checks
        // what the round before has left.
        for (var stages = 0; stages < 6; stages++)
        {
            OrderWok();
            AssertBareAndCold();
            for (var i = 0; i < stages; i++)
                play.GoOn();
            play.WaitAtRest();
            play.DoStage();
            // From the rice's stage every way back leads through the overview.
            if (play.Position() == new StepStage(Step.Step3, Stage.Stage1))
            {
                play.World.Scenes.All<ResetRecipeSystem>().Single().ResetRecipes();
                play.WaitAt(CameraTargetTag.Overview);
                play.Child.TapOnceThere("Viewpoints/Table/TouchArea");
            }
            play.GiveUp();
            // Includes inactive objects, so a curry that is merely hidden fails here, unlike after
            // going back.
            Assert.Empty(play.World.Scenes.All<DeformableSauceComponent>(includeInactive: true));
            Assert.Empty(Blobs);
            Assert.Null(play.SeatedRice());
        }
    }

    private void OrderWok()
    {
        play.Order("Wok");
        play.WaitAt(CameraTargetTag.Stove);
        play.Child.Wait(1);
        // Read again for each order, since giving up removes the curry and the next order brings
        // another.
        sheet = play.Curry().Get<MeshRenderer>()!.SharedMesh!;
    }

    /// <summary>In metres, from where the stream comes nearest to the wok's middle.</summary>
    private float StreamToMiddle()
    {
        // Single throws unless exactly one joined stream has drops in the air, so this can be
        // called only while pouring.
        var stream = play
            .World.Scenes.All<ParticleSystem>()
            .Single(drops => drops is { IsJoined: true, ParticleCount: > 0 });
        var way = play.Curry().Transform.Position - stream.Bounds.Center;
        // Measured along X from the edge of the stream's bounds: a centre .10 away with an extent
        // of .04 gives .06. It turns negative when the bounds reach past the middle.
        return (Vector3.Abs(way) - stream.Bounds.Extents).X;
    }

    private void AssertBareAndCold()
    {
        play.Child.Wait(1);
        var curry = play.Curry();
        Assert.True(curry.SceneObject.ActiveInHierarchy);
        Assert.All(curry.CurrentMesh!.colors!, color => Assert.Equal(Color.Clear, color));
        Assert.Equal(0, curry.Get<HeatableComponent>()!.CookedPercent.Value);
        Assert.Equal(0, play.Stove().Level);
        Assert.False(play.CanTouch(Next));
    }

    /// <summary>Four slices of each, on the burner where the wok stood. They end in the first trays.</summary>
    private void FryInPan(params string[] foods)
    {
        play.GoTo(CameraTargetTag.Stove);
        play.Child.Wait(.5);
        // The wok has made way for the pan, and the curry in it must be hidden meanwhile.
        Assert.False(play.Curry().SceneObject.ActiveInHierarchy);
        foreach (var (i, food) in foods.Index())
        {
            // Trays count from 1, so the first food goes to tray 1 and the second to tray 2, where
            // the caller looks for them.
            play.FillTrayWithSlices(i + 1, food, 4);
            play.EmptyTray(i + 1);
        }
        play.TurnKnobTo(2);
        play.Child.Wait(5);
        play.Picture("1-wok-then-pan");
        play.Accept();
    }

    private void LiftAndPutBack()
    {
        // The portion with the largest X + Z. The pattern always matches and only gives the
        // position a name, so the 0 is never used.
        var portion = play.Portions()
            .MaxBy(part => part.Transform.Position is var at ? at.X + at.Z : 0)!;
        var blob = portion.SceneObject.GetInChildren<SauceMushComponent>()!;
        play.HoldOut(portion, play.PlaceToTake(portion) + new Vector2(25, 115));
        play.Child.Wait(.3);
        play.Picture("7-lifted");
        // One portion of four is lifted, which leaves about .75 of the sheet up.
        Assert.InRange(Pool, .7f, .78f);
        // The sheet's teeth along the gap lie where it is drawn bare.
        Assert.All(
            sheet
                .Triangles.Chunk(3)
                .Where(corners => corners.Any(v => sheet.Vertices[v].Y < -.02f)),
            corners => Assert.All(corners, v => Assert.True(sheet.Uv[v].X > .68f))
        );
        // A lifted portion draws a thread of curry, measured between the blob's two joints. Once
        // it is put back the thread must have length 0 again and the sheet be whole.
        Assert.True(Thread() > .05f);
        play.Child.LetGo();
        play.Child.Wait(.5);
        Assert.Equal((1, 0), (Pool, Thread()));
        Assert.All(sheet.Uv, bare => Assert.True(bare.X < .68f));

        float Thread() => Vector3.Distance(blob.TopJoint!.Position, blob.BottomJoint!.Position);
    }
}
