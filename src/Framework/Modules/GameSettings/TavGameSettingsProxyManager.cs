/*
 * Lets the game ask for sound and music without knowing the settings module. Initialize finds the
 * ITavGameSettingsProxy implementations by reflection, keeps the first and forwards its event.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base.GameSettings;

/// <summary>
/// The names serve as storage keys and must match those of TavCoreGameSettingType.
/// </summary>
public enum TavGameSettingsProxySetting
{
    SFX,
    Music,
}

/// <summary>The game's side of the settings, whatever module keeps them.</summary>
public interface ITavGameSettingsProxy : IDisposable
{
    event Action<TavGameSettingsProxySetting, bool> OnSettingChanged;

    bool GetSettingState(TavGameSettingsProxySetting setting);
}

/// <summary>Tells whether sound and music are on, and when that changes.</summary>
public sealed class TavGameSettingsProxyManager
{
    private const string ClassName = nameof(TavGameSettingsProxyManager);

    private static readonly PerWorld<TavGameSettingsProxyManager> instance = new(() => new());

    private ITavGameSettingsProxy? proxy;
    private bool isInitialized;

    public event Action<TavGameSettingsProxySetting, bool>? OnSettingChanged;

    public static TavGameSettingsProxyManager Instance => instance.Value;

    public void Initialize()
    {
        if (isInitialized)
            return;
        // Set before the search, so a search that finds nothing isn't repeated.
        isInitialized = true;
        var proxies = TavBaseReflectionHelper.CreateInstance<ITavGameSettingsProxy>();
        if (proxies.Count == 0)
            return;
        proxy = proxies[0];
        // Forwarded through the manager's own event, so the game can subscribe before a proxy
        // exists.
        proxy.OnSettingChanged += (setting, state) => OnSettingChanged?.Invoke(setting, state);
        TavLogger.Log(ClassName, "Selected settings proxy: " + proxy.GetType().Name);
        if (proxies.Count > 1)
            TavLogger.LogError(ClassName, "More than 1 ITavGameSettingsProxy exists.");
        // The extra proxies have already run their constructors; Dispose lets them undo what they
        // registered there.
        foreach (var extra in proxies.Skip(1))
            extra.Dispose();
    }

    /// <summary>
    /// Without a proxy the comparison is null == true, so the setting counts as off.
    /// </summary>
    public bool GetSettingState(TavGameSettingsProxySetting setting) =>
        proxy?.GetSettingState(setting) == true;
}
