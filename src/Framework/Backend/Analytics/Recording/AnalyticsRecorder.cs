using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using R3;
using Saucepan.Engine.Ticks;
using Tav.Base.Data;

namespace Tav.Analytics.Core.Recording;

/// <summary>
/// Stands in for an analytics service: what the service would get goes into its file in the folder "analytics", and never
/// leaves the computer. Ids, login, super properties and profile are kept in the settings.
/// </summary>
public sealed class AnalyticsRecorder
{
    public const string Folder = "analytics";

    private static readonly JsonSerializerOptions Readable = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly World world = World.Current;
    private readonly Dictionary<string, double> timerStarts = [];
    private readonly string service;
    private readonly Identity identity;
    private JsonLinesFile? file;
    private IDisposable? flushTimer;
    private bool isPaused;

    /// <summary>Starts recording. The first start of a service makes its ids.</summary>
    public AnalyticsRecorder(string service)
    {
        this.service = service;
        identity = LoadIdentity();
        SaveIdentity();
        // A service switched on after a complete opt-out is only stopped by the backend's answer, which may never come.
        if (world.Options.DataFolder is { } data && TavAnalyticsPlayerPrefs.IsAnalyticsEnabled)
            file = new(Path.Combine(data, Folder, service + ".jsonl"));
        world.Paused += HandleOnPaused;
        Write("start", service, []);
    }

    public string DeviceId => identity.DeviceId;

    public string UserId => identity.UserId;

    /// <summary>Every line is also logged.</summary>
    public bool IsDebugging { get; set; }

    /// <summary>How long lines are collected before they are written.</summary>
    public int FlushIntervalSeconds { get; set; }

    private string SettingsKey => $"TavAnalytics_{service}_Identity";

    /// <summary>The event also gets the super properties, and its duration if its timer runs.</summary>
    public void Track(string name, JsonObject? parameters = null)
    {
        parameters ??= [];
        foreach (var (key, value) in identity.SuperProperties)
            parameters.TryAdd(key, value?.DeepClone());
        if (timerStarts.Remove(name, out var start))
            parameters["$duration"] = Math.Round(world.Clock.Seconds - start, 3);
        Write("event", name, parameters);
    }

    public void StartTimer(string name) => timerStarts[name] = world.Clock.Seconds;

    public void ClearTimer(string name) => timerStarts.Remove(name);

    public void ClearTimers() => timerStarts.Clear();

    public void ChangeSuperProperties(Action<JsonObject> change)
    {
        change(identity.SuperProperties);
        SaveIdentity();
    }

    /// <summary>Until the logout, every line names this user.</summary>
    public void Login(string user, JsonObject parameters)
    {
        identity.Login = user;
        SaveIdentity();
        Write("login", user, parameters);
    }

    public void Logout()
    {
        if (identity.Login is not { } user)
            return;
        Write("logout", user, []);
        (identity.Login, identity.Profile) = (null, []);
        SaveIdentity();
    }

    /// <summary>Adds to the profile, and records all of it.</summary>
    public void SetProfile(JsonObject properties)
    {
        foreach (var (key, value) in properties)
            identity.Profile[key] = value?.DeepClone();
        SaveIdentity();
        Write("profile", identity.Login ?? UserId, identity.Profile.DeepClone().AsObject());
    }

    /// <summary>When this returns, the file has its last line.</summary>
    public void Stop()
    {
        world.Paused -= HandleOnPaused;
        flushTimer?.Dispose();
        file?.WriteNow();
        file = null;
    }

    private void Write(string type, string name, JsonObject parameters)
    {
        var record = new JsonObject
        {
            ["time"] = world.Options.Calendar().UtcDateTime,
            ["type"] = type,
            ["name"] = name,
            ["parameters"] = parameters,
            ["user"] = identity.Login ?? UserId,
        };
        var line = record.ToJsonString(Readable);
        if (IsDebugging)
            TavAnalyticsLogger.Log(nameof(AnalyticsRecorder), $"{service}: {line}");
        file?.Add(line);
        // The last event of a run comes during the pause at quitting, perhaps after our own turn in it.
        if (isPaused)
            file?.WriteNow();
        else if (FlushIntervalSeconds == 0)
            file?.WriteSoon();
        else
            flushTimer ??= Observable
                .Timer(TimeSpan.FromSeconds(FlushIntervalSeconds))
                .Subscribe(_ => Flush());
    }

    private void Flush()
    {
        flushTimer = null;
        file?.WriteSoon();
    }

    private void HandleOnPaused(bool paused)
    {
        isPaused = paused;
        if (paused)
            file?.WriteNow();
    }

    private Identity LoadIdentity()
    {
        try
        {
            return JsonRecord.Parse<Identity>(world.Settings.GetString(SettingsKey, "{}"));
        }
        catch (JsonException)
        {
            return new();
        }
    }

    private void SaveIdentity() =>
        world.Settings.Set(SettingsKey, JsonSerializer.Serialize(identity));

    /// <summary>The ids are random: they say nothing about computer or person.</summary>
    private sealed class Identity
    {
        public string DeviceId { get; set; } = Guid.NewGuid().ToString("N");

        public string UserId { get; set; } = Guid.NewGuid().ToString("N");

        public string? Login { get; set; }

        public JsonObject SuperProperties { get; set; } = [];

        public JsonObject Profile { get; set; } = [];
    }
}
