/*
 * Links the framework's settings with the game in both directions: the stored vegetarian choice is
 * shown as a switch, and changes come back as a SettingsDataChangedEvent. SetupTavGameSettings
 * must run first, since it supplies the event system and the store that the handlers use. Dispose
 * ends the listening, after which the same object can be set up again.
 */
using Saucepan.Engine.Storage;
using Saucepan.Game.Flow.Loading;
using Tav.Base.GameSettings;
using Tav.Base.Language;
using Tav.GameSettings;
using static Saucepan.Game.Flow.Loading.SettingsDataChangedEvent;

namespace Saucepan.Game.Flow.Intro;

/// <summary>
/// Adds the game's vegetarian switch to the parents' settings, and tells the game what they change there. The settings
/// outlive the title, so it lets go of them when it leaves.
/// </summary>
internal sealed class ParentalSettings : IDisposable
{
    public const string VeggieModeKey = "veggiemode";

    private const string VegetarianId = "Vegetarian";
    private const string TextModule = "CustomText";

    private IEventSystem events = null!;
    private SettingsStore store = null!;
    private bool isOffered;

    /// <summary>However often it is called, the settings are listened to once.</summary>
    public void SetupTavGameSettings(IEventSystem events, SettingsStore store)
    {
        (this.events, this.store) = (events, store);
        if (!isOffered)
            TavGameSettingsProxyManager.Instance.OnSettingChanged += OnSettingChanged;
        // Set before the texts are asked for, because AddVegetarianSwitch does nothing while it is
        // false.
        isOffered = true;
        TavBaseLanguageManager.Instance.LoadModuleLanguage(TextModule, AddVegetarianSwitch);
    }

    public void Dispose()
    {
        isOffered = false;
        TavGameSettingsProxyManager.Instance.OnSettingChanged -= OnSettingChanged;
        TavGameSettings.Instance.OnCustomSettingToggled -= OnCustomSettingToggled;
    }

    private void AddVegetarianSwitch()
    {
        // The texts may arrive after Dispose; then no switch is added and no handler stays behind.
        if (!isOffered)
            return;
        var title = TavBaseLanguageManager.Instance.GetModuleLocalizedText(
            TextModule,
            VegetarianId,
            isCustom: false
        );
        var isOn = GetVeggieModeState();
        TavGameSettings.Instance.AddCustomToggleableSettingButton(VegetarianId, title, isOn, "");
        // Called by hand so that the game hears the stored state at once, not only after a first
        // tap. It also writes that state back.
        OnCustomSettingToggled(VegetarianId, isOn);
        // Taking the handler off first leaves exactly one, however often this runs.
        TavGameSettings.Instance.OnCustomSettingToggled -= OnCustomSettingToggled;
        TavGameSettings.Instance.OnCustomSettingToggled += OnCustomSettingToggled;
    }

    /// <summary>
    /// Only a stored 1 counts as on.
    /// </summary>
    private bool GetVeggieModeState() => store.GetInt(VeggieModeKey) == 1;

    private void OnCustomSettingToggled(string setting, bool value)
    {
        if (setting != VegetarianId)
            return;
        events.Publish(new SettingsDataChangedEvent(SettingsType.Vegetarian, value));
        store.Set(VeggieModeKey, value ? 1 : 0);
        store.Save();
    }

    /// <summary>
    /// Whatever isn't SFX is reported as Music.
    /// </summary>
    private void OnSettingChanged(TavGameSettingsProxySetting setting, bool value) =>
        events.Publish(
            new SettingsDataChangedEvent(
                setting == TavGameSettingsProxySetting.SFX ? SettingsType.SFX : SettingsType.Music,
                value
            )
        );
}
