using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Base.AppGroup;
using Tav.Base.Connection;
using Tav.Base.Core;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using Tav.Base.GameSettings;
using Tav.Base.GenericPopup;
using Tav.Base.Language;
using Tav.Base.LegalAgreement;
using Tav.Base.ModulesDataServices;
using Tav.Base.ParentsLock;
using Tav.Base.Starter;
using Tav.Base.WebView;
using static Tav.Base.Core.TavBaseDataFetcher;

namespace Tav.Base;

/// <summary>
/// The framework's root, there for the whole run. It brings the services up one after another, launches the modules
/// when the game asks for it, and tells the game when they are ready.
/// </summary>
public sealed class TavBase : Behaviour
{
    public const string TavBaseName = "TavBase";

    private const string Tag = "<color=orange>TavBase</color>";

    private static readonly PerWorld<TavBase?> instance = new();

    private TavBaseData baseData = null!;
    private TavBaseModuleProxyManager? moduleProxyManager;
    private Action? onUtilitiesAndModulesLaunched;
    private Action<string, bool>? onIsOnScreen;

    /// <summary>Comes into being when it is first asked for; outside a running game there is none.</summary>
    public static TavBase Instance => World.HasCurrent ? instance.Value ?? Create() : null!;

    /// <summary>Whether a screen of the framework lies over the game, which should then ignore its buttons.</summary>
    public static bool IsOnScreen =>
        instance.Value?.moduleProxyManager?.IsAnyModuleOnScreen() == true;

    /// <summary>Whether a popup, the consent or the loading overlay hides the game. Nothing should open behind them.</summary>
    public static bool IsCovering =>
        TavGenericPopupManager.IsShowing()
        || TavLoadingPopup.IsShowing
        || TavBaseLegalAgreementManager.Instance.IsAsking;

    /// <summary>Without it the framework asks no server, and ignores what one has answered in earlier runs.</summary>
    public static bool IsTrafficAllowed =>
        Existing?.RuntimeCoreData?.baseInformationData.killOutgoingTraffic != true;

    /// <summary>The root, without bringing it into being.</summary>
    internal static TavBase? Existing => instance.Value;

    public event Action? OnUtilitiesAndModulesInitialized;

    /// <summary>All modules are launched; told again after every launch.</summary>
    public event Action OnUtilitiesAndModulesLaunched
    {
        add => onUtilitiesAndModulesLaunched += value;
        remove => onUtilitiesAndModulesLaunched -= value;
    }

    public event Action<string, bool> OnIsOnScreen
    {
        add => onIsOnScreen += value;
        remove => onIsOnScreen -= value;
    }

    public TavBaseRuntimeCoreData RuntimeCoreData { get; set; } = null!;

    /// <summary>
    /// Brings the framework up with the first scene: its objects are awake by then, and none of them has started.
    /// </summary>
    public static void ComeUpWithFirstScene()
    {
        IDisposable? waiting = null;
        waiting = World.Current.Scenes.OnLoaded.Subscribe(_ =>
        {
            waiting!.Dispose();
            TryAutoInitializeModules();
        });
    }

    public static void TryAutoInitializeModules() =>
        Instance.moduleProxyManager!.TryInitializeModules();

    public static bool LogCurrentModuleOnScreen() =>
        instance.Value?.moduleProxyManager?.LogCurrentModuleOnScreen() == true;

    /// <summary>Launches every module, initialising them first where that is still to be done.</summary>
    public void LaunchUtilitiesAndModules()
    {
        TavLogger.Log(Tag, "Launching utilities and modules.");
        Publish<OnUtilitiesAndModulesLaunchStartingEvent>();
        moduleProxyManager!.LaunchEnabledModules();
    }

    protected override void OnDestroy()
    {
        moduleProxyManager?.Dispose();
        instance.Value = null;
    }

    private static TavBase Create()
    {
        // Known before it starts: the services that it brings up ask for it.
        var root = instance.Value = PersistentObject.With<TavBase>();
        root.Initialize();
        return root;
    }

    /// <summary>The order is a promise: each service may use those above it.</summary>
    private void Initialize()
    {
        TavLogger.Log(Tag, "Initializing!");
        TavBaseConsoleCommands.Initialize();
        TavBaseWebViewCommands.RegisterWebViewCommands();
        baseData = new TavBaseData();
        RuntimeCoreData = baseData.GetRuntimeCoreData();
        TavBaseTestMode.Instance.OnTestModeToggled += HandleOnTestModeToggled;
        TavBaseTestMode.Instance.OnTestModeHidden += HandleOnTestModeHidden;
        TavBaseTestMode.Instance.Initialize();
        TavBaseAppGroupManager.Instance.Initialize();
        TavBaseConnectionManager.Instance.Initialize();
        TavDeepLinker.Instance.Initialize();
        TavBaseLegalAgreementManager.Instance.Initialize();
        TavBaseStarterProxyManager.Instance.Initialize();
        TavGameSettingsProxyManager.Instance.Initialize();
        TavBasePushNotificationsProxyManager.Instance.Initialize();
        TavBaseLanguageManager.Instance.LoadModuleLanguage(TavBaseName, null);
        new TavParentsLockManager().Initialize();
        TavBaseDataFetcher.Instance.OnDataFetchComplete += HandleOnDataFetchComplete;
        TavBaseDataFetcher.Instance.OnDataFetchFailure += HandleOnDataFetchFailure;
        moduleProxyManager = new();
        moduleProxyManager.OnModuleOnScreen += HandleOnModuleOnScreen;
        moduleProxyManager.OnAllModulesInitialized += HandleOnAllModulesInitialized;
        moduleProxyManager.OnAllModulesLaunched += HandleOnAllModulesLaunched;
        TavLogger.Log(Tag, "Initialization complete.");
    }

    private static void Publish<TEvent>()
        where TEvent : TavBaseEventBase, new() =>
        TavBaseEventAggregator.GetEvent<TEvent>().Publish();

    private void HandleOnAllModulesInitialized()
    {
        TavBaseEventAggregator
            .GetEvent<OnDataReFetchRequestedEvent>()
            .Subscribe(HandleOnDataReFetchRequested);
        Publish<OnAllModulesInitializedEvent>();
        OnUtilitiesAndModulesInitialized?.Invoke();
        TryFetchData();
    }

    private void TryFetchData()
    {
        TavLogger.Log(Tag, "Trying to fetch the data.");
        if (
            TavBaseDataFetcher.Instance.dataFetcherState
            is TavBaseDataFetcherState.None
                or TavBaseDataFetcherState.Failed
        )
            FetchData(forced: false);
        else
            TavLogger.Log(Tag, "Data is already present or is being fetched now.");
    }

    private void HandleOnDataReFetchRequested()
    {
        TavLogger.Log(Tag, "Refetch data request received.");
        FetchData(forced: true);
    }

    private void FetchData(bool forced)
    {
        if (!IsTrafficAllowed)
        {
            TavLogger.Log(Tag, "Outgoing traffic is not allowed. Data fetching will not start.");
            Publish<OnDataFetchNotAllowedEvent>();
            return;
        }
        TavLogger.Log(Tag, "Starting the data fetch.");
        Publish<OnDataFetchStartedEvent>();
        TavBaseDataFetcher.Instance.FetchData(forced);
    }

    private void HandleOnDataFetchComplete(string json)
    {
        TavLogger.Log(Tag, "Fetching the data complete.\n" + json);
        Publish<OnDataFetchedEvent>();
        TavModulesDataServices.ParseAndSendToModules(json);
    }

    private void HandleOnDataFetchFailure(int code)
    {
        TavLogger.Log(Tag, "Announcing the data fetch failure.");
        TavBaseEventAggregator.GetEvent<OnDataFetchFailureEvent>().Publish(code);
    }

    private void HandleOnAllModulesLaunched()
    {
        TavLogger.Log(Tag, "Utilities and modules launched.");
        TavDeepLinker.Instance.TryToRunAccessPoint();
        Publish<OnUtilitiesAndModulesLaunchedEvent>();
        TavBaseActionCleaner.CleanAction(ref onUtilitiesAndModulesLaunched);
        onUtilitiesAndModulesLaunched?.Invoke();
    }

    private void HandleOnModuleOnScreen(string key, bool onScreen)
    {
        TavLogger.Log(Tag, $"Module with a key {key} is {(onScreen ? "" : "not")} on screen.");
        TavBaseActionCleaner.CleanAction(ref onIsOnScreen);
        onIsOnScreen?.Invoke(key, onScreen);
    }

    private void HandleOnTestModeToggled(bool enabled)
    {
        if (enabled)
        {
            TavConsole.Toggle(true);
            TavLogger.Enable(typeof(TavBaseTestMode));
            TavLogger.Log(Tag, "Test mode is enabled.");
        }
        else
        {
            TavLogger.Log(Tag, "Disabling test mode.");
            TavConsole.Toggle(false);
            TavLogger.Disable(typeof(TavBaseTestMode));
        }
        TavBaseEventAggregator
            .GetEvent<OnTestModeToggledEvent>()
            .Publish(TavBaseTestMode.Instance.IsEnabled);
    }

    private void HandleOnTestModeHidden()
    {
        TavLogger.Log(Tag, "Hiding test mode.");
        TavLogger.Disable(typeof(TavBaseTestMode));
        TavConsole.Toggle(false);
        Publish<OnTestModeHiddenEvent>();
    }
}
