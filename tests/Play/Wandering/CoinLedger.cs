using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dish.Decorations;
using Saucepan.Play.Dining;

namespace Saucepan.Play.Wandering;

/// <summary>Counts what the child should have, from the coins that guests leave and the decorations on the table.</summary>
internal sealed class CoinLedger
{
    /// <summary>A collected coin stays for longer than this.</summary>
    private const int TicksBetweenLooks = 15;

    private readonly Playthrough play;
    private readonly HashSet<CollectableItemComponent> coins = [];
    private readonly Dictionary<DecorationGroupComponent, int> prices = [];
    private readonly int atStart;
    private int spentOnCleared;

    public CoinLedger(Playthrough play)
    {
        this.play = play;
        atStart = play.SavedCoins();
        play.World.On(Phase.Picture, LookNowAndThen, nameof(CoinLedger));
    }

    public void Check()
    {
        Look();
        var saved = play.SavedCoins();
        Assert.True(
            saved >= 0 && saved == atStart + coins.Count - spentOnCleared,
            $"{saved} coins are saved: {atStart} at first, {coins.Count} paid, {spentOnCleared} spent"
        );
        // What was placed in a room that has gone is paid back.
        var placed = prices.Where(static spot => spot.Key.IsAlive()).Sum(static spot => spot.Value);
        // At the title there is none.
        if (play.Child.TryFind("Purse")?.Get<CoinComponent>()!.Amount.Value is { } inPurse)
            Assert.True(
                inPurse >= 0 && inPurse + play.Coins().Length + placed == saved,
                $"Of {saved} coins, the purse holds {inPurse} and {play.Coins().Length} lie there"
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
