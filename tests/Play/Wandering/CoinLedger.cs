using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Play.Dining;

namespace Saucepan.Play.Wandering;

/// <summary>Counts what the purse should hold, from the coins that guests leave and the decorations on the table.</summary>
internal sealed class CoinLedger
{
    /// <summary>A collected coin stays for longer than this.</summary>
    private const int TicksBetweenLooks = 15;

    private readonly Playthrough play;
    private readonly HashSet<CollectableItemComponent> coins = [];
    private readonly Dictionary<DecorationGroupComponent, int> prices = [];
    private readonly int atStart;
    private CoinComponent purse;
    private int spentOnCleared;

    public CoinLedger(Playthrough play)
    {
        this.play = play;
        purse = play.Purse();
        atStart = InPurse;
        play.World.On(Phase.Picture, LookNowAndThen, nameof(CoinLedger));
    }

    /// <summary>At the title, what it held last.</summary>
    public int InPurse => purse.Amount.Value;

    public void Check()
    {
        Look();
        var collected = coins.Count(static coin => coin.IsCollected.Value);
        var spent = spentOnCleared + prices.Values.Sum();
        Assert.True(
            InPurse >= 0 && InPurse == atStart + collected - spent,
            $"The purse holds {InPurse}: {atStart} at first, {collected} collected, {spent} spent"
        );
        Assert.True(
            coins.Count == collected + play.Coins().Length,
            $"Of {coins.Count} coins that were paid, {collected} were collected and {play.Coins().Length} lie there"
        );
    }

    private void LookNowAndThen()
    {
        if (play.World.Clock.Frame % TicksBetweenLooks == 0)
            Look();
    }

    private void Look()
    {
        foreach (var part in play.World.Scenes.All<Component>())
            switch (part)
            {
                case CollectableItemComponent coin:
                    coins.Add(coin);
                    break;
                case CoinComponent { Name: "Purse" } found:
                    purse = found;
                    break;
                // What is replaced is paid back.
                case DecorationGroupComponent { ReleasedObject.Value: { } placed } spot:
                    prices[spot] = placed.Price;
                    break;
                // What the cleaning takes away is not.
                case DecorationGroupComponent spot when prices.Remove(spot, out var price):
                    spentOnCleared += price;
                    break;
            }
    }
}
