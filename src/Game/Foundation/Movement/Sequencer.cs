/*
 * Plays enumerators from a queue through one routine on the runner. Append starts Run, which
 * yields the entries in order and calls Complete when Index reaches the end of the queue. Complete
 * and Kill each raise their own event and then share Stop, which empties the queue and marks the
 * sequence as over.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Sequencer;

/// <summary>Runs routines one after another. It serves once: what is added after its end doesn't run.</summary>
public sealed class Sequence : IDisposable
{
    private Routine? main;
    private bool isOver;

    private Sequence(Behaviour runner) => Runner = runner;

    public event Action? OnPlayEvent;
    public event Action? OnCompleteEvent;
    public event Action? OnKillEvent;

    public Behaviour Runner { get; }

    /// <summary>
    /// Played entries stay in the list until Stop, so Index counts them too: with three appended,
    /// Index is 2 while the last one runs.
    /// </summary>
    public List<IEnumerator> Queue { get; } = [];

    public IEnumerator? Current { get; private set; }

    public int Index { get; private set; }

    public bool IsRunning { get; private set; }

    /// <summary>
    /// Looked at only between routines: the current one runs to its end, and then the next is held
    /// back.
    /// </summary>
    public bool IsPaused { get; set; }

    public static Sequence Create(Behaviour runner) => new(runner);

    public Sequence Append(IEnumerator routine)
    {
        Queue.Add(routine);
        if (IsRunning)
            return this;
        IsRunning = true;
        main = Runner.StartRoutine(Run());
        return this;
    }

    /// <summary>
    /// Only queues the routine; unlike Append, it doesn't start Run.
    /// </summary>
    public Sequence Insert(IEnumerator routine, int index)
    {
        Queue.Insert(index, routine);
        return this;
    }

    public Sequence Remove(IEnumerator routine)
    {
        Queue.Remove(routine);
        return this;
    }

    /// <summary>
    /// Lifts a pause and tells the handlers. It starts no routine, as Append does that.
    /// </summary>
    public void Play()
    {
        IsPaused = false;
        OnPlayEvent?.Invoke();
    }

    public void Complete()
    {
        // Handlers are called before Stop, so they still find the queue filled.
        OnCompleteEvent?.Invoke();
        Stop();
    }

    public void Kill()
    {
        OnKillEvent?.Invoke();
        Stop();
    }

    public void Dispose() => Kill();

    public Sequence OnPlay(Action handler)
    {
        OnPlayEvent += handler;
        return this;
    }

    public Sequence OnComplete(Action handler)
    {
        OnCompleteEvent += handler;
        return this;
    }

    public Sequence OnKill(Action handler)
    {
        OnKillEvent += handler;
        return this;
    }

    private IEnumerator Run()
    {
        while (!isOver && Index < Queue.Count)
        {
            Current = Queue[Index];
            yield return Current;
            while (IsPaused)
                yield return null;
            Index++;
        }
        IsRunning = false;
        Complete();
    }

    private void Stop()
    {
        // Never reset, so a Run started later leaves its loop at once.
        isOver = true;
        main?.Stop();
        Queue.Clear();
        IsRunning = false;
    }
}
