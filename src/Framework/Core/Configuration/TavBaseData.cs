using System.Text.Json;
using System.Text.Json.Serialization;
using Saucepan.Engine.Ticks;

namespace Tav.Base.Data;

/// <summary>Reads the configuration that every build carries. Each reading gives a new object.</summary>
public sealed class TavBaseData
{
    public const string BaseRuntimeDataResource = "TavBaseRuntimeData";

    private const string BaseDataLogTag = "<color=orange>TavBaseData</color>";

    // Filling in what is there already keeps the sections that a text leaves out.
    private static readonly JsonSerializerOptions filling = new()
    {
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate,
    };

    private TavBaseRuntimeCoreData coreData = new();

    public TavBaseRuntimeCoreData GetRuntimeCoreData()
    {
        TavLogger.Log(BaseDataLogTag, "Reading runtime core data.");
        coreData = Fallback();
        if (World.Current.Resources.Load<string>(BaseRuntimeDataResource) is { } jsonData)
            coreData = Parse(JsonOverlay.Apply(jsonData, World.Current.Options.Configuration));
        ReadDeviceInformationData();
        return coreData;
    }

    /// <summary>
    /// Where a text hasn't the configuration's form, like "line 3" or a key; null if it can be
    /// <see cref="WorldOptions.Configuration"/>.
    /// </summary>
    public static string? FindMistake(string jsonData)
    {
        try
        {
            JsonSerializer.Deserialize<TavBaseRuntimeCoreData>(
                JsonOverlay.Apply("{}", jsonData),
                filling
            );
            return null;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            // Only a value of the wrong kind has a path; its line would be one of the merged text.
            return fault switch
            {
                JsonException { Path: ['$', '.', .. var key] } => key,
                JsonException { LineNumber: { } line } => $"line {line + 1}",
                _ => fault.Message.TrimEnd('.'),
            };
        }
    }

    public void ReadDeviceInformationData() =>
        TavLogger.Log(BaseDataLogTag, "Reading device information data.");

    public void OnRequestAdvertisingIdentifierComplete(
        string advertisingIdentifier,
        bool trackingEnabled,
        string error
    )
    {
        coreData.deviceInformationData.advertisingIdentifier = advertisingIdentifier;
        coreData.deviceInformationData.advertisingIdentifierEnabled = trackingEnabled;
    }

    /// <summary>Without a configuration no backend is known, which must not end the game.</summary>
    private static TavBaseRuntimeCoreData Fallback() =>
        new() { baseInformationData = { canPlayOffline = true } };

    private static TavBaseRuntimeCoreData Parse(string jsonData)
    {
        try
        {
            return JsonRecord.Parse<TavBaseRuntimeCoreData>(jsonData, filling);
        }
        catch (Exception fault)
            when (fault is JsonException or InvalidOperationException or ArgumentException)
        {
            // A game without its modules is better than none.
            TavLogger.LogError(
                BaseDataLogTag,
                $"{BaseRuntimeDataResource} can't be read: {fault.Message}"
            );
            return Fallback();
        }
    }
}
