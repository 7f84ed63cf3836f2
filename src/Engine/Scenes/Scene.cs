using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Scenes;

/// <summary>Objects that come and go together. They sleep until the scene is live.</summary>
public sealed class Scene(string path)
{
    internal readonly List<SceneObject> RootList = [];

    /// <summary>What it was registered under, like "Kitchen/Stove".</summary>
    public string Path { get; } = path;

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public bool IsLive { get; private set; }

    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Takes a root object in; in a live scene it wakes up at once.</summary>
    public SceneObject Add(SceneObject root)
    {
        root.MoveToScene(this);
        return root;
    }

    /// <summary>A new root object.</summary>
    public SceneObject Add(string name) => Add(new SceneObject(name));

    /// <summary>Names from the root down: "Kitchen/Stove/Knob". Inactive objects count.</summary>
    public SceneObject? Find(string path)
    {
        var (root, below) = path.IndexOf('/') is var cut and >= 0
            ? (path[..cut], path[(cut + 1)..])
            : (path, null);
        foreach (var candidate in RootList)
            if (
                candidate.Name == root
                && (below == null ? candidate : candidate.Find(below)) is { } found
            )
                return found;
        return null;
    }

    internal void Wake()
    {
        IsLive = true;
        var woken = new List<Component>();
        foreach (var root in RootList.ToArray())
            root.MarkActive(true, woken, woken);
        Activation.Run(woken);
    }

    internal void End()
    {
        IsLive = false;
        foreach (var root in RootList.ToArray())
            root.DestroyNow();
    }

    public override string ToString() => Path;
}
