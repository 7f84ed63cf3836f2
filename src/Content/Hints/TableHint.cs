using Orrin;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Coins;
using Saucepan.Game.Dining.Entrance;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Hints.Gesture;

namespace Saucepan.Content.Hints;

/// <summary>The hand at whatever waits in the dining room, where no recipe runs and so no stage hint shows.</summary>
internal static class TableHint
{
    public static void Add(SceneObject canvas) =>
        HintHand.Add(canvas, nameof(TableHint), HandMovements.Inviting, ShowNext);

    private static Gesture? ShowNext(HintView view)
    {
        if (view.RestsAt(CameraTargetTag.Cleaning))
            return CollectCoins(view) ?? ClearAway(view) ?? Wipe(view);
        if (view.The<FoodMenuComponent>() is not { } menu)
            return null;
        if (menu.IsOrdering.Value)
            return Tap(view.PlaceOf(view.Find("Page2")!.Transform.Position));
        if (!view.RestsAt(CameraTargetTag.Table))
            return null;
        return menu.Get<InteractableComponent>()!.IsInteractable.Value
            ? Tap(view.PlaceOf("Cover"))
            : OpenDoor(view);
    }

    /// <summary>Once all of them knock. Else who follows the hand would seat the first, and shut the second out.</summary>
    private static Gesture? OpenDoor(HintView view)
    {
        if (view.The<DoorComponent>() is not { IsOpen.Value: false } door)
            return null;
        var guests = view.Guests.Entities;
        var isAwaited = false;
        for (var i = 0; i < guests.Count; i++)
            if (guests[i].Require<CharacterComponent>().State.Value == CharacterState.Entering)
            {
                if (!guests[i].Require<Animator>().GetBool(AnimatorParameters.Knocking))
                    return null;
                isAwaited = true;
            }
        return isAwaited ? Tap(view.PlaceOf(door.SceneObject)) : null;
    }

    private static Gesture? CollectCoins(HintView view)
    {
        var coins = view.Coins.Entities;
        for (var i = 0; i < coins.Count; i++)
            if (coins[i].Require<CollectableItemComponent>() is { IsCollected.Value: false } coin)
                return Tap(view.PlaceOf(coin.SceneObject));
        return null;
    }

    private static Gesture? ClearAway(HintView view) =>
        view.DirtyDishware.Entities is [var plate, ..]
            ? Drag(
                view.PlaceOf(plate.Require<SimpleDishwareComponent>().SceneObject),
                view.PlaceOf(view.The<BucketComponent>()?.InputAnchor!.Position)
            )
            : null;

    private static Gesture? Wipe(HintView view)
    {
        if (view.The<BucketComponent>()?.Sponge is not { IsActive: true } sponge)
            return null;
        var spots = view.Find("Spots")!.Children;
        for (var i = 0; i < spots.Count; i++)
            if (spots[i].ActiveSelf)
                return Stir(
                    view.PlaceOf(sponge.Transform.Position),
                    view.PlaceOf(spots[i].Transform.Position)
                );
        return null;
    }
}
