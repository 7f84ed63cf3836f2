using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Walking;

namespace Saucepan.Content.Dining;

/// <summary>Lays out a path on the floor, waypoint by waypoint.</summary>
internal sealed class Route
{
    private readonly List<(Vector3 Place, WaypointSequence[] Steps)> points = [];

    /// <summary>A corner that is rounded off, because walkers turn slowly.</summary>
    public Route Via(float x, float z) => At(x, z);

    /// <summary>An end of the path, or a place where something is done: both are reached exactly.</summary>
    public Route At(float x, float z, params WaypointSequence[] steps)
    {
        points.Add((new(x, 0, z), steps));
        return this;
    }

    /// <summary>The path's own object stands at its start, and the first waypoint faces along the way.</summary>
    public PathComponent Build(SceneObject parent, string name)
    {
        var made = new SceneObject(name, parent);
        made.Transform.Position = points[0].Place;
        var path = made.Add<PathComponent>();
        for (var i = 0; i < points.Count; i++)
        {
            var (place, steps) = points[i];
            if (steps.Length > 0 || i == 0 || i == points.Count - 1)
                Add(place, steps);
            else
                foreach (var rounded in Round(points[i - 1].Place, place, points[i + 1].Place))
                    Add(rounded, []);
        }
        path.Waypoints[0].Transform.Rotation = Turn.Look(points[1].Place - points[0].Place);
        return path;

        void Add(Vector3 place, WaypointSequence[] steps)
        {
            var waypoint = new SceneObject("Waypoint", made);
            waypoint.Transform.Position = place;
            path.Waypoints.Add(waypoint.Add(new WaypointComponent { Sequences = [.. steps] }));
        }
    }

    private static IEnumerable<Vector3> Round(Vector3 before, Vector3 corner, Vector3 after)
    {
        var (from, to) = (Vector3.Lerp(corner, before, .45f), Vector3.Lerp(corner, after, .45f));
        for (var share = 0f; share <= 1; share += .25f)
            yield return Vector3.Lerp(
                Vector3.Lerp(from, corner, share),
                Vector3.Lerp(corner, to, share),
                share
            );
    }
}
