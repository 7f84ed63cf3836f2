using System.Globalization;
using System.Text;
using System.Text.Json;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Storage;

/// <summary>
/// Small values that outlive the program: whole numbers, numbers and texts by key. The world saves what has
/// changed at the end of every tick. Main thread only.
/// </summary>
public sealed class SettingsStore
{
    private const string Name = "settings.json";

    private static readonly TimeSpan UsualPatience = TimeSpan.FromSeconds(5);

    private readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    private readonly string? file;
    private bool changed;
    private bool hasSaveFailed;

    /// <summary>Without a folder everything stays in memory; so it does if the file there can't be opened.</summary>
    /// <param name="patience">How long to wait for a file that is locked.</param>
    public SettingsStore(string? folder, TimeSpan? patience = null)
    {
        Folder = folder;
        if (folder == null)
            return;
        file = Path.Combine(folder, Name);
        var isOpen = SafeFile.TryRead(file, patience ?? UsualPatience, out var text);
        // Who deletes the file begins anew, whatever the copy says.
        if (isOpen && text == null)
            return;
        var isWhole = TryParse(text ?? "", values);
        SafeFile.TryRead(CopyPath, TimeSpan.Zero, out var copyText);
        var copy = new Dictionary<string, string>();
        TryParse(copyText ?? "", copy);
        // What can be read of the file goes first: it may be newer, if somebody has edited it. But where the copy has a
        // number and the file something else, that is damage too.
        var lost = copy.Where(saved =>
                values.TryGetValue(saved.Key, out var value)
                    ? IsNumber(saved.Value) && !IsNumber(value)
                    : !isWhole
            )
            .ToArray();
        if (isWhole && lost.Length == 0)
            return;
        foreach (var (key, value) in lost)
            values[key] = value;
        // The file stays until the next save replaces it. Without it, a game killed before that would begin anew.
        if (isOpen && SafeFile.TryCopy(file, SafeFile.FreePath(folder, Name + ".broken")))
        {
            Log.Error(
                $"{file} is damaged and was set aside. What can be read of it or its copy is kept."
            );
            changed = true;
            return;
        }
        Log.Warning($"{file} can't be read. It stays as it is, and this run isn't saved.");
        file = null;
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
            // The file is safe by now, so the tick needn't wait until its copy is on the disk, too.
            SafeFile.TryCopy(file, CopyPath);
            hasSaveFailed = false;
        }
        // Not only the disk can refuse: a text may be too long to be written.
        catch (Exception fault)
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

    /// <summary>Has the same content, for when the file is damaged.</summary>
    private string CopyPath => file + ".copy";

    /// <summary>Takes every value up to the first fault.</summary>
    /// <returns>Whether there was none.</returns>
    private static bool TryParse(string text, IDictionary<string, string> values)
    {
        try
        {
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
            reader.Read();
            if (reader.TokenType != JsonTokenType.StartObject)
                return false;
            while (reader.Read())
            {
                if (reader.TokenType != JsonTokenType.PropertyName)
                    continue;
                var key = reader.GetString()!;
                // All are written as texts, but who edits the file by hand may leave the quotes off a number.
                values[key] = JsonSerializer.Deserialize<JsonElement>(ref reader).ToString();
            }
            return true;
        }
        // The parser throws many kinds over a damaged text.
        catch (Exception)
        {
            return false;
        }
    }

    private static bool IsNumber(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out _);

    private string? Find(string key) => values.GetValueOrDefault(key);
}
