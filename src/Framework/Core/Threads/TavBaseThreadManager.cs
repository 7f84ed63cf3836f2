using System.Collections;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>
/// Takes work to other threads, a few at a time, and brings their answers back to the main thread.
/// </summary>
public sealed class TavBaseThreadManager : Behaviour, IUpdated
{
    public const int maxThreads = 8;

    private static readonly PerWorld<TavBaseThreadManager?> current = new();

    private readonly List<Action> actions = [];
    private readonly List<Action> currentActions = [];
    private readonly List<DelayedQueueItem> delayed = [];
    private readonly List<DelayedQueueItem> currentDelayed = [];
    private int numThreads;

    public static TavBaseThreadManager Current =>
        current.Value ??= PersistentObject.With<TavBaseThreadManager>();

    /// <summary>
    /// Runs the action with the next frame, or at the first frame after that many seconds. Without a delay it may be
    /// called from any thread that the game has started, once the manager exists.
    /// </summary>
    public static void QueueOnMainThread(Action action, float time = 0)
    {
        var manager = Current;
        if (time == 0)
            lock (manager.actions)
                manager.actions.Add(action);
        else
            lock (manager.delayed)
                manager.delayed.Add(new(manager.World.Clock.Frame + Clock.FramesIn(time), action));
    }

    /// <summary>Runs the action on another thread as soon as one of the places is free.</summary>
    public static void RunAsync(Action action) => Current.StartRoutine(Current.AddToPool(action));

    public void OnUpdate()
    {
        lock (actions)
        {
            currentActions.Clear();
            currentActions.AddRange(actions);
            actions.Clear();
        }
        // Outside the lock, so that they may hand over more.
        foreach (var action in currentActions)
            Run(action);

        lock (delayed)
        {
            currentDelayed.Clear();
            foreach (var item in delayed)
                if (item.Frame <= World.Clock.Frame)
                    currentDelayed.Add(item);
            foreach (var item in currentDelayed)
                delayed.Remove(item);
        }
        foreach (var item in currentDelayed)
            Run(item.Action);
    }

    private IEnumerator AddToPool(Action action)
    {
        while (Volatile.Read(ref numThreads) >= maxThreads)
            yield return null;
        Interlocked.Increment(ref numThreads);
        ThreadPool.QueueUserWorkItem(_ => RunAction(action));
    }

    private void RunAction(Action action)
    {
        Run(action);
        Interlocked.Decrement(ref numThreads);
    }

    /// <summary>One that fails must not take the others with it.</summary>
    private static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception fault)
        {
            Log.Fault(nameof(TavBaseThreadManager), fault);
        }
    }

    private readonly record struct DelayedQueueItem(long Frame, Action Action);
}
