/*
 * Holds one instance of each analytics adapter per world and starts them in two steps. Initialize
 * starts those that need only the configuration, hands the ones with an opt-out to the privacy
 * controller, and subscribes to the events that follow. Sensors Data waits until all data is
 * received, because it depends on the country. The same event, or a lost connection, tells the
 * privacy controller whether there is a backend. Listeners learn that the module is initialized
 * once its texts are loaded.
 */
using Saucepan.Engine.Ticks;
using Tav.Analytics.Core;
using Tav.Analytics.Core.Platforms;
using Tav.Analytics.Core.Platforms.AppsFlyerSDK;
using Tav.Analytics.Core.Platforms.EngineSDK;
using Tav.Analytics.Core.Platforms.FirebaseSDK;
using Tav.Analytics.Core.Platforms.FlurrySDK;
using Tav.Analytics.Core.Platforms.MixpanelSDK;
using Tav.Analytics.Core.Platforms.SensorsDataSDK;
using Tav.Base;
using Tav.Base.Connection;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using Tav.Base.Language;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.Analytics;

/// <summary>
/// Where game and framework report what happens. A caller picks its adapter; one that the configuration hasn't started
/// ignores every call.
/// </summary>
public sealed class TavAnalytics : ITavBaseModuleProxy
{
    public const string ClassName = nameof(TavAnalytics);

    private static readonly PerWorld<TavAnalytics> instance = new(() => new());

    /// <summary>
    /// Null until Initialize. The handlers that use it with "!" are subscribed only after it is
    /// set.
    /// </summary>
    private TavAnalyticsPrivacyController? privacyController;
    private bool isInitialized;

    public static TavAnalytics Instance
    {
        get
        {
            var current = instance.Value;
            // The warning is only for a module that is enabled but not initialized. If TavBase or
            // its data is missing, the comparison is null == true, which is false, and nothing is
            // logged. The instance is returned in any case, so callers need no null check.
            if (
                !current.isInitialized
                && TavBase.Existing?.RuntimeCoreData?.analyticsInformationData.enabled == true
            )
                TavAnalyticsLogger.LogWarning(
                    ClassName,
                    "Module has not been initialized via TavBase. This Instance will not send events."
                );
            return current;
        }
    }

    public EngineAnalyticsManager EngineAnalytics { get; } = new();

    public AppsFlyerManager AppsFlyer { get; } = new();

    public MixpanelAnalyticsManager Mixpanel { get; } = new();

    public SensorsDataManager SensorsData { get; } = new();

    public FirebaseAnalyticsManager Firebase { get; } = new();

    public FlurryManager Flurry { get; } = new();

    internal static AnalyticsInformationData Configuration =>
        TavBase.Instance.RuntimeCoreData.analyticsInformationData;

    internal static bool IsInChina =>
        TavBase.Instance.RuntimeCoreData.gameInformationData.countryCode == TavBaseCountryCode.CN;

    public void Initialize()
    {
        // Makes this object the one that Instance returns, in place of any that an earlier access
        // has created.
        instance.Value = this;
        TavAnalyticsLogger.Log(ClassName, Configuration.version);
        privacyController = new();
        privacyController.Initialize(StartAdapters());
        // Read after the controller's Initialize, which loads the stored choice. After a complete
        // opt-out no session tracker is created here.
        if (privacyController.IsAnalyticsEnabled)
            PersistentObject.With<TavAnalyticsSessionTracker>().OnSessionInterrupted +=
                SendSessionEnd;
        TavBaseTestMode.Instance.OnTestModeToggled += HandleOnTestModeToggled;
        GetEvent<OnAllDataReceivedEvent>().Subscribe(HandleOnAllDataReceived);
        TavBaseConnectionManager.Instance.OnConnectionStatusUpdated += HandleOnConnectionStatus;
        // Set before the texts are loaded: the callback publishes the event, and a listener that
        // then uses Instance shouldn't cause the warning.
        isInitialized = true;
        TavBaseLanguageManager.Instance.LoadModuleLanguage(
            ClassName,
            () => GetEvent<OnModuleInitializedEvent>().Publish(ClassName)
        );
    }

    public void Launch() => GetEvent<OnModuleLaunchedEvent>().Publish(ClassName);

    public string GetModuleKey() => ClassName;

    /// <summary>
    /// The pattern also covers the time before Initialize, when a missing controller gives false.
    /// </summary>
    public bool IsModuleOnScreen() => privacyController is { IsOnScreen: true };

    public bool IsModuleInTheBackground() => false;

    public bool TryMoveModuleToScreen() => false;

    public bool TryMoveModuleToBackground() => false;

    private static void HandleOnTestModeToggled(bool enabled)
    {
        if (Configuration.sensorsDataEnabled)
            SensorsDataAndroidTestModeHelper.SaveTestModeEnabledData(enabled);
    }

    /// <returns>Those that a parent can opt out of, whether or not they did start.</returns>
    private List<IOptOutable> StartAdapters()
    {
        List<IOptOutable> optOutables = [];
        Start(Configuration.engineAnalyticsEnabled, EngineAnalytics);
        Start(Configuration.appsFlyerEnabled, AppsFlyer);
        Start(Configuration.mixpanelEnable, Mixpanel);
        if (Configuration.firebaseEnabled)
            Firebase.Initialize();
        return optOutables;

        // An adapter that is switched off stays out of the list, so it is never asked to opt out
        // and no answer is awaited from it.
        void Start(bool isEnabled, OptOutableAdapter adapter)
        {
            if (!isEnabled)
                return;
            adapter.Initialize();
            optOutables.Add(adapter);
        }
    }

    /// <summary>
    /// Runs once, as it unsubscribes first. Outside China, Sensors Data is told false and stays
    /// without a bridge, and the privacy controller gets its answer; in China the controller isn't
    /// told.
    /// </summary>
    private void HandleOnAllDataReceived()
    {
        GetEvent<OnAllDataReceivedEvent>().Unsubscribe(HandleOnAllDataReceived);
        SensorsData.Initialize(IsInChina && Configuration.sensorsDataEnabled);
        if (!IsInChina)
            privacyController!.DoOnBackendDataReceived();
    }

    /// <summary>
    /// May run each time the connection is reported offline; the controller publishes its card only
    /// once all the same.
    /// </summary>
    private void HandleOnConnectionStatus(TavBaseConnectionState state)
    {
        if (state == TavBaseConnectionState.Offline)
            privacyController!.DoOnBackendMissing();
    }

    /// <summary>
    /// A session of 95 seconds is sent as "SessionEnd" with "Duration" = 95. Where Sensors Data
    /// hasn't been started, the adapter drops it.
    /// </summary>
    private void SendSessionEnd(int seconds) =>
        SensorsData.LogEvent(
            TavAnalyticsEventConsts.SessionEndEventName,
            new() { [TavAnalyticsEventConsts.SessionEndParameterName] = seconds }
        );
}

public static class TavAnalyticsEventConsts
{
    /// <summary>
    /// Sent as they stand, so a changed text reaches the service as a different event or parameter.
    /// </summary>
    public const string SessionEndEventName = "SessionEnd";
    public const string SessionEndParameterName = "Duration";
}

public sealed class TavAnalyticsModuleVersionInformation : IModuleVersionInformation
{
    /// <summary>
    /// The same type that Configuration returns, which also holds the version logged by Initialize.
    /// </summary>
    public Type TargetModuleInformationType => typeof(AnalyticsInformationData);

    public string ChangelogPath => "Assets/TavAnalytics/changelog.txt";
}
