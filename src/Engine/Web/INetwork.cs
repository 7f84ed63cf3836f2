namespace Saucepan.Engine.Web;

/// <summary>What carries a world's transfers: <see cref="HttpNetwork"/>, or a script in tests.</summary>
public interface INetwork
{
    /// <summary>Its transfers take real time, however fast the game's clock is moved.</summary>
    bool TakesRealTime { get; }

    /// <summary>Returns at once and never throws; errors are told by the connection's state.</summary>
    IConnection Open(Uri address, TransferRequest request);
}

/// <summary>The network's side of one transfer. Disposing it hangs up.</summary>
public interface IConnection : IDisposable
{
    /// <summary>The newest state; another thread may replace it at any time.</summary>
    TransferState State { get; }
}
