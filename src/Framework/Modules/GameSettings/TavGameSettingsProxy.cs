using Saucepan.Engine.Ticks;
using Tav.Base.GameSettings;

namespace Tav.GameSettings.Core;

/// <summary>Sound and music as the parents left them; both are on until somebody switches them off.</summary>
public sealed class TavGameSettingsProxy : ITavGameSettingsProxy
{
    private const string Prefix = "TavGameSettings_";

    private static readonly PerWorld<TavGameSettingsProxy?> instance = new();

    private readonly Dictionary<TavGameSettingsProxySetting, bool> states =
        Enum.GetValues<TavGameSettingsProxySetting>()
            .ToDictionary(
                setting => setting,
                setting => World.Current.Settings.GetInt(Prefix + setting, missing: 1) == 1
            );

    public TavGameSettingsProxy() => instance.Value = this;

    public static TavGameSettingsProxy? Instance => instance.Value;

    public event Action<TavGameSettingsProxySetting, bool>? OnSettingChanged;

    public bool GetSettingState(TavGameSettingsProxySetting setting) => states[setting];

    public void DoOnSettingChanged(TavGameSettingsProxySetting setting, bool state)
    {
        states[setting] = state;
        OnSettingChanged?.Invoke(setting, state);
    }

    public void Dispose() => instance.Value = null;
}
