using System.Collections;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// Work spread over ticks. It may yield nothing (the next tick), a <see cref="Wait"/>, or another routine's steps,
/// which then run to their end first.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();
    private readonly Component? owner;
    private readonly int rests;
    private long wakeFrame;
    private Func<bool>? condition;

    internal Routine(IEnumerator first, Component? owner)
    {
        First = first;
        steps.Push(first);
        this.owner = owner;
        rests = owner?.SceneObject.Rests ?? 0;
    }

    internal IEnumerator First { get; }

    public bool IsRunning { get; private set; } = true;

    /// <summary>No step follows; the one that runs now goes on to its next yield.</summary>
    public void Stop() => IsRunning = false;

    internal void Advance(Clock clock)
    {
        if (!IsRunning || clock.Frame < wakeFrame)
            return;
        try
        {
            if (condition?.Invoke() == false)
                return;
            condition = null;
            while (IsRunning && steps.TryPeek(out var top))
            {
                if (!top.MoveNext())
                {
                    steps.Pop();
                    continue;
                }
                if (top.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                if (top.Current is Wait wait)
                {
                    wakeFrame = clock.Frame + Math.Max(1, wait.Frames);
                    condition = wait.Condition;
                }
                return;
            }
            IsRunning = false;
        }
        catch (Exception fault)
        {
            IsRunning = false;
            LogFault(fault);
            // The steps that waited for the failed one get to what they must do in any case.
            foreach (var step in steps)
                try
                {
                    (step as IDisposable)?.Dispose();
                }
                catch (Exception next)
                {
                    LogFault(next);
                }
        }
    }

    /// <summary>The owner's object was destroyed, or has fallen asleep, if only for a moment.</summary>
    internal bool HasLostOwner =>
        owner != null
        && (
            owner.IsGone || !owner.SceneObject.ActiveInHierarchy || owner.SceneObject.Rests != rests
        );

    private void LogFault(Exception fault) => Log.Fault(owner as object ?? "Routine", fault);
}

/// <summary>What a routine may wait for.</summary>
public sealed class Wait
{
    internal int Frames { get; private init; }
    internal Func<bool>? Condition { get; private init; }

    public static Wait ForSeconds(double seconds) => new() { Frames = Clock.FramesIn(seconds) };

    public static Wait ForFrames(int frames) => new() { Frames = frames };

    /// <summary>Asked once a tick, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new() { Condition = condition };
}

/// <summary>All routines of a world.</summary>
public sealed class Routines
{
    private readonly List<Routine> running = [];
    private readonly List<Routine> arriving = [];

    /// <summary>The first step runs at once. Routines with an owner end when it is switched off.</summary>
    public Routine Start(IEnumerator steps, Component? owner = null)
    {
        var routine = new Routine(steps, owner);
        routine.Advance(World.Current.Clock);
        if (routine.IsRunning)
            arriving.Add(routine);
        return routine;
    }

    internal void Admit()
    {
        running.AddRange(arriving);
        arriving.Clear();
    }

    internal void Run()
    {
        var clock = World.Current.Clock;
        var calls = new SlowTick.Calls();
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].HasLostOwner)
                running[i].Stop();
            running[i].Advance(clock);
            calls.Done(running[i].First);
        }
        calls.End();
        running.RemoveAll(static routine => !routine.IsRunning);
    }
}
