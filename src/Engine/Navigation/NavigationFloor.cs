namespace Saucepan.Engine.Navigation;

/// <summary>
/// Where the middle of an agent may be: convex areas that touch or overlap, as (x, z) in the world with their corners in
/// order. They are laid an agent's radius away from walls and furniture.
/// </summary>
public sealed class NavigationFloor(params Vector2[][] areas)
{
    /// <summary>Metres; a way along an edge is still on the floor.</summary>
    private const float Slack = 1e-3f;

    public static Vector2[] Rectangle(float left, float back, float right, float front) =>
        [new(left, back), new(right, back), new(right, front), new(left, front)];

    public bool Contains(Vector3 place) => !IsLineBlocked(place, place);

    /// <summary>Whether the straight line leaves the floor anywhere. Heights don't count.</summary>
    public bool IsLineBlocked(Vector3 from, Vector3 to)
    {
        var (start, way) = (Flat(from), Flat(to - from));
        var reached = 0f;
        while (reached < 1)
        {
            var before = reached;
            foreach (var area in areas)
                if (Clip(area, start, way) is var (enter, leave) && enter <= reached)
                    reached = MathF.Max(reached, leave);
            if (reached == before)
                return true;
        }
        return false;
    }

    /// <summary>
    /// Fills the list with the corners of the shortest way and then the goal; it stays empty if there is no way.
    /// </summary>
    public void FindWay(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (!IsLineBlocked(from, to))
        {
            corners.Add(to);
            return;
        }
        // Dijkstra over the places where a shortest way can bend.
        var open = Bends()
            .Select(bend => new Vector3(bend.X, from.Y, bend.Y))
            .Append(to)
            .ToHashSet();
        var cameFrom = new Dictionary<Vector3, Vector3>();
        var queue = new PriorityQueue<(Vector3 Place, Vector3 Before), float>([((from, from), 0)]);
        while (!cameFrom.ContainsKey(to) && queue.TryDequeue(out var step, out var length))
        {
            if (!cameFrom.TryAdd(step.Place, step.Before))
                continue;
            open.Remove(step.Place);
            foreach (var next in open.Where(next => !IsLineBlocked(step.Place, next)))
                queue.Enqueue((next, step.Place), length + Vector3.Distance(step.Place, next));
        }
        for (var at = to; at != from && cameFrom.TryGetValue(at, out var before); at = before)
            corners.Insert(0, at);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    /// <summary>The areas' corners, and where the edge of one enters or leaves another.</summary>
    private IEnumerable<Vector2> Bends()
    {
        foreach (var area in areas)
            for (var i = 0; i < area.Length; i++)
            {
                var edge = area[(i + 1) % area.Length] - area[i];
                foreach (var other in areas)
                    if (Clip(other, area[i], edge) is var (enter, leave))
                    {
                        yield return area[i] + edge * enter;
                        yield return area[i] + edge * leave;
                    }
            }
    }

    /// <summary>The shares of the line between which it lies in the area; null if it never does.</summary>
    private static (float Enter, float Leave)? Clip(Vector2[] area, Vector2 start, Vector2 way)
    {
        var (enter, leave) = (0f, 1f);
        var sense = MathF.Sign(Vector2.Cross(area[1] - area[0], area[2] - area[1]));
        for (var i = 0; i < area.Length; i++)
        {
            var edge = sense * Vector2.Normalize(area[(i + 1) % area.Length] - area[i]);
            var inside = Vector2.Cross(edge, start - area[i]) + Slack;
            var inwards = Vector2.Cross(edge, way);
            if (inwards > 0)
                enter = MathF.Max(enter, -inside / inwards);
            else if (inwards < 0)
                leave = MathF.Min(leave, -inside / inwards);
            else if (inside < 0)
                return null;
        }
        return enter <= leave ? (enter, leave) : null;
    }
}
