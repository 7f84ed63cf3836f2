/*
 * Writes the cache's log lines under one tag, either as a message with its key and file or as a
 * dump of a whole map. Both public dumps hand the private one a function that turns a key's files
 * into lines.
 */
using System.Text;

namespace Tav.Base.Caching.Services;

internal static class TavBaseCacherLogHelper
{
    private const string Tag = "<color=cyan>TavBaseCacher</color>";

    public static void Log(string message) => TavLogger.Log(Tag, message + "\n");

    public static void Log(string message, string cacheKey, string fileName, int? bytes = null) =>
        Log(
            $"{message}\n Cache key: {cacheKey}\n File name: {fileName}"
                + (bytes == null ? "" : $"\n Bytes: {bytes}")
        );

    public static void Dump(string message, Dictionary<string, List<string>> files) =>
        Dump(message, files, static names => names);

    public static void Dump(
        string message,
        Dictionary<string, Dictionary<string, DateTimeOffset>> entries
    ) => Dump(message, entries, static files => files.Select(file => $"{file.Key}\t {file.Value}"));

    private static void Dump<T>(
        string message,
        Dictionary<string, T> byKey,
        Func<T, IEnumerable<string>> describe
    )
    {
        // Leaving here spares walking the whole map when logging is off.
        if (!TavLogger.IsEnabled)
            return;
        // The number counts cache keys, not files: one key with three files shows (1), then one
        // >>> line and three -> lines.
        var text = new StringBuilder($"{message} ({byKey.Count})\n");
        foreach (var (cacheKey, files) in byKey)
        {
            text.Append($">>> {cacheKey}\n");
            foreach (var line in describe(files))
                text.Append($"\t-> {line}\n");
        }
        TavLogger.Log(Tag, text);
    }
}
