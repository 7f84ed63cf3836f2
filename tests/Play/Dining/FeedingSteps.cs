using Orrin;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Scoring;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Dining;

/// <summary>Feeding by hand, and what it brings. <see cref="ServingSteps.FinishDish"/> is the short cut.</summary>
public static class FeedingSteps
{
    /// <summary>The guest who ordered the dish.</summary>
    public static CharacterComponent Diner(this Playthrough play) =>
        play.Dish().Customer!.Require<CharacterComponent>();

    /// <summary>One that no other covers.</summary>
    public static DishPartComponent NextPortion(this Playthrough play) =>
        play.Portions().First(portion => play.TryPlaceToTake(portion) != null);

    /// <summary>Carries a portion to the guest's lips, and keeps the finger there.</summary>
    public static void Offer(
        this Playthrough play,
        DishPartComponent portion,
        CharacterComponent guest,
        Vector3 miss = default
    ) => play.HoldOut(portion, play.PlaceAtLips(portion, guest, miss));

    /// <summary>Holds it out until it is used up.</summary>
    public static void Feed(
        this Playthrough play,
        DishPartComponent portion,
        CharacterComponent guest
    )
    {
        play.Offer(portion, guest);
        play.Child.Wait(.5);
        // The finger may have aimed while the head was thrown back.
        if (!portion.IsUsedUp && guest.Get<EaterComponent>()!.CaughtFood != portion)
            play.Child.Carry(play.PlaceAtLips(portion, guest), .2);
        play.Child.WaitUntil(() => portion.IsUsedUp, $"{guest.Name} to eat up", 15);
        play.Child.LetGo();
    }

    /// <summary>All that is left of the served dish, to the guest who ordered it.</summary>
    public static void FeedDish(this Playthrough play)
    {
        var guest = play.Diner();
        for (var left = play.Portions().Length; left > 0; left--)
            play.Feed(play.NextPortion(), guest);
        play.Tick(3);
    }

    /// <summary>Until the guest's body layer is in a state like "Eat.Like".</summary>
    public static void WaitUntilShows(
        this Playthrough play,
        CharacterComponent guest,
        string state
    ) => play.Child.WaitUntil(() => guest.Shows(state), $"{guest.Name} in {state}", 10);

    public static bool Shows(this CharacterComponent guest, string state) =>
        guest.Get<Animator>()!.State(CharacterLayers.Body) == Animator.Hash($"Body.{state}");

    /// <summary>Those on the table that are not collected yet.</summary>
    public static SceneObject[] Coins(this Playthrough play) =>
        [
            .. play
                .World.Scenes.All<CollectableItemComponent>()
                .Where(coin => !coin.IsCollected.Value)
                .Select(coin => coin.SceneObject),
        ];

    /// <summary>The player's coins.</summary>
    public static CoinComponent Purse(this Playthrough play) =>
        play.Find("Purse").Get<CoinComponent>()!;

    /// <summary>What the next game will find in the purse: this one's coins, and those on the table.</summary>
    public static int SavedCoins(this Playthrough play) =>
        play.World.Settings.GetInt("Player" + PlayerKeys.Coins);

    /// <summary>Opens it for a player who has so many stars, their ceremonies long over.</summary>
    public static void OpenRestaurant(this Playthrough play, int stars)
    {
        play.Child.WaitFor("TitleScreen/Start");
        var data = play.Resolve<GameDataSystem>();
        data.Score.Value = play.Resolve<ScoringSystem>().MaxScores[stars];
        data.AwardsSeen.Add(stars);
        play.OpenRestaurant();
    }

    private static Vector2 PlaceAtLips(
        this Playthrough play,
        DishPartComponent portion,
        CharacterComponent guest,
        Vector3 miss = default
    )
    {
        var lips = guest.Get<EaterComponent>()!.Lips!.Position;
        return play.Child.PlaceOf(lips + miss - portion.ConsumableBounds.Center with { Z = 0 });
    }
}
