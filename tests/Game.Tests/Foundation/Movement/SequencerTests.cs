/*
 * Checks the order in which a Sequence runs its routines and calls back. The routines and the
 * callbacks all write into one diary, so a single list shows how they interleave. The constructor
 * ties the sequence to a Runner in the active scene, and the host's ticks drive it.
 */
using System.Collections;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Sequencer;

namespace Saucepan.Game.Tests.Foundation.Movement;

public sealed class SequencerTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly List<string> diary = [];
    private readonly Sequence sequence;

    public SequencerTests()
    {
        sequence = Sequence
            .Create(host.World.Scenes.Active.Add("Runner").Add<Runner>())
            .OnPlay(() => diary.Add("play"))
            .OnComplete(() => diary.Add("complete"))
            .OnKill(() => diary.Add("kill"));
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Routines_run_one_after_another_and_wait_while_it_is_paused()
    {
        // An iterator runs nothing until it is first advanced, so making it leaves no entry. The
        // variable is kept because Remove needs the same object.
        var skipped = Work("skipped");
        sequence
            .Append(Work("a"))
            .Append(Work("c"))
            .Insert(Work("b"), 1)
            .Append(skipped)
            .Remove(skipped);
        sequence.IsPaused = true;
        host.Tick(5);
        // The first routine has already begun, and still counts as index 0 for Insert: b at 1
        // comes before c.
        Assert.Equal(["a"], diary);

        sequence.Play();
        host.Tick(5);

        Assert.Equal(["a", "play", "b", "c", "complete"], diary);
        Assert.False(sequence.IsRunning);
    }

    [Fact]
    public void Once_over_it_runs_nothing_more()
    {
        sequence.Append(Work("a"));
        host.Tick();
        sequence.Kill();
        sequence.Append(Work("late"));
        host.Tick(3);

        // Kill calls OnKill first and then OnComplete as well.
        Assert.Equal(["a", "kill", "complete"], diary);
    }

    private IEnumerator Work(string name)
    {
        diary.Add(name);
        yield return Wait.ForFrames(2);
    }

    private sealed class Runner : Behaviour;
}
