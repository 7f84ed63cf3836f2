/*
 * Checks how a Sequence strings steps together: when they start and end, what pausing, killing and
 * completing do to the remaining ones, and how a walk along waypoints reports its progress. Tests
 * build a sequence at frame 0, move the host by ticks and compare the diary, whose entries begin
 * with the frame. A tick is a thirtieth of a second, so 0.1 s ends in tick 3. Many steps are plain
 * waits made by Step, which leave a note when they complete.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;

namespace Saucepan.Engine.Tests.Tweens;

public sealed class SequenceTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> diary = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Steps_share_the_tick_in_which_one_ends_and_the_next_begins()
    {
        // Half a tick each: two fit into one.
        var sequence = new Sequence();
        for (var i = 1; i <= 4; i++)
        {
            // A for loop has one variable for all its rounds, and the callbacks run after it has
            // ended; without the copy they would all note 5.
            var number = i;
            sequence.Append(
                new Sequence()
                    .Wait(Clock.Delta / 2)
                    .OnStart(() => Note($"start {number}"))
                    .OnComplete(() => Note($"end {number}"))
            );
        }
        sequence.OnComplete(() => Note("all"));

        host.Tick(4);

        // Two half ticks fill tick 1 exactly, and the third step already starts on that border. It
        // ends half way through tick 2, where the fourth takes up the remaining half.
        Assert.Equal(
            [
                "1 start 1",
                "1 end 1",
                "1 start 2",
                "1 end 2",
                "1 start 3",
                "2 end 3",
                "2 start 4",
                "2 end 4",
                "2 all",
            ],
            diary
        );
    }

    [Fact]
    public void Steps_without_length_run_in_their_place()
    {
        new Sequence()
            .Append(() => Note("a"))
            .Append(() => Note("b"))
            .Wait(0.1)
            .Append(() => Note("c"))
            .OnComplete(() => Note("end"));

        host.RunFor(0.3);

        // Callbacks have no length, so a and b share tick 1, and c runs in tick 3, where the wait
        // ends.
        Assert.Equal(["1 a", "1 b", "3 c", "3 end"], diary);
    }

    [Fact]
    public void Joined_tweens_run_together_and_the_longest_counts()
    {
        // Join starts its step together with the one before. The last step waits for the longer of
        // the two: 6 ticks, then 3 more make 9.
        new Sequence().Append(Step(0.1, "short")).Join(Step(0.2, "long")).Append(Step(0.1, "last"));

        host.RunFor(1);

        Assert.Equal(["3 short", "6 long", "9 last"], diary);
    }

    [Fact]
    public void A_step_that_pauses_the_sequence_at_its_start_keeps_its_full_length()
    {
        var sequence = new Sequence();
        // The wait ends half way through tick 2, where the step's start pauses the whole sequence.
        // Played again at frame 10, the step still needs its three ticks and ends in 13.
        sequence
            .Wait(Clock.Delta * 1.5)
            .Append(Step(0.1, "served").OnStart(sequence.Pause))
            .Append(() => Note("after"));
        host.Tick(10);
        Assert.Empty(diary);

        sequence.Play();
        host.Tick(10);

        Assert.Equal(["13 served", "13 after"], diary);
    }

    [Fact]
    public void A_step_that_pauses_and_plays_in_one_breath_loses_no_time()
    {
        var sequence = new Sequence();
        sequence.Append(
            Step(0.1, "passed")
                .OnStart(() =>
                {
                    // Had the pause swallowed the rest of the tick, the step would end in tick 4
                    // instead of 3.
                    sequence.Pause();
                    sequence.Play();
                })
        );

        host.Tick(5);

        Assert.Equal(["3 passed"], diary);
    }

    [Fact]
    public void Killing_a_sequence_kills_its_steps_and_the_rest_never_runs()
    {
        Sequence sequence = new();
        // Kills the sequence from inside its own turn. The next step has no length and would have
        // run in this very tick, so its missing note shows that the rest is dropped. The
        // sequence's OnKill comes before that of its step.
        sequence
            .Append(() => sequence.Kill())
            .Append(Step(0, "never").OnKill(() => Note("killed")))
            .OnKill(() => Note("over"));

        host.Tick(5);

        Assert.Equal(["1 over", "1 killed"], diary);
    }

    [Fact]
    public void Completing_on_kill_runs_every_remaining_step_even_one_that_would_wait()
    {
        var sequence = new Sequence();
        sequence
            .Append(Step(0.5, "one"))
            .Append(Step(0.5, "two").OnStart(sequence.Pause))
            .Append(() => Note("three"));
        host.Tick();

        // Only one tick of the full second has passed, so all three notes carry frame 1. The pause
        // in the second step's start must not stop the completion.
        sequence.Kill(complete: true);

        Assert.Equal(["1 one", "1 two", "1 three"], diary);
        Assert.True(sequence.IsComplete);
    }

    [Fact]
    public void A_walk_tells_every_waypoint_once_at_its_place_and_the_last_before_its_end()
    {
        var walker = host.World.Scenes.Active.Add("Walker").Transform;
        // The second and third point lie so close together that one tick passes both.
        Vector3[] way = [new(0, 0, 1), new(0, 0, 1.001f), new(0, 0, 1.002f), new(3, 0, 1.002f)];
        // The path is 4.002 long and takes 30 ticks, so its first leg ends after about 7.5 ticks,
        // in tick 8, together with the two points just behind it. Index 0 is the starting place,
        // and index 1 the first point of the array.
        walker
            .Follow(way, 1)
            .OnWaypoint(i => Note($"{i} at {walker.Position.X:0.0}, {walker.Position.Z:0.000}"))
            .OnComplete(() => Note("end"));

        host.RunFor(0.5);
        // Half the time covers 2.001 of the path; less the 1.002 before the corner, this leaves
        // 0.999 along X.
        Assert.Equal(1, walker.Position.X, 0.02);
        host.RunFor(1);

        Assert.Equal(
            [
                "1 0 at 0.0, 0.000",
                "8 1 at 0.0, 1.000",
                "8 2 at 0.0, 1.001",
                "8 3 at 0.0, 1.002",
                "30 4 at 3.0, 1.002",
                "30 end",
            ],
            diary
        );
    }

    [Fact]
    public void A_walk_may_be_replaced_from_inside_its_own_waypoint()
    {
        var walker = host.World.Scenes.Active.Add("Walker").Transform;
        Sequence path = new();
        path.Append(
            walker
                .Follow([Vector3.UnitX, 2 * Vector3.UnitX], 0.2)
                .OnWaypoint(i =>
                {
                    Note($"old {i}");
                    // The start is reported too, as 0; only the first real waypoint, half way in
                    // tick 3, replaces the walk.
                    if (i != 1)
                        return;
                    path.Kill();
                    // Begins where the old walk was stopped, at (1, 0, 0). Made during the tweens'
                    // turn, it first moves in tick 4 and arrives in tick 6.
                    path = new Sequence().Append(
                        walker
                            .Follow([Vector3.UnitX + Vector3.UnitZ], 0.1)
                            .OnWaypoint(k => Note($"new {k}"))
                    );
                })
                .OnComplete(() => Note("old end"))
        );

        host.RunFor(1);

        Assert.Equal(["1 old 0", "3 old 1", "4 new 0", "6 new 1"], diary);
        Assert.Equal(new(1, 0, 1), walker.Position);
    }

    /// <summary>
    /// Moves nothing; it only takes its time and tells when it is over. With 0 seconds it is a step
    /// without length.
    /// </summary>
    private Sequence Step(double seconds, string name) =>
        new Sequence().Wait(seconds).OnComplete(() => Note(name));

    private void Note(string what) => diary.Add($"{host.World.Clock.Frame} {what}");
}
