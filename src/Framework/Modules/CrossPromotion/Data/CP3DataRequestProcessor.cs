/*
 * Starts a picture request for an icon and reports its bytes, or null, through OnRequestComplete.
 * Requests under way sit in a set, from which Complete takes them one by one and StopAllRequests
 * all together. An empty URL starts no request and is reported as a failure before RequestIcon
 * returns, so handlers have to be subscribed first.
 */
using Tav.Base.Caching;
using static Tav.CrossPromotion3.TavCrossPromotion3;

namespace Tav.CrossPromotion3;

/// <summary>Fetches icons. Every request completes once unless it is stopped, also for an app that is listed twice.</summary>
public sealed class CP3DataRequestProcessor
{
    private const string Tag = nameof(CP3DataRequestProcessor);

    private readonly HashSet<PictureRequest> running = [];

    /// <summary>Without bytes if it has failed.</summary>
    public event Action<CP3IconData, byte[]?>? OnRequestComplete;

    public void RequestIcon(CP3IconData icon)
    {
        if (icon.iconDownloadUrl == "")
        {
            CP3Logger.LogError(
                Tag,
                $"URL of {icon.appBundleId} is empty or NULL, please check the backend configuration!"
            );
            OnRequestComplete?.Invoke(icon, null);
            return;
        }
        var request = new PictureRequest(ModuleKey, icon.iconDownloadUrl);
        // Added before Start: a request that completed inside Start would otherwise be added after
        // its removal and stay in the set.
        running.Add(request);
        request.Start(bytes => Complete(icon, request, bytes));
        if (request.IsFromCache)
            CP3Logger.Log(Tag, "Reading from cache for " + icon.appBundleId);
    }

    public void StopAllRequests()
    {
        foreach (var request in running)
            request.Stop();
        running.Clear();
    }

    private void Complete(CP3IconData icon, PictureRequest request, byte[]? bytes)
    {
        // Taken out before the event, so a handler that calls StopAllRequests doesn't stop a
        // finished request.
        running.Remove(request);
        if (bytes == null)
            CP3Logger.LogError(
                Tag,
                $"CPDataManager was not able to download image for {icon.appBundleId} at: {icon.iconDownloadUrl}"
            );
        else if (!request.IsFromCache)
            CP3Logger.Log(Tag, $"Icon for {icon.appBundleId} has been downloaded");
        OnRequestComplete?.Invoke(icon, bytes);
    }
}
