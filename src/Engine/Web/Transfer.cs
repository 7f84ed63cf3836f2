namespace Saucepan.Engine.Web;

/// <summary>One request and its answer, as the main thread sees them. Disposing it ends its connection.</summary>
public sealed class Transfer : IDisposable
{
    private readonly IConnection? connection;
    private readonly string refusal = "";

    internal Transfer(Uri address, IConnection connection)
    {
        this.connection = connection;
        State = new() { Address = address };
    }

    internal Transfer(Uri? address, string refusal)
    {
        this.refusal = refusal;
        State = new() { Address = address };
    }

    /// <summary>Changes once a tick, so no transfer is done inside the call that starts it.</summary>
    public TransferState State { get; private set; }

    internal bool IsConnected => connection != null && !State.IsDone;

    /// <summary>The next poll will find it done.</summary>
    internal bool HasArrived => IsConnected && connection!.State.IsDone;

    public void Dispose()
    {
        connection?.Dispose();
        if (!State.IsDone)
            State = State.Failed("The transfer was stopped");
    }

    internal void Poll()
    {
        if (!State.IsDone)
            State = connection?.State ?? State.Failed(refusal);
    }
}
