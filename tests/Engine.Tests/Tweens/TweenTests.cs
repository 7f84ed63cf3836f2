/*
 * Checks single tweens: their length in ticks, the order of their callbacks, and how they are
 * paused, killed or completed, also from inside their own callbacks. Tests start a tween, move the
 * host by ticks and compare the diary or the place of the spoon, a scene object made anew for each
 * test. As in the sequence tests, a tick is a thirtieth of a second and Note puts the frame first.
 * The last tests look at movements, easing curves and memory.
 */
using R3;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;

namespace Saucepan.Engine.Tests.Tweens;

public sealed class TweenTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> diary = [];
    private readonly Transform spoon;

    public TweenTests() => spoon = host.World.Scenes.Active.Add("Spoon").Transform;

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(0.01)]
    [InlineData(0.1)]
    [InlineData(0.25)]
    [InlineData(1.0)]
    [InlineData(33.3)]
    public void A_tween_ends_in_the_tick_of_a_timer_of_its_length_just_before_it(double seconds)
    {
        // Subscribed before the tween is made, yet expected after it: what decides is the order of
        // turns within a tick, not who came first.
        Observable.Timer(TimeSpan.FromSeconds(seconds)).Subscribe(_ => Note("timer"));
        Wait(seconds).OnComplete(() => Note("tween"));

        // Runs a little longer than needed, so that a late end shows up with its wrong frame
        // instead of being missing.
        host.RunFor(seconds + 0.1);

        // Nothing can end before the first tick, hence at least 1, even for a length of 0. The
        // longest row, 33.3 s, is 999 ticks, enough for an error added up per tick to show.
        var frame = Math.Max(1, Clock.FramesIn(seconds));
        Assert.Equal([$"{frame} tween", $"{frame} timer"], diary);
    }

    [Fact]
    public void What_starts_during_the_tweens_turn_first_moves_in_the_next_tick()
    {
        // The outer wait completes in tick 1 and makes the inner one there. If new tweens joined
        // the running turn, the note would read "1 second".
        Wait(0).OnComplete(() => Wait(0).OnComplete(() => Note("second")));

        host.Tick(3);

        Assert.Equal(["2 second"], diary);
    }

    [Fact]
    public void Callbacks_come_in_order_and_the_delay_comes_before_them()
    {
        Wait(2 * Clock.Delta)
            .After(2 * Clock.Delta)
            .OnStart(() => Note("start"))
            .OnStep(() => Note("step"))
            .OnComplete(() => Note("complete"))
            .OnKill(() => Note("kill"));

        host.Tick(9);

        // The delay is used up exactly at the end of tick 2, so the tween starts there and makes a
        // step without having advanced. Its own two ticks are 3 and 4, and the ticks after them
        // must add nothing.
        Assert.Equal(["2 start", "2 step", "3 step", "4 step", "4 complete", "4 kill"], diary);
    }

    [Theory]
    [InlineData(false, "kill")]
    [InlineData(true, "complete, kill")]
    public void Killing_ends_it_at_once_and_completes_only_if_asked_to(bool complete, string calls)
    {
        var tween = spoon
            .MoveTo(Vector3.UnitX, 1)
            .OnComplete(() => diary.Add("complete"))
            .OnKill(() => diary.Add("kill"));
        host.Tick(3);

        // Only 3 of 30 ticks have passed, so the spoon can be at its target only if the kill has
        // completed the movement.
        tween.Kill(complete);

        Assert.Equal(calls, string.Join(", ", diary));
        Assert.Equal(complete, spoon.Position == Vector3.UnitX);
        // Runs past the natural end, to show that no callback comes a second time.
        host.RunFor(2);
        Assert.Equal(calls, string.Join(", ", diary));
    }

    [Fact]
    public void A_tween_may_kill_itself_while_it_moves()
    {
        // The setter refers to the variable, so it needs a value first. The setter is not called
        // before a tick, and by then the real tween is assigned.
        Tween tween = null!;
        tween = ValueTween
            .Of(
                0,
                1,
                1,
                share =>
                {
                    if (share > 0.5f)
                        tween.Kill();
                }
            )
            .OnStep(() => Note("step"))
            .OnComplete(() => Note("complete"));

        host.RunFor(2);

        Assert.True(tween.IsOver);
        Assert.False(tween.IsComplete);
        // With Ease.OutQuad the share would be 0.46 in tick 8 and 0.51 in tick 9. That fits a
        // setter that kills in tick 9 and so cancels the step callback of its own tick.
        Assert.Equal("8 step", diary[^1]);
    }

    [Theory]
    [InlineData("start", "start, move, step, complete, kill")]
    [InlineData("move", "start, move, move, step, complete, kill")]
    [InlineData("step", "start, move, step, move, step, complete, kill")]
    [InlineData("complete", "start, move, step, complete, kill")]
    public void A_callback_may_send_its_own_tween_to_the_end(string caller, string calls)
    {
        Tween tween = null!;
        // For "complete" the tween lasts a single tick, so it reaches its end after one move and
        // one step. In the other rows it is sent there early, and the jump to the end brings a
        // move and a step of its own.
        tween = ValueTween
            .Of(0, 1, caller == "complete" ? Clock.Delta : 1, _ => Call("move"))
            .OnStart(() => Call("start"))
            .OnStep(() => Call("step"))
            .OnComplete(() => Call("complete"))
            .OnKill(() => Call("kill"));

        host.RunFor(2);

        Assert.Equal(calls, string.Join(", ", diary));

        void Call(string name)
        {
            diary.Add(name);
            // While the tween is being completed, the same callback may run again and get here
            // once more. That inner kill must do nothing, or the calls would repeat without end.
            if (name == caller)
                tween.Kill(complete: true);
        }
    }

    [Fact]
    public void A_paused_tween_stands_still_and_goes_on_from_there()
    {
        // Linear from 0 to 3 in three ticks adds 1 per tick. The pause covers ticks 2 to 6, so the
        // 2 follows in tick 7.
        var tween = ValueTween.Of(0f, 3, 3 * Clock.Delta, v => Note($"{v:0}")).Eased(Ease.Linear);
        host.Tick();
        tween.Pause();
        host.Tick(5);
        tween.Play();
        host.Tick(5);

        Assert.Equal(["1 1", "7 2", "8 3"], diary);
    }

    [Fact]
    public void New_tweens_wait_to_be_played_where_that_is_switched_off()
    {
        host.World.Tweens.PlaysByItself = false;
        var tween = Wait(0).OnComplete(() => Note("done"));
        // Switched back before any tick has run, and the tween still waits: the setting counts
        // when a tween is made, not when it would move.
        host.World.Tweens.PlaysByItself = true;
        host.Tick(3);
        Assert.Empty(diary);

        tween.Play();
        host.Tick();

        Assert.Equal(["4 done"], diary);
    }

    [Fact]
    public void A_movement_ends_with_what_it_moves()
    {
        var tween = spoon.MoveTo(Vector3.UnitX, 1);
        // Destroyed before the first tick, far from the movement's end, so only the loss of its
        // object can end the tween.
        spoon.SceneObject.Destroy();
        host.Tick(2);

        Assert.True(tween.IsOver);
    }

    [Fact]
    public void A_faulty_callback_stops_neither_its_tween_nor_the_others()
    {
        // The exception in OnComplete must neither keep this tween's own OnKill from running nor
        // hold up the second tween.
        Wait(0)
            .OnComplete(() => throw new InvalidOperationException("spilt milk"))
            .OnKill(() => Note("first"));
        Wait(0).OnComplete(() => Note("second"));

        host.Tick(2);

        Assert.Equal(["1 first", "1 second"], diary);
        Assert.NotEmpty(host.TakeFaults());
    }

    [Fact]
    public void Turning_takes_the_short_way_and_added_degrees_the_long_one()
    {
        spoon.LocalRotation = Turn.Euler(0, 350, 0);
        // From 350 to 10 degrees the short way is 20 degrees through 0, so half way is no rotation
        // at all. The long way would be at 180 there.
        spoon.TurnTo(Turn.Euler(0, 10, 0), 0.2).Eased(Ease.Linear);
        host.RunFor(0.1);
        Assert.Equal(0, Turn.AngleBetween(Quaternion.Identity, spoon.Rotation), 0.1);

        // Lets the first turn finish, so that the second begins at exactly 10 degrees.
        host.RunFor(0.2);
        // A full circle ends in the rotation it began with, so blending between the two would not
        // move the spoon. Half way it has to stand 180 degrees from its start.
        spoon.TurnBy(new(0, 360, 0), 0.2).Eased(Ease.Linear);
        host.RunFor(0.1);
        Assert.Equal(180, Turn.AngleBetween(Turn.Euler(0, 10, 0), spoon.Rotation), 0.1);
    }

    [Fact]
    public void Jumps_punches_and_shakes_end_exactly_where_they_should()
    {
        spoon.JumpTo(new(1, 0, 0), height: 0.5f, jumps: 2, 0.4);
        spoon.PunchScale(new(0.2f), 0.5);
        var lid = host.World.Scenes.Active.Add("Lid").Transform;
        lid.Shake(new(0.1f), 0.3);
        var (highest, widest, farthest) = (0f, 0f, 0f);
        // Fifteen ticks are 0.5 s, the length of the punch and the longest of the three movements.
        for (var i = 0; i < 15; i++)
        {
            host.Tick();
            highest = Math.Max(highest, spoon.Position.Y);
            widest = Math.Max(widest, spoon.LocalScale.X);
            farthest = Math.Max(farthest, lid.Position.Length());
        }

        // Heights are seen only at the ends of ticks, so the peak of 0.5 may be missed by a
        // little.
        Assert.InRange(highest, 0.4f, 0.5f);
        Assert.InRange(widest, 1.1f, 1.2f);
        // A shake of 0.1 on all three axes reaches at most about 0.173 from its place.
        Assert.InRange(farthest, 0.01f, 0.18f);
        Assert.Equal(0, Vector3.Distance(new(1, 0, 0), spoon.Position), 1e-5);
        Assert.Equal(0, Vector3.Distance(Vector3.One, spoon.LocalScale), 1e-5);
        Assert.Equal(Vector3.Zero, lid.Position);
    }

    [Fact]
    public void Every_ease_begins_at_0_and_ends_at_1()
    {
        // Goes through the enum itself, so a newly added ease is tested without a change here.
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // Measured just inside the ends, because from 0 down and from 1 up the result is held
            // at 0 and 1, which could hide a curve that jumps there.
            Assert.True(
                MathF.Abs(ease.At(0.0001f)) < 0.01f,
                $"{ease} begins at {ease.At(0.0001f)}"
            );
            Assert.True(
                MathF.Abs(1 - ease.At(0.9999f)) < 0.01f,
                $"{ease} ends at {ease.At(0.9999f)}"
            );
            Assert.Equal((0, 1), (ease.At(-1), ease.At(2)));
        }
        Assert.Equal(0.75f, Ease.OutQuad.At(0.5f), 1e-5);
        // Between its ends a curve may exceed 1; holding it there would take away the overshoot.
        Assert.True(Ease.OutBack.At(0.7f) > 1);
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        for (var i = 0; i < 20; i++)
            spoon.MoveTo(Vector3.UnitX, 100);
        new Sequence().Append(spoon.PunchScale(Vector3.One, 100));
        // One-time allocations happen in these ticks, outside the measurement. With 100 s to go,
        // no tween ends during it either.
        host.Tick(30);

        Assert.Equal(0, Memory.TakenBy(() => host.Tick(30)));
    }

    private static Sequence Wait(double seconds) => new Sequence().Wait(seconds);

    private void Note(string what) => diary.Add($"{host.World.Clock.Frame} {what}");
}
