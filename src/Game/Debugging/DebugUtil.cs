/*
 * Shows planes and boxes in the world as wireframes for developers. Each shape is broken down into
 * single edges that end in DrawLine, which makes a short-lived object for each edge and does
 * nothing outside development builds. The boxes depend on one shared order of corners: Corners
 * produces it, DrawBox expects it and Edges indexes into it, so the three must change together.
 */
using System.Globalization;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Debugging;

/// <summary>Draws lines into the world for developers. They last that many seconds, or one tick.</summary>
public static class DebugUtil
{
    private const float LineWidth = 0.003f;

    private static readonly Color Green = new(0, 1, 0);
    private static readonly Color Red = new(1, 0, 0);

    // Bottom, top, and what joins them.
    private static readonly (int From, int To)[] Edges =
    [
        (0, 1),
        (1, 2),
        (2, 3),
        (3, 0),
        (4, 5),
        (5, 6),
        (6, 7),
        (7, 4),
        (0, 4),
        (1, 5),
        (2, 6),
        (3, 7),
    ];

    /// <summary>
    /// Only the plane's normal is used. Its distance is ignored, so the caller picks the point
    /// where the square is drawn.
    /// </summary>
    public static void DrawPlane(Plane plane, Vector3 position, float size) =>
        DrawPlane(position, plane.Normal, size);

    /// <summary>A square with its diagonals, and the way it faces.</summary>
    public static void DrawPlane(Vector3 position, Vector3 normal, float size)
    {
        normal = Vector3.Normalize(normal);
        var axis = normal == Vector3.UnitZ ? Vector3.UnitY : Vector3.UnitZ;
        // v and w are perpendicular and both as long as size, so size is the distance from the
        // centre to a corner. With size 1 the sides are about 1.41 long.
        var v = Vector3.Normalize(Vector3.Cross(normal, axis)) * size;
        var w = Vector3.Cross(normal, v);
        Vector3[] corners = [position + v, position + w, position - v, position - w];
        // Four corners make six pairs: the four sides and the two diagonals. The duration 0 keeps
        // them for one tick.
        for (var i = 0; i < 4; i++)
        for (var j = i + 1; j < 4; j++)
            DrawLine(corners[i], corners[j], Green, 0);
        // The normal has length 1 by now, so this line is one unit long whatever the size of the
        // square.
        DrawLine(position, position + normal, Red, 0);
    }

    /// <param name="vertices">Four of the bottom and, in the same order, four of the top.</param>
    public static void DrawBox(Vector3[] vertices, Color color, float duration)
    {
        // Edges uses the indices 0 to 7, so any other number of corners draws nothing instead of
        // failing halfway.
        if (vertices.Length != 8)
            return;
        foreach (var (from, to) in Edges)
            DrawLine(vertices[from], vertices[to], color, duration);
    }

    public static void DrawBounds(Bounds bounds, Color color, float duration) =>
        DrawBox(Corners(bounds), color, duration);

    /// <param name="transform">In whose space the bounds are.</param>
    public static void DrawBoundsLocal(
        Bounds bounds,
        Transform transform,
        Color color,
        float duration
    ) => DrawBox(Array.ConvertAll(Corners(bounds), transform.TransformPoint), color, duration);

    /// <summary>
    /// The invariant culture keeps the decimal point on devices of any language, as in "(1.5 , 0 ,
    /// -2)".
    /// </summary>
    public static string ToDetail(this Vector3 vector) =>
        string.Create(CultureInfo.InvariantCulture, $"({vector.X} , {vector.Y} , {vector.Z})");

    /// <summary>
    /// Goes round the bottom and then round the top from the same corner, so corner i + 4 lies
    /// straight above corner i. For a box from 0 to 1, corner 2 is (1, 0, 1) and corner 6 is (1, 1,
    /// 1).
    /// </summary>
    private static Vector3[] Corners(Bounds bounds)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        return
        [
            min,
            new(max.X, min.Y, min.Z),
            new(max.X, min.Y, max.Z),
            new(min.X, min.Y, max.Z),
            new(min.X, max.Y, min.Z),
            new(max.X, max.Y, min.Z),
            max,
            new(min.X, max.Y, max.Z),
        ];
    }

    private static void DrawLine(Vector3 from, Vector3 to, Color color, float duration)
    {
        if (!Log.IsDevelopmentBuild)
            return;
        // Placed in the persistent scene, so the line doesn't depend on which other scenes are
        // loaded.
        var line = World.Current.Scenes.Persistent.Add("DebugLine");
        line.Add(
            new LineRenderer
            {
                Points = [from, to],
                StartColor = color,
                EndColor = color,
                StartWidth = LineWidth,
                EndWidth = LineWidth,
            }
        );
        // A duration of 0 is raised to the length of the current tick, or the line could be gone
        // before it is seen.
        line.Destroy(MathF.Max(duration, Clock.Delta));
    }
}

/// <summary>Marks an animator that somebody is looking into.</summary>
public sealed class AnimatorDebugger : Behaviour;
