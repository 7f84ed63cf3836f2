/*
 * Plays the sandwich recipe by touches: a bread is chosen and cut, filled from the trays,
 * seasoned, closed with its upper half, served and eaten. The tests drive one shared playthrough
 * and follow the same bread through the stages. The halves exist only after the cut, so tests
 * fetch them then and keep them in locals, which lets them still ask about the halves once the
 * bread itself is gone. Distances in the world are checked in metres, strokes of the finger in
 * pixels.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Bread;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Condiments;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Recipes;

public sealed class SandwichTests : IDisposable
{
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Looked up anew at each read, so after a new choice it gives the new bread. It is only for
    /// times when there is one.
    /// </summary>
    private BreadComponent Bun => play.Find("SandwichSystems").GetInChildren<BreadComponent>()!;

    /// <summary>
    /// Plays one round for each bread in the same restaurant, from ten slices of filling down to
    /// none.
    /// </summary>
    [Fact]
    public void Every_bread_is_cut_filled_and_closed_and_reaches_the_guest_piece_for_piece()
    {
        var picks = 0;
        play.World.Sounds.Posted += (sound, _, _) =>
            picks += sound == "preparationBoard/pick/Bread" ? 1 : 0;
        play.OpenRestaurant(stars: 3);
        (string Name, (string Food, int Slices)[] Filling, bool WaitsForTop)[] sandwiches =
        [
            ("SesameBun", [("Tomato", 3), ("Cheese", 2), ("Cucumber", 3), ("Tomato", 2)], true),
            ("WhiteLoaf", [("Tomato", 2)], false),
            ("LongRoll", [("Cucumber", 4)], true),
            ("SeededRoll", [("Cheese", 1)], true),
            ("Bagel", [], true),
        ];
        // A filling's layers go into trays 1, 2 and so on in the order listed. Where waitsForTop
        // is false, serving is pressed without giving the upper half extra time to land.
        foreach (var (name, filling, waitsForTop) in sandwiches)
        {
            play.Order("Sandwich");
            play.Choose(name);
            play.Child.Wait(2);
            play.Picture($"{name}-1-chosen");
            play.Press("NextButton");
            // Must be asked for before the cut, because it measures the whole bread.
            var middle = play.WaitForBreadKnife();
            play.Child.Wait(name == "SesameBun" ? 1.6 : 0);
            play.Picture($"{name}-2-whole");
            Assert.False(play.CanTouch("NextButton"));
            // A child's stroke is not quite in the middle.
            play.Child.Hold(middle + new Vector2(-220, 27));
            play.Child.Carry(middle + new Vector2(120, 27), 0.3);
            play.Picture($"{name}-3-stroke");
            play.Child.LetGo();
            play.Child.Wait(0.2);
            play.Picture($"{name}-4-crumbs");
            // Exactly one bread in the scenes may be cut, and it must be the one being worked on.
            Assert.Same(
                Bun,
                Assert.Single(play.World.Scenes.All<BreadComponent>(), bread => bread.IsCut)
            );
            // Kept now, as the bread is gone by the end of the round while the halves are still to
            // be checked.
            var (top, bottom) = (Bun.UpperHalfBread!, Bun.LowerHalfBread!);
            play.Press("NextButton");

            play.Press(OpenKitchenSteps.WaitingDish);
            // ToArray makes all trays fill here, before the loop below empties them. Trays count
            // from 1 and the layers' index from 0, hence i + 1. The SesameBun fills trays 1 to 4
            // with 3, 2, 3 and 2 slices.
            var slices = filling
                .SelectMany((layer, i) => play.FillTrayWithSlices(i + 1, layer.Food, layer.Slices))
                .ToArray();
            for (var tray = 1; tray <= filling.Length; tray++)
                play.EmptyTray(tray);
            play.Child.Wait(1);
            play.Picture($"{name}-5-stacked");
            play.Press("NextButton");
            play.Child.Wait(1);
            if (name == "LongRoll")
            {
                play.Squiggle("Ketchup");
                play.Season("Basil", play.OnDish());
            }
            play.Picture($"{name}-6-sauces");
            play.Press("NextButton");
            play.Child.Wait(waitsForTop ? 3 : 0);
            play.Picture($"{name}-7-closed");
            play.Press("Serving");
            play.Picture($"{name}-8-served");

            Assert.Single(play.Portions());
            // The first check says what must be served, and the count after it that nothing else
            // is, apart from the basil on the LongRoll. That makes 10 + 2 = 12 pieces for the
            // SesameBun and 4 + 2 + 1 = 7 for the LongRoll.
            Assert.Superset(new HashSet<SceneObject>([.. slices, top, bottom]), play.Served());
            var garnishes = name == "LongRoll" ? 1 : 0;
            Assert.Equal(slices.Length + 2 + garnishes, play.Served().Count);
            var rise = top.Transform.Position - bottom.Transform.Position;
            // The height of the lower half is taken off, which leaves the space between the
            // halves. Without slices it may be -.002 to .004, so they may overlap a little. With
            // slices it must be at least .0045, and the upper limit grows by .011 a slice: .026
            // for two, .114 for ten.
            var gap = rise.Y - bottom.Get<Renderer>()!.LocalBounds.Size.Y;
            Assert.InRange(
                gap,
                slices.Length == 0 ? -.002f : .0045f,
                .004f + .011f * slices.Length
            );
            Assert.InRange(rise.X, -.04f, .04f);
            // The lower half must lie on the plate, neither sunk into it nor floating.
            Assert.InRange(
                bottom.Transform.Position.Y - play.Dishware().Transform.Position.Y,
                .011f,
                .015f
            );

            play.FeedDish();
            play.WaitAt(CameraTargetTag.Table);
            play.Child.Wait(1);
            // Slices and halves may be destroyed or only switched off, and either will do. Breads,
            // checked next, must not even be left inactive.
            Assert.DoesNotContain(
                [.. slices, top, bottom],
                piece => piece.IsAlive() && piece.ActiveInHierarchy
            );
            Assert.Empty(play.World.Scenes.All<BreadComponent>(includeInactive: true));
        }
        Assert.Equal(sandwiches.Length, picks);
    }

    [Fact]
    public void The_tallest_sandwich_is_seen_whole_and_takes_sticks_wherever_a_finger_puts_them()
    {
        string[] foods = ["Pumpkin", "Watermelon", "Eggplant", "Pineapple", "Cucumber"];
        play.ComeIn();
        play.Order("Sandwich");
        play.Choose("SesameBun");
        play.Press("NextButton");
        play.CutBread();
        play.Press("NextButton");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.LayOnDishware(foods, piecesOfEach: 1);
        play.Press("NextButton");
        play.Press("NextButton");
        play.Child.Wait(3);
        var (plate, top) = (play.Dishware().Transform.Position, Bun.UpperHalfBread!);
        // Makes sure that the stack is really tall, over half a metre, or the tries below would
        // prove little.
        Assert.True(top.Transform.Position.Y - plate.Y > .5f);
        (WindowSize Size, string Stick, float Share, float Aside)[] tries =
        [
            (WindowSize.Wide, "OliveStick1", 1, -.8f),
            (WindowSize.Usual, "OliveStick2", .5f, 0),
            (WindowSize.Narrow, "OliveStick3", .1f, .7f),
        ];
        // Share runs from the plate at 0 to the middle of the upper half at 1, and aside is a part
        // of the bun's half width. The second try thus aims at the middle of the stack halfway up,
        // the third at a tenth of the height and 70% of the way to the right edge.
        foreach (var (i, (size, stick, share, aside)) in tries.Index())
        {
            // Comes first in each try, since the places on the screen depend on the window's size.
            play.Resize(size);
            var bun = top.Get<Renderer>()!.Bounds;
            // A point .1 above the middle of the upper half must still be within the screen's
            // height.
            var above = play.Child.PlaceOf(bun.Center + Vector3.UnitY * .1f);
            Assert.InRange(above.Y, 0, play.World.Screen.Size.Value.Y);
            play.Child.Drag(
                play.Child.PlaceOf(stick),
                play.Child.PlaceOf(
                    Vector3.Lerp(plate, bun.Center, share) + Vector3.UnitX * aside * bun.Extents.X
                )
            );
            play.Child.Wait(1);
            play.Picture($"tallest-{stick}");
            // Wherever it was let go, the stick ends up as a child of the upper half, and those
            // from earlier tries stay there.
            Assert.Equal(i + 1, top.Children.Count(child => child.Name.StartsWith("OliveStick")));
        }
    }

    /// <summary>
    /// Goes on to the closing stage either at once after the drag or .75 seconds later, so the
    /// piece is caught at different moments of its fall.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.75)]
    public void What_fell_beside_the_sandwich_comes_back_under_its_top(double secondsBefore)
    {
        play.GoToTrays("Sandwich");
        // The last piece laid, which is the lettuce, as it is the last food named.
        var lettuce = play.LayOnDishware(["Pumpkin", "Lettuce"], piecesOfEach: 1)[^1];
        play.Press("NextButton");
        play.Child.Drag(play.Child.PlaceOf(ServingSteps.MiddleOf(lettuce)), new(300, 400), .2);
        play.Child.Wait(secondsBefore);
        play.Press("NextButton");
        play.Child.Wait(5);
        play.Picture($"fell-{secondsBefore}");
        var top = Bun.UpperHalfBread!.Get<Renderer>()!.Bounds;
        // The lettuce must hang under the plate's food again, and the upper half must reach higher
        // than it does.
        Assert.Same(play.Find("SandwichPlate/Container/Food"), lettuce.Parent);
        Assert.True(top.Max.Y > lettuce.Get<Renderer>()!.Bounds.Max.Y);
        Assert.InRange(play.Child.PlaceOf(top.Center).Y, 0, play.World.Screen.Size.Value.Y);
    }

    [Fact]
    public void Only_a_level_stroke_through_the_middle_cuts_and_every_way_back_leaves_the_island_in_order()
    {
        play.Restart(new() { Device = TestDevices.Of(DevicePerformance.Low) });
        play.ComeIn();
        play.Order("Sandwich");
        play.Choose("WhiteLoaf");
        play.Picture("locked");
        play.Press("NextButton");
        play.CutBread();
        play.Press("Back");
        play.Child.Wait(2);
        // Going back from a cut loaf removes its halves and the knife, and the way on is shut
        // until a bread is chosen again.
        Assert.Null(play.Child.TryFind("UpperHalf"));
        Assert.Null(play.Child.TryFind("HeldBreadKnife"));
        Assert.False(play.CanTouch("NextButton"));

        play.Choose("SesameBun");
        play.Press("NextButton");
        var middle = play.WaitForBreadKnife();
        // Picks the line by the bread's own scene, and Single fails unless there is exactly one.
        var line = play
            .World.Scenes.All<LineComponent>()
            .Single(surface => surface.SceneObject.Scene == Bun.SceneObject.Scene);
        (float Left, float Right, Color Line)[] misses =
        [
            (95, 95, new(1, 0, 0)),
            (-85, 85, new(1, 0, 0)),
            (230, 230, Color.White),
        ];
        // Left and right are the stroke's offsets from the middle at its two ends. The first is
        // level but 95 pixels off; the second crosses the middle but slants by 170 pixels over
        // 440; the third is 230 off and leaves the line white. The colour is read while the finger
        // is down, the bread after it lets go. As none of them cuts, the same bread and middle
        // serve for all.
        foreach (var (left, right, color) in misses)
        {
            play.Child.Hold(middle + new Vector2(-220, left));
            play.Child.Carry(middle + new Vector2(220, right), 0.2);
            Assert.Equal(color, line.Get<LineRenderer>()!.StartColor);
            play.Child.LetGo();
            Assert.False(Bun.IsCut);
        }
        play.CutBread();
        var top = Bun.UpperHalfBread!;
        foreach (
            var button in (string[])
                [
                    "NextButton",
                    "WaitingDish",
                    "Back",
                    "WaitingDish",
                    "NextButton",
                    "Back",
                    "NextButton",
                ]
        )
            play.Press(button);
        // The place of the upper half while the sandwich is still open.
        var beside = top.Transform.Position;
        // Turns back from the closing stage once without further wait and once after 3 seconds.
        // Both times the upper half must return to within 1 mm of its place.
        foreach (var seconds in (double[])[0, 3])
        {
            play.Press("NextButton");
            play.Child.Wait(seconds);
            play.Press("Back");
            play.Child.Wait(1);
            Assert.InRange(Vector3.Distance(beside, top.Transform.Position), 0, .001f);
        }

        // While the top flies.
        play.Press("NextButton");
        play.GiveUp();
        // The local still refers to the upper half, which must be destroyed although it was moving
        // when the recipe ended.
        Assert.False(top.IsAlive());
        Assert.Empty(play.World.Scenes.All<BreadComponent>(includeInactive: true));
        Assert.Null(play.Child.TryFind("LowerHalf"));

        // The knife went with the stations, and another has come.
        play.Order("Sandwich");
        play.Choose("SesameBun");
        play.Press("NextButton");
        play.CutBread();
        // Shows that a whole new round, from the order to the cut, works after giving up.
        Assert.True(Bun.IsCut);
    }
}
