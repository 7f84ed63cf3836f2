/*
 * Builds two texts and passes each to the native sharing: the console's kept log lines with their
 * stack traces, and the latest backend data under a header with bundle, time and URLs. Both are
 * put together at the moment of the call.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Core;
using Tav.Base.ModulesDataServices;
using Tav.Base.Utilities;
using static System.FormattableString;

namespace Tav.Base;

/// <summary>The two texts that a tester can share, by a command or by an action file.</summary>
public static class TavBaseDebuggingUtilities
{
    /// <summary>Does nothing if the console was never loaded.</summary>
    public static void ShareConsoleLogs()
    {
        // ToList gives a separate list, so the text is built from a fixed state while other
        // threads go on logging. It holds at most the history's capacity of 2000 lines.
        if (TavConsole.History?.ToList() is { } entries)
            TavBaseNativeSharing.Instance.Share(
                string.Concat(
                    entries.Select(entry =>
                        $"{entry.Message.Trim()}\n{entry.StackTrace.Trim()}\n\n"
                    )
                )
            );
    }

    public static void ShareCmsBackendData()
    {
        var bundle = TavBase.Instance.RuntimeCoreData.buildInformationData.bundleIdentifier;
        // Invariant formatting keeps the date's form the same in every locale.
        TavBaseNativeSharing.Instance.Share(
            string.Join(
                "\n\n",
                Invariant($"//{bundle} - {World.Current.Options.Calendar():yyyy-MM-dd HH:mm}"),
                "//Request Url: " + TavBaseDataFetcherUrlManager.GetCachedFirstSucceedRequestUrl(),
                "//Redirected Url: " + TavBaseDataFetcher.Instance.FetchedDataUrl,
                TavModulesDataServices.LatestBackendData
            )
        );
    }
}
