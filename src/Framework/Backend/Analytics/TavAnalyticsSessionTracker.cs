using Saucepan.Engine.Objects;

namespace Tav.Analytics.Core;

/// <summary>A session lasts from the start, or from a return, to the next pause.</summary>
public sealed class TavAnalyticsSessionTracker : Behaviour
{
    private const string ClassName = nameof(TavAnalyticsSessionTracker);
    private const double MinTimeDifferenceFromLastSessionTime = 30;

    private double currentPlayTime;
    private double lastSessionTime;
    private bool isPaused;

    /// <summary>With the session's seconds, rounded up.</summary>
    public event Action<int>? OnSessionInterrupted;

    protected override void OnStartUp() => currentPlayTime = World.Clock.Seconds;

    protected override void OnEnable() => World.Paused += HandleOnPaused;

    protected override void OnDisable() => World.Paused -= HandleOnPaused;

    private static string DurationText(int seconds) =>
        $"{seconds} second{(seconds > 1 ? "s" : "")}";

    private void HandleOnPaused(bool paused)
    {
        // Quitting while minimised is a second pause.
        if (paused == isPaused)
            return;
        isPaused = paused;
        if (paused)
            EndSession();
        else
            currentPlayTime = lastSessionTime = World.Clock.Seconds;
    }

    private void EndSession()
    {
        // Thirtieths don't subtract exactly, and a whole second must stay whole.
        var played = Math.Round(World.Clock.Seconds - currentPlayTime, 3);
        var seconds = (int)Math.Ceiling(played);
        if (lastSessionTime > 0 && played < MinTimeDifferenceFromLastSessionTime)
        {
            TavAnalyticsLogger.Log(
                ClassName,
                $"Won't record session since time between the last session is too short ({DurationText(seconds)})"
            );
            return;
        }
        TavAnalyticsLogger.Log(
            ClassName,
            "Session Ended. Uninterrupted play time: " + DurationText(seconds)
        );
        OnSessionInterrupted?.Invoke(seconds);
    }
}
