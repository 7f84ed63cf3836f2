/*
 * Runs the modules through initialisation and launch, and arbitrates between those that want the
 * screen. The constructor subscribes to the module events and picks the proxies;
 * TryInitializeModules or LaunchEnabledModules then sets the work going. Modules answer over the
 * event bus, and each answer strikes a key from the pending list until the last one moves things
 * on. A launch asked for too early is remembered and follows the initialisation. Screen requests
 * take a separate path, which keeps the modules sent to the background so that they can return.
 */
using System.Diagnostics.CodeAnalysis;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Tav.Base.EventAggregator;

namespace Tav.Base.Core;

public enum ModuleProxyManagerState
{
    /// <summary>
    /// The first member is the default value, so a new manager starts here without setting State.
    /// </summary>
    PendingModuleInitialization,
    ModulesInitializationInProgress,
    ModulesInitialized,
}

/// <summary>
/// Has the modules of this build: initialises them, launches them, waits for their reports, and lets only one of them
/// have the screen.
/// </summary>
public sealed class TavBaseModuleProxyManager : IDisposable
{
    public const string ClassName = "<color=orange>TavBaseModuleProxyManager</color>";

    /// <summary>These come first, in this order: the others lean on them.</summary>
    public static readonly IReadOnlyList<string> ModulePriorityList =
    [
        "TavMyCenter",
        "TavAnalytics",
    ];

    private readonly TavBaseModuleAutoInitializationConfig moduleAutoInitializationConfig =
        TavBaseModuleAutoInitializationConfig.GetConfig();

    private readonly List<ITavBaseModuleProxy> moduleProxies;
    /// <summary>
    /// Used as a stack: the module sent away last is the first to be asked back.
    /// </summary>
    private readonly List<ITavBaseModuleProxy> moduleProxiesInBackground = [];

    // Initialised and launched reports are counted down in the same list.
    private readonly List<string> pendingModulesKeys = [];

    private IDisposable? sceneLoads;
    private bool isLaunchModulesPending;

    /// <summary>
    /// Choosing the proxies reads the root's RuntimeCoreData, so TavBase must have set that before
    /// it makes a manager.
    /// </summary>
    public TavBaseModuleProxyManager()
    {
        Event<OnModuleInitializedEvent>().Subscribe(HandleOnModuleInitialized);
        Event<OnModuleLaunchedEvent>().Subscribe(HandleOnModuleLaunched);
        Event<OnModuleScreenRequestEvent>().Subscribe(HandleOnModuleScreenRequest);
        Event<OnModuleOnScreenEvent>().Subscribe(HandleOnModuleOnScreenEvent);
        moduleProxies = InstantiateEnabledModuleAndGameProxies();
    }

    public event Action? OnAllModulesInitialized;

    public event Action? OnAllModulesLaunched;

    /// <summary>A module's screen appeared (true) or left the player to the game.</summary>
    public event Action<string, bool>? OnModuleOnScreen;

    public ModuleProxyManagerState State { get; private set; }

    /// <summary>Modules are only initialised in a starter scene: at once if one is active, else as soon as one comes.</summary>
    public void TryInitializeModules()
    {
        var scenes = World.Current.Scenes;
        if (TryInitializeModules(scenes.Active.Name))
            return;
        TavLogger.Log(
            ClassName,
            $"Won't initialize modules in scene: {scenes.Active.Name}. Will wait for scene to change or for Launch modules to be called."
        );
        // Drops the subscription of an earlier call, so that repeated calls leave just one.
        sceneLoads?.Dispose();
        sceneLoads = scenes.OnLoaded.Subscribe(HandleOnSceneLoaded);
    }

    public void LaunchEnabledModules()
    {
        switch (State)
        {
            case ModuleProxyManagerState.PendingModuleInitialization:
                TavLogger.Log(ClassName, "Will Initialize modules then launch. ");
                // Must be set before initialising: modules may report at once, and then
                // HandleAllInitialized reads this flag before the next call returns.
                isLaunchModulesPending = true;
                InitializeEnabledModules();
                break;
            // Only notes the wish; HandleAllInitialized launches once the last report is in.
            case ModuleProxyManagerState.ModulesInitializationInProgress:
                isLaunchModulesPending = true;
                break;
            // Without modules no launch report would ever come, so the end is announced here
            // directly.
            case ModuleProxyManagerState.ModulesInitialized when moduleProxies.Count == 0:
                TavLogger.Log(
                    ClassName,
                    "Could not find any enabled modules to initialize. Skipping the step. "
                );
                OnAllModulesLaunched?.Invoke();
                break;
            default:
                // Refilled on each launch, because the initialisation reports have emptied the
                // list.
                AwaitAll();
                foreach (var proxy in moduleProxies)
                {
                    TavLogger.Log(ClassName, "Loading module with key " + proxy.GetModuleKey());
                    proxy.Launch();
                }
                break;
        }
    }

    public bool GetModuleOnScreen([NotNullWhen(true)] out ITavBaseModuleProxy? proxy)
    {
        proxy = moduleProxies.FindLast(module => module.IsModuleOnScreen());
        return proxy != null;
    }

    public bool IsAnyModuleOnScreen() => GetModuleOnScreen(out _);

    public bool LogCurrentModuleOnScreen()
    {
        if (!GetModuleOnScreen(out var proxy))
            return false;
        TavLogger.Log(ClassName, $"Module with key {proxy.GetModuleKey()} is on screen.");
        return true;
    }

    /// <summary>
    /// Game proxies are kept even when their key is taken, so a key can match more than one; the
    /// last in launch order is returned.
    /// </summary>
    public bool GetModuleByKey(string key, [NotNullWhen(true)] out ITavBaseModuleProxy? proxy)
    {
        proxy = moduleProxies.FindLast(module => module.GetModuleKey() == key);
        return proxy != null;
    }

    public void Dispose()
    {
        sceneLoads?.Dispose();
        Event<OnModuleInitializedEvent>().Unsubscribe(HandleOnModuleInitialized);
        Event<OnModuleLaunchedEvent>().Unsubscribe(HandleOnModuleLaunched);
        Event<OnModuleScreenRequestEvent>().Unsubscribe(HandleOnModuleScreenRequest);
        Event<OnModuleOnScreenEvent>().Unsubscribe(HandleOnModuleOnScreenEvent);
    }

    private static TEvent Event<TEvent>()
        where TEvent : class, new() => TavBaseEventAggregator.GetEvent<TEvent>();

    private static List<ITavBaseModuleProxy> InstantiateEnabledModuleAndGameProxies()
    {
        var enabledKeys = TavBase
            .Instance.RuntimeCoreData.GetModuleInformationData()
            .Where(section => section.enabled)
            .Select(section => section.ModuleKey)
            .ToHashSet();
        var proxies = TavBaseReflectionHelper.CreateInstance<ITavBaseModuleProxy>();
        // Backwards: of two proxies with one key, the later one stays.
        for (var i = proxies.Count - 1; i >= 0; i--)
        {
            var key = proxies[i].GetModuleKey();
            // Remove both tests and uses up the key: the first proxy met with an enabled key
            // claims it, and a second framework proxy with that key falls through to the removal
            // below.
            if (enabledKeys.Remove(key))
                TavLogger.Log(ClassName, $"Module proxy {key} instantiated properly.");
            else if (proxies[i] is TavBaseGameProxy)
                TavLogger.Log(ClassName, "Instantiated game proxy " + key);
            else
            {
                proxies.RemoveAt(i);
                TavLogger.Log(
                    ClassName,
                    $"Removing module proxy for {key}. Module is disabled or its key is duplicated."
                );
            }
        }
        // False sorts before true, so framework modules precede game ones whatever their keys. The
        // sort is stable, so modules of equal priority keep their order. For example, a game
        // proxy, TavAnalytics, an unlisted module and TavMyCenter become TavMyCenter (0),
        // TavAnalytics (1), the unlisted module, then the game proxy.
        return
        [
            .. proxies
                .OrderBy(proxy => proxy is TavBaseGameProxy)
                .ThenBy(proxy => Priority(proxy.GetModuleKey())),
        ];
    }

    private static int Priority(string key)
    {
        for (var i = 0; i < ModulePriorityList.Count; i++)
            if (ModulePriorityList[i] == key)
                return i;
        return int.MaxValue;
    }

    private bool TryInitializeModules(string sceneName)
    {
        if (!moduleAutoInitializationConfig.scenesForInitializingModules.Contains(sceneName))
        {
            TavLogger.Log(ClassName, "Can't modules in scene: " + sceneName);
            return false;
        }
        TavLogger.Log(ClassName, "Initializing modules in scene: " + sceneName);
        InitializeEnabledModules();
        return true;
    }

    private void HandleOnSceneLoaded(Scene scene)
    {
        if (State != ModuleProxyManagerState.PendingModuleInitialization)
            return;
        // Looks at all loaded scenes and not just the new one, so a starter scene counts even when
        // it is not the one reported.
        foreach (var loaded in World.Current.Scenes.Loaded)
            if (TryInitializeModules(loaded.Name))
                return;
    }

    private void InitializeEnabledModules()
    {
        sceneLoads?.Dispose();
        // Set before any module runs: if all of them report at once, State is already
        // ModulesInitialized when the loop ends, and a later assignment would undo that.
        State = ModuleProxyManagerState.ModulesInitializationInProgress;
        // The tracker has to listen before the first Initialize, or it would miss modules that
        // report from within that call.
        TavBaseModuleProxyTracker.Instance.TryStartTrackingModuleInitialization(moduleProxies);
        if (moduleProxies.Count == 0)
        {
            HandleAllInitialized();
            return;
        }
        // The whole list is filled before the first call. Were keys added one by one in the loop,
        // the first of two modules that report at once would empty the list and pass for the last.
        AwaitAll();
        foreach (var proxy in moduleProxies)
        {
            TavLogger.Log(ClassName, "Initializing module with key " + proxy.GetModuleKey());
            proxy.Initialize();
        }
    }

    /// <summary>
    /// Holds one entry per module and not per key, so two game proxies that share a key need two
    /// reports.
    /// </summary>
    private void AwaitAll()
    {
        pendingModulesKeys.Clear();
        foreach (var proxy in moduleProxies)
            pendingModulesKeys.Add(proxy.GetModuleKey());
    }

    private void HandleOnModuleInitialized(string key)
    {
        TavLogger.Log(ClassName, "Initialized module with key " + key);
        if (IsLastPending(key))
            HandleAllInitialized();
    }

    private void HandleOnModuleLaunched(string key)
    {
        TavLogger.Log(ClassName, "Launched module with key " + key);
        if (IsLastPending(key))
            OnAllModulesLaunched?.Invoke();
    }

    /// <summary>
    /// Strikes one entry and tells whether none is left. With TavMyCenter and TavAnalytics awaited,
    /// the first report gives false and the second true.
    /// </summary>
    private bool IsLastPending(string key)
    {
        pendingModulesKeys.Remove(key);
        if (pendingModulesKeys.Count == 0)
        {
            TavLogger.Log(ClassName, "There are no more pending modules.");
            return true;
        }
        if (TavLogger.IsEnabled)
            TavLogger.Log(
                ClassName,
                "Waiting for following modules.\n"
                    + string.Concat(pendingModulesKeys.Select(left => $"\t-> {left}\n"))
            );
        return false;
    }

    private void HandleAllInitialized()
    {
        TavLogger.Log(ClassName, "Initialized all modules.");
        // Set before the event, so that a subscriber who asks for the launch from within it gets a
        // launch and not just another note.
        State = ModuleProxyManagerState.ModulesInitialized;
        OnAllModulesInitialized?.Invoke();
        if (!isLaunchModulesPending)
            return;
        isLaunchModulesPending = false;
        LaunchEnabledModules();
    }

    private void HandleOnModuleScreenRequest(string key)
    {
        if (GetModuleOnScreen(out var shown))
        {
            // The shown module may refuse, as ScreenlessModuleProxy and, unless overridden,
            // TavBaseGameProxy do; then the request is denied and nothing changes. Only a module
            // that agreed is remembered for its return.
            if (!shown.TryMoveModuleToBackground())
            {
                Event<OnModuleScreenDeniedEvent>().Publish(key);
                return;
            }
            moduleProxiesInBackground.Add(shown);
        }
        Event<OnModuleScreenGrantedEvent>().Publish(key);
    }

    private void HandleOnModuleOnScreenEvent(string key, bool onScreen)
    {
        if (onScreen)
        {
            OnModuleOnScreen?.Invoke(key, true);
            return;
        }
        // It left because it was sent away, not because it is done.
        if (GetModuleByKey(key, out var proxy) && proxy.IsModuleInTheBackground())
            return;
        if (moduleProxiesInBackground.Count == 0)
        {
            OnModuleOnScreen?.Invoke(key, false);
            return;
        }
        var isBack = false;
        // Goes back through the stack until one module takes the screen. With A sent away before
        // B, B is asked first and A only if B refuses; a module that refuses is forgotten.
        while (!isBack && moduleProxiesInBackground.Count > 0)
        {
            var last = moduleProxiesInBackground[^1];
            moduleProxiesInBackground.RemoveAt(moduleProxiesInBackground.Count - 1);
            isBack = last.TryMoveModuleToScreen();
        }
    }
}
