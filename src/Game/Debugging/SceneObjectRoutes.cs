using System.Text.Json;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Debugging;

/// <summary>What the developers' console says about the objects of the running game.</summary>
public static class SceneObjectRoutes
{
    public static ConsoleServer AddSceneObjects(this ConsoleServer console) =>
        console.Route("^/object/list.json$", "application/json", ListSceneObjects);

    /// <summary>The names of all active objects.</summary>
    public static string ListSceneObjects()
    {
        var names = World
            .Current.Scenes.All<Transform>()
            .Select(static thing => JsonSerializer.Serialize(thing.Name));
        return $"[{string.Join(", ", names)}]";
    }
}
