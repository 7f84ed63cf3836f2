using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.WebRequest;
using static Tav.Base.Core.TavBaseDataFetcherUrlManager;

namespace Tav.Base.Core;

/// <summary>
/// Asks the backend for the modules' data. The first time both regions race; the winner is asked alone from then on,
/// until a fetch fails. It never retries by itself.
/// </summary>
public sealed class TavBaseDataFetcher : Behaviour
{
    /// <summary>The child waits meanwhile, and a server that sends a byte now and then never counts as stalled.</summary>
    private const int LongestSeconds = 60;
    private const string Tag = "<color=red>TavBaseDataFetcher</color>";

    private static readonly PerWorld<TavBaseDataFetcher> instance = new(
        PersistentObject.With<TavBaseDataFetcher>
    );

    private readonly List<TavWebRequest> requests = [];

    /// <summary>The regions of the current fetch that have not failed yet.</summary>
    private readonly List<string> pendingRegions = [];

    private Routine? timeLimit;
    private Routine? readingAnswer;

    public enum TavBaseDataFetcherState
    {
        None,
        Fetching,
        Retrying,
        Failed,
        Completed,
    }

    public static TavBaseDataFetcher Instance => instance.Value;

    /// <summary>Raised with the backend's whole answer.</summary>
    public event Action<string>? OnDataFetchComplete;

    /// <summary>Told the code that the backend gave. -1: there was no answer, or none that can be read.</summary>
    public event Action<int>? OnDataFetchFailure;

    public TavBaseDataFetcherState dataFetcherState { get; private set; }

    public bool IsCompleted => dataFetcherState == TavBaseDataFetcherState.Completed;

    public bool IsFetching =>
        dataFetcherState is TavBaseDataFetcherState.Fetching or TavBaseDataFetcherState.Retrying;

    /// <summary>The address that delivered the last valid answer, after redirects.</summary>
    public string FetchedDataUrl { get; private set; } = "";

    /// <param name="isForced">Begins anew even while a fetch is under way.</param>
    public void FetchData(bool isForced)
    {
        if (IsFetching && !isForced)
            return;
        // Also the loser of a finished race: its late answer must not decide this fetch.
        StopRequests();
        readingAnswer?.Stop();
        pendingRegions.Clear();
        dataFetcherState = TavBaseDataFetcherState.Fetching;
        timeLimit?.Stop();
        timeLimit = StartRoutine(GiveUpInTime());
        if (GetCachedFirstSucceedRequestUrl() is not "" and var cached)
            Ask(GetCachedRegionCode(), cached, "<color=yellow>Cached</color> url: ");
        else
        {
            Ask(CNRegionCode, GetCNUrl(), "<color=red>CN</color> url: ");
            Ask(USRegionCode, GetUSUrl(), "<color=cyan>US</color> url:");
        }
    }

    private void StopRequests()
    {
        requests.ForEach(static request => request.StopRequest());
        requests.Clear();
    }

    private IEnumerator GiveUpInTime()
    {
        yield return Wait.ForSeconds(LongestSeconds);
        StopRequests();
        if (IsFetching)
            pendingRegions.ToList().ForEach(HandleTransportError);
    }

    private void Ask(string region, string url, string label)
    {
        TavLogger.Log(Tag, "Starting data fetching from " + label + url);
        var request = new TavWebRequest(
            new TavWebRequest.GetRequestConfiguration(url) { CustomData = region }
        );
        request.OnRequestDone += HandleResponse;
        requests.Add(request);
        pendingRegions.Add(region);
    }

    private void HandleResponse(TavWebRequestResponseData response)
    {
        if (IsCompleted)
            return;
        if (response.HasError)
        {
            HandleTransportError(response.CustomData);
            return;
        }
        TavLogger.Log(Tag, "Data fetched!");
        dataFetcherState = TavBaseDataFetcherState.Completed;
        readingAnswer = StartRoutine(ReadAnswer(response));
    }

    /// <summary>Checking that an answer of 1 MB is JSON takes longer than a tick, so another thread does it.</summary>
    private IEnumerator ReadAnswer(TavWebRequestResponseData response)
    {
        var reading = Task.Run(() => TavBaseDataFetcherResponse.Read(response.TextData));
        // A game driven by hand waits, so that the report comes in a fixed tick.
        while (!World.Options.LoadsInStep && !reading.IsCompleted)
            yield return null;
        Report(response, reading.Result);
    }

    /// <summary>A listener may begin the next fetch, so only the remembered region is touched after a report.</summary>
    private void Report(TavWebRequestResponseData response, TavBaseDataFetcherResponse envelope)
    {
        if (envelope.ParseError is { } error)
            TavLogger.LogError(Tag, "Error trying to parse response from backend: " + error);
        if (envelope.code != (int)TavBaseDataFetcherResponseCode.Success)
        {
            TavLogger.LogError(
                Tag,
                $"Error received from backend data: {envelope.code} - {envelope.msg} - {envelope.message}"
            );
            ReportFailure(envelope.code);
            return;
        }
        TavLogger.Log(Tag, "Valid response received from: " + response.UriData!.Authority);
        FetchedDataUrl = response.UriData.AbsoluteUri;
        OnDataFetchComplete?.Invoke(response.TextData);
        CacheFirstSucceedRequestUrl(response.CustomData);
    }

    private void HandleTransportError(string region)
    {
        TavLogger.Log(Tag, $"Unable to fetch the {region} data, no more retrying.");
        pendingRegions.Remove(region);
        if (pendingRegions.Count > 0)
            return;
        dataFetcherState = TavBaseDataFetcherState.Failed;
        ReportFailure((int)TavBaseDataFetcherResponseCode.NoData);
    }

    private void ReportFailure(int code)
    {
        OnDataFetchFailure?.Invoke(code);
        ClearCachedFirstSucceedRequestUrl();
    }
}
