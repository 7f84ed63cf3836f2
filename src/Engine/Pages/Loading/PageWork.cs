namespace Saucepan.Engine.Pages.Loading;

/// <summary>
/// Work on a stranger's page, which may take any time and throw anything. It has a thread of its own, so that a page
/// that never ends doesn't take one from the pool. Disposing gives it up.
/// </summary>
internal sealed class PageWork<T> : IDisposable
    where T : class
{
    private const int StackBytes = 32 << 20;

    private readonly CancellationTokenSource stop;
    private volatile T? result;
    private volatile string? fault;

    /// <param name="waits">Returns only when it is over, for a clock that is moved by hand.</param>
    public PageWork(Func<CancellationToken, T> work, TimeSpan limit, bool waits)
    {
        stop = new(limit);
        var thread = new Thread(() => Run(work), StackBytes) { IsBackground = true, Name = "Page" };
        thread.Start();
        if (waits && !thread.Join(limit))
            stop.Cancel();
    }

    public bool IsOver => result != null || fault != null || stop.IsCancellationRequested;

    /// <summary>Null if it failed or took too long.</summary>
    public T? Result => result;

    public string Fault => fault ?? "It took too long";

    public void Dispose() => stop.Cancel();

    private void Run(Func<CancellationToken, T> work)
    {
        try
        {
            result = work(stop.Token);
        }
        catch (Exception failure)
        {
            fault = failure is OperationCanceledException ? Fault : failure.Message;
        }
    }
}
