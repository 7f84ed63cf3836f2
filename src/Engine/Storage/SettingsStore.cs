using System.Globalization;
using System.Text.Json;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Storage;

/// <summary>
/// Small values that outlive the program: whole numbers, numbers and texts by key. The world saves what has
/// changed at the end of every tick. Main thread only.
/// </summary>
public sealed class SettingsStore
{
    private static readonly TimeSpan UsualPatience = TimeSpan.FromSeconds(5);

    private readonly string? file;
    private readonly SortedDictionary<string, string> values;
    private bool changed;
    private bool hasSaveFailed;

    /// <summary>Without a folder everything stays in memory; so it does if the file there can't be opened.</summary>
    /// <param name="patience">How long to wait for a file that is locked.</param>
    public SettingsStore(string? folder, TimeSpan? patience = null)
    {
        Folder = folder;
        file = folder == null ? null : Path.Combine(folder, "settings.json");
        Dictionary<string, string>? stored = null;
        if (file != null && !SafeFile.TryRead(file, Parse, patience ?? UsualPatience, out stored))
        {
            Log.Warning($"{file} can't be read. It stays as it is, and this run isn't saved.");
            file = null;
        }
        values = new(stored ?? [], StringComparer.Ordinal);
    }

    /// <summary>Where all files of the program live.</summary>
    public string? Folder { get; }

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int missing = 0) =>
        int.TryParse(Find(key), CultureInfo.InvariantCulture, out var number) ? number : missing;

    public string GetString(string key, string missing = "") => Find(key) ?? missing;

    public void Set(string key, int value) =>
        Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        changed |= Find(key) != value;
        values[key] = value;
    }

    public void Delete(string key) => changed |= values.Remove(key);

    /// <summary>Touches the disk only if something has changed. After a failure, the next change tries again.</summary>
    public void Save()
    {
        if (!changed || file == null)
            return;
        changed = false;
        try
        {
            SafeFile.Write(file, JsonSerializer.Serialize(values, Indented));
            hasSaveFailed = false;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            if (!hasSaveFailed)
                Log.Warning($"{file} can't be saved: {fault.Message}");
            hasSaveFailed = true;
        }
    }

    /// <summary>Whether this run outlives the program. Writes the file to find out.</summary>
    public bool CanSave()
    {
        changed = true;
        Save();
        return Folder == null || (file != null && !hasSaveFailed);
    }

    /// <summary>The last chance, also for what couldn't be saved before.</summary>
    internal void SaveFinally()
    {
        changed |= hasSaveFailed;
        Save();
    }

    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    // All are written as texts, but who edits the file by hand may leave the quotes off a number.
    private static Dictionary<string, string> Parse(string text) =>
        (JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text) ?? []).ToDictionary(
            static pair => pair.Key,
            static pair => pair.Value.ToString()
        );

    private string? Find(string key) => values.GetValueOrDefault(key);
}
