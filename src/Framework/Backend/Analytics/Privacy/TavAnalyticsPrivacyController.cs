/*
 * Offers parents a card for switching analytics off, and carries out their choice. Initialize
 * takes the adapters; the card appears once the services may be enabled and the backend has either
 * answered or is known to be missing. An opt-out is an attempt: every adapter left in the list is
 * asked, each answers through an event, and TryFinishAttempt waits for the last answer. Adapters
 * that succeed leave the list, and only when it is empty is the choice stored. The overlay just
 * shows the state, so an attempt goes on when it is closed.
 */
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Web;
using Tav.Analytics.Core.Platforms;
using Tav.Analytics.Core.UI;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.Base.GenericPopup;
using Tav.Base.Language;
using Tav.Base.WebView;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.Analytics.Core;

/// <summary>The privacy card in the parents' center, and the attempt to opt out of all adapters at once.</summary>
public sealed class TavAnalyticsPrivacyController : IServiceImplementer
{
    public const string PrivacyButtonContentName = "TavAnalyticsPrivacyButtonContent";
    public const string PrivacyPolicyURL = $"https://{WebAddress.ShippedHost}/privacy";
    public const string OkLocalizedTextID = "OK";
    public const string OptOutFailedLocalizedTextID = "Something went wrong, please try again.";

    /// <summary>
    /// The answers to the running attempt. It is complete when there are as many as adapters in
    /// sdksToOptOut.
    /// </summary>
    private readonly Dictionary<IOptOutable, bool> sdksWithOptOutResult = [];
    /// <summary>
    /// The adapters still to be opted out. This is the caller's own list, and it shrinks with each
    /// success.
    /// </summary>
    private List<IOptOutable> sdksToOptOut = [];
    private TavAnalyticsPrivacyOverlay? privacyOverlay;
    private bool isTryingToOptOut;
    private bool canLoadService;
    /// <summary>
    /// Decides what the button does: with a backend the adapters are asked to opt out, without one
    /// they are only stopped.
    /// </summary>
    private bool hasBackend;
    private bool isOffered;
    private bool serviceLoaded;
    /// <summary>
    /// The pointer's setting from before the overlay opened, to be put back when it closes.
    /// </summary>
    private bool multiTouchEnabled;

    public string ServiceName => "TavAnalyticsPrivacy";

    public int ServiceOrder => 60;

    /// <summary>False once the parent has opted out of everything.</summary>
    public bool IsAnalyticsEnabled { get; private set; }

    public bool IsOnScreen => privacyOverlay != null;

    private static World World => World.Current;

    public void Initialize(List<IOptOutable> optOutables)
    {
        IsAnalyticsEnabled = TavAnalyticsPlayerPrefs.IsAnalyticsEnabled;
        sdksToOptOut = optOutables;
        // Without adapters nothing is subscribed, so canLoadService stays false and the card never
        // loads.
        if (optOutables.Count == 0)
        {
            Log(
                " No Analytics SDKs available for opting out, won't show Privacy button in My Center."
            );
            return;
        }
        GetEvent<OnAllServicesCanEnable>().Subscribe(HandleOnAllServicesCanEnable);
        GetEvent<OnAllServicesDisabled>().Subscribe(HandleOnAllServicesDisabled);
    }

    /// <summary>
    /// The card is offered before the opted-out adapters are removed. A parent who has opted out of
    /// everything therefore still finds it, with the confirmation on it. If the choice was made
    /// earlier in this run without a backend, the attempt starts here.
    /// </summary>
    public void DoOnBackendDataReceived()
    {
        if (sdksToOptOut.Count == 0 || TavAnalytics.IsInChina)
            return;
        hasBackend = isOffered = true;
        TryLoadService();
        sdksToOptOut.RemoveAll(sdk => sdk.IsOptedOut);
        foreach (var sdk in sdksToOptOut)
        {
            sdk.OnOptOutSucceed += HandleOnOptOutSucceed;
            sdk.OnOptOutFailed += HandleOnOptOutFailed;
        }
        // The parent's choice also holds for what a later configuration has switched on.
        if (sdksToOptOut.Count > 0 && !IsAnalyticsEnabled)
            StartAttempt(sdk => sdk.OptOutWithoutScreen());
    }

    /// <summary>No answer comes in this run. What is counted stays here, so the card works all the same.</summary>
    public void DoOnBackendMissing()
    {
        isOffered = sdksToOptOut.Count > 0;
        TryLoadService();
    }

    private static void Log(string message) =>
        TavAnalyticsLogger.Log(nameof(TavAnalyticsPrivacyController), message);

    private static string Localize(string text) =>
        TavBaseLanguageManager.Instance.GetModuleLocalizedText(TavAnalytics.ClassName, text, false);

    private void HandleOnAllServicesCanEnable()
    {
        canLoadService = true;
        TryLoadService();
    }

    /// <summary>
    /// Clearing serviceLoaded lets the card be published again when the services return. isOffered
    /// stays, as the backend needn't answer twice.
    /// </summary>
    private void HandleOnAllServicesDisabled()
    {
        serviceLoaded = canLoadService = false;
        privacyOverlay?.CloseOverlay();
    }

    /// <summary>
    /// Called whenever one of its conditions may have changed, since their order isn't fixed. The
    /// call that completes them publishes the card, and serviceLoaded keeps further calls from
    /// publishing it twice.
    /// </summary>
    private void TryLoadService()
    {
        if (!canLoadService || !isOffered || serviceLoaded)
            return;
        serviceLoaded = true;
        var content = PersistentObject.Dormant(PrivacyButtonContentName).Get<RectTransform>()!;
        GetEvent<OnSecondaryServiceInitialized>()
            .Publish(ServiceName, ServiceOrder, content, OpenOverlay);
    }

    private void OpenOverlay()
    {
        if (IsOnScreen)
            return;
        GetEvent<OnServiceOpened>().Publish(ServiceName);
        GetEvent<OnModuleOnScreenEvent>().Publish(TavAnalytics.ClassName, true);
        privacyOverlay = PersistentObject
            .From(nameof(TavAnalyticsPrivacyOverlay))
            .Get<TavAnalyticsPrivacyOverlay>()!;
        privacyOverlay.Initialize();
        privacyOverlay.OnOptOutButtonPressed += HandleOnOptOutButtonPressed;
        privacyOverlay.OnCloseButtonPressed += HandleOnOverlayClosed;
        privacyOverlay.OnPrivacyPolicyTextClicked += () =>
            TavBaseWebView.OpenWebView(PrivacyPolicyURL);
        multiTouchEnabled = World.Pointer.MultiTouchEnabled;
        World.Pointer.MultiTouchEnabled = false;
        // "&&" binds first. With analytics off, a backend and one adapter left, the parent gets
        // the opt-out screen and can try again; with analytics off and no backend, the
        // confirmation.
        if (IsAnalyticsEnabled || hasBackend && sdksToOptOut.Count > 0)
            privacyOverlay.ShowOptOutScreen();
        else
            privacyOverlay.ShowOptOutSuccessfulScreen();
        // Comes last, as it lies over the screen chosen above. An overlay opened during an attempt
        // must not offer a second one.
        if (isTryingToOptOut)
            privacyOverlay.ShowOptOutProcessingScreen();
    }

    private void HandleOnOverlayClosed()
    {
        World.Pointer.MultiTouchEnabled = multiTouchEnabled;
        // Cleared before the events go out, so their listeners already find IsOnScreen false.
        privacyOverlay = null;
        GetEvent<OnServiceClosed>().Publish(ServiceName);
        GetEvent<OnModuleOnScreenEvent>().Publish(TavAnalytics.ClassName, false);
    }

    private void HandleOnOptOutButtonPressed()
    {
        if (!hasBackend)
        {
            // They aren't opted out yet: the next start with a backend has it erase what it knows.
            sdksToOptOut.ForEach(sdk => sdk.Stop());
            EndCounting();
            return;
        }
        // Shown before the attempt starts: if all answers come at once, the screen for the result
        // must be the later one, or the processing screen would cover it.
        privacyOverlay!.ShowOptOutProcessingScreen();
        StartAttempt(sdk => sdk.OptOut());
    }

    /// <summary>
    /// Asks every adapter left, in the way the caller chooses: with a screen after the button,
    /// without one at the start of a run. With an empty list no answer would ever come, so the
    /// attempt is finished directly.
    /// </summary>
    private void StartAttempt(Action<IOptOutable> optOut)
    {
        sdksWithOptOutResult.Clear();
        isTryingToOptOut = true;
        if (sdksToOptOut.Count == 0)
            TryFinishAttempt();
        // A copy: a result may arrive at once, and the last one shortens the list.
        foreach (var sdk in sdksToOptOut.ToList())
            optOut(sdk);
    }

    /// <summary>
    /// This adapter is done, so it is no longer listened to. One that failed keeps its handlers for
    /// the next attempt.
    /// </summary>
    private void HandleOnOptOutSucceed(IOptOutable sdk)
    {
        sdk.OnOptOutSucceed -= HandleOnOptOutSucceed;
        sdk.OnOptOutFailed -= HandleOnOptOutFailed;
        sdksWithOptOutResult[sdk] = true;
        TryFinishAttempt();
    }

    private void HandleOnOptOutFailed(IOptOutable sdk)
    {
        sdksWithOptOutResult[sdk] = false;
        TryFinishAttempt();
    }

    /// <summary>
    /// With three adapters, two answers change nothing. If the third then reports a failure, the
    /// two successful ones leave the list, one remains, and the next attempt asks only that one.
    /// </summary>
    private void TryFinishAttempt()
    {
        if (sdksWithOptOutResult.Count < sdksToOptOut.Count)
            return;
        isTryingToOptOut = false;
        foreach (var (sdk, hasSucceeded) in sdksWithOptOutResult)
        {
            Log(
                sdk.GetType().Name
                    + (hasSucceeded ? " successfully opted out" : " failed to opt out")
            );
            if (hasSucceeded)
                sdksToOptOut.Remove(sdk);
        }
        sdksWithOptOutResult.Clear();
        // A failure isn't stored, and it is only told to a parent who still has the overlay open.
        // The overlay may also close before the popup does, hence the "?." in its callback.
        if (sdksToOptOut.Count == 0)
            EndCounting();
        else if (IsOnScreen)
            TavGenericPopupManager.ShowPopup(
                new TavGenericPopupConfiguration(
                    Localize(OptOutFailedLocalizedTextID),
                    Localize(OkLocalizedTextID)
                ),
                () => privacyOverlay?.ShowOptOutScreen()
            );
    }

    /// <summary>
    /// Saved at once, so that the choice outlasts this run. At the start of a run there is no
    /// overlay to update.
    /// </summary>
    private void EndCounting()
    {
        World.Settings.Set(TavAnalyticsPlayerPrefs.AnalyticsEnabledKey, 0);
        World.Settings.Save();
        IsAnalyticsEnabled = false;
        privacyOverlay?.ShowOptOutSuccessfulScreen();
    }
}
