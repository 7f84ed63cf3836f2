/*
 * Plays dining-room visits in the running game and checks them from the guests' side: knocking,
 * walking in, sitting, ordering and leaving. The tests drive the game through steps on
 * Playthrough, while Feed, Confirm and the assertion helpers hold the parts that repeat. In the
 * ten-visit test two further checks hang on the Picture phase, so they watch the guests during the
 * waits as well as between the steps. The order of steps counts: guests are awaited while they
 * knock, let in, served in the order of the guest list, and the table is cleaned before another
 * group can be expected.
 */
using Orrin;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Dining;

/// <summary>Whole visits, from the street to the chair and back.</summary>
public sealed class VisitTests
{
    /// <summary>Two heads side by side.</summary>
    private const float Apart = .46f;

    /// <summary>
    /// The low tier keeps two characters in the scenes and the high tier four, yet both must bring
    /// the same four IDs over ten visits. On the low tier that can only work if characters are
    /// exchanged between visits.
    /// </summary>
    [Theory]
    [InlineData(DevicePerformance.Low, 2)]
    [InlineData(DevicePerformance.High, 4)]
    [Figure("door-to-chair", "coming in", Measure.GameSeconds, atMost: 10)]
    public void Ten_groups_come_and_go_and_nobody_is_left_standing(
        DevicePerformance tier,
        int living
    )
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(tier) });

        var groups = new List<CharacterID[]>();
        var isHeard = false;
        // The handler only ever sets the flag. Clearing it is up to the loop, which does so once
        // the table is clean.
        play.World.Sounds.Posted += (name, _, _) => isHeard |= name.EndsWith("/knock");
        play.OpenRestaurant();
        var places = new Dictionary<CharacterComponent, Vector3>();
        // Hooked to the phase, these run while Child waits, so a bump or a jump in the middle of a
        // walk is caught too. The dictionary carries each guest's last position from one check to
        // the next.
        play.World.On(Phase.Picture, () => AssertNobodyBumps(play), "Test");
        play.World.On(Phase.Picture, () => AssertNobodyJumps(play, places), "Test");
        for (var visit = 0; visit < 10; visit++)
        {
            // Taken before the door opens: the position in this list is the seat number expected
            // further down.
            var guests = play.WaitForKnocking();
            groups.Add([.. guests.Select(guest => guest.ID)]);
            Assert.Equal(living, play.World.Scenes.All<CharacterComponent>().Count);
            Assert.False(play.IsDoorOpen());
            // After the cleaning they knock while the camera is still on its way back.
            play.WaitAt(CameraTargetTag.Table);
            // The name ties this stretch to the figure above, which allows ten game seconds from
            // the door to the chairs.
            play.Stretch("coming in", play.LetGuestsIn);
            for (var seat = 0; seat < guests.Count; seat++)
            {
                AssertSits(play, guests[seat], seat);
                // Feeding inside the loop means that the second guest is checked in the chair
                // after the first has already ordered.
                Feed(play, guests[seat]);
            }
            play.Child.WaitUntil(() => play.Guests().Count == 0, "the guests to leave", 30);
            Assert.All(
                play.World.Scenes.All<SeatComponent>(),
                seat => Assert.Null(seat.CustomerTransform.Value)
            );
            play.CleanTable();
            // This group's own knocks have left the flag set, and without clearing it the wait for
            // the next knocks would end at once.
            isHeard = false;
            play.Child.WaitUntil(play.IsGroupKnocking, "the next group at the clean table", 4);
            play.Child.WaitUntil(() => isHeard, "its knocks", 1.5);
        }
        // Ten groups must draw on exactly four different guests, and both group sizes, one and
        // two, must have turned up.
        Assert.Equal(4, groups.SelectMany(group => group).Distinct().Count());
        Assert.Equal([1, 2], groups.Select(group => group.Length).Distinct().Order());
    }

    [Theory]
    [InlineData(DevicePerformance.Low)]
    [InlineData(DevicePerformance.High)]
    public void A_visit_outlasts_a_closed_menu_and_a_reset_and_the_next_begins_after_the_title(
        DevicePerformance tier
    )
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(tier) });
        play.OpenRestaurant();
        var guest = play.WaitForKnocking()[0];
        // As long as the guests are outside, the menu can be neither opened nor closed.
        Assert.False(play.CanTouch("Close") || play.CanTouch("Cover"));
        play.OpenMenu();
        Assert.Equal((CharacterState.Ordering, false), (guest.State.Value, play.IsDoorOpen()));
        play.Child.Tap("Close");
        play.WaitAt(CameraTargetTag.Table);
        Assert.Equal(CharacterState.Sitting, guest.State.Value);

        // Ordering has to turn the whole group to waiting, not just the guest who ordered.
        play.OrderAndSkipTo("Wok", Step.Step2);
        Assert.All(
            play.Guests(),
            waiting => Assert.Equal(CharacterState.Waiting, waiting.State.Value)
        );
        // A reset gives up the recipe but not the visit: the same guest must still be in the first
        // chair.
        Confirm(play, "Reset");
        play.WaitAt(CameraTargetTag.Table);
        play.LetGuestsIn();
        AssertSits(play, guest, 0);

        // Leaving through the title ends the visit. The old guest must be gone, and Feed then
        // proves that the first of the new group is the one who orders.
        Confirm(play, "Exit");
        play.ComeIn();
        Assert.True(guest.IsGone);
        Feed(play, play.Guests()[0]);
    }

    [Fact]
    [Figure("dining-draw-calls", "knocking", Measure.DrawCalls, atMost: 130)]
    [Figure("dining-triangles", "knocking", Measure.Triangles, atMost: 180_000)]
    public void Two_guests_knock_come_in_and_each_has_the_menu_brought()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.High) });
        play.OpenRestaurant();
        // Groups may be a single guest, so smaller ones are served and sent off until two knock
        // together. WaitForKnocking cleans the table they leave.
        while (play.WaitForKnocking().Count < 2)
            play.ServeGroup();
        play.Child.Wait(.4);
        play.Picture("door", WindowSize.Narrow, WindowSize.Wide);
        play.Stretch("knocking", () => play.Child.Wait(20));
        play.Child.Tap("Door");
        for (var i = 1; i <= 4; i++)
        {
            play.Child.Wait(1.7);
            play.Picture($"coming-{i}");
        }
        foreach (var guest in play.Guests())
        {
            play.OpenMenu();
            play.Child.Tap("Salad");
            play.Child.Wait(.5);
            var badges = play.World.Scenes.All<CharacterPortraitComponent>();
            // Exactly one portrait may be larger than half size, and its name must carry the ID of
            // the guest whose turn it is.
            Assert.Equal(
                $"{guest.ID}Portrait",
                Assert.Single(badges, badge => badge.Transform.LocalScale.X > .5f).Name
            );
            play.Picture($"ordering-{guest.ID}", WindowSize.Narrow, WindowSize.Wide);
            play.WaitAt(CameraTargetTag.Recipe);
            play.FindTheTable();
        }
        for (var i = 1; i <= 4; i++)
        {
            play.Child.Wait(2);
            play.Picture($"leaving-{i}");
        }
    }

    [Fact]
    [Figure("spawn-tick", "exchange", Measure.LongestTick, atMost: 8)]
    public void On_a_weak_device_a_guest_who_has_left_makes_room_for_another()
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(DevicePerformance.Low) });
        play.ComeIn();
        var guests = play.Guests();
        // One order for each guest; the list itself was taken before, so it still holds those who
        // are about to leave.
        guests.ForEach(_ => play.ServeOne());
        play.CleanTable();
        play.Stretch(
            "exchange",
            () =>
                play.Child.WaitUntil(() => guests.TrueForAll(guest => guest.IsGone), "the exchange")
        );
        // The exchange must not add up: two leave, and there are two characters again, not more.
        Assert.Equal(2, play.World.Scenes.All<CharacterComponent>().Count);
    }

    /// <summary>
    /// Checks whose order the menu is taking before serving, so a wrong turn fails here and not
    /// later in the visit.
    /// </summary>
    private static void Feed(Playthrough play, CharacterComponent guest)
    {
        var order = play.Find("FoodMenu").Get<FoodOrderComponent>()!;
        Assert.Same(guest, order.Customer.Value!.Require<CharacterComponent>());
        play.ServeOne();
    }

    /// <summary>
    /// Taps twice with a pause of 0.7 seconds, as Reset and Exit are not carried out by the first
    /// tap.
    /// </summary>
    private static void Confirm(Playthrough play, string button)
    {
        play.Child.TapOnceThere(button);
        play.Child.Wait(.7);
        play.Child.Tap(button);
    }

    /// <summary>
    /// The seat must know its guest, and the guest must really be there: within .01 of the seat's
    /// position and one degree of its rotation.
    /// </summary>
    private static void AssertSits(Playthrough play, CharacterComponent guest, int index)
    {
        var seat = play.Find($"Seats/Seat{index}").Get<SeatComponent>()!;
        Assert.Same(guest.Transform, seat.CustomerTransform.Value);
        Assert.InRange(
            Vector3.Distance(guest.Transform.Position, seat.Transform.Position),
            0,
            .01f
        );
        Assert.InRange(Turn.AngleBetween(guest.Transform.Rotation, seat.Transform.Rotation), 0, 1);
    }

    /// <summary>Behind the wall, where the paths begin and end, nobody sees what happens.</summary>
    private static bool IsInSight(Playthrough play, Vector3 place)
    {
        // With the eye further right than -6 nothing counts as seen, whatever the place.
        var eye = play.Resolve<CameraEntities>().Entities[0].Require<Camera>().Transform.Position;
        if (eye.X > -6)
            return false;
        // Follows the line of sight to the wall at Z -1.5. With the eye at X -8, Z 2 and a guest
        // at X -9, Z -5, the share is -3.5 / -7 = 0.5, so the line crosses at X -8.5, which lies
        // in the opening.
        var atWall = float.Lerp(eye.X, place.X, (-1.5f - eye.Z) / (place.Z - eye.Z));
        // From the door's left edge to the window's right one, and half a head more.
        return place.Z > -1.5f || atWall is > -9.5f and < -6.35f;
    }

    private static void AssertNobodyJumps(
        Playthrough play,
        Dictionary<CharacterComponent, Vector3> places
    )
    {
        foreach (var guest in play.World.Scenes.All<CharacterComponent>())
        {
            var now = guest.Transform.Position;
            // A guest met for the first time is compared with the present position, which gives a
            // distance of zero and passes.
            var before = places.GetValueOrDefault(guest, now);
            if (IsInSight(play, before) || IsInSight(play, now))
                Assert.True(
                    Vector3.Distance(before, now) < .2f,
                    $"{guest.Name} jumps from {before}"
                );
            // Stored for hidden guests as well, so that stepping into sight is measured from the
            // last picture and not from an old place.
            places[guest] = now;
        }
    }

    private static void AssertNobodyBumps(Playthrough play)
    {
        // Pairs each visible guest with those after it in the list: three guests a, b and c give
        // ab, ac and bc, each once.
        var seen = play
            .World.Scenes.All<CharacterComponent>()
            .FindAll(guest => IsInSight(play, guest.Transform.Position));
        foreach (
            var (one, other) in seen.SelectMany((a, i) => seen.Skip(i + 1).Select(b => (a, b)))
        )
            Assert.True(
                Vector3.Distance(one.Transform.Position, other.Transform.Position) > Apart,
                $"{one.Name} walks through {other.Name} at {one.Transform.Position}"
            );
    }
}
