using System.Text.Json;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Owns the test-mode record. Every change is saved at once, because the game quits right after most.</summary>
public sealed class TavBaseTestModeDataManager
{
    private static readonly string Key = TextScrambler.Scramble("TestModeData");

    private readonly SettingsStore settings = World.Current.Settings;

    public TavBaseTestModeDataManager()
    {
        Data = LoadData();
        if (!Data.IsTestModeEnabled && IsForcedModeOn())
            SetIsEnabled(true);
        if (Data.IsTestModeEnabled)
            return;
        SetTierType(TavBaseTestModeTierType.Production);
        SetForcedRegion(TavBaseTestModeForcedRegion.None);
    }

    public TavBaseTestModeData Data { get; }

    public void SetIsEnabled(bool enabled) => Change(data => data.IsTestModeEnabled = enabled);

    public void SetTierType(TavBaseTestModeTierType tier) =>
        Change(data => data.TestModeTierType = tier);

    public void SetForcedRegion(TavBaseTestModeForcedRegion region) =>
        Change(data => data.TestModeForcedRegion = region);

    public bool IsForcedModeOn() =>
        TavBase.Instance.RuntimeCoreData.baseInformationData.forceTestModeOn;

    /// <summary>A record that can't be read counts as none.</summary>
    public TavBaseTestModeData LoadData()
    {
        if (!settings.Has(Key))
            return new();
        try
        {
            var json = TextScrambler.Unscramble(settings.GetString(Key));
            return
                JsonSerializer.Deserialize<TavBaseTestModeData>(json) is { } stored
                && Enum.IsDefined(stored.TestModeTierType)
                && Enum.IsDefined(stored.TestModeForcedRegion)
                ? stored
                : new();
        }
        catch (Exception fault) when (fault is FormatException or JsonException)
        {
            return new();
        }
    }

    public void SaveData(TavBaseTestModeData record)
    {
        settings.Set(Key, TextScrambler.Scramble(JsonSerializer.Serialize(record)));
        settings.Save();
    }

    private void Change(Action<ITavBaseTestModeDataSetter> change)
    {
        change(Data);
        SaveData(Data);
    }
}
