/*
 * Remembers in memory when each cached file was last used, and stores that as JSON in the world's
 * settings. TavBaseCacher loads it first, then drops outdated entries and matches the rest to the
 * disk, or fills it from the disk if loading fails. Later writes and reads stamp entries through
 * UpdateEntry. Changes reach the settings only through SaveRegistry, which the cacher calls on a
 * pause when IsRegistrySaved is false. Only names are handled here; deleting the files is the
 * caller's job.
 */
using System.Text.Json;
using Saucepan.Engine.Ticks;
using static Tav.Base.Caching.Services.TavBaseCacherLogHelper;
using AccessTimes = System.Collections.Generic.Dictionary<string, System.DateTimeOffset>;
using NamesByKey = System.Collections.Generic.Dictionary<
    string,
    System.Collections.Generic.List<string>
>;

namespace Tav.Base.Caching.Services;

/// <summary>When each cached file was last written or read, by cache key and file name.</summary>
public sealed class TavBaseCacherRegistry
{
    private const string SettingsKey = "Tav.Base.Caching.Services.TavBaseCacherRegistry";
    private const int ExpiryDays = 14;

    private static readonly PerWorld<TavBaseCacherRegistry> instance = new(() => new());
    private static readonly JsonSerializerOptions indented = new() { WriteIndented = true };

    /// <summary>
    /// Taken once, so loading, stamping and saving all use the same world's settings and calendar.
    /// </summary>
    private readonly World world = World.Current;
    private readonly DateTimeOffset expiryThreshold;
    private Dictionary<string, AccessTimes> entries = [];

    /// <summary>
    /// The threshold is fixed here and doesn't move during a long run. A registry made on 20 March
    /// at noon gets 6 March at noon.
    /// </summary>
    private TavBaseCacherRegistry() =>
        expiryThreshold = world.Options.Calendar().AddDays(-ExpiryDays);

    public static TavBaseCacherRegistry Instance => instance.Value;

    /// <summary>
    /// False once memory may differ from the stored text; only SaveRegistry sets it back to true.
    /// </summary>
    public bool IsRegistrySaved { get; private set; } = true;

    /// <summary>A stored registry that can't be read is erased.</summary>
    public bool LoadRegistry()
    {
        Log("Trying to load registry from prefs");
        if (!world.Settings.Has(SettingsKey))
            return false;
        if (Parse(world.Settings.GetString(SettingsKey)) is not { } stored)
        {
            Log("Loading registry failed");
            EraseRegistry();
            return false;
        }
        entries = stored;
        Dump("Registry loaded", entries);
        return true;
    }

    public bool SaveRegistry()
    {
        Dump("Saving registry", entries);
        // The serialiser's own form of a time would drop the fraction's trailing zeros.
        var texts = entries.ToDictionary(
            static entry => entry.Key,
            static entry => entry.Value.ToDictionary(file => file.Key, file => $"{file.Value:o}")
        );
        world.Settings.Set(SettingsKey, JsonSerializer.Serialize(texts, indented));
        world.Settings.Save();
        // Reached only if both settings calls return, so an exception leaves the flag as it was
        // and a later pause can try again.
        return IsRegistrySaved = true;
    }

    /// <summary>Stamps the file with the current time.</summary>
    public void UpdateEntry(string cacheKey, string fileName)
    {
        Log("Updating registry.", cacheKey, fileName);
        // A new key needs its inner map before the next line can index it; for a known key TryAdd
        // changes nothing.
        entries.TryAdd(cacheKey, []);
        entries[cacheKey][fileName] = world.Options.Calendar();
        IsRegistrySaved = false;
    }

    /// <summary>
    /// An empty list registers nothing, not even the key.
    /// </summary>
    public void UpdateEntry(string cacheKey, List<string> fileNames) =>
        fileNames.ForEach(name => UpdateEntry(cacheKey, name));

    public void UpdateEntry(NamesByKey files)
    {
        foreach (var (cacheKey, names) in files)
            UpdateEntry(cacheKey, names);
    }

    public void RemoveEntry(string cacheKey, string fileName) => RemoveEntry(cacheKey, [fileName]);

    /// <summary>The key goes with its last file.</summary>
    public void RemoveEntry(string cacheKey, List<string> fileNames)
    {
        if (!entries.TryGetValue(cacheKey, out var files))
            return;
        // The &= still runs Remove when the flag is already false. The flag drops only if a name
        // was really there, so removing unknown names causes no needless save.
        foreach (var name in fileNames)
            IsRegistrySaved &= !files.Remove(name);
        if (files.Count == 0)
            EraseRegistryKey(cacheKey);
    }

    public void RemoveEntry(NamesByKey files)
    {
        foreach (var (cacheKey, names) in files)
            RemoveEntry(cacheKey, names);
    }

    public bool IsEntryRegistered(string cacheKey, string fileName) =>
        entries.TryGetValue(cacheKey, out var files) && files.ContainsKey(fileName);

    public bool IsEntryRegistered(string cacheKey, List<string> fileNames, out List<string> missing)
    {
        missing = fileNames.FindAll(name => !IsEntryRegistered(cacheKey, name));
        return missing.Count == 0;
    }

    /// <summary>
    /// Missing holds only keys that lack something: with x registered under a, asking for a: [x, y]
    /// gives a: [y] and false. The cacher passes that map straight to UpdateEntry.
    /// </summary>
    public bool IsEntryRegistered(NamesByKey files, out NamesByKey missing)
    {
        missing = [];
        foreach (var (cacheKey, names) in files)
            if (!IsEntryRegistered(cacheKey, names, out var missingNames))
                missing[cacheKey] = missingNames;
        return missing.Count == 0;
    }

    /// <summary>
    /// A copy, so the caller may remove entries while going through it.
    /// </summary>
    public List<string> GetRegisteredCacheKeys() => [.. entries.Keys];

    public List<string> GetRegisteredFileNames(string cacheKey) =>
        entries.TryGetValue(cacheKey, out var files) ? [.. files.Keys] : [];

    /// <summary>Forgets what was last used more than 14 days before this registry was made.</summary>
    public void ClearOutdatedEntries(out NamesByKey removed)
    {
        Log("Trying to remove outdated entries from registry");
        removed = [];
        // Strictly earlier, so a file stamped exactly at the threshold stays. ToList fixes the
        // names before RemoveEntry takes them out, and the caller needs them afterwards to delete
        // the files.
        foreach (var (cacheKey, files) in entries)
            if (files.Keys.Where(name => files[name] < expiryThreshold).ToList() is [_, ..] old)
                removed[cacheKey] = old;
        RemoveEntry(removed);
        Dump("Removed outdated entries", removed);
    }

    public void EraseRegistry()
    {
        Log("Erasing registry");
        entries.Clear();
        world.Settings.Delete(SettingsKey);
        IsRegistrySaved = false;
    }

    public void EraseRegistryKey(string cacheKey) => IsRegistrySaved &= !entries.Remove(cacheKey);

    private static Dictionary<string, AccessTimes>? Parse(string json)
    {
        try
        {
            var parsed = JsonSerializer.Deserialize<Dictionary<string, AccessTimes>>(json);
            // The text "null" parses to null, and a key may hold null instead of a map, which
            // would break later lookups. Either one rejects the whole registry, just as malformed
            // JSON does.
            return parsed == null || parsed.ContainsValue(null!) ? null : parsed;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
