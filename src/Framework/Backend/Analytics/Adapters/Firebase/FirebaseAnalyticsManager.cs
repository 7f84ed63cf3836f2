/*
 * Passes events, a user id and user properties to a platform bridge, which exists only after
 * Initialize on iOS or Google without a stored opt-out; otherwise these calls do nothing. Opting
 * out needs no request: FinishOptOut calls Stop, which switches collection off and drops the
 * bridge, and then stores the key.
 */
using Tav.Base.Runtime;
using Tav.Base.Runtime.Platforms;

namespace Tav.Analytics.Core.Platforms.FirebaseSDK;

/// <summary>Counts for two stores only. Its bridge to the service is empty on a computer, so events end in the log.</summary>
public sealed class FirebaseAnalyticsManager()
    : OptOutableAdapter(TavAnalyticsPlayerPrefs.FirebaseOptOutKey)
{
    // There while the adapter is started.
    private IFirebasePlatform? firebasePlatform;

    public override void Initialize()
    {
        IsOptedOut = IsOptOutStored;
        if (IsOptedOut)
            Log("Firebase is opted out, won't initialize.");
        else if (TavBaseRuntimePlatformHelper.CurrentPlatform is IOS or Google)
        {
            firebasePlatform = new InertFirebasePlatform();
            firebasePlatform.Initialize();
            firebasePlatform.SetAnalyticsCollectionEnabled(true);
        }
    }

    public void LogEvent(string name, Dictionary<string, object>? parameters = null)
    {
        if (firebasePlatform == null)
            return;
        if (parameters == null)
        {
            Log("Logging Event " + name);
            // A missing map gives an empty text, while an empty map goes through the JSON
            // conversion below.
            firebasePlatform.LogEvent(name, "");
            return;
        }
        var json = TavAnalyticsRuntimeUtils.DictionaryToJSONString(Filter(parameters));
        Log($"Logging Event {name} with parameters: {json}");
        firebasePlatform.LogEvent(name, json);
    }

    public void SetUserID(string userId) => firebasePlatform?.SetUserID(userId);

    public void SetUserProperty(string name, string value) =>
        firebasePlatform?.SetUserProperty(name, value);

    public override void OptOut()
    {
        if (firebasePlatform == null)
            ReportNothingRuns();
        else
            FinishOptOut(true);
    }

    public override void Stop()
    {
        firebasePlatform?.SetAnalyticsCollectionEnabled(false);
        firebasePlatform = null;
    }

    /// <summary>
    /// Copies what can be sent, so the caller's map stays as it is. Texts, numbers, flags and
    /// enumerations are IConvertible and pass; null and lists are logged as errors and left out. A
    /// date becomes its count of 100-nanosecond ticks: one second after the start of year 1 is
    /// 10000000.
    /// </summary>
    private Dictionary<string, object> Filter(Dictionary<string, object> parameters)
    {
        var supported = new Dictionary<string, object>();
        foreach (var (key, value) in parameters)
            if (value is IConvertible)
                supported[key] = value is DateTime date ? date.Ticks : value;
            else
                LogError(
                    $"Parameter {key} with type {value?.GetType().Name ?? "null"} is not supported"
                );
        return supported;
    }
}
