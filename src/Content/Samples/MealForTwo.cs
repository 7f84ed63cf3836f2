/*
 * Runs an endless dinner as a coroutine: two guests come in, sit, watch a spoon, are fed in turn,
 * then stand up and leave. Play is the timetable and the other routines are its scenes; a scene
 * that is yielded holds the timetable up, while one given to StartRoutine runs beside it. OnUpdate
 * works apart from that, turning heads and opening mouths from wherever the spoon is at the
 * moment. The two meet in the spoon's position, the Bite's active flag and the animators'
 * FollowFood flag.
 */
using System.Collections;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Samples;

/// <summary>Leads two guests through a meal, over and over. It touches only their animators and their places.</summary>
internal sealed class MealForTwo : Behaviour, IUpdated
{
    private static readonly Vector3 Door = new(-8.7f, 0, -1.15f);
    private static readonly Vector3 InFrontOfDoor = new(-8.95f, 0, .35f);
    private static readonly Vector3 RoundTheTable = new(-7.1f, 0, -.95f);
    private static readonly Vector3 AbovePlate = new(-7.2f, .85f, .45f);

    /// <summary>
    /// The index is the seat number, shared with Seats and DiningRoom.BesideSeat. Play uses 0 and
    /// 1, so both arrays need at least two entries in the same order.
    /// </summary>
    public required Animator[] Guests { get; init; }

    public required Transform[] Seats { get; init; }

    public required Transform Spoon { get; init; }

    /// <summary>
    /// Looked up by name at each use, so the spoon must keep a child called "Bite".
    /// </summary>
    private SceneObject Bite => Spoon.SceneObject.Find("Bite")!;

    public void OnUpdate()
    {
        foreach (var guest in Guests)
        {
            var mouth = Mouth(guest);
            // Both points go into the guest's own space, so the same sums serve however the guest
            // is turned. Food level with the mouth gives NeckY 0, and .4 higher or lower gives the
            // full 1 or -1.
            var food = guest.Transform.InverseTransformPoint(Spoon.Position);
            var from = guest.Transform.InverseTransformPoint(mouth);
            guest.SetFloat(
                AnimatorParameters.NeckX,
                Math.Clamp(MathF.Atan2(from.X - food.X, food.Z + .1f), -1, 1)
            );
            guest.SetFloat(AnimatorParameters.NeckY, Math.Clamp((food.Y - from.Y) / .4f, -1, 1));
            // Falls from 1 at the mouth to 0 at a distance of .35. Times 1.6 it reaches a fully
            // open mouth early: at .13 away near is about .63, which gives 1.
            var near = 1 - Vector3.Distance(mouth, Spoon.Position) / .35f;
            var opens = Bite.ActiveSelf && guest.GetBool(AnimatorParameters.FollowFood);
            guest.SetFloat(AnimatorParameters.Mouth, opens ? Math.Clamp(near * 1.6f, 0, 1) : 0);
        }
    }

    protected override void OnStart() => StartRoutine(Play());

    private IEnumerator Play()
    {
        while (true)
        {
            Spoon.SceneObject.SetActive(false);
            // Not yielded, so the first guest is still on the way when the second sets out 1.1
            // seconds later.
            StartRoutine(ComeIn(0));
            yield return Wait.ForSeconds(1.1);
            yield return ComeIn(1);
            yield return Wait.ForSeconds(.6);
            Ask(AnimatorParameters.RandomReaction, 0);
            yield return Wait.ForSeconds(2.4);

            yield return ShowSpoon();
            yield return Feed(0, taste: 2);
            yield return Feed(1, taste: -2);
            foreach (var guest in Guests)
                guest.SetBool(AnimatorParameters.FollowFood, false);
            Spoon.SceneObject.SetActive(false);
            yield return Wait.ForSeconds(1);
            Ask(AnimatorParameters.RandomReaction, 0);
            yield return Wait.ForSeconds(2.8);

            // Both leave at once, but the timetable waits for guest 0 and then 1.5 seconds more
            // before the next round puts that guest back at the door.
            StartRoutine(Leave(1));
            yield return Leave(0);
            yield return Wait.ForSeconds(1.5);
        }
    }

    private IEnumerator ComeIn(int seat)
    {
        var (guest, chair) = (Guests[seat], Seats[seat]);
        var place = DiningRoom.BesideSeat(seat);
        guest.Transform.Position = Door;
        yield return Walk(guest, seat == 0 ? [InFrontOfDoor, place] : [RoundTheTable, place]);
        yield return Wait.ForSeconds(guest.Transform.TurnTo(chair.Rotation, .35).Duration);
        // Set before Carried raises Sitting, so the animator knows the seat when the sitting
        // begins.
        guest.SetInt(AnimatorParameters.SeatPosition, seat);
        yield return Carried(guest, isSitting: true);
    }

    private IEnumerator Leave(int seat)
    {
        var guest = Guests[seat];
        yield return Carried(guest, isSitting: false);
        yield return Walk(guest, seat == 0 ? [InFrontOfDoor, Door] : [RoundTheTable, Door]);
    }

    /// <summary>The clip itself brings them onto the chair and down again.</summary>
    private static IEnumerator Carried(Animator guest, bool isSitting)
    {
        // Root movement is on just for these 1.2 seconds; before and after them Walk moves the
        // guest, and the two must not overlap.
        guest.Travels = true;
        guest.SetBool(AnimatorParameters.Sitting, isSitting);
        yield return Wait.ForSeconds(1.2);
        guest.Travels = false;
    }

    private static IEnumerator Walk(Animator guest, Vector3[] way)
    {
        const float speed = .85f;
        var mover = guest.Transform;
        var length = 0f;
        // Adds up the way from where the guest stands now, through each point. Dividing by speed
        // then gives the same pace on a short way as on a long one.
        for (var (i, from) = (0, mover.Position); i < way.Length; from = way[i++])
            length += Vector3.Distance(from, way[i]);
        guest.SetBool(AnimatorParameters.Walking, true);
        var next = 0;
        var walk = mover.Follow(way, length / speed).OnWaypoint(reached => next = reached);
        walk.OnStep(() =>
        {
            // Looking along a zero vector has no direction, and the index may have run past the
            // last point, so both cases keep the present rotation. Each step closes part of the
            // remaining angle, a tenth of it at a Delta of .02.
            if (next < way.Length && way[next] != mover.Position)
                mover.Rotation = Quaternion.Slerp(
                    mover.Rotation,
                    Turn.Look(way[next] - mover.Position),
                    5 * Clock.Delta
                );
        });
        yield return Wait.Until(() => walk.IsOver);
        guest.SetBool(AnimatorParameters.Walking, false);
    }

    private IEnumerator ShowSpoon()
    {
        // Starts a little below and behind its place, then makes four moves of .9 seconds, so the
        // guests have 3.6 seconds of something to follow.
        Spoon.Position = AbovePlate + new Vector3(0, -.25f, .2f);
        Spoon.SceneObject.SetActive(true);
        Bite.SetActive(true);
        foreach (var guest in Guests)
            guest.SetBool(AnimatorParameters.FollowFood, true);
        foreach (
            var place in new Vector3[]
            {
                new(0, 0, 0),
                new(.28f, .3f, 0),
                new(-.3f, .25f, 0),
                new(0, .02f, .1f),
            }
        )
            yield return Wait.ForSeconds(
                Spoon.MoveTo(AbovePlate + place, .9).Eased(Ease.InOutSine).Duration
            );
    }

    private IEnumerator Feed(int seat, int taste)
    {
        var guest = Guests[seat];
        Bite.SetActive(true);
        // Taken once, before the spoon sets out: later head movement does not change the target.
        var mouth = Mouth(guest) + guest.Transform.Forward * .05f;
        yield return Wait.ForSeconds(Spoon.MoveTo(mouth, 1).Eased(Ease.InOutSine).Duration);
        guest.SetBool(AnimatorParameters.CatchFood, true);
        yield return Wait.ForSeconds(.25);
        Bite.SetActive(false);
        // Not waited for: the spoon is back after .9 seconds, well within the 2.6 seconds of
        // chewing.
        Spoon.MoveTo(AbovePlate, .9).Eased(Ease.InOutSine);
        yield return Wait.ForSeconds(2.6);
        // The taste is set before Swallow, so that it is in place when the reaction to it can
        // start.
        guest.SetInt(AnimatorParameters.CurrentAffectionLevel, taste);
        guest.SetBool(AnimatorParameters.Swallow, true);
        guest.SetBool(AnimatorParameters.CatchFood, false);
        yield return Wait.ForSeconds(.5);
        guest.SetBool(AnimatorParameters.Swallow, false);
        guest.SetBool(AnimatorParameters.Eat, false);
        yield return Wait.ForSeconds(2.4);
    }

    private void Ask(int parameter, int value)
    {
        foreach (var guest in Guests)
            guest.SetInt(parameter, value);
    }

    private static Vector3 Mouth(Animator guest) =>
        guest.SceneObject.FindDeep("Smile")!.Transform.Position;
}
