/*
 * Plays a new game from the first start to the third star on a low and a high device tier, and
 * checks that the progress survives a restart. SpendAfternoon does the playing and returns the
 * coins earned and spent, and AssertProgress holds these against the game's data before and after
 * the restart. The network only records, to show that nothing was contacted.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Play.Dining;

namespace Saucepan.Play.Afternoon;

public sealed class AfternoonTests
{
    [Theory]
    [InlineData(DevicePerformance.Low)]
    [InlineData(DevicePerformance.High)]
    public void A_new_player_cooks_everything_earns_three_stars_and_finds_them_after_a_restart(
        DevicePerformance tier
    )
    {
        // Declared before the playthrough and so disposed after it, when the game no longer uses
        // the folder.
        using var folder = new TemporaryFolder();
        var network = new ScriptedNetwork();
        using var play = new Playthrough(
            new()
            {
                Device = TestDevices.Of(tier),
                DataFolder = folder.Path,
                Network = network,
            }
        );
        play.Child.WaitFor("FilmLogo");
        play.OpenRestaurant();
        var coins = play.Purse().Amount.Value;

        var (earned, spent) = play.SpendAfternoon();

        Assert.InRange(spent, 1, coins + earned);
        AssertProgress();
        play.Restart();
        play.ComeIn();
        play.OpenDecorations();
        play.Picture("next-day");
        AssertProgress();
        Assert.Empty(network.Connections);
        Assert.Empty(play.OpenedAddresses);

        void AssertProgress()
        {
            // Resolved on each call and not kept, so that the second check reads the data of the
            // restarted game.
            var data = play.Resolve<GameDataSystem>();
            // The score is exact, so a change to the dishes or to their number can change it.
            Assert.Equal((151, 3), (data.Score.Value, data.PlayerLevel.Value));
            Assert.Equal([1, 2, 3], data.AwardsSeen);
            Assert.Equal(coins + earned - spent, play.Purse().Amount.Value);
        }
    }
}
