/*
 * Looks up a card's authored place by its service name, in data asked of the engine's resources on
 * each call. The returned bool tells an authored 0 from a missing entry, which also yields 0.
 */
using Saucepan.Engine.Ticks;

namespace Tav.MyCenter;

/// <summary>The authored places of the cards; they go before what a service asks for.</summary>
public sealed record TavMyCenterServicesOrderData(IReadOnlyList<ServiceOrderEntry> Services);

public sealed record ServiceOrderEntry(string Name, int Order);

public static class TavMyCenterServicesLayoutConst
{
    public const string ServiceOrderDataPath = "MyCenter/ServicesOrder/";
    public const string ServiceOrderDataName = "ServicesOrderData";
}

public static class TavMyCenterServicesLayoutUtils
{
    public const string Path =
        TavMyCenterServicesLayoutConst.ServiceOrderDataPath
        + TavMyCenterServicesLayoutConst.ServiceOrderDataName;

    public static bool TryGetOrderBySubServicesID(string id, out int order)
    {
        var data = World.Current.Resources.Load<TavMyCenterServicesOrderData>(Path);
        if (data == null)
            TavMyCenter.TavMyCenterLogger.LogError(
                nameof(TavMyCenterServicesLayoutUtils),
                "Can not find this file in Resource Folder: "
                    + TavMyCenterServicesLayoutConst.ServiceOrderDataName
            );
        // Names must match exactly, case included, and the first of two equal names wins. Without
        // data the entry is null too, so after the logged error the caller gets false.
        var entry = data?.Services.FirstOrDefault(service => service.Name == id);
        order = entry?.Order ?? 0;
        return entry != null;
    }
}
