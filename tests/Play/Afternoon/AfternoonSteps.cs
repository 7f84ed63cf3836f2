using Saucepan.Game.Dish.Decorations;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Afternoon;

/// <summary>An afternoon in the restaurant, by touches alone: nothing is skipped, filled in or set from outside.</summary>
public static class AfternoonSteps
{
    /// <summary>About what the third star takes, so that a later afternoon is as long as the first.</summary>
    private const int FewestDishes = 20;

    /// <summary>
    /// From the open restaurant until the last guests have left a clean table: one dish of each recipe, then quick ones
    /// until the third star. Returns the coins that were collected and those that were spent.
    /// </summary>
    public static (int Earned, int Spent) SpendAfternoon(this Playthrough play)
    {
        var meals = new Meals(play);
        var (served, earned, spent) = (0, 0, 0);
        while (served < FewestDishes || play.Resolve<GameDataSystem>().PlayerLevel.Value < 3)
        {
            Assert.True(served < 2 * FewestDishes, "The third star doesn't come");
            play.LetGuestsIn();
            spent += play.LayTable(served);
            for (var hungry = play.Guests().Count; hungry > 0; hungry--, served++)
            {
                (meals.OneOfEach.ElementAtOrDefault(served) ?? meals.SaltedBun)();
                play.Press("Serving");
                play.Child.Wait(1.2);
                play.Picture($"served-{served + 1:00}");
                play.FeedDish();
            }
            earned += play.CollectCoins(served);
            play.CleanTable();
        }
        play.WaitAt(CameraTargetTag.Table);
        return (earned, spent);
    }

    /// <summary>Buys each guest the dearest thing that stars and coins allow. Returns the sum of the prices.</summary>
    public static int LayTable(this Playthrough play, int served)
    {
        var data = play.Resolve<GameDataSystem>();
        if (data.IsFirstMeal.Value)
            return 0;
        // At its first coming the panel opens and closes by itself.
        play.Child.Wait(4);
        var spent = 0;
        foreach (var guest in play.Guests())
        {
            var entry = play.DecorationEntries()
                .Where(entry =>
                    entry.CanBeBought(data.PlayerLevel.Value, play.Purse().Amount.Value)
                )
                .MaxBy(entry => entry.Price);
            if (entry == null)
                break;
            var isLeft = guest.Transform.Position.X < play.Find("Decorations").Transform.Position.X;
            play.OpenDecorations();
            play.Decorate(
                entry.ItemTemplate!.Name,
                isLeft ? DecorationPoint.Left : DecorationPoint.Right
            );
            play.Child.Wait(.5);
            Assert.Contains(play.Decorations(), placed => placed.Name == entry.ItemTemplate.Name);
            spent += entry.Price;
        }
        play.Picture($"laid-{served + 1:00}");
        return spent;
    }

    public static int CollectCoins(this Playthrough play, int served)
    {
        play.WaitAt(CameraTargetTag.Cleaning);
        play.Child.WaitUntil(() => play.Guests().Count == 0, "the guests to leave");
        play.Picture($"paid-{served:00}");
        var coins = play.Coins();
        Assert.NotEmpty(coins);
        play.Child.Tap(coins.First(coin => play.Child.TryPlaceOf(coin) != null));
        Assert.Empty(play.Coins());
        return coins.Length;
    }
}
