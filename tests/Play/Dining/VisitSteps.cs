using Orrin;
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Entrance;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Play.Dining;

/// <summary>What plays ask about the guests, and do for them.</summary>
public static class VisitSteps
{
    /// <summary>From being let in until they are back in the street, in the order in which they came.</summary>
    public static List<CharacterComponent> Guests(this Playthrough play) =>
        [
            .. play.Resolve<CurrentCustomers>()
                .Entities.Select(guest => guest.Require<CharacterComponent>()),
        ];

    public static bool IsDoorOpen(this Playthrough play) =>
        play.Find("Door").Get<DoorComponent>()!.IsOpen.Value;

    /// <summary>Until the whole next group knocks; a dirty table is cleaned first.</summary>
    public static List<CharacterComponent> WaitForKnocking(this Playthrough play)
    {
        play.WaitAndClean(play.IsGroupKnocking, "knocking", 60);
        return play.Guests();
    }

    public static bool IsGroupKnocking(this Playthrough play) =>
        play.Guests() is { Count: > 0 } guests
        && guests.TrueForAll(guest => guest.Get<Animator>()!.GetBool(AnimatorParameters.Knocking));

    /// <summary>Orders for the guest whose turn it is, and takes the shortest way back to the table.</summary>
    public static void ServeOne(this Playthrough play)
    {
        play.Order("Smoothie");
        play.WaitAt(CameraTargetTag.Recipe);
        play.FindTheTable();
    }

    /// <summary>From the knocking until they have gone. They leave the table dirty.</summary>
    public static void ServeGroup(this Playthrough play)
    {
        play.LetGuestsIn();
        for (var guests = play.Guests().Count; guests > 0; guests--)
            play.ServeOne();
        play.Child.WaitUntil(() => play.Guests().Count == 0, "the guests to leave", 30);
    }

    public static void OpenMenu(this Playthrough play)
    {
        play.LetGuestsIn();
        play.WaitAt(CameraTargetTag.Table);
        play.Child.TapOnceThere("Cover");
        var menu = play.Find("FoodMenu").Get<FoodMenuComponent>()!;
        play.Child.WaitUntil(() => menu.IsOrdering.Value, "the open menu");
        play.Child.Wait(0.5);
    }
}
