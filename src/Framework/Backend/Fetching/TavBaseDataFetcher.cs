using Saucepan.Engine.Ticks;

namespace Tav.Base;

public enum DataFetcherState
{
    None,
    Fetching,
    Retrying,
    Failed,
    Completed,
}

/// <summary>Asks the backend for the modules' data. No address is known to this build, so no request gets through.</summary>
public sealed class TavBaseDataFetcher
{
    private const int NothingGotThrough = -1;

    private static readonly PerWorld<TavBaseDataFetcher> instance = new(() => new());

    /// <summary>Told with the backend's answer.</summary>
    public Action<string>? OnDataFetchComplete;

    /// <summary>Told with the backend's error code.</summary>
    public Action<int>? OnDataFetchFailure;

    public static TavBaseDataFetcher Instance => instance.Value;

    public DataFetcherState dataFetcherState { get; private set; }

    public void FetchData(bool forced)
    {
        dataFetcherState = DataFetcherState.Failed;
        OnDataFetchFailure?.Invoke(NothingGotThrough);
    }
}
