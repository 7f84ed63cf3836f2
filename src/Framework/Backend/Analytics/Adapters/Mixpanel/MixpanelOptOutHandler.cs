/*
 * Builds the erasure request from the project token and the player's id, for the base class to
 * send. If either is empty it logs and returns null, which the base class reports as a failure.
 */
using Tav.WebRequest;

namespace Tav.Analytics.Core.Platforms.MixpanelSDK;

public sealed class MixpanelOptOutHandler(string projectToken, string distinctID) : OptOutHandler
{
    public const string OptOutURL = "/ns/gdpr-erasure/mixpanel";

    protected override TavWebRequest.PostRequestConfiguration? GetPostRequestConfig()
    {
        if (projectToken.Length > 0 && distinctID.Length > 0)
            return Post(OptOutURL, new MixpanelOptOutData(distinctID, projectToken));
        Log("Mixpanel's _projectToken or _distinctID is empty.");
        return null;
    }

    private sealed record MixpanelOptOutData(string distinctId, string projectToken);
}
