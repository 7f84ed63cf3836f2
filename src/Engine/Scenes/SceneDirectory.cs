using System.Diagnostics;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Scenes;

/// <summary>
/// How a scene is made. <paramref name="Prepare"/> makes models and other heavy things, on another thread and without
/// touching the world; <paramref name="Build"/> then adds the objects.
/// </summary>
public sealed record SceneDefinition(string Path, Action<Scene> Build, Action? Prepare = null);

/// <summary>All scenes by path, and those that are loaded.</summary>
public sealed class SceneDirectory
{
    /// <summary>A step of an arrival can't be interrupted, so none begins in a tick that has spent this much on others.</summary>
    private const double ArrivalMilliseconds = 3;

    private readonly World world;
    private readonly OrderedDictionary<string, SceneDefinition> known = [];
    private readonly List<Scene> loaded = [];
    private readonly List<Arrival> arriving = [];
    private readonly List<Scene> leaving = [];

    internal SceneDirectory(World world)
    {
        this.world = world;
        Persistent = new Scene("Persistent");
        Persistent.Wake();
        Active = Persistent;
    }

    /// <summary>Holds what outlives every scene.</summary>
    public Scene Persistent { get; }

    /// <summary>Where new root objects go.</summary>
    public Scene Active { get; set; }

    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Some scene is on its way.</summary>
    public bool IsLoading => arriving.Count > 0;

    /// <summary>A scene has come, with all its objects awake.</summary>
    public Signal<Scene> OnLoaded { get; } = new();

    public Signal<Scene> OnUnloaded { get; } = new();

    /// <summary>Tells the path of a scene that could not be made.</summary>
    public Signal<string> OnFailed { get; } = new();

    /// <summary>Gives new objects what they need, before any of them wakes up.</summary>
    public Action<IReadOnlyList<SceneObject>>? Inject { get; set; }

    public void Register(SceneDefinition definition) => known[definition.Path] = definition;

    /// <summary>Of every scene that can be loaded, in the order of registration.</summary>
    public IEnumerable<string> Paths => known.Keys;

    /// <summary>The path that was registered right after this one: how the start goes on from scene to scene.</summary>
    public string After(string path) => known.GetAt(known.IndexOf(path) + 1).Key;

    public Scene? Find(string path) => loaded.Find(scene => scene.Path == path);

    /// <summary>The scene comes in the next tick or later. False: nothing is registered there.</summary>
    public bool Load(string path)
    {
        if (!known.TryGetValue(path, out var definition))
        {
            Log.Error($"Scenes: nothing is registered as \"{path}\"");
            return false;
        }
        var work = definition.Prepare is { } prepare ? Task.Run(prepare) : Task.CompletedTask;
        arriving.Add(new(definition, work, world.Clock.Frame));
        return true;
    }

    /// <summary>The scene goes with the next turn of scenes in the tick. False: it is not loaded.</summary>
    public bool Unload(string path)
    {
        if (Find(path) is not { } scene || leaving.Contains(scene))
            return false;
        leaving.Add(scene);
        return true;
    }

    /// <summary>In scene order, then depth first.</summary>
    public List<T> All<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var root in Persistent.Roots)
            root.GetAllInChildren(found, includeInactive);
        foreach (var scene in loaded)
        foreach (var root in scene.Roots)
            root.GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first object at this path, in any loaded scene.</summary>
    public SceneObject? FindObject(string path)
    {
        foreach (var scene in loaded)
            if (scene.Find(path) is { } found)
                return found;
        return Persistent.Find(path);
    }

    internal void Run()
    {
        while (leaving.Count > 0)
            Leave(leaving[0]);
        // In the order of the requests: one that takes long holds up those behind it.
        var began = Stopwatch.GetTimestamp();
        if (arriving is [{ IsBuilt: true, HasCollected: false } postponed, ..])
        {
            // Its birth is the longest step, and makes enough objects to set off a collection in the same tick.
            GC.Collect(1);
            postponed.HasCollected = true;
        }
        while (arriving.Count > 0 && IsReady(arriving[0]) && HasTimeSince(began))
            TakeNextStep(arriving[0]);
    }

    private bool IsReady(Arrival arrival) =>
        arrival.Frame < world.Clock.Frame
        && (world.Options.LoadsInStep || arrival.Work.IsCompleted);

    /// <summary>
    /// While somebody watches, a kitchen's rooms don't all come in one tick: it would be a long one. Before the first scene
    /// there is nothing that could stutter.
    /// </summary>
    private bool HasTimeSince(long began) =>
        world.Options is { LoadsInStep: true, SpreadsScenes: false }
        || loaded.Count == 0
        || Stopwatch.GetElapsedTime(began).TotalMilliseconds < ArrivalMilliseconds;

    /// <summary>First the objects are built, and sleep. Then they are born, all in one go.</summary>
    private void TakeNextStep(Arrival arrival)
    {
        var scene = arrival.Scene;
        try
        {
            if (!arrival.IsBuilt)
            {
                arrival.Work.GetAwaiter().GetResult();
                arrival.Definition.Build(scene);
                arrival.IsBuilt = true;
                return;
            }
            Inject?.Invoke(scene.Roots);
        }
        catch (Exception fault)
        {
            arriving.RemoveAt(0);
            Log.Fault($"Scene {scene}", fault);
            OnFailed.Publish(scene.Path);
            return;
        }
        arriving.RemoveAt(0);
        loaded.Add(scene);
        if (Active == Persistent)
            Active = scene;
        scene.Wake();
        Log.Info($"Scenes: loaded {scene.Path}");
        OnLoaded.Publish(scene);
    }

    private void Leave(Scene scene)
    {
        leaving.Remove(scene);
        loaded.Remove(scene);
        if (Active == scene)
            Active = loaded.Count > 0 ? loaded[0] : Persistent;
        scene.End();
        OnUnloaded.Publish(scene);
    }

    private sealed record Arrival(SceneDefinition Definition, Task Work, long Frame)
    {
        public Scene Scene { get; } = new(Definition.Path);

        public bool IsBuilt { get; set; }

        public bool HasCollected { get; set; }
    }
}
