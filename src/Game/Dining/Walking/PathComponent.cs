using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Dining.Walking;

/// <summary>An authored way, for one walker at a time.</summary>
public sealed class PathComponent : ComponentBehaviour
{
    /// <summary>Set by whoever hands the path out; emptied when the walk and its last steps are over.</summary>
    public readonly TransformReactiveProperty CurrentOccupant = new();

    /// <summary>At least one.</summary>
    [Persistent]
    public List<WaypointComponent> Waypoints = [];
}

/// <summary>A point of a path, and what a walker does on reaching it.</summary>
public sealed class WaypointComponent : ComponentBehaviour
{
    [Persistent]
    public List<WaypointSequence> Sequences = [];
}

public sealed class PathComponentReactiveProperty(PathComponent? initial)
    : ReactiveValue<PathComponent?>(initial)
{
    public PathComponentReactiveProperty()
        : this(null) { }
}

public sealed class WaypointComponentReactiveProperty(WaypointComponent? initial)
    : ReactiveValue<WaypointComponent?>(initial)
{
    public WaypointComponentReactiveProperty()
        : this(null) { }
}
