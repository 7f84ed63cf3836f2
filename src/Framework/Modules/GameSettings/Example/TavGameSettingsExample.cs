/*
 * Shows the order in which a game works with the settings: launch the modules, wait for the launch
 * event, then add rows and listeners, and open the parents' center. Taps and changes from both the
 * settings and the proxy manager end in LogChange. OnDestroy takes the listeners off again and
 * unloads the center.
 */
using Saucepan.Engine.Objects;
using Tav.Base;
using Tav.Base.GameSettings;
using Tav.MyCenter;

namespace Tav.GameSettings.Example;

/// <summary>Uses the settings as a game would: it adds a button of each kind, and logs what it hears.</summary>
public sealed class TavGameSettingsExample : Behaviour
{
    private static TavGameSettings Settings => TavGameSettings.Instance;

    protected override void OnStartUp()
    {
        // Subscribed before the launch starts, so that the event is heard even if it is raised
        // during the call.
        TavBase.Instance.OnUtilitiesAndModulesLaunched += AddButtons;
        TavBase.Instance.LaunchUtilitiesAndModules();
    }

    protected override void OnDestroy()
    {
        // The settings and the proxy manager are shared instances that would otherwise go on
        // calling these handlers.
        TavGameSettingsProxyManager.Instance.OnSettingChanged -= LogChange;
        Settings.OnCustomButtonTapped -= LogTap;
        Settings.OnCustomSettingToggled -= LogChange;
        Settings.OnCustomMultiOptionToggleToggled -= LogChange;
        TavMyCenter.Instance.UnloadMyCenter();
    }

    private static void LogTap(string id) => LogChange(id, "tapped");

    /// <summary>
    /// Generic, so that one method fits listeners with different arguments: a tap on the first
    /// button logs "ResetProgress: tapped".
    /// </summary>
    private static void LogChange<TId, TState>(TId id, TState state) =>
        TavLogger.Log(nameof(TavGameSettingsExample), $"{id}: {state}");

    private void AddButtons()
    {
        // One launch event is enough: a second run would try to add the same ids again.
        TavBase.Instance.OnUtilitiesAndModulesLaunched -= AddButtons;
        TavGameSettingsProxyManager.Instance.OnSettingChanged += LogChange;
        Settings.AddCustomSettingButton("ResetProgress", "Reset Progress", "");
        Settings.AddCustomToggleableSettingButton("Vegetarian", "Vegetarian", false, "Vegetarian");
        Settings.AddCustomMultiOptionSettingToggle(
            new()
            {
                Id = "Eye Protection",
                Title = "Eye Protection",
                IconPathInResources = "Eye Protection",
                Settings = ["45分钟", "15分钟", "无"],
                DefaultSelectedSettingIndex = 1,
            }
        );
        Settings.OnCustomButtonTapped += LogTap;
        Settings.OnCustomSettingToggled += LogChange;
        Settings.OnCustomMultiOptionToggleToggled += LogChange;
        TavMyCenter.Instance.ShowMyCenter();
    }
}
