using Tav.Base.Data;

namespace Tav.Base;

/// <summary>The regions' base addresses as the backend named them; callers append their path. Empty where unknown.</summary>
public static class TavBaseUIS
{
    private const string Tag = nameof(TavBaseUIS);

    private static GameInformationData Game => TavBase.Instance.RuntimeCoreData.gameInformationData;

    /// <summary>Of the region that the backend has assigned to this computer.</summary>
    public static string GetRegionBasedUrl()
    {
        if (Game.region is TavBaseRegion.Global or TavBaseRegion.China)
            return GetForcedRegionUrl(Game.region);
        TavLogger.LogError(Tag, "No region data!! please check backend data.");
        return "";
    }

    public static string GetForcedRegionUrl(TavBaseRegion region)
    {
        if (Game.regionsEndpoints is { Count: > 0 } endpoints)
            return endpoints.Find(endpoint => endpoint.region == region.ToString())?.url ?? "";
        TavLogger.LogError(Tag, "No regionsEndpoints data!! please check backend data.");
        return "";
    }
}
