/*
 * Runs queued actions on background threads, with the tasks list as the one lock for both lists
 * and both flags. QueueTask appends and wakes the workers; each worker loops through TryTake, runs
 * its action outside the lock and then rejoins the end of the idle list. Dispose refuses new tasks
 * first, lets the queue drain, and only then sets the flag that ends the workers' loops.
 */
namespace Tav.Base;

/// <summary>
/// A fixed number of threads that take queued work in turn: the oldest task goes to the thread that has been idle
/// longest.
/// </summary>
public sealed class TavBaseThreadPool : IDisposable
{
    private readonly LinkedList<Thread> workers = new();
    private readonly LinkedList<Action> tasks = new();
    private readonly Thread[] threads;
    private bool disallowAdd;
    private bool disposed;

    public TavBaseThreadPool(int size)
    {
        threads = new Thread[size];
        // Threads started here block in TryTake until the lock is released, so the idle list is
        // complete before a worker reads it.
        lock (tasks)
            for (var i = 0; i < size; i++)
            {
                threads[i] = new Thread(Worker) { Name = "Worker " + i, IsBackground = true };
                workers.AddLast(threads[i]);
                threads[i].Start();
            }
    }

    public void QueueTask(Action task)
    {
        lock (tasks)
        {
            if (disposed)
                throw new ObjectDisposedException(
                    null,
                    "This ThreadPool instance has already been disposed"
                );
            if (disallowAdd)
                throw new InvalidOperationException(
                    "This ThreadPool instance is in the process of being disposed, can't add anymore"
                );
            tasks.AddLast(task);
            // Only the thread at the head of the idle list may take the task, so all are woken; a
            // single pulse could reach the wrong one.
            Monitor.PulseAll(tasks);
        }
    }

    /// <summary>Waits until everything queued has been done.</summary>
    public void Dispose()
    {
        lock (tasks)
        {
            if (disallowAdd)
                return;
            disallowAdd = true;
            // TryTake pulses after each removal, which wakes this wait. An empty queue means that
            // the tasks are taken, not that they are done; the joins below wait for those still
            // running.
            while (tasks.Count > 0)
                Monitor.Wait(tasks);
            disposed = true;
            Monitor.PulseAll(tasks);
        }
        // Outside the lock, because a worker needs it to rejoin the list and to see that the pool
        // is disposed.
        foreach (var thread in threads)
            thread.Join();
    }

    private void Worker()
    {
        while (TryTake(out var task))
        {
            try
            {
                task();
            }
            catch (Exception fault)
            {
                Saucepan.Engine.Diagnostics.Log.Fault(Thread.CurrentThread.Name!, fault);
            }
            lock (tasks)
            {
                workers.AddLast(Thread.CurrentThread);
                Monitor.PulseAll(tasks);
            }
        }
    }

    private bool TryTake(out Action task)
    {
        lock (tasks)
        {
            while (!disposed)
            {
                if (workers.First?.Value == Thread.CurrentThread && tasks.First is { } oldest)
                {
                    task = oldest.Value;
                    tasks.RemoveFirst();
                    workers.RemoveFirst();
                    // Wakes the thread that is now at the head, in case more tasks wait, and a
                    // Dispose that waits for the queue to empty.
                    Monitor.PulseAll(tasks);
                    return true;
                }
                Monitor.Wait(tasks);
            }
        }
        task = null!;
        return false;
    }
}
