/*
 * Builds the erasure request for one attribution id, which the base class sends and judges. With
 * an empty id, app id or token it logs and returns null, so the base class reports a failure
 * without a request.
 */
using Tav.WebRequest;

namespace Tav.Analytics.Core.Platforms.AppsFlyerSDK;

public sealed class AppsFlyerOptOutHandler(string appsFlyerId, string appID, string apiToken)
    : OptOutHandler
{
    public const string OptOutURL = "/ns/gdpr-erasure/appsflyer";

    protected override TavWebRequest.PostRequestConfiguration? GetPostRequestConfig()
    {
        if (appsFlyerId.Length > 0 && appID.Length > 0 && apiToken.Length > 0)
            return Post(OptOutURL, new AppsFlyerOptOutData(appsFlyerId, appID, apiToken));
        Log("AppsFlyer id, _appID or _apiToken is empty.");
        return null;
    }

    private sealed record AppsFlyerOptOutData(
        string identityValue,
        string propertyId,
        string apiToken
    );
}
