using Saucepan.Engine.Ticks;

namespace Tav.GameSettings.Core;

/// <summary>Sound and music in the settings store; both are on until somebody switches them off.</summary>
public static class GameSettingsDataManager
{
    public const string Prefix = "TavGameSettings_";

    public static bool GetToggleState(string name) =>
        World.Current.Settings.GetInt(Prefix + name, missing: 1) == 1;

    public static void SaveToggleState(string name, bool state)
    {
        World.Current.Settings.Set(Prefix + name, state ? 1 : 0);
        World.Current.Settings.Save();
    }
}
