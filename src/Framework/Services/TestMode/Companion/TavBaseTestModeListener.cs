using Tav.Base.Core;

namespace Tav.Base;

/// <summary>Offers actions to a tester's script. A game registers its own with <see cref="TavBaseReflectionHelper"/>.</summary>
public interface ITavTestModeActionListener
{
    IReadOnlyList<string> Actions();

    void OnActionRequested(string action);
}

/// <summary>The framework's own actions.</summary>
public sealed class TavBaseTestModeListener : ITavTestModeActionListener
{
    public const string ShareLogsAction = "ShareLogs";
    public const string ShareCmsBackendDataAction = "ShareCmsBackendData";
    public const string ClearCachedBackendDataRequestUrlAction = "ClearCachedBackendDataRequestUrl";

    public IReadOnlyList<string> Actions() =>
        [ShareLogsAction, ShareCmsBackendDataAction, ClearCachedBackendDataRequestUrlAction];

    public void OnActionRequested(string action)
    {
        switch (action)
        {
            case ShareLogsAction:
                TavBaseDebuggingUtilities.ShareConsoleLogs();
                break;
            case ShareCmsBackendDataAction:
                TavBaseDebuggingUtilities.ShareCmsBackendData();
                break;
            case ClearCachedBackendDataRequestUrlAction:
                TavBaseDataFetcherUrlManager.ClearCachedFirstSucceedRequestUrl();
                break;
        }
    }
}
