/*
 * Answers questions about the current device: its model, its performance tier and the shape of its
 * screen. The properties read World.Current at each call and keep nothing, so they need a current
 * world. The methods behind them take the device or ratio as an argument and work without one.
 * Tiers come from lists of model codes first, and only unlisted models are judged by their
 * hardware.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Foundation.DeviceTiers;

/// <summary>
/// UNKNOWN must keep the value 0, which AspectRatioOf returns when no ratio fits.
/// </summary>
public enum AspectRatio
{
    UNKNOWN,
    THREE_BY_TWO,
    FOUR_BY_THREE,
    SIXTEEN_BY_NINE,
    SIXTEEN_BY_TEN,
    SUPER_WIDE,
    TAB,
}

/// <summary>What the device is and can do.</summary>
public static class Devices
{
    private const float RatioTolerance = 0.05f;

    /// <summary>
    /// Parts of a model's text. A match here settles the tier, however much memory the device
    /// reports.
    /// </summary>
    private static readonly string[] LowModels =
    [
        "GT-N71",
        "GT-I93",
        "GT-I95",
        "GT-P51",
        "GT-P52",
        "SM-T80",
    ];

    private static readonly string[] MediumModels = ["SM-N90", "SM-N91", "SM-N92"];

    /// <summary>
    /// Compared with the whole text, unlike the other lists, so a longer model name does not match.
    /// </summary>
    private static readonly string[] ExactMediumModels =
    [
        "htc Nexus 9",
        "Amazon KFASWI",
        "Huawei Nexus 6P",
    ];

    private static readonly string[] HighModels =
    [
        "SM-G90",
        "SM-G92",
        "SM-N93",
        "SM-N94",
        "SM-N95",
        "GT-N51",
    ];

    // The first that is near enough counts.
    private static readonly (float Ratio, AspectRatio Name)[] Ratios =
    [
        (4 / 3f, AspectRatio.FOUR_BY_THREE),
        (3 / 2f, AspectRatio.THREE_BY_TWO),
        (16 / 10f, AspectRatio.SIXTEEN_BY_TEN),
        (16 / 9f, AspectRatio.SIXTEEN_BY_NINE),
        (13 / 6f, AspectRatio.SUPER_WIDE),
        (1024 / 600f, AspectRatio.TAB),
    ];

    public static string model => World.Current.Options.Device.Model;

    public static DeviceModel Model => DeviceModels.Of(model);

    public static DevicePerformance Performance => PerformanceOf(World.Current.Options.Device);

    public static AspectRatio AspectRatio => AspectRatioOf(World.Current.Screen.Ratio);

    /// <summary>Known models first, then memory and processors.</summary>
    public static DevicePerformance PerformanceOf(Device device)
    {
        if (Array.Exists(LowModels, device.Model.Contains))
            return DevicePerformance.Low;
        if (Array.Exists(MediumModels, device.Model.Contains))
            return DevicePerformance.Medium;
        if (ExactMediumModels.Contains(device.Model))
            return DevicePerformance.Medium;
        if (Array.Exists(HighModels, device.Model.Contains))
            return DevicePerformance.High;
        // The arms are tried from the top, so those that look at processors alone see only 1536 to
        // 2559 megabytes. 1024 with eight processors is Low, 2048 with two is Medium and with four
        // High, and 3072 with one is Medium.
        return (device.MemoryMegabytes, device.Processors) switch
        {
            (< 1536, _) => DevicePerformance.Low,
            (>= 2560, >= 2) => DevicePerformance.High,
            (>= 2560, _) => DevicePerformance.Medium,
            (_, 1) => DevicePerformance.Low,
            (_, >= 4) => DevicePerformance.High,
            _ => DevicePerformance.Medium,
        };
    }

    // The models of one maker.

    public static DeviceModel AsSamsung(string model) => DeviceModels.Of("samsung", model);

    /// <summary>
    /// The text need not name the maker here. An unlisted model gives the maker's own unknown
    /// value, not Unknown.
    /// </summary>
    public static DeviceModel AsMotorola(string model) => DeviceModels.Of("motorola", model);

    public static DeviceModel AsHtc(string model) => DeviceModels.Of("htc", model);

    public static DeviceModel AsAmazon(string model) => DeviceModels.Of("Amazon", model);

    public static DeviceModel AsHuawei(string model) => DeviceModels.Of("Huawei", model);

    /// <summary>The digit at that place among the text's digits; 0 if there are too few, −1 before the first.</summary>
    public static int GetIndexOfNumber(string content, int index)
    {
        if (index < 0)
            return -1;
        // The index counts down only on digits, because && skips its right side for other letters.
        // In "SM-N910", index 1 gives 1.
        foreach (var letter in content)
            if (char.IsAsciiDigit(letter) && index-- == 0)
                return letter - '0';
        return 0;
    }

    /// <summary>
    /// Order decides where ranges overlap: 1.74 lies within 0.05 of both 16:9 and 1024:600, and
    /// gives SIXTEEN_BY_NINE since that comes first. If none fits, Find returns a default entry,
    /// hence UNKNOWN.
    /// </summary>
    public static AspectRatio AspectRatioOf(float ratio) =>
        Array.Find(Ratios, known => MathF.Abs(known.Ratio - ratio) < RatioTolerance).Name;
}
