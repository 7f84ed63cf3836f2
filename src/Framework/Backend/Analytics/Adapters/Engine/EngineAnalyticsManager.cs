/*
 * Sends the game's events to the engine's service and logs each result that isn't Ok. Initialize
 * makes the service only if no opt-out is stored; without it, events are dropped silently. OptOut
 * sends the parent to the privacy page through a helper, whose answer comes back to
 * HandleOnStatus, while OptOutWithoutScreen finishes at once. Both end in the base class's
 * FinishOptOut, which on success calls Stop and stores the key.
 */
using System.Collections;
using Tav.Base;
using static Tav.Analytics.TavAnalyticsRuntimeUtils;

namespace Tav.Analytics.Core.Platforms.EngineSDK;

/// <summary>The adapter that the game and most modules report to. A parent opts out on a personal privacy page.</summary>
public sealed class EngineAnalyticsManager()
    : OptOutableAdapter(TavAnalyticsPlayerPrefs.EngineAnalyticsOptOutKey)
{
    public const string ClassName = nameof(EngineAnalyticsManager);

    // There while the adapter is started.
    private EngineAnalyticsService? service;

    public override void Initialize()
    {
        // Either store is enough: this adapter's own key or the status service's last answer.
        IsOptedOut = IsOptOutStored || EngineAnalyticsService.PlayerOptedOut;
        if (IsOptedOut)
        {
            DisableAllAnalytics();
            return;
        }
        var started = service = new() { DebugMode = TavBaseTestMode.Instance.IsEnabled };
        // The lambda holds the local, not the field, which Stop sets to null, so a later toggle
        // still has an object to write to.
        TavBaseTestMode.Instance.OnTestModeToggled += enabled => started.DebugMode = enabled;
        Log($"SDK version: {EngineAnalyticsService.Version}, debug mode: {started.DebugMode}");
    }

    public bool IsEngineAnalyticsServiceEnabled() => true;

    public void DisableAllAnalytics() => service?.Disable();

    public void LogEvent(string name)
    {
        if (service == null)
            return;
        Log("Logging Event: " + name);
        if (service.CustomEvent(name, []) is not AnalyticsResult.Ok and var result)
            LogError($"There was a problem logging event: {name} - {result}");
    }

    /// <summary>The service takes no collections: they are removed from the caller's map.</summary>
    public void LogEvent(string name, Dictionary<string, object>? parameters)
    {
        if (service == null)
            return;
        parameters ??= [];
        // Collections go before the service counts the parameters: of 12 with two lists, 10 are
        // left, which is still accepted.
        RemoveCollections(name, parameters);
        var text = DictionaryToString(parameters);
        Log($"Logging Event: {name} Parameters: {text}");
        if (service.CustomEvent(name, parameters) is not AnalyticsResult.Ok and var result)
            LogError($"There was a problem logging event: {name} Parameters: {text} - {result}");
    }

    public override void OptOut()
    {
        if (IsOptedOut)
            return;
        var (page, status) = (
            TavAnalytics.Configuration.enginePrivacyPageURL,
            TavAnalytics.Configuration.engineOptOutStatusURL
        );
        if (service == null)
            ReportNothingRuns();
        else if (string.IsNullOrWhiteSpace(page))
        {
            LogError("Failed to get privacy url: the configuration has none.");
            FinishOptOut(false);
        }
        else
            PersistentObject
                .With<EngineAnalyticsOptOutHelper>()
                .Ask(page + service.PlayerQuery, status + service.PlayerQuery, HandleOnStatus);
    }

    /// <summary>The privacy page must not open over a child's game, so this only switches off on this computer.</summary>
    public override void OptOutWithoutScreen()
    {
        // OptOut opens no page when there is no service: it reports success, or does nothing if
        // already opted out.
        if (service == null)
            OptOut();
        else
            FinishOptOut(true);
    }

    public override void Stop()
    {
        DisableAllAnalytics();
        service = null;
    }

    private static void RemoveCollections(string name, Dictionary<string, object> parameters)
    {
        // Removing the current key inside the loop is allowed: Dictionary's Remove doesn't
        // invalidate its enumerators.
        foreach (var (key, value) in parameters)
        {
            if (!IsCollection(value))
                continue;
            TavAnalyticsLogger.LogWarning(
                ClassName,
                $"Removed Parameters: Key = {key}; Value = {ConvertCollectionToJSONArrayString((IEnumerable)value)}; from Event: {name} "
            );
            parameters.Remove(key);
        }
    }

    private void HandleOnStatus(bool isOptedOut)
    {
        Log("Opt out status received: " + isOptedOut);
        // Set before FinishOptOut, whose Save on success then writes this answer together with the
        // adapter's key.
        EngineAnalyticsService.PlayerOptedOut = isOptedOut;
        FinishOptOut(isOptedOut);
    }
}
