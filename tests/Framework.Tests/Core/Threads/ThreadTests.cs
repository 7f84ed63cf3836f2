/*
 * Checks the work that runs beside the game or spread over its frames: the thread manager, tasks
 * made of steps, and the thread pool. The manager and the tasks move on only while the game ticks,
 * so the tests tick by hand, also while they wait for a worker. What happened is collected in done
 * or in counters; those that workers change are accessed through Interlocked and Volatile.
 */
using System.Collections;
using Tav.Base;

namespace Saucepan.Framework.Tests.Core.Threads;

public sealed class ThreadTests : IDisposable
{
    private readonly FrameworkGame game = new();
    private readonly List<string> done = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void At_most_eight_actions_run_beside_the_game()
    {
        // Keeps each action that has begun from ending, so that the eight places stay taken.
        using var gate = new SemaphoreSlim(0);
        var begun = 0;
        for (var i = 0; i < 9; i++)
            TavBaseThreadManager.RunAsync(() =>
            {
                Interlocked.Increment(ref begun);
                gate.Wait();
            });
        game.RunFor(1);
        Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref begun) == 8, 10_000));
        // Gives the ninth action time to begin wrongly before the count is checked again.
        game.RunFor(1);
        Assert.Equal(8, Volatile.Read(ref begun));

        // Frees one place. The wait below ticks the game as it looks, so the manager can begin the
        // ninth action.
        gate.Release();
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    game.Tick();
                    return Volatile.Read(ref begun) == 9;
                },
                10_000
            )
        );
        // Seven of the first eight and the ninth are still waiting, so eight releases let them
        // end.
        gate.Release(8);
    }

    [Fact]
    public void A_worker_s_answer_comes_back_to_the_game_s_thread()
    {
        var home = Environment.CurrentManagedThreadId;
        var answeredOn = 0;
        TavBaseThreadManager.RunAsync(() =>
            TavBaseThreadManager.QueueOnMainThread(() =>
                answeredOn = Environment.CurrentManagedThreadId
            )
        );
        // The result of the wait is not needed: if time runs out, answeredOn is still 0 and the
        // assertion fails. The ticks run on this thread, which is where the answer must arrive.
        SpinWait.SpinUntil(
            () =>
            {
                game.Tick();
                return answeredOn != 0;
            },
            10_000
        );
        Assert.Equal(home, answeredOn);
    }

    [Fact]
    public void A_failing_action_does_not_take_the_others_with_it()
    {
        // The first call makes the manager, which starts in that tick.
        TavBaseThreadManager.QueueOnMainThread(() => { });
        game.Tick(2);
        // Throws first in the queue, so the actions behind it show that the round goes on. The
        // failure is still logged and recorded once.
        TavBaseThreadManager.QueueOnMainThread(() => throw new InvalidOperationException("no"));
        TavBaseThreadManager.QueueOnMainThread(() =>
        {
            done.Add("first");
            // Queued while the queue is being worked off, so it has to wait for the next tick.
            TavBaseThreadManager.QueueOnMainThread(() => done.Add("next frame"));
        });
        TavBaseThreadManager.QueueOnMainThread(() => done.Add("later"), time: 1);
        game.Tick();
        Assert.Equal(["first"], done);
        game.Tick();
        Assert.Equal(["first", "next frame"], done);
        game.RunFor(1);
        Assert.Equal(["first", "next frame", "later"], done);
        Assert.Single(game.Lines, line => line.Contains("TavBaseThreadManager: System.Invalid"));
        Assert.Single(game.TakeFaults());
    }

    /// <summary>
    /// One delay is begun in each of 60 successive frames. At 30 frames a second, 0.1 seconds must
    /// be 3 frames from each of them, without one more or less through rounding of the clock.
    /// </summary>
    [Fact]
    public void A_delay_is_equally_long_whenever_it_begins()
    {
        TavBaseThreadManager.QueueOnMainThread(() => { });
        var waits = new List<long>();
        for (var i = 0; i < 60; i++)
        {
            game.Tick();
            var begin = game.World.Clock.Frame;
            TavBaseThreadManager.QueueOnMainThread(
                () => waits.Add(game.World.Clock.Frame - begin),
                time: 0.1f
            );
        }
        game.RunFor(1);
        Assert.Equal(Enumerable.Repeat(3L, 60), waits);
    }

    /// <summary>
    /// The first step waits for a tick. Two ticks give 1 and 2, the three during the pause give
    /// nothing, and the one after it gives 3. Count has no end, so only Stop finishes the task,
    /// which is reported as ended by hand.
    /// </summary>
    [Fact]
    public void A_task_can_be_held_and_ended()
    {
        var task = new TavBaseTask(Count(), autoStart: true);
        task.Finished += manual => done.Add($"over, by hand: {manual}");
        Assert.Empty(done);
        game.Tick(2);
        task.Pause();
        game.Tick(3);
        Assert.Equal(["1", "2"], done);
        task.Unpause();
        game.Tick();
        task.Stop();
        game.Tick(2);
        Assert.Equal(["1", "2", "3", "over, by hand: True"], done);
    }

    /// <summary>
    /// The handler can still be added after an automatic start, because the end is reported in the
    /// next tick.
    /// </summary>
    [Fact]
    public void A_task_without_steps_is_over_after_one_frame()
    {
        var task = new TavBaseTask(Array.Empty<object>().GetEnumerator(), autoStart: true);
        task.Finished += manual => done.Add($"over, by hand: {manual}");
        game.Tick();
        Assert.Equal(["over, by hand: False"], done);
    }

    [Fact]
    public void A_pool_does_all_that_was_queued_before_it_ends()
    {
        var sum = 0;
        var pool = new TavBaseThreadPool(2);
        for (var i = 1; i <= 100; i++)
        {
            // The loop variable is shared by the lambdas, so each needs its own copy for the sum
            // to be right.
            var number = i;
            pool.QueueTask(() => Interlocked.Add(ref sum, number));
        }
        // Returns only when the queued work is done, so the sum 1 + 2 + ... + 100 = 5050 can be
        // read at once. From then on new work is refused.
        pool.Dispose();
        Assert.Equal(5050, sum);
        Assert.Throws<ObjectDisposedException>(() => pool.QueueTask(() => { }));
    }

    private IEnumerator Count()
    {
        for (var i = 1; ; i++)
        {
            done.Add(i.ToString());
            yield return null;
        }
    }
}
