/*
 * Shows a cross-promotion panel and reports to the framework as a module. Initialize builds the
 * panel for the platform, then starts the data manager, whose loaded icons go to the panel through
 * HandleOnDataLoaded. Launch passes the start on to the data manager and announces it. The
 * parents' lock events set isOnScreen, which IsModuleOnScreen returns. The animation calls go
 * straight to the panel and change none of this state.
 */
using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.Base.Language;
using Tav.Base.Runtime;
using Tav.Base.Runtime.Platforms;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.CrossPromotion3;

/// <summary>
/// A small panel on the title with other games of the makers. Until the module is initialised, the game's calls do
/// nothing.
/// </summary>
public sealed class TavCrossPromotion3 : ITavBaseModuleProxy
{
    /// <summary>
    /// Identifies the module in its events and its language data. The spelling differs from the
    /// class name, which Tag uses for the log, so the two can't be swapped.
    /// </summary>
    public const string ModuleKey = "TavCrosspromotion3";

    internal static readonly ModuleLogger CP3Logger = new("#BEC60D");

    private const string Tag = nameof(TavCrossPromotion3);

    private static readonly PerWorld<TavCrossPromotion3> instance = new(() => new());

    private CP3PanelBase? panel;
    private CP3DataManager? dataManager;
    private bool isOnScreen;

    public static TavCrossPromotion3 Instance
    {
        get => instance.Value;
        set => instance.Value = value;
    }

    public void AnimateIn() => panel?.TryAnimateInPanel(instantly: false);

    public void AnimateInInstantly() => panel?.TryAnimateInPanel(instantly: true);

    public void AnimateOut() => panel?.TryAnimateOutPanel(instantly: false);

    public void AnimateOutInstantly() => panel?.TryAnimateOutPanel(instantly: true);

    public void Initialize()
    {
        Instance = this;
        var section = TavBase.Instance.RuntimeCoreData.crossPromotion3InformationData;
        section.apiVersion = CP3ModuleAPIVersion.APIVersion;
        CP3Logger.Log(Tag, "Initializing " + section.version);

        var platform = CP3PlatformHelperManager.Instance;
        platform.Initialize();
        platform.OnParentsLockOpened += () => SetOnScreen(true);
        platform.OnParentsLockClosed += () => SetOnScreen(false);

        // Google builds get a panel template of their own. Whichever is chosen must hold a
        // CP3PanelBase, which may be inactive.
        var template =
            TavBaseRuntimePlatformHelper.GetTargetPlatform() is Google
                ? nameof(CP3GooglePanel)
                : nameof(CP3Panel);
        panel = PersistentObject.From(template).GetInChildren<CP3PanelBase>(includeInactive: true)!;
        panel.Initialize();

        // Comes after the panel, since HandleOnDataLoaded uses the panel without a null check. The
        // handler is added before Initialize, so that data loaded during that call isn't missed.
        dataManager = new();
        dataManager.OnDataLoaded += HandleOnDataLoaded;
        dataManager.Initialize();
        // The module counts as initialised when its language has loaded, not when this method
        // returns.
        TavBaseLanguageManager.Instance.LoadModuleLanguage(
            ModuleKey,
            static () => GetEvent<OnModuleInitializedEvent>().Publish(ModuleKey)
        );
    }

    public void Launch()
    {
        dataManager?.HandleModuleLaunched();
        GetEvent<OnModuleLaunchedEvent>().Publish(ModuleKey);
    }

    public string GetModuleKey() => ModuleKey;

    /// <summary>Only while an icon's gate is up; the panel itself doesn't count.</summary>
    public bool IsModuleOnScreen() => isOnScreen;

    public bool IsModuleInTheBackground() => false;

    public bool TryMoveModuleToScreen() => false;

    public bool TryMoveModuleToBackground() => false;

    private void HandleOnDataLoaded(Dictionary<CP3IconData, byte[]> icons)
    {
        CP3Logger.Log(Tag, "CP3 data loaded");
        panel!.RefreshPanel(icons);
    }

    /// <summary>
    /// The flag changes before the event goes out, so a listener that asks IsModuleOnScreen gets
    /// the new answer.
    /// </summary>
    private void SetOnScreen(bool onScreen)
    {
        isOnScreen = onScreen;
        GetEvent<OnModuleOnScreenEvent>().Publish(ModuleKey, onScreen);
    }
}
