using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.GameSettings;

/// <summary>The parents' settings, to which the game may add switches of its own.</summary>
public sealed class TavGameSettings() : ScreenlessModuleProxy("TavGameSettings")
{
    private static readonly PerWorld<TavGameSettings> instance = new(() => new());

    private readonly Dictionary<string, bool> toggles = [];
    private bool isInitialized;

    /// <summary>Told with the id of the game's switch and its new state.</summary>
    public event Action<string, bool>? OnCustomSettingToggled;

    public static TavGameSettings Instance => instance.Value;

    public override void Initialize()
    {
        instance.Value = this;
        isInitialized = true;
        base.Initialize();
    }

    /// <summary>The game keeps the state of its switches itself.</summary>
    public void AddCustomToggleableSettingButton(
        string id,
        string title,
        bool toggleState,
        string pathInResources
    )
    {
        if (isInitialized && !toggles.TryAdd(id, toggleState))
            TavLogger.LogError(
                nameof(TavGameSettings),
                $"A custom toggle button with the id: {id} already exists."
            );
    }

    public void ToggleCustomSetting(string id)
    {
        if (!toggles.TryGetValue(id, out var state))
            return;
        toggles[id] = !state;
        OnCustomSettingToggled?.Invoke(id, !state);
    }
}
