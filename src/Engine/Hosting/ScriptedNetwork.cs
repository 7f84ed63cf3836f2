using System.Text;
using Saucepan.Engine.Web;

namespace Saucepan.Engine.Hosting;

/// <summary>A network for tests. Its connections stay silent until the test answers them, and take no real time.</summary>
/// <param name="script">Sees every connection as it is opened, and may answer it there.</param>
public sealed class ScriptedNetwork(Action<ScriptedConnection>? script = null) : INetwork
{
    /// <summary>All that were ever opened, in order.</summary>
    public List<ScriptedConnection> Connections { get; } = [];

    public bool TakesRealTime => false;

    public IConnection Open(Uri address, TransferRequest request)
    {
        var connection = new ScriptedConnection(address, request);
        Connections.Add(connection);
        script?.Invoke(connection);
        return connection;
    }
}

public sealed class ScriptedConnection(Uri address, TransferRequest request) : IConnection
{
    public Uri Address => address;

    public TransferRequest Request => request;

    public TransferState State { get; private set; } = new() { Address = address };

    /// <summary>The game has hung up.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>More of the body arrives, but not its end.</summary>
    public void Send(byte[] bytes) =>
        State = State with { Body = (byte[])[.. State.Body.Span, .. bytes] };

    public void Answer(string text, int status = 200) =>
        Answer(Encoding.UTF8.GetBytes(text), status);

    public void Answer(byte[] bytes, int status = 200)
    {
        Send(bytes);
        State = State with { IsDone = true, Status = status };
    }

    public void Fail(string error = "Connection refused") => State = State.Failed(error);

    public void Dispose() => IsClosed = true;
}
