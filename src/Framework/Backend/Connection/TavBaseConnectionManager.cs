/*
 * Combines the outcome of the backend fetch with the reports of the registered modules into one
 * connection state. Initialize wires the fetch follower, the popups and the overlay together, and
 * should run before the first fetch starts, as the follower hears only events raised after it is
 * built. Once the data is there and each registered module has reported, the outcomes are
 * evaluated and the state leaves Pending. Most handlers do nothing after that. Where offline play
 * is not allowed, a failure leads to the must-close popup and the state stays Pending.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Connection.Core;
using static Tav.Base.Connection.TavBaseConnectionAnalyticsLogger;

namespace Tav.Base.Connection;

public enum TavBaseConnectionState
{
    /// <summary>
    /// Must stay first: as the value 0 it is what ConnectionState holds before a decision.
    /// </summary>
    Pending,
    AllServicesOnline,
    PartiallyOnline,
    Offline,
}

/// <summary>Decides once whether the program goes on with its services on the net, with some of them, or without.</summary>
public sealed class TavBaseConnectionManager
{
    internal static readonly ModuleLogger TavBaseConnectionLogger = new("#58DB8F");

    private static readonly PerWorld<TavBaseConnectionManager> instance = new(() => new());

    private readonly TavBaseConnectionTime time = new(World.Current.Clock);
    private readonly List<IConnectionInterface> modules = [];
    /// <summary>
    /// True for online, false for failed; a module without an entry is still awaited. A later
    /// report replaces an earlier one until the evaluation.
    /// </summary>
    private readonly Dictionary<IConnectionInterface, bool> cameOnline = [];
    private readonly List<string> onlineModuleKeys = [];
    private TavBaseDataFetchingConnectionInterface fetching = null!;
    private TavBaseConnectionPopupHandler popups = null!;
    private TavBaseConnectionLoadingOverlay overlay = null!;
    private bool isInitialized;
    private bool canPlayOffline;
    private bool hasBackendData;

    /// <summary>Raised once, with the final state; never on the way to the must-close popup.</summary>
    public event Action<TavBaseConnectionState>? OnConnectionStatusUpdated;

    public event Action? OnBackendDataFetchingFailed;

    public static TavBaseConnectionManager Instance => instance.Value;

    public TavBaseConnectionState ConnectionState { get; private set; }

    private bool IsPending => ConnectionState == TavBaseConnectionState.Pending;

    public void Initialize()
    {
        if (isInitialized)
            return;
        // Set before the wiring, so a second call cannot build another follower and handle each
        // fetch event twice.
        isInitialized = true;
        Log("Initializing!");
        var settings = TavBase.Instance.RuntimeCoreData.baseInformationData;
        canPlayOffline = settings.canPlayOffline;
        fetching = new(settings.showConnectionScreen);
        fetching.OnDataFetchingStarted += HandleFetchingStarted;
        fetching.OnReadyToGoOnline += _ => HandleFetched();
        fetching.OnTryAgainPopupRequested += HandleTryAgainPopupRequested;
        fetching.OnFailedToConnectOnline += (_, reason) => HandleFetchFailed(reason);
        popups = new(settings);
        overlay = new(settings.showConnectionScreen, time);
        overlay.Initialize();
    }

    /// <summary>
    /// False for every module until the outcomes are evaluated. It can turn true while the
    /// partially-online popup is still open, before the state is decided.
    /// </summary>
    public bool IsModuleOnline(string moduleKey) => onlineModuleKeys.Contains(moduleKey);

    /// <summary>The state then also waits for this module, without a time limit. Ignored once it is decided.</summary>
    public void RegisterConnectionInterface(IConnectionInterface module)
    {
        if (!IsPending)
            return;
        // Register a module once only, since a second time would attach these handlers again and
        // log its reports twice.
        module.OnReadyToGoOnline += HandleModuleOnline;
        module.OnFailedToConnectOnline += HandleModuleFailed;
        module.OnTryAgainPopupRequested += HandleTryAgainPopupRequested;
        module.OnConnectionErrorOccurred += HandleModuleError;
        module.OnConnectionDurationAfterBackendDataEventRequested += name =>
            LogDuration(name, time.TimeSinceBackendDataReceived);
        modules.Add(module);
    }

    private static void Log(string message) =>
        TavBaseConnectionLogger.Log(nameof(TavBaseConnectionManager), message);

    private void HandleFetchingStarted()
    {
        time.StartTrackingConnection();
        overlay.ShowConnectionLoadingOverlay();
    }

    private void HandleTryAgainPopupRequested(
        IConnectionInterface requester,
        TryAgainConnectionPopupConfig config
    )
    {
        if (IsPending)
            popups.TryShowTryAgainPopup(requester.TargetModuleKey, config);
    }

    private void HandleFetched()
    {
        // Must be set before the evaluation below, which refuses to run without it. Modules may
        // have reported earlier, and then this call is the one that completes the set.
        hasBackendData = true;
        time.HandleOnBackendDataFetched();
        Log($"Data Fetching Succeeded after {time.BackendDataFetchingDuration} seconds.");
        LogBackendDuration(time.BackendDataFetchingDuration);
        // With no modules there is nobody left to report, so the state is decided at once.
        if (modules.Count == 0)
            GoOnline(TavBaseConnectionState.AllServicesOnline);
        else
            EvaluateIfAllReported();
    }

    private void HandleFetchFailed(string reason)
    {
        if (!IsPending)
            return;
        Log("Data Fetching Failed - " + reason);
        OnBackendDataFetchingFailed?.Invoke();
        // Modules are not waited for here, as hasBackendData stays false and their reports can no
        // longer lead to an evaluation.
        if (canPlayOffline)
            GoOffline();
        else
            PrepareToClose();
    }

    private void HandleModuleOnline(IConnectionInterface module)
    {
        if (!IsPending)
            return;
        var seconds = time.TimeSinceBackendDataReceived;
        Log(
            $"Connection Interface for {module.TargetModuleKey} connected online after: {seconds} seconds."
        );
        LogModuleDuration(module.TargetModuleKey, seconds);
        cameOnline[module] = true;
        // A try-again popup of this module is pointless once it has an outcome, so it is taken
        // away before the evaluation may open another popup.
        popups.ClearPendingPopups(module.TargetModuleKey);
        EvaluateIfAllReported();
    }

    private void HandleModuleFailed(IConnectionInterface module, string reason)
    {
        if (!IsPending)
            return;
        Log(
            $"Connection interface for {module.TargetModuleKey} failed to connect online after: {time.TimeSinceBackendDataReceived} seconds."
        );
        cameOnline[module] = false;
        popups.ClearPendingPopups(module.TargetModuleKey);
        LogModuleFailed(reason);
        EvaluateIfAllReported();
    }

    private void HandleModuleError(string error)
    {
        if (IsPending)
            LogGenericError(error);
    }

    /// <summary>
    /// Runs after each report and after the fetch, and passes only when the last missing piece
    /// arrives. Say offline play is allowed: A online and B failed gives the popup and then
    /// PartiallyOnline, while both failed gives Offline. If it is not allowed, B's failure alone
    /// leads to the must-close popup.
    /// </summary>
    private void EvaluateIfAllReported()
    {
        if (!hasBackendData || !modules.TrueForAll(cameOnline.ContainsKey))
            return;
        // Stopped before any popup, so the time the player takes to answer is not counted as
        // connecting.
        time.StopTrackingConnection();
        onlineModuleKeys.AddRange(
            cameOnline
                .Where(outcome => outcome.Value)
                .Select(outcome => outcome.Key.TargetModuleKey)
        );
        if (!cameOnline.ContainsValue(false))
            GoOnline(TavBaseConnectionState.AllServicesOnline);
        else if (!canPlayOffline)
            PrepareToClose();
        else if (onlineModuleKeys.Count > 0)
            TavBaseConnectionPopupHandler.ShowPartiallyOnlinePopup(() =>
                GoOnline(TavBaseConnectionState.PartiallyOnline)
            );
        else
            GoOffline();
        // The state is still Pending while a popup is open. With the outcomes emptied, one
        // repeated report from one of several modules does not start a second evaluation.
        cameOnline.Clear();
    }

    private void GoOnline(TavBaseConnectionState state)
    {
        // The popup's callback arrives later, when the state may already be decided.
        if (!IsPending)
            return;
        Log($"Total Connection Duration: {time.ConnectionDuration} seconds.");
        Decide(state);
        LogOverhead(time.TimeSinceBackendDataReceived);
        LogTotalDuration(time.ConnectionDuration);
    }

    private void GoOffline() => Decide(TavBaseConnectionState.Offline);

    private void Decide(TavBaseConnectionState state)
    {
        Log($"Setting Global Connection State To: {state}");
        // Set before the event, so listeners that read ConnectionState or call IsModuleOnline see
        // the final result, with the overlay already closed.
        ConnectionState = state;
        overlay.CloseConnectionLoadingOverlay();
        OnConnectionStatusUpdated?.Invoke(state);
        LogPopupCount(fetching.TryAgainPopupShowCount);
    }

    private void PrepareToClose()
    {
        LogPopupCount(fetching.TryAgainPopupShowCount);
        TavBaseConnectionPopupHandler.ShowAppMustClosePopup();
    }
}
