using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Dining.Walking;

/// <summary>One authored step of a waypoint. It serves any number of walkers at once, so it keeps no state.</summary>
public abstract class WaypointSequence
{
    protected WaypointSequence() => Name = GetType().Name;

    /// <summary>For the log.</summary>
    public string Name { get; init; }

    /// <summary>A new run for this walker, which doesn't play yet; null if the walker lacks what the step needs.</summary>
    public abstract Sequence? GetSequence(
        ISystem system,
        IEntity walkerEntity,
        WaypointComponent target
    );

    /// <summary>Acts at its start, then lasts that long.</summary>
    protected static Sequence Timer(double seconds, Action start) =>
        new Sequence().Wait(seconds).OnStart(start);

    protected T? Find<T>(IEntity walkerEntity, string what)
        where T : class
    {
        var found = walkerEntity.GetComponent<T>();
        if (found == null)
            Log.Warning($"No {what} found for transition {Name}");
        return found;
    }
}
