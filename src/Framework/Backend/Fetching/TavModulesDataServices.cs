/*
 * Splits one JSON answer into the game's own settings and the modules' blocks. HandOut does the
 * work on the calling thread or on a worker: it writes the settings straight into the shared
 * GameInformationData, then queues one event for each block that is present. Blocks travel as JSON
 * text, which each subscriber has to parse for itself. The closing event is queued last, so a
 * listener that needs the settings can wait for it.
 */
using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Saucepan.Engine.Ticks;
using Tav.Base.Data;
using Tav.Base.EventAggregator;

namespace Tav.Base.ModulesDataServices;

/// <summary>Parses the backend's answer off the main thread, and hands each module its block on the main thread.</summary>
public static class TavModulesDataServices
{
    public const string GameDataKey = "gameData";
    public const string CountryCodeKey = "countryCode";
    public const string CurrentRegionKey = "region";
    public const string RegionsEndpointsKey = "regionsEndpoints";
    public const string StoreUrlKey = "storeURL";
    public const string ReviewModeKey = "reviewMode";
    public const string UpdaterDataKey = "updaterData";
    public const string MyCenterDataKey = "myCenterData";
    public const string CrossPromotionDataKey = "crosspromotionData";
    public const string CrossPromotion3DataKey = "crosspromotion3Data";
    public const string OlaDataKey = "olaData";
    public const string ParentsLockDataKey = "parentsLockData";
    public const string CustomGameDataKey = "customGameData";

    private const string Tag = nameof(TavModulesDataServices);

    /// <summary>
    /// Set only after a successful parse, so a broken answer leaves the previous text in place.
    /// </summary>
    private static readonly PerWorld<string> latest = new(() => "");

    /// <summary>The whole last answer, indented.</summary>
    public static string LatestBackendData
    {
        get => latest.Value;
        set => latest.Value = value;
    }

    /// <summary>Ends with <see cref="OnAllDataReceivedEvent"/>, whatever the text is.</summary>
    public static void ParseAndSendToModules(string json)
    {
        // Taken here: the worker thread has no current world.
        var game = TavBase.Instance.RuntimeCoreData.gameInformationData;
        // A game driven by hand doesn't wait for another thread, so that the blocks arrive in a fixed tick.
        if (World.Current.Options.LoadsInStep)
            HandOut(json, game);
        else
            TavBaseThreadManager.RunAsync(() => HandOut(json, game));
    }

    /// <summary>
    /// The settings are filled before the first block is queued, so a module's handler already
    /// finds the region and the endpoints of the same answer.
    /// </summary>
    private static void HandOut(string json, GameInformationData game)
    {
        try
        {
            // The document is disposed when this method ends, while the queued events may run
            // later. That is why blocks are copied into strings and no JsonElement is passed on.
            using var document = JsonDocument.Parse(json);
            var answer = document.RootElement;
            LatestBackendData = Write(answer, indented: true);
            // If gameData is missing or is no object, the settings keep their former values and
            // the blocks below are still sent.
            if (answer.Field(GameDataKey) is { ValueKind: JsonValueKind.Object } gameData)
                ReadGameData(gameData, game);
            Send<OnUpdaterReceiveDataEvent>(Block(answer, UpdaterDataKey));
            Send<OnMyCenterDataReceivedEvent>(Block(answer, MyCenterDataKey));
            Send<OnCPReceiveDataEvent>(Block(answer, CrossPromotionDataKey));
            Send<OnCP3ReceiveDataEvent>(Block(answer, CrossPromotion3DataKey));
            Send<OnOlaReceiveDataEvent>(Block(answer, OlaDataKey));
            Send<OnParentsLockDataEvent>(Block(answer, ParentsLockDataKey));
            // This block is also kept in the game information, for code that reads it after the
            // event. An answer without it leaves the earlier text there.
            if (Block(answer, CustomGameDataKey) is { } custom)
                Send<OnCustomGameReceiveDataEvent>(game.customGameData = custom);
        }
        catch (JsonException fault)
        {
            // Parsing fails before anything is stored or sent, so broken text leads to this line
            // and the closing event alone.
            TavLogger.LogError(Tag, "The answer is no JSON: " + fault.Message);
        }
        finally
        {
            // Being in the finally, this is also queued when an exception of another kind leaves
            // the method.
            TavBaseThreadManager.QueueOnMainThread(static () =>
                TavBaseEventAggregator.GetEvent<OnAllDataReceivedEvent>().Publish()
            );
        }
    }

    /// <summary>
    /// Overwrites the fields together. A missing or malformed endpoint list becomes an empty list,
    /// not null.
    /// </summary>
    private static void ReadGameData(JsonElement block, GameInformationData game)
    {
        game.countryCode = block.Named<TavBaseCountryCode>(CountryCodeKey);
        game.region = block.Named<TavBaseRegion>(CurrentRegionKey);
        game.regionsEndpoints = ReadEndpoints(block.Field(RegionsEndpointsKey));
        game.storeURL = block.Text(StoreUrlKey);
        // Only a literal true switches this on; the text "true" or the number 1 counts as false.
        game.reviewMode = block.Field(ReviewModeKey).ValueKind == JsonValueKind.True;
    }

    /// <summary>Entries that lack their region or their address are left out.</summary>
    private static List<RegionData> ReadEndpoints(JsonElement list) =>
        list.ValueKind != JsonValueKind.Array
            ? []
            : list.EnumerateArray()
                .Select(static entry => new RegionData
                {
                    region = entry.Text("region"),
                    url = entry.Text("url"),
                })
                .Where(static endpoint => endpoint is { region: not "", url: not "" })
                .ToList();

    /// <summary>
    /// A missing key and a JSON null both give null, which Send skips. An empty object still counts
    /// as a block and is sent as "{}", and a plain text keeps its quotes.
    /// </summary>
    private static string? Block(JsonElement answer, string key) =>
        answer.Field(key)
            is { ValueKind: not (JsonValueKind.Undefined or JsonValueKind.Null) } block
            ? Write(block, indented: false)
            : null;

    private static void Send<TEvent>(string? block)
        where TEvent : TavBaseEventBase<string>, new()
    {
        if (block != null)
            TavBaseThreadManager.QueueOnMainThread(() =>
                TavBaseEventAggregator.GetEvent<TEvent>().Publish(block)
            );
    }

    private static string Write(JsonElement value, bool indented)
    {
        var bytes = new ArrayBufferWriter<byte>();
        using var writer = new Utf8JsonWriter(
            bytes,
            new() { Indented = indented, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }
        );
        try
        {
            value.WriteTo(writer);
        }
        // A text with half of a surrogate pair can't be written anew, and must not cost the other blocks.
        catch (InvalidOperationException)
        {
            // The raw text is the value as the backend spelled it, so the indentation setting has
            // no effect here.
            return value.GetRawText();
        }
        // The writer holds its output back until it is flushed; without this the span would lack
        // text.
        writer.Flush();
        return Encoding.UTF8.GetString(bytes.WrittenSpan);
    }
}
