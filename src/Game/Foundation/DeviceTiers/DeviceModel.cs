/*
 * Turns the text of a device's model into a DeviceModel through two nested tables. Makers gives
 * the maker, and the maker's own list gives the model whose code the text contains. Of with one
 * argument finds the maker in the text and hands over to the other overload, which callers can
 * also use directly when they know the maker. Both searches take the first match and heed upper
 * and lower case.
 */
namespace Saucepan.Game.Foundation.DeviceTiers;

public enum DeviceModel
{
    /// <summary>
    /// Has to stay first: a default entry carries the value 0.
    /// </summary>
    Unknown,
    SamsungUnknown,
    GalaxyS3,
    GalaxyS4,
    GalaxyS5,
    GalaxyS6,
    GalaxyNote2,
    GalaxyNote3,
    GalaxyNote4,
    GalaxyNote5,
    GalaxyNote6,
    GalaxyNote7,
    GalaxyNote8,
    GalaxyTab2,
    GalaxyTab3,
    GalaxyTabS,
    MotorolaUnknown,
    Nexus6,
    HtcUnknown,
    Nexus9,
    KindleUnknown,
    KindleFireHD,
    HuaweiUnknown,
    Nexus6P,
}

internal static class DeviceModels
{
    /// <summary>
    /// Searched from the top, so the entry for all other models must stay last, and new codes go
    /// above it.
    /// </summary>
    private static readonly (string Code, DeviceModel Model)[] Samsung =
    [
        ("GT-N71", DeviceModel.GalaxyNote2),
        ("SM-N90", DeviceModel.GalaxyNote3),
        ("SM-N91", DeviceModel.GalaxyNote4),
        ("SM-N92", DeviceModel.GalaxyNote5),
        ("SM-N93", DeviceModel.GalaxyNote6),
        ("SM-N94", DeviceModel.GalaxyNote7),
        ("SM-N95", DeviceModel.GalaxyNote8),
        ("GT-N51", DeviceModel.GalaxyNote8),
        ("GT-I93", DeviceModel.GalaxyS3),
        ("GT-I95", DeviceModel.GalaxyS4),
        ("SM-G90", DeviceModel.GalaxyS5),
        ("SM-G92", DeviceModel.GalaxyS6),
        ("GT-P51", DeviceModel.GalaxyTab2),
        ("GT-P52", DeviceModel.GalaxyTab3),
        ("SM-T21", DeviceModel.GalaxyTab3),
        ("SM-T31", DeviceModel.GalaxyTab3),
        ("SM-T80", DeviceModel.GalaxyTabS),
        ("", DeviceModel.SamsungUnknown),
    ];

    // The last entry of each maker stands for all its other models.
    private static readonly (string Maker, (string Code, DeviceModel Model)[] Models)[] Makers =
    [
        ("samsung", Samsung),
        ("motorola", [("Nexus 6", DeviceModel.Nexus6), ("", DeviceModel.MotorolaUnknown)]),
        ("htc", [("Nexus 9", DeviceModel.Nexus9), ("", DeviceModel.HtcUnknown)]),
        ("Amazon", [("KFASWI", DeviceModel.KindleFireHD), ("", DeviceModel.KindleUnknown)]),
        ("Huawei", [("Nexus 6P", DeviceModel.Nexus6P), ("", DeviceModel.HuaweiUnknown)]),
    ];

    /// <summary>
    /// "samsung SM-G920F" contains "samsung" and then "SM-G92", which gives GalaxyS6. A text that
    /// names no listed maker gives Unknown.
    /// </summary>
    public static DeviceModel Of(string name)
    {
        foreach (var (maker, _) in Makers)
            if (name.Contains(maker))
                return Of(maker, name);
        return DeviceModel.Unknown;
    }

    /// <summary>
    /// The maker must be spelled exactly as in Makers. For any other, Find returns an entry whose
    /// Models is null, and the outer Find throws.
    /// </summary>
    public static DeviceModel Of(string maker, string name) =>
        Array
            .Find(
                Array.Find(Makers, known => known.Maker == maker).Models,
                known => name.Contains(known.Code)
            )
            .Model;
}
