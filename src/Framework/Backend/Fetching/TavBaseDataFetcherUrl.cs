/*
 * Builds the address from which the fetcher asks a region for its data. The CN and US classes hand
 * over their three base addresses, GetUrl picks one by the test mode's tier, and the query
 * describing the build, the language and the modules is appended. Settings are read on each call,
 * so a changed tier or language shows in the next address.
 */
using System.Text.RegularExpressions;
using Saucepan.Engine.Ticks;
using Tav.Base.Data;
using Tav.Base.Language;

namespace Tav.Base.Core;

/// <summary>The address of the fetch: the tier's base address, then what this build is and what its modules want.</summary>
public static partial class TavBaseDataFetcherUrl
{
    internal static BackendInformationData Addresses =>
        TavBase.Instance.RuntimeCoreData.backendInformationData;

    public static string GetUrl(string production, string preview, string staging)
    {
        // The query is appended without a separator, so a base address must already end in one,
        // such as "?". An unknown tier leaves just the query.
        var baseUrl = TavBaseTestMode.Instance.TierType switch
        {
            TavBaseTestModeTierType.Production => production,
            TavBaseTestModeTierType.Preview => preview,
            TavBaseTestModeTierType.Staging => staging,
            _ => "",
        };
        // Only the query is lowered, not the base address. Lowering comes before escaping because
        // the pattern lists lower-case letters alone, and it leaves the escapes' hex digits in
        // upper case.
        var query = Query(TavBase.Instance.RuntimeCoreData).ToLowerInvariant();
        // Whole runs are escaped together, which keeps surrogate pairs intact: "zoë k" becomes
        // "zo%C3%AB%20k". A percent sign is escaped too, so values must arrive unescaped; "%20"
        // would become "%2520".
        return baseUrl + NotAllowedInUrl().Replace(query, run => Uri.EscapeDataString(run.Value));
    }

    private static string Query(TavBaseRuntimeCoreData data) =>
        $"bundle-identifier={data.buildInformationData.bundleIdentifier}"
        + $"&bundle-version={World.Current.Options.Version}"
        + $"&release-platform={data.buildInformationData.platform}"
        + $"&language={TavBaseLanguageManager.Instance.Language}"
        + Parameters("mycenter", data.myCenterInformationData)
        + Parameters("crosspromotion3", data.crossPromotion3InformationData)
        + Parameters("updater", data.updaterInformationData)
        + Parameters("ola", data.olaInformationData)
        + Parameters("parentslock", data.parentsLockInformationData)
        + Parameters("customgamedata", data.customGameDataInformationData);

    private static string Parameters(string module, InformationData section)
    {
        // Leaves out a module that is switched off. A section of another type has no such switch
        // here and is included.
        if (section is ModuleInformationData { enabled: false })
            return "";
        var version = $"&{module}-api-version={section.apiVersion}";
        if (section.dataFetchingArguments is not { Count: > 0 } arguments)
            return version;
        // For updater with version 2 and the arguments a=1 and b=2 the result is
        // "&updater-api-version=2&updater-arg=a,1;b,2". Null or empty arguments give the version
        // alone.
        var pairs = arguments.Select(static argument => $"{argument.key},{argument.value}");
        return $"{version}&{module}-arg={string.Join(';', pairs)}";
    }

    /// <summary>Neither reserved nor unreserved in RFC 3986.</summary>
    [GeneratedRegex(@"[^a-z0-9\-._~:/?#\[\]@!$&'()*+,;=]+")]
    private static partial Regex NotAllowedInUrl();
}

public static class TavBaseDataFetcherUrl_CN
{
    /// <summary>
    /// The order is production, preview, staging. All three are strings, so the compiler would not
    /// notice a swap.
    /// </summary>
    public static string GetCNUrl() =>
        TavBaseDataFetcherUrl.GetUrl(
            TavBaseDataFetcherUrl.Addresses.CNDataUrlBaseProduction,
            TavBaseDataFetcherUrl.Addresses.CNDataUrlBasePreview,
            TavBaseDataFetcherUrl.Addresses.CNDataUrlBaseStaging
        );
}

public static class TavBaseDataFetcherUrl_US
{
    public static string GetUSUrl() =>
        TavBaseDataFetcherUrl.GetUrl(
            TavBaseDataFetcherUrl.Addresses.USDataUrlBaseProduction,
            TavBaseDataFetcherUrl.Addresses.USDataUrlBasePreview,
            TavBaseDataFetcherUrl.Addresses.USDataUrlBaseStaging
        );
}
