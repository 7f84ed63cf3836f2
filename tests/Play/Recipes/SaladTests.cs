/*
 * Plays the salad recipe by touches, from the choice of a lettuce through tearing, filling,
 * seasoning, tossing and serving to the guest's meal. The tests drive one shared playthrough,
 * which they must first bring to the order or the trays. After that, order matters: a head has to
 * be chosen before it can be torn, and torn bare before the next stage opens. Lettuce pieces are
 * looked up in the scenes whenever they are needed, so tests keep an earlier set in a local to
 * compare it with what is served.
 */
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Salad;
using Saucepan.Play.Condiments;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Recipes;

public sealed class SaladTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, inline data rows included, so
    /// no state of the game passes from one case to the next.
    /// </summary>
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Searches the scenes anew at each read and counts inactive pieces too, so an empty result
    /// means that pieces are gone and not merely hidden.
    /// </summary>
    private SceneObject[] Pieces =>
        [
            .. play
                .World.Scenes.All<LettucePieceComponent>(includeInactive: true)
                .Select(piece => piece.SceneObject),
        ];

    /// <summary>
    /// Plays three rounds in one restaurant, so what a round leaves behind would disturb the next.
    /// The first has the fullest bowl and the only sauce; the later ones are lighter and wait less.
    /// </summary>
    [Fact]
    [Figure("salad-triangles", "full bowl", Measure.Triangles, atMost: 250_000)]
    public void Every_lettuce_is_torn_into_the_bowl_and_reaches_the_guest_piece_for_piece()
    {
        var picks = 0;
        // Counts this one sound over all rounds. The sum is checked at the very end, where one
        // pick for each chosen head makes 3.
        play.World.Sounds.Posted += (sound, _, _) =>
            picks += sound == "preparationBoard/pick/Lettuce" ? 1 : 0;
        play.OpenRestaurant(stars: 1);
        foreach (var name in (string[])["RoundLettuce", "TallLettuce", "RedLettuce"])
        {
            var isFirst = name == "RoundLettuce";
            play.Order("Salad");
            play.Choose(name);
            play.Child.Wait(isFirst ? 2 : 0);
            play.Picture($"{name}-1-chosen");
            play.Press("NextButton");
            Assert.Equal(name, play.WorkingHead()!.SceneObject.Name);
            // The way on stays shut while the head still has leaves.
            Assert.False(play.CanTouch("NextButton"));
            play.Child.Wait(isFirst ? 2.7 : 0.7);
            play.Picture($"{name}-2-head");
            var leaf = play.PlaceOfLeaf();
            play.Child.Hold(leaf);
            play.Child.Carry(leaf + new Vector2(170, 70), 0.4);
            play.Picture($"{name}-3-leaf");
            // Counted while the finger holds the leaf away from the head: a held leaf still
            // belongs to the head. The second finger must not change that, and only letting go
            // brings the count down by one.
            var leaves = play.WorkingHead()!.Leaves.Count;
            play.Child.SecondFinger.Drag(leaf + new Vector2(170, 70), leaf);
            Assert.Equal(leaves, play.WorkingHead()!.Leaves.Count);
            play.Child.LetGo();
            Assert.Equal(leaves - 1, play.WorkingHead()!.Leaves.Count);
            play.PullAllLeaves();
            play.Press("NextButton");
            // A head has five leaves, so 15 pieces are three a leaf on average. This set is kept
            // because dish and guest must get these same objects.
            var pieces = Pieces;
            Assert.Equal(15, pieces.Length);

            play.Press(OpenKitchenSteps.WaitingDish);
            play.Child.Wait(1);
            // From here on the set also holds the other foods. The first round asks for five
            // pieces each of four foods, 20 beside the 15 of lettuce.
            pieces =
            [
                .. pieces,
                .. isFirst
                    ? play.LayOnDishware(["Tomato", "Cucumber", "Egg", "Cheese"], 5)
                    : play.LayOnDishware(["Tomato"]),
            ];
            // In the first round the stretch bears the name that the Figure attribute above gives,
            // "full bowl"; the others go by their lettuce.
            play.Stretch(isFirst ? "full bowl" : name, () => play.Child.Wait(1));
            play.Picture($"{name}-4-filled");
            play.Press("NextButton");
            play.Child.Wait(1);
            if (isFirst)
                play.Squiggle("Mayonnaise");
            play.Picture($"{name}-5-seasoning");
            play.Press("NextButton");
            Toss();
            play.Picture($"{name}-6-tossing");
            // Must come before the finger lets go and the pieces settle, as it looks for at least
            // one that is still moving with the spoon.
            Assert.Contains(pieces, piece => piece.Get<Body>()!.Velocity.Length() > .05f);
            play.Child.LetGo();
            play.Child.Wait(1.5);
            // The spoon may throw a piece out of a full bowl, and it may or may not be back in time.
            var thrownOut = Array.FindAll(
                pieces,
                piece => !piece.LiesUnder(play.Dishware().SceneObject)
            );
            Assert.InRange(thrownOut.Length, 0, 3);
            // Thrown pieces leave the expected set here and the served set below, because one that
            // came back in time is served and one that didn't is not.
            pieces = [.. pieces.Except(thrownOut)];
            play.Press("Serving");
            play.Picture($"{name}-7-served");
            Assert.Equal(pieces.ToHashSet(), play.Served().Except(thrownOut).ToHashSet());
            // The spoon may have swept a quarter of the bowl clean.
            Assert.InRange(play.Portions().Length, isFirst ? 4 : 3, 4);
            // Sauce was drawn only in the first round, so a dot must hang under a part of the dish
            // then, and none may in the later rounds.
            Assert.Equal(
                isFirst,
                play.Dots("Mayonnaise")
                    .Any(dot => dot.SceneObject.GetInParents<DishPartComponent>() != null)
            );

            play.FeedDish();
            play.WaitAt(CameraTargetTag.Table);
            play.Child.Wait(1);
            // Pieces and heads must both be gone, even as inactive objects, before the next round
            // orders a salad in the same world.
            Assert.Empty(Pieces);
            Assert.Empty(play.World.Scenes.All<LettuceComponent>(includeInactive: true));
        }
        Assert.Equal(3, picks);
    }

    /// <summary>
    /// Tears a head leaf by leaf with the finger always starting at its heart, not at a leaf picked
    /// for its place.
    /// </summary>
    [Theory]
    [InlineData("RoundLettuce")]
    [InlineData("TallLettuce")]
    [InlineData("RedLettuce")]
    public void Pulls_at_the_middle_of_a_head_take_all_its_leaves(string name)
    {
        play.OpenRestaurant(stars: 1);
        play.Order("Salad");
        play.Choose(name);
        play.Press("NextButton");
        play.Child.Wait(1.7);
        // The counter is the number of leaves before the pull, from 5 down to 1.
        for (var leaves = 5; leaves > 0; leaves--)
        {
            play.Picture($"{name}-{leaves}");
            var heart = play.WorkingHead()!.SceneObject.Find("Heart")!;
            // Takes vertices 0, 10, 20 and so on of the heart's mesh and projects them onto the
            // screen. The pointer must meet a leaf at each of them, so the heart stays covered
            // down to the last leaf.
            var places = heart
                .Get<MeshRenderer>()!
                .SharedMesh!.Vertices.Where((_, i) => i % 10 == 0)
                .Select(vertex => play.Child.PlaceOf(heart.Transform.TransformPoint(vertex)));
            Assert.All(
                places,
                place => Assert.Equal("Leaf", play.World.Pointer.Look(place).Object?.Name)
            );
            // The leaves cover the heart, as was just checked, so its place can't be asked for as
            // something on top.
            var middle = play.Child.PlaceOf(heart, mustBeOnTop: false);
            play.Child.Drag(middle, middle + new Vector2(200, 0), .2);
            play.Child.Wait(.6);
            // There is no working head any more once the last leaf is off, which counts as 0.
            Assert.Equal(leaves - 1, play.WorkingHead()?.Leaves.Count ?? 0);
        }
    }

    [Theory]
    [InlineData("RoundLettuce")]
    [InlineData("TallLettuce")]
    [InlineData("RedLettuce")]
    public void Leaves_stay_as_they_fell_and_never_stick_out_through_the_bowl(string name)
    {
        play.OpenRestaurant(stars: 1);
        play.Order("Salad");
        play.Choose(name);
        play.Press("NextButton");
        play.Child.Wait(1.7);
        // Set before the first pull, so that the check runs on each tick until the test ends,
        // through the tearing, the way to the kitchen and the toss. It sees new pieces as they
        // appear.
        play.Ticked += () => Assert.DoesNotContain(Pieces, SticksOut);
        play.PullAllLeaves();
        play.Child.Wait(2);
        play.Picture($"{name}-torn");
        // Nothing rests on the topmost.
        var inBowl = Pieces.OrderBy(piece => piece.Get<Renderer>()!.Bounds.Max.Y).ToArray()[..^1];
        // What the slice above left out: the piece whose bounds reach highest.
        var beside = Pieces.Except(inBowl).Single();
        // Noted before the topmost piece is moved, to compare after the stages have changed.
        var places = Array.ConvertAll(inBowl, piece => piece.Transform.Position);
        // Puts the piece a quarter of a metre to the side of the bowl and then hands it to the
        // physics, as if it had fallen out.
        beside.Get<Body>()!.Place(play.Dishware().Transform.Position + new Vector3(.25f, .05f, 0));
        beside.Get<Body>()!.IsKinematic = false;
        play.Press("NextButton");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(1);
        play.Picture($"{name}-back");
        // Pieces that stayed in the bowl may shift by 2 mm at most over the two changes of stage.
        Assert.All(
            inBowl.Zip(places),
            piece =>
                Assert.InRange(
                    Vector3.Distance(piece.First.Transform.Position, piece.Second),
                    0,
                    .002f
                )
        );
        // Nothing in the test carried the piece back; the changes of stage did.
        Assert.True(play.Vessel(AbsorbType.Bowl).IsInside(beside));
        play.Press("NextButton");
        play.Press("NextButton");
        Toss();
        play.Child.LetGo();
        play.Child.Wait(1.5);
        play.Picture($"{name}-tossed");
    }

    [Fact]
    public void A_cabbage_that_reaches_over_the_rim_doesnt_leap_as_the_spoon_is_taken()
    {
        play.GoToTrays("Salad");
        play.LayOnDishware(["Tomato", "Cheese", "Egg"], piecesOfEach: 1);
        var lettuce = play.FillTray(4, "Lettuce")[0];
        play.CarryFromTray(4, play.OnDish(6));
        play.Press("NextButton");
        play.Press("NextButton");
        play.Child.Wait(1);
        // Taken on the screen just before the spoon is touched. The wait after the touch is only
        // .04 seconds, so a sudden jump is caught before the cabbage could settle again.
        var before = play.Child.PlaceOf(ServingSteps.MiddleOf(lettuce));
        play.Child.Hold("SaladSpoon/Tip/Grip");
        play.Child.Wait(.04);
        play.AssertIsAt(lettuce, before);
    }

    /// <summary>The finger still holds the spoon.</summary>
    private void Toss()
    {
        // Callers have to let go themselves, which lets them look at the bowl while the spoon is
        // still held.
        play.Child.Hold("SaladSpoon/Tip/Grip");
        play.Child.Carry(play.OnDish(6), .3);
        play.Child.CarryRound(play.OnDish(), 2, 2);
    }

    /// <summary>A part of it is seen through the wall of the bowl in which it lies.</summary>
    private bool SticksOut(SceneObject piece)
    {
        // Vertices are compared in the bowl's own space, where the wall is taken as a cone: the
        // allowed radius is .13 at height .028 and grows by .44 per unit of height. At height .05
        // it is about .14, so a vertex .145 from the axis sticks out. From .078 upwards nothing
        // counts, so leaves may hang over the rim. Pieces outside the bowl are passed over first.
        var bowl = play.Dishware().Transform;
        return piece.LiesUnder(bowl.SceneObject)
            && piece
                .Get<MeshRenderer>()!
                .SharedMesh!.Vertices.Select(point =>
                    bowl.InverseTransformPoint(piece.Transform.TransformPoint(point))
                )
                .Any(point =>
                    point.Y < .078f
                    && new Vector2(point.X, point.Z).Length() > .13f + .44f * (point.Y - .028f)
                );
    }

    [Fact]
    public void Only_a_pull_towards_the_bowl_tears_and_every_way_back_leaves_the_island_in_order()
    {
        play.Restart(new() { Device = TestDevices.Of(DevicePerformance.Low) });
        play.ComeIn();
        play.Order("Salad");
        play.WaitAt(CameraTargetTag.Recipe);
        play.Child.Wait(1);
        play.Picture("locked");
        // Tapping this head must choose nothing, so the way on stays shut.
        play.Child.Tap(play.Child.PlaceOf("Board/RedLettuce", mustBeOnTop: false));
        play.Child.Wait(0.5);
        Assert.False(play.CanTouch("NextButton"));
        play.Choose("TallLettuce");
        // A plain tap instead of Press, which would wait until the camera rests and so miss the
        // hop.
        play.Child.TapOnceThere("NextButton");
        play.Child.Wait(0.2);
        // The head hops off the board, although the stage is told twice.
        Assert.True(play.WorkingHead()!.Transform.LocalPosition.Y > .05f);
        play.Child.Wait(2.7);
        play.PullAllLeaves();
        play.Press("Back");
        // Going back drops the torn head with its pieces, and a head must be chosen afresh.
        Assert.Null(play.WorkingHead());
        Assert.Empty(Pieces);
        Assert.False(play.CanTouch("NextButton"));
        Assert.True(play.CanTouch("Board/TallLettuce"));

        play.Choose("RoundLettuce");
        play.Press("NextButton");
        // This pull covers 60 pixels in a tenth of a second and is too hasty. The same way at 150
        // pixels per second takes 0.4 seconds and tears below, while one to the left or only 40
        // pixels long doesn't.
        Assert.Equal(5, LeavesAfterPull(new(60, 0), 600));
        play.Child.Wait(0.5);
        // The other heads are still in sight.
        play.Child.Tap("Board/TallLettuce");
        Assert.Equal(5, LeavesAfterPull(new(-60, 0), 150));
        Assert.Equal(5, LeavesAfterPull(new(40, 0), 40));
        Assert.Equal(4, LeavesAfterPull(new(60, 0), 150));

        // The window goes away under a loose leaf, and the recipe while that one flies.
        play.Child.Wait(1);
        var leaf = play.PlaceOfLeaf();
        play.Child.Hold(leaf);
        play.Child.Carry(leaf + new Vector2(150, 0), 0.3);
        play.World.Pause(true);
        play.World.Pause(false);
        // The finger is still down, yet the pause has already taken the leaf off: 4 leaves have
        // become 3.
        Assert.Equal(3, play.WorkingHead()!.Leaves.Count);
        play.Child.LetGo();
        // Called without any wait, so that the recipe ends while the leaf's pieces are on their
        // way.
        play.GiveUp();
        Assert.Empty(Pieces);

        play.Order("Salad");
        play.Choose("RoundLettuce");
        play.Press("NextButton");
        play.PullAllLeaves();
        play.Press("NextButton");
        // The set that must be served in the end, despite the trip to the fridge and the steps
        // back and forth.
        var pulled = Pieces;
        play.GoTo(CameraTargetTag.Fridge);
        play.Child.Wait(0.5);
        Assert.False(play.Resolve<StageToggleEntities>().GetStageToggle("OverviewPanel")!.IsOn);
        play.Fetch("Lettuce");
        play.GoTo(CameraTargetTag.Overview);
        // Press waits for the stage to change, so each of these buttons must really lead somewhere
        // from where the one before it ended.
        foreach (
            var button in (string[])
                [
                    "WaitingDish",
                    "Back",
                    "WaitingDish",
                    "NextButton",
                    "Back",
                    "NextButton",
                    "NextButton",
                    "Back",
                    "NextButton",
                    "Serving",
                ]
        )
            play.Press(button);
        Assert.Equal(pulled.ToHashSet(), play.Served());
    }

    /// <summary>
    /// Gives the leaves left after the pull, not those torn off. It needs a head that keeps at
    /// least one leaf, since there is none to count on afterwards.
    /// </summary>
    private int LeavesAfterPull(Vector2 way, float pixelsPerSecond)
    {
        var leaf = play.PlaceOfLeaf();
        play.Child.Swipe(leaf, leaf + way, pixelsPerSecond);
        return play.WorkingHead()!.Leaves.Count;
    }
}
