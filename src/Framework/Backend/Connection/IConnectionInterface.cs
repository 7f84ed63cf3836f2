namespace Tav.Base.Connection;

/// <summary>What a module offers so that the connection state waits for it.</summary>
public interface IConnectionInterface
{
    event Action<IConnectionInterface> OnReadyToGoOnline;

    event Action<string> OnConnectionErrorOccurred;

    event Action<IConnectionInterface, TryAgainConnectionPopupConfig> OnTryAgainPopupRequested;

    /// <summary>Tells the reason.</summary>
    event Action<IConnectionInterface, string> OnFailedToConnectOnline;

    /// <summary>Tells the name of the analytics event that gets the duration.</summary>
    event Action<string> OnConnectionDurationAfterBackendDataEventRequested;

    string TargetModuleKey { get; }
}

public static class TavBaseConnectionErrors
{
    public const string DataFetchingErrorPrefix = "BaseCDF";
    public const string ConnectToTavBackendFailed = "ConnectToTavBackendFailed";
    public const string ConnectToTavBackendCanceledByUser = "ConnectToTavBackendCanceledByUser";
    public const string DataFetchNotAllowed = "DataFetchNotAllowed";
}

/// <summary>How an attempt to connect ended, and after how many seconds.</summary>
public sealed record ConnectionResult(bool IsOnline, int ConnectionTime);
