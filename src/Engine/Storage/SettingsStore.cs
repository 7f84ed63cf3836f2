using System.Globalization;
using System.Text.Json;

namespace Saucepan.Engine.Storage;

/// <summary>
/// Small values that outlive the program: whole numbers, numbers and texts by key. Changes are written at
/// <see cref="Save"/> and when the program ends. Main thread only.
/// </summary>
public sealed class SettingsStore
{
    private readonly string? file;
    private readonly SortedDictionary<string, string> values;
    private bool changed;

    /// <summary>Without a folder everything stays in memory.</summary>
    public SettingsStore(string? folder)
    {
        Folder = folder;
        file = folder == null ? null : Path.Combine(folder, "settings.json");
        var stored = file == null ? null : SafeFile.Read(file, Parse);
        values = new(stored ?? [], StringComparer.Ordinal);
    }

    /// <summary>Where all files of the program live.</summary>
    public string? Folder { get; }

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int missing = 0) =>
        int.TryParse(Find(key), CultureInfo.InvariantCulture, out var number) ? number : missing;

    public float GetFloat(string key, float missing = 0) =>
        float.TryParse(Find(key), CultureInfo.InvariantCulture, out var number) ? number : missing;

    public string GetString(string key, string missing = "") => Find(key) ?? missing;

    public void Set(string key, int value) =>
        Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) =>
        Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        changed |= Find(key) != value;
        values[key] = value;
    }

    public void Delete(string key) => changed |= values.Remove(key);

    /// <summary>Touches the disk only if something has changed.</summary>
    public void Save()
    {
        if (!changed || file == null)
            return;
        SafeFile.Write(file, JsonSerializer.Serialize(values, Indented));
        changed = false;
    }

    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    private static Dictionary<string, string> Parse(string text) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? [];

    private string? Find(string key) => values.GetValueOrDefault(key);
}
