/*
 * Relays the starter's events to the framework and tells the starter when all modules are
 * initialized. Initialize attaches to a starter that is present, or else waits for its loaded
 * event. In the other direction the starter reads IsAllModulesInitialized and subscribes to the
 * event only if that is still false.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.EventAggregator;
using Tav.Base.Starter;

namespace Tav.Starter2.Core;

/// <summary>Stands between the starter and the framework, which come up in either order.</summary>
public sealed class TavStarterProxy : IStarterProxy
{
    private static readonly PerWorld<TavStarterProxy?> instance = new();

    public event Action? OnIntroComplete;

    public event Action? OnReleaseStart;

    public event Action? OnAllModulesInitialized;

    /// <summary>Comes up with the framework, before the starter's first frame.</summary>
    public static TavStarterProxy? Instance
    {
        get => instance.Value;
        set => instance.Value = value;
    }

    public bool IsAllModulesInitialized { get; set; }

    public void Initialize()
    {
        // TavStarter throws in its OnStart if it finds no instance here.
        Instance = this;
        ModulesInitialized.Subscribe(HandleOnAllModulesInitializedEvent);
        if (TavStarter.IsPresent)
            RegisterStarterEvents();
        else
            TavStarter.OnStarterLoaded += HandleOnStarterLoaded;
    }

    /// <summary>
    /// True only during the film: the flag behind it is not set while the logo is shown.
    /// </summary>
    public bool IsShowingIntro() => TavStarter.Instance?.IsStarterVideoPlaying == true;

    private static OnAllModulesInitializedEvent ModulesInitialized =>
        TavBaseEventAggregator.GetEvent<OnAllModulesInitializedEvent>();

    private void HandleOnStarterLoaded()
    {
        TavStarter.OnStarterLoaded -= HandleOnStarterLoaded;
        RegisterStarterEvents();
    }

    private void RegisterStarterEvents()
    {
        // The instance is not null here: TavStarter sets it before it raises OnStarterLoaded.
        TavStarter.Instance!.OnReleaseStart += RelayReleaseStart;
        TavStarter.Instance.OnIntroComplete += RelayIntroComplete;
    }

    private void HandleOnAllModulesInitializedEvent()
    {
        ModulesInitialized.Unsubscribe(HandleOnAllModulesInitializedEvent);
        // Set before the event, so a starter that comes up later sees the flag and does not wait
        // for an event already past.
        IsAllModulesInitialized = true;
        OnAllModulesInitialized?.Invoke();
    }

    private void RelayIntroComplete() => OnIntroComplete?.Invoke();

    private void RelayReleaseStart()
    {
        TavStarter.Instance!.OnReleaseStart -= RelayReleaseStart;
        TavStarter.Instance.OnIntroComplete -= RelayIntroComplete;
        OnReleaseStart?.Invoke();
    }
}
