/*
 * Follows a player's coins from the saved setting through CoinComponent to the counter text and
 * back. The key is the PlayerID followed by Score, and CoinSystem, added last, loads it into the
 * purse; later changes are saved at once, reported as events and shown by the counter.
 */
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Dining;

public sealed class CoinTests
{
    [Fact]
    public void Every_change_of_the_total_is_saved_and_reported_and_the_counter_ends_on_the_newest()
    {
        using var table = new Restaurant(_ => { });
        var (counter, purse) = (new Text("", 20), new CoinComponent());
        table.World.Settings.Set("MiaScore", 5);
        table.Add("Recipe", new PlayerDataComponent());
        table.Add("Purse", new PlayerDataComponent { PlayerID = "Mia" }, purse);
        table.Add("Coins", new CoinSystem { CoinText = counter });
        List<int> changes = [];
        table.Events.OnEvent<CoinsAddedEvent>().Subscribe(added => changes.Add(added.Amount));
        table.Events.OnEvent<CoinsRemovedEvent>().Subscribe(spent => changes.Add(-spent.Amount));
        Assert.Equal("5", counter.Content);

        purse.Amount.Value = 25;
        table.RunFor(.5);
        // This change comes half a second after the first, and the counter must not stop at 25.
        purse.Amount.Value = 12;
        Assert.Equal(12, table.World.Settings.GetInt("MiaScore"));
        table.RunFor(3);
        Assert.Equal("12", counter.Content);

        table.Events.Publish(new ResetDataEvent());
        // 5 to 25 gives 20, 25 to 12 gives -13, and the reset takes the remaining 12.
        Assert.Equal([20, -13, -12], changes);
        // The default of -1 tells a saved 0 from a missing entry.
        Assert.Equal(0, table.World.Settings.GetInt("MiaScore", -1));
    }

    [Theory]
    [InlineData(-5)]
    [InlineData(int.MaxValue)]
    public void One_more_coin_is_one_more_whatever_number_was_saved(int saved)
    {
        using var table = new Restaurant(_ => { });
        var purse = new CoinComponent();
        table.World.Settings.Set("MiaScore", saved);
        table.Add("Purse", new PlayerDataComponent { PlayerID = "Mia" }, purse);
        table.Add("Coins", new CoinSystem());
        // Taken as saved, int.MaxValue would overflow to a negative here and -5 would become -4,
        // so the number has to be brought into range on loading.
        purse.Amount.Value++;
        Assert.InRange(table.World.Settings.GetInt("MiaScore"), 1, 1_000_000);
    }
}
