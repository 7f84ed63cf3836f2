/*
 * Holds the states of sound and music for the game's side. They start from the store; after that
 * TavGameSettings pushes changes in through DoOnSettingChanged, temporary overrides included.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.GameSettings;

namespace Tav.GameSettings.Core;

/// <summary>Sound and music as the parents left them.</summary>
public sealed class TavGameSettingsProxy : ITavGameSettingsProxy
{
    private static readonly PerWorld<TavGameSettingsProxy?> instance = new();

    /// <summary>
    /// Filled for all members of the enum, so GetSettingState finds an entry for each.
    /// </summary>
    private readonly Dictionary<TavGameSettingsProxySetting, bool> states =
        Enum.GetValues<TavGameSettingsProxySetting>()
            .ToDictionary(
                setting => setting,
                setting => GameSettingsDataManager.GetToggleState(setting.ToString())
            );

    /// <summary>
    /// Registers itself, so that TavGameSettings can reach an instance that was created by
    /// reflection.
    /// </summary>
    public TavGameSettingsProxy() => instance.Value = this;

    public static TavGameSettingsProxy? Instance => instance.Value;

    public event Action<TavGameSettingsProxySetting, bool>? OnSettingChanged;

    public bool GetSettingState(TavGameSettingsProxySetting setting) => states[setting];

    public void DoOnSettingChanged(TavGameSettingsProxySetting setting, bool state)
    {
        // Stored first, so that a listener who calls GetSettingState gets the new value.
        states[setting] = state;
        OnSettingChanged?.Invoke(setting, state);
    }

    public void Dispose() => instance.Value = null;
}
