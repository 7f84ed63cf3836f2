/*
 * Checks that a child's finger can hit what stands on the selection boards. The theory skips to
 * the stage where a board is shown, counts its visible items and then, in a narrow and a wide
 * window, asks the pointer what lies at three places of each item. The places come from mesh
 * vertices projected onto the screen, so they follow the real shapes. The other test does the same
 * for a lock.
 */
using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Recipes;

/// <summary>The boards on which a recipe's glasses, breads, jars and bowls stand ready.</summary>
public sealed class ChoiceTests
{
    [Fact]
    public void Locked_rice_answers_a_finger()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipTo("Wok", Step.Step3);
        play.Child.Wait(1);
        // The last bowl on the board is a locked one in this game, which starts with ComeIn and
        // not with three stars.
        var bowl = play.Find("RicePlate/Board").Children[^1];
        var place = play.Child.PlaceOf(bowl.GetInChildren<MeshRenderer>()!.Bounds.Center);
        play.Picture("locked");
        Assert.Equal("LockTouch", play.World.Pointer.Look(place).Object?.Name);
    }

    [Theory]
    [InlineData("Smoothie", "GlassShelf", Step.Step1, Stage.Stage1, 5)]
    [InlineData("Smoothie", "CanBoard", Step.Step3, Stage.Stage2, 1)]
    [InlineData("Smoothie", "GlassSticks", Step.Step3, Stage.Stage3, 4)]
    [InlineData("Sandwich", "BreadBoard", Step.Step1, Stage.Stage1, 5)]
    [InlineData("Sandwich", "SandwichSticks", Step.Step3, Stage.Stage3, 3)]
    [InlineData("Salad", "LettuceBoard", Step.Step1, Stage.Stage1, 3)]
    [InlineData("Pizza", "JarBoard", Step.Step1, Stage.Stage2, 4)]
    [InlineData("Pizza", "CheeseBoard", Step.Step1, Stage.Stage3, 3)]
    [InlineData("Pasta", "PastaSelectionBoard", Step.Step1, Stage.Stage1, 5)]
    [InlineData("Pasta", "SauceBoard", Step.Step3, Stage.Stage2, 3)]
    [InlineData("Wok", "CurryBoard", Step.Step1, Stage.Stage1, 4)]
    [InlineData("Wok", "RicePlate", Step.Step3, Stage.Stage1, 3)]
    public void A_finger_gets_all_that_stands_there_by_its_middle_top_and_foot(
        string recipe,
        string board,
        Step step,
        Stage stage,
        int count
    )
    {
        using var play = new Playthrough();
        play.OpenRestaurant(stars: 3);
        play.OrderAndSkipTo(recipe, step, stage);
        // The new ones still shed their locks.
        play.Child.Wait(3);
        // Children without an enabled renderer can't be seen, so they don't count.
        var items = play.Find($"{board}/Board")
            .Children.Where(item =>
                item.GetAllInChildren<MeshRenderer>().Exists(static part => part.Enabled)
            )
            .ToArray();
        Assert.Equal(count, items.Length);
        foreach (var size in new[] { WindowSize.Narrow, WindowSize.Wide })
        {
            play.Resize(size);
            play.Child.Wait(.2);
            play.Picture(board);
            foreach (var item in items)
            {
                // Measured anew for each window size, since resizing moves the items on the
                // screen.
                var seen = PointsSeen(item);
                var middle = (seen.MinBy(at => at.Y) + seen.MaxBy(at => at.Y)) / 2;
                foreach (
                    var edge in new[] { middle, seen.MaxBy(at => at.Y), seen.MinBy(at => at.Y) }
                )
                {
                    // Steps 8 percent inwards, as a point right on the outline could miss. With
                    // the edge at (120, 200) and the middle at (110, 120) it gives (119.2, 193.6);
                    // the middle itself stays put.
                    var place = Vector2.Lerp(edge, middle, .08f);
                    var touched = play.World.Pointer.Look(place).Object;
                    // The pointer may hit a part inside the item, so lying under it is enough.
                    // Hitting nothing gives null, which fails too.
                    Assert.True(
                        touched?.LiesUnder(item),
                        $"At {place} of {size} {item.Name} lies under {touched?.Path}"
                    );
                }
            }
        }

        Vector2[] PointsSeen(SceneObject item) =>
            [
                .. (item.Find("Goods") ?? item)
                    .GetAllInChildren<MeshRenderer>()
                    .SelectMany(part =>
                        part.Mesh!.Vertices.Select(point =>
                            play.Child.PlaceOf(part.Transform.TransformPoint(point))
                        )
                    ),
            ];
    }
}
