using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Foundation.Movement;

public static class TransformExtensions
{
    private static readonly PerWorld<List<RayHit>> Hits = new(static () => []);

    /// <summary>The first one, if several are equally near.</summary>
    public static Transform? FindClosestTransform(this Transform main, IEnumerable<Transform> all)
    {
        Transform? closest = null;
        var shortest = float.PositiveInfinity;
        foreach (var other in all)
        {
            var distance = Vector3.DistanceSquared(main.Position, other.Position);
            if (distance < shortest)
                (closest, shortest) = (other, distance);
        }
        return closest;
    }

    /// <summary>The last one, if several are equally far.</summary>
    public static Transform? FindFarthestTransform(this Transform main, IEnumerable<Transform> all)
    {
        Transform? farthest = null;
        var longest = 0f;
        foreach (var other in all)
        {
            var distance = Vector3.DistanceSquared(main.Position, other.Position);
            if (distance >= longest)
                (farthest, longest) = (other, distance);
        }
        return farthest;
    }

    /// <summary>Seen from the local position, or from the one in the world. The zero vector for no positions.</summary>
    public static Vector3 FindClosestPosition(
        this Transform main,
        IEnumerable<Vector3> positions,
        bool isLocal
    )
    {
        var from = isLocal ? main.LocalPosition : main.Position;
        var closest = Vector3.Zero;
        var shortest = float.PositiveInfinity;
        foreach (var position in positions)
        {
            var distance = Vector3.DistanceSquared(from, position);
            if (distance < shortest)
                (closest, shortest) = (position, distance);
        }
        return closest;
    }

    public static Vector3 FindClosestPosition(
        this Transform main,
        bool isLocal,
        params Vector3[] positions
    ) => main.FindClosestPosition(positions, isLocal);

    /// <summary>As <see cref="FindClosestPosition(Transform, IEnumerable{Vector3}, bool)"/>.</summary>
    public static Vector3 FindFarthestPosition(
        this Transform main,
        IEnumerable<Vector3> positions,
        bool isLocal
    )
    {
        var from = isLocal ? main.LocalPosition : main.Position;
        var farthest = Vector3.Zero;
        var longest = 0f;
        foreach (var position in positions)
        {
            var distance = Vector3.DistanceSquared(from, position);
            if (distance >= longest)
                (farthest, longest) = (position, distance);
        }
        return farthest;
    }

    public static Vector3 FindFarthestPosition(
        this Transform main,
        bool isLocal,
        params Vector3[] positions
    ) => main.FindFarthestPosition(positions, isLocal);

    /// <summary>
    /// The box in the world around a thing that consists of these renderers. On request only those count that hang
    /// together with the place where the thing stands.
    /// </summary>
    public static Bounds GetBounds(
        this Transform main,
        IEnumerable<Renderer> renderers,
        bool onlyIntersects
    )
    {
        var parts = renderers.Select(static renderer => renderer.Bounds).ToList();
        if (onlyIntersects && parts.Count > 0)
            parts = ConnectedTo(main.Position, parts);
        var whole = new Bounds(main.Position, Vector3.Zero);
        foreach (var part in parts)
            whole = whole.Enclose(part);
        var skinned = main.SceneObject.GetInChildren<SkinnedMeshRenderer>(includeInactive: true);
        return skinned == null ? whole : whole.Enclose(skinned.Bounds);
    }

    /// <summary>How high the transform stands above the bottom of a box in its own space.</summary>
    public static float GetOffset(this Transform main, Bounds bounds) =>
        main.Position.Y - main.TransformPoint(bounds.Center).Y + bounds.Extents.Y;

    /// <summary>Lifts a position so far that the box doesn't sink into what lies below it.</summary>
    public static Vector3 GetClampedHeight(
        this Transform main,
        int constraintMask,
        Bounds bounds,
        Vector3 position,
        float bottomOffset
    )
    {
        var hits = Hits.Value;
        main.World.Physics.BoxCastAll(
            main.TransformPoint(bounds.Center) + Vector3.UnitY,
            bounds.Extents,
            -Vector3.UnitY,
            10,
            constraintMask,
            hits
        );
        var floor = hits.Count > 0 ? hits[0].Point.Y : 0;
        return position with { Y = Math.Max(position.Y, floor + bottomOffset) };
    }

    private static List<Bounds> ConnectedTo(Vector3 place, List<Bounds> all)
    {
        var selected = all.FindAll(part => part.Contains(place));
        if (selected.Count == 0)
            selected.Add(all.MinBy(part => part.ClosestPoint(place).LengthSquared()));
        var others = all.FindAll(part => !selected.Contains(part));
        for (var i = 0; i < selected.Count; i++)
        {
            var part = selected[i];
            selected.AddRange(others.FindAll(other => other.Intersects(part)));
            others.RemoveAll(other => other.Intersects(part));
        }
        return selected;
    }
}
