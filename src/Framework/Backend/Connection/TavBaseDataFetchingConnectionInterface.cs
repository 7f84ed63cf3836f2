/*
 * Turns the backend fetch events into the connection events that the manager listens to. A failure
 * either asks for a try-again popup or, without the connection screen, requests another fetch
 * silently up to a limit. Success, a fetch that is not allowed, the player's refusal and the spent
 * limit each end the following: the handlers are unsubscribed first and then the outcome is
 * raised.
 */
using Tav.Base.Connection.Core;
using Tav.Base.EventAggregator;
using static Tav.Base.Connection.TavBaseConnectionErrors;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.Base.Connection;

/// <summary>Follows the backend's fetch, has it tried again, and reports exactly one outcome.</summary>
public sealed class TavBaseDataFetchingConnectionInterface : IConnectionInterface
{
    /// <summary>
    /// Counts the silent retries, not the first fetch: failures 1 to 6 each request another, and
    /// the seventh gives up. The popup path has no such limit, as the player decides there.
    /// </summary>
    public const int MaxDataFetchingAttempts = 6;

    private readonly bool isConnectionScreenEnabled;
    /// <summary>
    /// Stays true after the first start, so a repeated fetch does not announce itself as a new
    /// connection.
    /// </summary>
    private bool isTracking;
    private int silentRetries;

    public TavBaseDataFetchingConnectionInterface(bool isConnectionScreenEnabled)
    {
        this.isConnectionScreenEnabled = isConnectionScreenEnabled;
        GetEvent<OnDataFetchStartedEvent>().Subscribe(HandleStarted);
        GetEvent<OnDataFetchFailureEvent>().Subscribe(HandleFailure);
        GetEvent<OnDataFetchedEvent>().Subscribe(HandleFetched);
        GetEvent<OnDataFetchNotAllowedEvent>().Subscribe(HandleNotAllowed);
    }

    /// <summary>Only for the first fetch.</summary>
    public event Action? OnDataFetchingStarted;

    public event Action<IConnectionInterface>? OnReadyToGoOnline;

    public event Action<
        IConnectionInterface,
        TryAgainConnectionPopupConfig
    >? OnTryAgainPopupRequested;

    public event Action<IConnectionInterface, string>? OnFailedToConnectOnline;

    // The fetch has nothing to tell by these two.
    event Action<string> IConnectionInterface.OnConnectionErrorOccurred
    {
        add { }
        remove { }
    }

    event Action<string> IConnectionInterface.OnConnectionDurationAfterBackendDataEventRequested
    {
        add { }
        remove { }
    }

    public string TargetModuleKey => TavBase.TavBaseName;

    public int TryAgainPopupShowCount { get; private set; }

    private static void Log(string message) =>
        TavBaseConnectionManager.TavBaseConnectionLogger.Log(
            nameof(TavBaseDataFetchingConnectionInterface),
            message
        );

    private void HandleStarted()
    {
        if (isTracking)
            return;
        isTracking = true;
        OnDataFetchingStarted?.Invoke();
    }

    private void HandleFailure(int code)
    {
        TavBaseConnectionAnalyticsLogger.LogBackendError(code);
        if (isConnectionScreenEnabled)
            RequestTryAgainPopup(code);
        else if (silentRetries < MaxDataFetchingAttempts)
        {
            // The counter advances inside the logged text. Removing this line without moving the
            // increment would make the retries endless.
            Log($"Data fetching failed, will retry in background. Retry Count: {++silentRetries}");
            GetEvent<OnDataReFetchRequestedEvent>().Publish();
        }
        else
        {
            Log("Data fetching retry limit reached, no more retrying, going offline.");
            Fail(ConnectToTavBackendFailed);
        }
    }

    /// <summary>
    /// Only asks; the manager passes the request on while the state is Pending. The watermark ends
    /// with the backend's code, such as -1 when no readable answer came.
    /// </summary>
    private void RequestTryAgainPopup(int code) =>
        OnTryAgainPopupRequested?.Invoke(
            this,
            new()
            {
                Message = TavBaseConnectionLocalizedMessages.ConnectToTavBackendFailedPopupMessage,
                Watermark = DataFetchingErrorPrefix + code,
                PopupReason = ConnectToTavBackendFailed,
                CancelButtonText = TavBaseConnectionLocalizedMessages.PlayOffline,
                PopupShownCallback = HandlePopupShown,
                TryAgainCallback = HandlePopupClosed,
            }
        );

    /// <summary>
    /// Counts popups that were really shown rather than requested, which is the number the manager
    /// logs at the end.
    /// </summary>
    private void HandlePopupShown()
    {
        TryAgainPopupShowCount++;
        TavBaseConnectionAnalyticsLogger.LogBackendFailedPopup();
    }

    private void HandlePopupClosed(bool tryAgain)
    {
        if (tryAgain)
        {
            // The subscriptions are still in place, so the new fetch comes back through the same
            // handlers and may open the popup again.
            GetEvent<OnDataReFetchRequestedEvent>().Publish();
            return;
        }
        TavBaseConnectionAnalyticsLogger.LogOfflineModeSelected(ConnectToTavBackendCanceledByUser);
        Fail(ConnectToTavBackendCanceledByUser);
    }

    private void HandleFetched()
    {
        // Done before the event, so a fetch that a listener starts in response is no longer
        // followed here.
        Unsubscribe();
        OnReadyToGoOnline?.Invoke(this);
    }

    private void HandleNotAllowed() => Fail(DataFetchNotAllowed);

    /// <summary>
    /// The reason tells the cases apart: retries used up, cancelled by the player, or fetch not
    /// allowed.
    /// </summary>
    private void Fail(string reason)
    {
        Unsubscribe();
        OnFailedToConnectOnline?.Invoke(this, reason);
    }

    /// <summary>
    /// Must mirror the constructor's subscriptions; a handler left out here would go on reacting to
    /// later fetches.
    /// </summary>
    private void Unsubscribe()
    {
        GetEvent<OnDataFetchStartedEvent>().Unsubscribe(HandleStarted);
        GetEvent<OnDataFetchFailureEvent>().Unsubscribe(HandleFailure);
        GetEvent<OnDataFetchedEvent>().Unsubscribe(HandleFetched);
        GetEvent<OnDataFetchNotAllowedEvent>().Unsubscribe(HandleNotAllowed);
    }
}
