using System.Text.Json;
using Tav.Base;
using Tav.Base.Data;
using Tav.WebRequest;

namespace Tav.Analytics.Core.Platforms;

/// <summary>Asks the backend to have a service erase what it knows of this player.</summary>
public abstract class OptOutHandler
{
    /// <summary>Calls back once, with true if it is erased.</summary>
    public void OptOut(Action<bool> optOutCompleteCallback)
    {
        if (GetPostRequestConfig() is { } configuration && IsPrivate(configuration.Url))
            new TavWebRequest(configuration).OnRequestDone += response =>
                optOutCompleteCallback(IsErased(response));
        else
            optOutCompleteCallback(false);
    }

    protected static TavWebRequest.PostRequestConfiguration Post<TBody>(string path, TBody body) =>
        new(
            TavBaseUIS.GetRegionBasedUrl() + path,
            JsonSerializer.Serialize(body),
            "application/json"
        );

    /// <summary>Null when something that the request needs is missing.</summary>
    protected abstract TavWebRequest.PostRequestConfiguration? GetPostRequestConfig();

    protected void Log(string message) => TavAnalyticsLogger.Log(GetType().Name, message);

    /// <summary>The body has tokens, which nobody on the way may read.</summary>
    private bool IsPrivate(string url)
    {
        if (
            Uri.TryCreate(url, UriKind.Absolute, out var address)
            && (address.Scheme == "https" || address.IsLoopback)
        )
            return true;
        Log("The erasure is only requested over https, not from " + url);
        return false;
    }

    private bool IsErased(TavWebRequestResponseData response)
    {
        Log("Opt Out Response: " + response.TextData);
        try
        {
            return JsonRecord.Parse<OptOutResponseData>(response.TextData).code == 0
                && !response.HasError;
        }
        catch (JsonException fault)
        {
            Log("Failed to parse opt out response data: " + fault.Message);
            return false;
        }
    }

    private sealed record OptOutResponseData(int code = 0);
}
