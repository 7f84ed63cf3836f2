using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>How a service that needs the tick gets its place: an object of its own that outlives the scenes.</summary>
internal static class PersistentObject
{
    /// <summary>The object is named after the service.</summary>
    public static T With<T>()
        where T : Component, new()
    {
        var home = new SceneObject(typeof(T).Name);
        home.KeepOnSceneChange();
        return home.Add<T>();
    }

    /// <summary>A copy of the template at this resource path.</summary>
    public static SceneObject From(string path)
    {
        var copy = Dormant(path);
        copy.KeepOnSceneChange();
        copy.SetActive(true);
        return copy;
    }

    /// <summary>For tools that a game may leave out: null if it has no such template.</summary>
    public static SceneObject? TryFrom(string path) =>
        World.Current.Resources.Load<SceneObject>(path) == null ? null : From(path);

    /// <summary>A copy that sleeps until it gets a parent.</summary>
    public static SceneObject Dormant(string path) =>
        World.Current.Resources.Load<SceneObject>(path)?.Copy()
        ?? throw new InvalidOperationException($"There is no template \"{path}\"");
}
