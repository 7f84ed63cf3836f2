using Saucepan.Engine.Drawing;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Foundation;

/// <summary>Values that several features share.</summary>
public static class StaticVariables
{
    public static readonly IReadOnlyDictionary<DevicePerformance, int> QualityLevels =
        new Dictionary<DevicePerformance, int>
        {
            [DevicePerformance.Unknown] = 0,
            [DevicePerformance.Low] = 0,
            [DevicePerformance.Medium] = 1,
            [DevicePerformance.High] = 2,
            [DevicePerformance.Highest] = 2,
        };

    /// <summary>How often textures are halved.</summary>
    public static readonly IReadOnlyDictionary<DevicePerformance, int> TextureLimits =
        new Dictionary<DevicePerformance, int>
        {
            [DevicePerformance.Unknown] = 1,
            [DevicePerformance.Low] = 1,
            [DevicePerformance.Medium] = 0,
            [DevicePerformance.High] = 0,
            [DevicePerformance.Highest] = 0,
        };

    /// <summary>How loud a heater is at each of its steps; 0 is silence.</summary>
    public static readonly IReadOnlyList<float> HeatAudioIntensities = [0, 0.5f, 1.5f, 2.5f];

    public static readonly TimeSpan TS_0_05 = TimeSpan.FromSeconds(0.05);
    public static readonly TimeSpan TS_0_25 = TimeSpan.FromSeconds(0.25);
    public static readonly TimeSpan TS_0_5 = TimeSpan.FromSeconds(0.5);

    /// <summary>A quarter of a second, whatever its name says: oil drops sound right this way.</summary>
    public static readonly TimeSpan TS_0_75 = TimeSpan.FromSeconds(0.25);

    public const ShaderValue Color = ShaderValue.Color;

    public const string PlateName = "Plate";
    public const string InventoryPanelName = "InventoryPanel";
    public const string InventoryPanelContainerName = "InventoryPanel/Container";
    public const string StovePanel = "StovePanel";
    public const string StovePanelContainerName = "StovePanel/Container";
    public const string BarbecuePanelContainerName = "BarbecuePanel/Container";

    // What the mascot's upgrade clips must call out. The guests wait for FinishedUpgrade.
    public const string UpgradeUniform = "UpgradeUniform";
    public const string UpgradeHat = "UpgradeHat";
    public const string StarHit = "StarHit";
    public const string FinishedUpgrade = "FinishedUpgrade";
    public const string MainCamera = "MainCamera";
}
