/*
 * Runs the settings as a module and as a service of the parents' center. Initialize reads the
 * stored choices and subscribes to the framework's events; LoadService builds the overlay and
 * offers its button content, and UnloadService takes the overlay down. A tap on that content
 * requests the screen, and the overlay shows once the request is granted. Changes to sound and
 * music, whether made by a parent or by a temporary override, meet in Apply, which updates the
 * properties, the listeners and the proxy. The game's rows pass through to the overlay and back as
 * events.
 */
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.Base.GameSettings;
using Tav.Base.Language;
using Tav.GameSettings.Core;
using Tav.GameSettings.Core.UI;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;

namespace Tav.GameSettings;

/// <summary>
/// The members' names become part of the storage keys, such as "TavGameSettings_SFX".
/// TavGameSettingsProxySetting must use the same names, because TavGameSettingsProxy reads the same
/// entries.
/// </summary>
public enum TavCoreGameSettingType
{
    SFX,
    Music,
}

/// <summary>
/// The parents' settings: sound and music, which are stored here, and the game's own buttons, whose state the game keeps.
/// Those go whenever the parents' center is unloaded; meanwhile the game's calls do nothing.
/// </summary>
public sealed class TavGameSettings : ITavBaseModuleProxy, IServiceImplementer
{
    public const string ClassName = nameof(TavGameSettings);
    public const string GameSettingsServiceButtonContentName = "TavGameSettingsButtonContent";
    public const string UIObjectLandscapeName = "TavGameSettingsOverlay_Landscape";
    public const string UIObjectPortraitName = "TavGameSettingsOverlay_Portrait";

    internal static readonly ModuleLogger TavGameSettingsLogger = new("brown");

    private static readonly PerWorld<TavGameSettings> instance = new(() => new());

    // There while the service is loaded.
    private TavGameSettingsOverlay? gameSettingsOverlay;
    /// <summary>
    /// Set when the language has loaded. The overlay may exist before that, so the two are checked
    /// separately.
    /// </summary>
    private bool isInitialized;
    /// <summary>
    /// True while the screen is hidden by TryMoveModuleToBackground and can be brought back. An
    /// ordinary close clears it.
    /// </summary>
    private bool isInBackground;

    /// <summary>
    /// Raised for temporary overrides too, and even when the state stays the same.
    /// </summary>
    public event Action<TavCoreGameSettingType, bool>? OnCoreSettingToggled;

    /// <summary>Told with the id of the game's switch and its new state.</summary>
    public event Action<string, bool>? OnCustomSettingToggled;

    /// <summary>Told with the row's id and the index of the chosen option.</summary>
    public event Action<string, int>? OnCustomMultiOptionToggleToggled;

    public event Action<string>? OnCustomButtonTapped;

    public static TavGameSettings Instance => instance.Value;

    public string ServiceName => ClassName;

    public int ServiceOrder => 20;

    /// <summary>
    /// What applies now, which can be off during an override although the stored choice is on.
    /// </summary>
    public bool SFXEnabled { get; private set; }

    public bool MusicEnabled { get; private set; }

    /// <summary>
    /// Null until the language has loaded and whenever the service is unloaded; this is what turns
    /// the game's calls into no-ops.
    /// </summary>
    private TavGameSettingsOverlay? OverlayForGame => isInitialized ? gameSettingsOverlay : null;

    /// <param name="pathInResources">The icon's artwork. Empty: none.</param>
    public void AddCustomSettingButton(string id, string title, string pathInResources) =>
        OverlayForGame?.AddCustomButton(id, title, pathInResources);

    public void AddCustomToggleableSettingButton(
        string id,
        string title,
        bool toggleState,
        string pathInResources
    ) => OverlayForGame?.AddCustomToggleButton(id, title, pathInResources, toggleState);

    public void AddCustomMultiOptionSettingToggle(TavGameSettingsMutiOptionConfig? config) =>
        OverlayForGame?.AddCustomMultiOptionToggle(config);

    /// <summary>Raises no event.</summary>
    public void SetCustomToggleButtonState(string id, bool targetState) =>
        OverlayForGame?.SetCustomToggleButtonState(id, targetState);

    /// <summary>Raises no event.</summary>
    public void SetCustomMultiOptionToggleState(string id, int buttonIndex) =>
        OverlayForGame?.SetCustomMultiOptionToggleState(id, buttonIndex);

    public void Initialize()
    {
        instance.Value = this;
        TavGameSettingsLogger.Log(
            ClassName,
            TavBase.Instance.RuntimeCoreData.gameSettingsInformationData.version
        );
        // These three subscriptions stay when the service is unloaded. The last one is what lets
        // the overlay be built again later.
        GetEvent<OnGameSettingShouldEnable>()
            .Subscribe(setting => Override(setting, isAllowed: true));
        GetEvent<OnGameSettingShouldDisable>()
            .Subscribe(setting => Override(setting, isAllowed: false));
        GetEvent<OnAllServicesCanEnable>().Subscribe(LoadService);
        SFXEnabled = Stored(TavCoreGameSettingType.SFX);
        MusicEnabled = Stored(TavCoreGameSettingType.Music);
        TavBaseLanguageManager.Instance.LoadModuleLanguage(ClassName, FinishInitializing);
    }

    public void Launch()
    {
        LoadService();
        GetEvent<OnModuleLaunchedEvent>().Publish(ClassName);
    }

    public string GetModuleKey() => ClassName;

    public bool IsModuleOnScreen() => isInitialized && gameSettingsOverlay is { IsShowing: true };

    public bool IsModuleInTheBackground() => isInBackground;

    public bool TryMoveModuleToScreen()
    {
        // Brings back a screen that was sent to the background, but doesn't open one that was
        // closed. In that case the result is false.
        if (isInBackground)
            Toggle(show: true);
        return IsModuleOnScreen();
    }

    public bool TryMoveModuleToBackground()
    {
        if (!IsModuleOnScreen())
            return false;
        Toggle(show: false, toBackground: true);
        return true;
    }

    private static bool Stored(TavCoreGameSettingType setting) =>
        GameSettingsDataManager.GetToggleState(setting.ToString());

    private void FinishInitializing()
    {
        // Set before the event, so that its listeners already find the module initialised.
        isInitialized = true;
        GetEvent<OnModuleInitializedEvent>().Publish(ClassName);
    }

    private void LoadService()
    {
        // Launch and OnAllServicesCanEnable both lead here; whichever comes second finds the
        // overlay and leaves it alone.
        if (gameSettingsOverlay != null)
            return;
        TavLogger.Log(ClassName + " Loading Game Settings Service");
        // The layout is picked once per load. Turning the device later doesn't swap it until the
        // service is unloaded and loaded again.
        gameSettingsOverlay = PersistentObject
            .From(
                TavBaseOrientationController.IsLandscape
                    ? UIObjectLandscapeName
                    : UIObjectPortraitName
            )
            .Get<TavGameSettingsOverlay>()!;
        gameSettingsOverlay.Initialize();
        // The switches show the stored choices rather than SFXEnabled and MusicEnabled, which may
        // be overridden at the moment.
        gameSettingsOverlay.SetSFXAndMusicButtonState(
            Stored(TavCoreGameSettingType.SFX),
            Stored(TavCoreGameSettingType.Music)
        );
        // The listeners on the overlay need no removal, as they go with it. The event
        // subscriptions below outlive it, so UnloadService must end them.
        gameSettingsOverlay.OnCoreSettingToggled += (setting, state) =>
            Apply(setting, state, store: true);
        gameSettingsOverlay.OnCustomSettingToggled += (id, state) =>
            OnCustomSettingToggled?.Invoke(id, state);
        gameSettingsOverlay.OnCustomMultiOptionToggleToggled += (id, index) =>
            OnCustomMultiOptionToggleToggled?.Invoke(id, index);
        gameSettingsOverlay.OnCustomSettingButtonTapped += id => OnCustomButtonTapped?.Invoke(id);
        gameSettingsOverlay.OnCloseButtonTapped += () => Toggle(show: false);
        GetEvent<OnAllServicesDisabled>().Subscribe(UnloadService);
        GetEvent<OnModuleScreenGrantedEvent>().Subscribe(HandleOnScreenGranted);
        GetEvent<OnModuleScreenDeniedEvent>().Subscribe(HandleOnScreenDenied);
        var content = PersistentObject
            .Dormant(GameSettingsServiceButtonContentName)
            .Get<RectTransform>()!;
        // Published last, when the overlay and the screen handlers are ready for a request that
        // may follow at once.
        GetEvent<OnSecondaryServiceInitialized>()
            .Publish(ServiceName, ServiceOrder, content, RequestScreen);
    }

    private void UnloadService()
    {
        TavLogger.Log(ClassName + " Unloading Game Settings Service");
        GetEvent<OnAllServicesDisabled>().Unsubscribe(UnloadService);
        GetEvent<OnModuleScreenGrantedEvent>().Unsubscribe(HandleOnScreenGranted);
        GetEvent<OnModuleScreenDeniedEvent>().Unsubscribe(HandleOnScreenDenied);
        // Whoever waits for the screen must hear that it is free.
        if (IsModuleOnScreen())
            Toggle(show: false);
        // A screen in the background isn't on screen, so the Toggle above is skipped and the flag
        // has to be cleared here.
        isInBackground = false;
        gameSettingsOverlay!.SceneObject.Destroy();
        gameSettingsOverlay = null;
    }

    private static void RequestScreen() =>
        GetEvent<OnModuleScreenRequestEvent>().Publish(ClassName);

    private void HandleOnScreenGranted(string key)
    {
        // The event is shared by the modules, so grants for other keys are ignored.
        if (key != ClassName)
            return;
        TavLogger.Log(ClassName + " OnModuleScreenGrantedEvent");
        Toggle(show: true);
    }

    private static void HandleOnScreenDenied(string key)
    {
        if (key == ClassName)
            TavLogger.Log(ClassName + " OnModuleScreenDeniedEvent");
    }

    /// <summary>
    /// Needs a loaded overlay. The flag and the overlay change before the event is published, so
    /// that listeners who ask for the module's state get the new one.
    /// </summary>
    private void Toggle(bool show, bool toBackground = false)
    {
        isInBackground = toBackground;
        if (show)
            gameSettingsOverlay!.Show();
        else
            gameSettingsOverlay!.Hide();
        GetEvent<OnModuleOnScreenEvent>().Publish(ClassName, show);
    }

    /// <summary>Silences a setting for a while, or brings back the parents' choice. Nothing is stored.</summary>
    private void Override(TavGameSettingsProxySetting proxySetting, bool isAllowed)
    {
        var setting =
            proxySetting == TavGameSettingsProxySetting.SFX
                ? TavCoreGameSettingType.SFX
                : TavCoreGameSettingType.Music;
        // Lifting an override doesn't force the setting on: if the parents stored music as off,
        // OnGameSettingShouldEnable gives true && false, so it stays off. A disable gives false
        // whatever is stored.
        var state = isAllowed && Stored(setting);
        TavGameSettingsLogger.Log(ClassName, $"Toggling {setting} to {state}");
        Apply(setting, state, store: false);
    }

    /// <summary>
    /// With store false the parents' choice survives, ready for a later Override to read. The
    /// property and the store are updated before the listeners run, so they can read either. The
    /// proxy may be missing, in which case it is skipped.
    /// </summary>
    private void Apply(TavCoreGameSettingType setting, bool state, bool store)
    {
        var isSFX = setting == TavCoreGameSettingType.SFX;
        if (isSFX)
            SFXEnabled = state;
        else
            MusicEnabled = state;
        if (store)
            GameSettingsDataManager.SaveToggleState(setting.ToString(), state);
        OnCoreSettingToggled?.Invoke(setting, state);
        TavGameSettingsProxy.Instance?.DoOnSettingChanged(
            isSFX ? TavGameSettingsProxySetting.SFX : TavGameSettingsProxySetting.Music,
            state
        );
    }
}
