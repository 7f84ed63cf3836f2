using Saucepan.Engine.Objects;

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
}
