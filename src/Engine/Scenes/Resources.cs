using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Scenes;

/// <summary>
/// Authored things by path: object templates, texts, materials, preferences. Each is made once, when it is first asked
/// for; the same path gives the same thing, and a missing one is a normal answer.
/// </summary>
public sealed class Resources
{
    private readonly Dictionary<string, Entry> entries = [];

    public void Register<T>(string path, Func<T> make)
        where T : class => entries[path] = new(typeof(T), new(() => make(), isThreadSafe: false));

    public T? Load<T>(string path)
        where T : class => entries.TryGetValue(path, out var entry) ? entry.Thing.Value as T : null;

    /// <summary>Everything below a folder, in the order of registration.</summary>
    public IEnumerable<object> LoadAll(string folder) =>
        entries
            .Where(entry => entry.Key.StartsWith(folder + "/", StringComparison.Ordinal))
            .Select(e => e.Value.Thing.Value);

    /// <summary>The paths of everything of a kind, in the order of registration.</summary>
    public IEnumerable<string> PathsOf<T>() =>
        entries.Where(static entry => entry.Value.Type == typeof(T)).Select(static e => e.Key);

    private readonly record struct Entry(Type Type, Lazy<object> Thing);
}

/// <summary>Copies of templates and of live objects.</summary>
public static class Copying
{
    /// <summary>
    /// A copy with the exact name, which sleeps until it gets a parent or a scene. Nothing of it was injected yet.
    /// </summary>
    public static SceneObject Copy(this SceneObject original) => Copier.Copy(original);
}
