/*
 * Holds the settings' rows and turns taps into events; it stores nothing itself. Initialize wires
 * the fixed buttons and hides the screen, and the Add methods then create the game's rows from
 * templates and file them by id. A tap is sent to analytics first and then raised as an event,
 * which TavGameSettings passes on. Closing works the same way: the overlay only raises
 * OnCloseButtonTapped, and its owner calls Hide.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;

namespace Tav.GameSettings.Core.UI;

public sealed class TavGameSettingsUIButton : PressedColorButton;

/// <summary>The settings' screen: a list with sound, music and the game's buttons, which it knows by their ids.</summary>
public sealed class TavGameSettingsOverlay : Behaviour
{
    public const string NormalButtonTemplateName = "TavGameSettingsButton";
    public const string ToggleButtonTemplateName = "TavGameSettingsToggleButton";
    public const string MultiOptionToggleTemplateName = "TavGameSettingsMultiOptionButton";

    /// <summary>
    /// The three kinds of custom rows share this dictionary, so an id can't be used for both a
    /// button and a toggle.
    /// </summary>
    private readonly Dictionary<string, TavGameSettingsButton> customButtonsDict = [];
    private ScrollView scrollRect = null!;
    /// <summary>
    /// Held while the screen is active, so that the back key closes it.
    /// </summary>
    private IDisposable? backKey;

    public event Action<TavCoreGameSettingType, bool>? OnCoreSettingToggled;

    public event Action<string, bool>? OnCustomSettingToggled;

    public event Action<string, int>? OnCustomMultiOptionToggleToggled;

    public event Action<string>? OnCustomSettingButtonTapped;

    public event Action? OnCloseButtonTapped;

    [Persistent]
    public SceneObject ButtonParent { get; set; } = null!;

    [Persistent]
    public TavGameSettingsUIButton CloseButton { get; set; } = null!;

    [Persistent]
    public TavGameSettingsToggleButton SfxButton { get; set; } = null!;

    [Persistent]
    public TavGameSettingsToggleButton MusicButton { get; set; } = null!;

    public bool IsShowing => SceneObject.ActiveSelf;

    public void Initialize()
    {
        // First, so that a toggle has flipped by the time the listeners below hear of the tap.
        foreach (
            var button in SceneObject.GetAllInChildren<TavGameSettingsButton>(includeInactive: true)
        )
            button.Initialize();
        // Must be found before the Hide at the end, which resets its position.
        scrollRect = SceneObject.GetInChildren<ScrollView>(includeInactive: true)!;
        CloseButton.Initialize();
        CloseButton.AddOnClickListener(RaiseClose);
        SfxButton.AddOnClickListener(() =>
            ReportCore("SFX", TavCoreGameSettingType.SFX, SfxButton)
        );
        // Analytics knows music as "BGM", while the stored key and the events use Music.
        MusicButton.AddOnClickListener(() =>
            ReportCore("BGM", TavCoreGameSettingType.Music, MusicButton)
        );
        Hide();
    }

    public void Show()
    {
        SceneObject.SetActive(true);
        // A repeated Show keeps the existing registration instead of adding a second one.
        backKey ??= World.Keyboard.Back.Serve(ScreenLayer.Service, RaiseClose);
    }

    public void Hide()
    {
        SceneObject.SetActive(false);
        // Resets the list, so the next Show doesn't start where the last visit stopped scrolling.
        scrollRect.VerticalNormalizedPosition = 1;
    }

    public void SetSFXAndMusicButtonState(bool sfx, bool music)
    {
        SfxButton.SetToggledState(sfx);
        MusicButton.SetToggledState(music);
    }

    public void AddCustomButton(string id, string title, string pathInResources)
    {
        if (IsTaken(id, "button"))
            return;
        Add<TavGameSettingsButton>(NormalButtonTemplateName, id, title, pathInResources)
            .AddOnClickListener(() =>
            {
                TavGameSettingsAnalytics.SendTap(id);
                OnCustomSettingButtonTapped?.Invoke(id);
            });
    }

    public void AddCustomToggleButton(string id, string title, string pathInResources, bool isOn)
    {
        if (IsTaken(id, "toggle button"))
            return;
        var toggle = Add<TavGameSettingsToggleButton>(
            ToggleButtonTemplateName,
            id,
            title,
            pathInResources
        );
        toggle.SetToggledState(isOn);
        toggle.AddOnClickListener(() =>
        {
            // The toggle has flipped by now, so IsToggledOn is the new state.
            TavGameSettingsAnalytics.SendToggle(id, toggle.IsToggledOn);
            OnCustomSettingToggled?.Invoke(id, toggle.IsToggledOn);
        });
    }

    public void AddCustomMultiOptionToggle(TavGameSettingsMutiOptionConfig? config)
    {
        // One pattern rejects a missing config as well as missing or empty options, so the row has
        // something to select. The id is copied out, so the listener below doesn't depend on the
        // config any more.
        if (config is not { Settings.Length: > 0, Id: var id })
        {
            LogError("A custom multi-option toggle doesn't have any data!");
            return;
        }
        if (IsTaken(id, "multi-option toggle"))
            return;
        var row = Add<TavGameSettingsMultiOptionButton>(
            MultiOptionToggleTemplateName,
            id,
            config.Title,
            config.IconPathInResources
        );
        row.SetToggleData(config.Settings, config.DefaultSelectedSettingIndex);
        // Comes after SetToggleData, since the listener is added to the options that exist by
        // then. Analytics gets the option's text and the game its index: for the third option of a
        // row, the event carries 2.
        row.AddOnClickListener(() =>
        {
            TavGameSettingsAnalytics.SendToggle(id, row.CurrentSetting);
            OnCustomMultiOptionToggleToggled?.Invoke(id, row.CurrentButtonIndex);
        });
    }

    /// <summary>
    /// An unknown id, or one that belongs to another kind of row, is logged and nothing changes.
    /// </summary>
    public void SetCustomToggleButtonState(string id, bool targetState)
    {
        if (!customButtonsDict.TryGetValue(id, out var button))
            LogError($"No custom button with the id: {id} found.");
        else if (button is TavGameSettingsToggleButton toggle)
            toggle.SetToggledState(targetState);
        else
            LogError($"Button with the id: {id} is not a toggle button.");
    }

    public void SetCustomMultiOptionToggleState(string id, int buttonIndex)
    {
        if (!customButtonsDict.TryGetValue(id, out var button))
            LogError($"No custom multi-option toggle with the id: {id} found.");
        else if (button is TavGameSettingsMultiOptionButton row)
            row.SetState(buttonIndex);
        else
            LogError($"Button with the id: {id} is not a multi-option toggle.");
    }

    /// <summary>
    /// Releasing the key here rather than in Hide covers any other way in which the object gets
    /// disabled.
    /// </summary>
    protected override void OnDisable()
    {
        backKey?.Dispose();
        backKey = null;
    }

    private static void LogError(string message) =>
        TavGameSettings.TavGameSettingsLogger.LogError(nameof(TavGameSettingsOverlay), message);

    /// <summary>
    /// Shared by the close button and the back key, so both take the same route through the owner.
    /// </summary>
    private void RaiseClose() => OnCloseButtonTapped?.Invoke();

    private void ReportCore(
        string analyticsId,
        TavCoreGameSettingType setting,
        TavGameSettingsToggleButton button
    )
    {
        TavGameSettingsAnalytics.SendToggle(analyticsId, button.IsToggledOn);
        OnCoreSettingToggled?.Invoke(setting, button.IsToggledOn);
    }

    /// <summary>
    /// Checked before a row is created, so a duplicate id leaves the first row in place and creates
    /// nothing.
    /// </summary>
    private bool IsTaken(string id, string kind)
    {
        if (!customButtonsDict.ContainsKey(id))
            return false;
        LogError($"A custom {kind} with the id: {id} already exists.");
        return true;
    }

    /// <summary>
    /// Callers check IsTaken first, because the dictionary throws on a duplicate id.
    /// </summary>
    private T Add<T>(string template, string id, string title, string pathInResources)
        where T : TavGameSettingsButton
    {
        var row = PersistentObject.Dormant(template);
        row.Name = id;
        var button = row.Get<T>()!;
        // The loop in the overlay's Initialize ran before this row existed, so the row is
        // initialised here.
        button.Initialize();
        button.SetVisuals(title, pathInResources);
        // Joins the list after SetVisuals, so that the icon's path is known when the row is
        // enabled.
        row.SetParent(ButtonParent, keepWorldPose: false);
        customButtonsDict.Add(id, button);
        return button;
    }
}
