/*
 * Tests what lies between the street and the dining room: the door, the knocking, the window and
 * the clock. The tests let time pass on a Playthrough, tap, and then read the state of scene
 * objects. Guests outside stay there until the door is tapped, so a test controls when they enter.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Play.Dining;

public sealed class EntranceTests
{
    [Fact]
    public void The_door_keeps_guests_out_until_it_is_tapped_and_never_shuts_on_them()
    {
        using var play = new Playthrough();
        play.OpenRestaurant();
        var guests = play.WaitForKnocking();
        play.Child.Wait(30);
        Assert.Equal(guests, play.WaitForKnocking());
        // Tapping again after 2 seconds must leave the door open for the guests. Once they are in,
        // a tap shuts it, another .8 seconds later changes nothing, and the next one opens it.
        Assert.True(TapDoor(after: 0));
        Assert.True(TapDoor(after: 2));
        play.LetGuestsIn();
        Assert.False(TapDoor(after: 0));
        Assert.False(TapDoor(after: .8));
        Assert.True(TapDoor(after: .1));

        bool TapDoor(double after)
        {
            play.Child.Wait(after);
            play.Child.Tap("Door");
            return play.IsDoorOpen();
        }
    }

    [Fact]
    public void Guests_who_wait_long_knock_only_now_and_then_and_come_in_all_the_same()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.High) });
        var knocks = 0;
        play.World.Sounds.Posted += (name, _, _) =>
            knocks += name.EndsWith("/knock", StringComparison.Ordinal) ? 1 : 0;
        play.OpenRestaurant(stars: 1);
        while (play.WaitForKnocking().Count < 2)
            play.ServeGroup();
        var guests = play.Guests();
        knocks = 0;
        play.Child.Wait(25);
        // At least 15 knocks in 25 seconds is .6 a second. Later at most 35 in 85 seconds, about
        // .4, are allowed, so passing both ranges proves that the knocking slows down.
        Assert.InRange(knocks, 15, 100);
        play.Child.Wait(7);
        play.Picture("looking-inside");
        play.Child.Wait(3);

        knocks = 0;
        play.Child.Wait(85);
        Assert.InRange(knocks, 4, 35);

        play.Child.Tap("Door");
        play.Child.WaitUntil(
            () => guests.TrueForAll(guest => guest.State.Value.IsAtTable()),
            "both guests at the table",
            20
        );
    }

    [Fact]
    public void A_passer_by_peers_through_the_window_which_stays_open_through_a_recipe()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.High) });
        play.ComeIn();
        play.Child.WaitUntil(
            () =>
                play
                    .World.Scenes.All<CharacterComponent>()
                    .Exists(walker =>
                        walker.Get<Engine.Animation.Animator>()!.CurrentState(4).Is("Peer")
                    ),
            "a face at the window",
            120
        );
        play.Child.Wait(1);
        play.Picture("peering");
        play.Child.Tap("Window");
        play.Child.Wait(1.7);
        play.Picture("waving");
        play.ServeOne();
        // Checks the switch and also the wing itself, which must stand 90 to 120 degrees from its
        // shut position after a whole recipe.
        Assert.True(play.Find("Window").Get<StageToggle>()!.IsOn);
        Assert.InRange(
            Turn.AngleBetween(Quaternion.Identity, play.Find("LeftWing").Transform.Rotation),
            90,
            120
        );
    }

    /// <summary>
    /// At 13:45 the hour hand stands at 1 × 30 + 45 × .5 = 52.5 degrees and the minute hand at 45 ×
    /// 6 = 270. Twelve o'clock must give 0, not 360.
    /// </summary>
    [Theory]
    [InlineData(13, 45, 52.5, 270)]
    [InlineData(12, 0, 0, 0)]
    public void The_clock_follows_the_time_of_day(
        int hour,
        int minute,
        float hourHand,
        float minuteHand
    )
    {
        var now = new DateTimeOffset(2026, 1, 1, 7, 7, 0, TimeSpan.FromHours(2));
        using var play = new Playthrough(new() { Calendar = () => now });
        play.OpenRestaurant();
        // The calendar's lambda reads this variable anew, so assigning it moves the time during
        // play. Keeping the two-hour offset shows that local time counts: 13:45 here is 11:45 in
        // UTC.
        now = new(2026, 1, 1, hour, minute, 0, now.Offset);
        play.Child.Wait(1.1);
        Assert.Equal(hourHand, play.Find("HourHand").Transform.LocalEulerAngles.Z, .01f);
        Assert.Equal(minuteHand, play.Find("MinuteHand").Transform.LocalEulerAngles.Z, .01f);
    }
}
