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
    private readonly HashSet<DecorationGroupComponent> served = [];
    private readonly int atStart;
    private int saved;
    private int spent;

    public CoinLedger(Playthrough play)
    {
        this.play = play;
        atStart = saved = play.SavedCoins();
        play.World.On(Phase.Picture, LookNowAndThen, nameof(CoinLedger));
    }

    public void Check()
    {
        Look();
        saved = play.SavedCoins();
        Assert.True(
            saved >= 0 && saved == atStart + coins.Count - spent,
            $"{saved} coins are saved: {atStart} at first, {coins.Count} paid, {spent} spent"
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
        // Who leaves as the guests pay sees the coins for one tick.
        if (play.World.Clock.Frame % TicksBetweenLooks == 0 || play.SavedCoins() != saved)
            Look();
        saved = play.SavedCoins();
    }

    private void Look()
    {
        foreach (var part in play.World.Scenes.All<Component>())
            switch (part)
            {
                // Guests have paid, so what is on the table has served.
                case CollectableItemComponent coin when coins.Add(coin):
                    foreach (var (spot, price) in prices.Where(static spot => spot.Key.IsAlive()))
                    {
                        served.Add(spot);
                        spent += price;
                    }
                    prices.Clear();
                    break;
                // What is replaced is paid back.
                case DecorationGroupComponent { ReleasedObject.Value: { } placed } spot:
                    if (!served.Contains(spot))
                        prices[spot] = placed.Price;
                    break;
                // What the cleaning takes away is not.
                case DecorationGroupComponent spot:
                    served.Remove(spot);
                    if (prices.Remove(spot, out var lost))
                        spent += lost;
                    break;
            }
    }
}
