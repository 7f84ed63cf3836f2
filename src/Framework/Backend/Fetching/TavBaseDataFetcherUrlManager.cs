/*
 * Keeps one region code in the settings and turns it back into that region's address on request.
 * The first code stored wins: caching another has no effect until the clear method has deleted the
 * old one, so a switch of region takes both calls, in that order.
 */
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Tav.Base.Core;

/// <summary>Remembers from run to run which region answered first.</summary>
public static class TavBaseDataFetcherUrlManager
{
    public const string CNRegionCode = "CN";
    public const string USRegionCode = "US";

    private const string RegionKey = "TavBaseCachedFirstSucceedRequestUrlRegion";
    private const string Tag = "<color=green>TavBaseDataFetcherUrlManager</color>";

    private static SettingsStore Settings => World.Current.Settings;

    public static string GetCNUrl() => TavBaseDataFetcherUrl_CN.GetCNUrl();

    public static string GetUSUrl() => TavBaseDataFetcherUrl_US.GetUSUrl();

    public static string GetCachedRegionCode() => Settings.GetString(RegionKey);

    /// <summary>Empty if no region is remembered.</summary>
    public static string GetCachedFirstSucceedRequestUrl() =>
        !Settings.Has(RegionKey) ? ""
        : GetCachedRegionCode() == CNRegionCode ? GetCNUrl()
        : GetUSUrl();

    /// <summary>
    /// The code is stored unchecked. The lookup takes exactly "CN" for China and whatever else is
    /// stored for US, so "cn" would later bring back the US address.
    /// </summary>
    public static void CacheFirstSucceedRequestUrl(string regionCode)
    {
        if (Settings.Has(RegionKey))
            return;
        TavLogger.Log(Tag, "First succeed request url location is " + regionCode);
        Settings.Set(RegionKey, regionCode);
    }

    public static void ClearCachedFirstSucceedRequestUrl()
    {
        if (!Settings.Has(RegionKey))
            return;
        TavLogger.Log(Tag, "Clear cached first succeed request url");
        Settings.Delete(RegionKey);
    }
}
