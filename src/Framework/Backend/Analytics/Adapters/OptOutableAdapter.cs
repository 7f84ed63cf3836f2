using Saucepan.Engine.Ticks;

namespace Tav.Analytics.Core.Platforms;

/// <summary>An adapter that starts unless its opt-out is stored under this key.</summary>
public abstract class OptOutableAdapter(string optOutKey) : IOptOutable
{
    public event Action<IOptOutable>? OnOptOutSucceed;

    public event Action<IOptOutable>? OnOptOutFailed;

    public bool IsOptedOut { get; protected set; }

    protected bool IsOptOutStored => World.Current.Settings.GetInt(optOutKey) == 1;

    public abstract void Initialize();

    public abstract void OptOut();

    public virtual void OptOutWithoutScreen() => OptOut();

    public abstract void Stop();

    protected void Log(string message) => TavAnalyticsLogger.Log(GetType().Name, message);

    protected void LogError(string message) => TavAnalyticsLogger.LogError(GetType().Name, message);

    /// <summary>Opts out by an erasure request, whose handler only a started adapter has.</summary>
    protected void RequestErasure<THandler>(THandler? handler)
        where THandler : OptOutHandler
    {
        if (IsOptedOut)
            return;
        if (handler == null)
        {
            Log(typeof(THandler).Name + " is null.");
            ReportNothingRuns();
            return;
        }
        handler.OptOut(isErased =>
        {
            if (isErased)
                Log("Opt out success");
            FinishOptOut(isErased);
        });
    }

    /// <summary>A success, but the key isn't stored: if the adapter starts in a later run, it is asked again.</summary>
    protected void ReportNothingRuns() => OnOptOutSucceed?.Invoke(this);

    protected void FinishOptOut(bool hasSucceeded)
    {
        if (!hasSucceeded)
        {
            OnOptOutFailed?.Invoke(this);
            return;
        }
        IsOptedOut = true;
        Stop();
        World.Current.Settings.Set(optOutKey, 1);
        World.Current.Settings.Save();
        OnOptOutSucceed?.Invoke(this);
    }
}
