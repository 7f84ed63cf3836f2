/*
 * Follows a first order from the title to the recipe, then one that is interrupted by quitting.
 * The first test names its stretches after the figures that limit them, so waiting at the table
 * and ordering are measured apart.
 */
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play.Flow;

/// <summary>From the title to the first stage of a recipe, with pictures and figures on the way.</summary>
public sealed class FirstOrderTests
{
    [Fact]
    [Figure("table-tick", "waiting", Measure.MedianTick, atMost: 1)]
    [Figure("table-tick-bytes", "waiting", Measure.QuietBytes, atMost: 0)]
    [Figure("table-triangles", "waiting", Measure.Triangles, atMost: 250_000)]
    [Figure("order-tick", "order", Measure.LongestTick, atMost: 33)]
    public void A_child_who_aims_badly_still_orders_a_pizza()
    {
        using var play = new Playthrough();
        play.Child.WaitUntil(() => play.CanTouch("TitleScreen/Start"), "the title", 30);
        play.Child.Wait(2);
        play.Picture("title");
        // Set before the first tap, so the start button is missed by a little too. The fixed seed
        // repeats the same misses in each run.
        play.Child.MissBy(20, seed: 3);
        play.ComeIn();
        play.Child.Wait(3);
        play.Picture("table", WindowSize.Narrow, WindowSize.Wide);
        play.Stretch("waiting", () => play.Child.Wait(10));

        play.Stretch("order", () => play.Order("Pizza"));
        play.WaitAt(CameraTargetTag.Recipe);
        play.Picture("pizza");
    }

    [Theory]
    [InlineData(DevicePerformance.Low)]
    [InlineData(DevicePerformance.High)]
    public void A_recipe_that_was_left_by_quitting_can_be_ordered_again(DevicePerformance tier)
    {
        // Declared before the play, so it is disposed after it, and the folder outlives the
        // restart.
        using var data = new TemporaryFolder();
        using var play = new Playthrough(
            new() { Device = TestDevices.Of(tier), DataFolder = data.Path }
        );
        play.ComeIn();
        play.Order("Wok");
        play.WaitAt(CameraTargetTag.Stove);

        // Quits in the middle of the recipe, at the stove; the same order must lead there a second
        // time.
        play.Restart();
        play.ComeIn();
        play.Order("Wok");
        play.WaitAt(CameraTargetTag.Stove);
        play.Picture($"wok-{tier}");
    }
}
