/*
 * Measures flat corner lists and turns them into the smooth paths that solids are built from. Way
 * is the centre: lathes, sweeps and pottery walk it open, plates and Rounded walk it closed, and
 * its directions become surface normals. The other methods read the raw corners: Sweep builds its
 * field from Distance and Extent, and Plate asks IsClockwise which way to walk its rim. Nothing is
 * shared between calls.
 */
namespace Saucepan.Content.Models.Kit;

/// <summary>Flat outlines: lists of corners, which lathes turn and plates fill.</summary>
public static class Outline
{
    /// <summary>Distance to a closed outline, negative inside.</summary>
    public static float Distance(Vector2[] corners, Vector2 point)
    {
        var nearest = float.PositiveInfinity;
        var inside = false;
        // Starting with the last corner as the one before includes the closing edge.
        for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
        {
            var edge = corners[before] - corners[i];
            var offset = point - corners[i];
            // The floor under the divisor keeps two equal corners from dividing zero by zero.
            var share = Shape.Share(
                Vector2.Dot(offset, edge) / MathF.Max(edge.LengthSquared(), 1e-12f)
            );
            nearest = MathF.Min(nearest, (offset - edge * share).LengthSquared());
            // Even-odd rule: each edge crossed by a ray towards +x flips the answer. The first
            // test rules out level edges, so edge.Y isn't zero in the division.
            if (
                corners[i].Y > point.Y != corners[before].Y > point.Y
                && offset.X < edge.X * offset.Y / edge.Y
            )
                inside = !inside;
        }
        return inside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    }

    public static (Vector2 Min, Vector2 Max) Extent(Vector2[] corners)
    {
        var (min, max) = (corners[0], corners[0]);
        foreach (var corner in corners)
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return (min, max);
    }

    internal static bool IsClockwise(Vector2[] corners)
    {
        var area = 0f;
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            // Sums to twice the signed area, positive when counterclockwise with y up.
            area += from.X * to.Y - from.Y * to.X;
        }
        return area < 0;
    }

    /// <summary>A rectangle round the middle, for plates.</summary>
    public static Vector2[] Rectangle(float width, float height) =>
        [
            new(-width / 2, -height / 2),
            new(width / 2, -height / 2),
            new(width / 2, height / 2),
            new(-width / 2, height / 2),
        ];

    /// <summary>The same outline with soft corners.</summary>
    public static Vector2[] Rounded(float rounding, params Vector2[] corners) =>
        [.. Way(corners, rounding, steps: 3, closed: true).Select(step => step.Point)];

    /// <summary>
    /// The way along an outline with its corners rounded, and its direction everywhere. Nearly straight corners stay
    /// as they are: two of them close together keep a sharp border between two colours.
    /// </summary>
    internal static List<(Vector2 Point, Vector2 Along)> Way(
        Vector2[] corners,
        float rounding,
        int steps,
        bool closed
    )
    {
        var way = new List<(Vector2, Vector2)>();
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = corners[i];
            // The ends of an open way have one neighbour, so they stay unrounded and take that
            // edge's direction; this needs two corners or more.
            if (!closed && (i == 0 || i == corners.Length - 1))
            {
                var straight = i == 0 ? corners[1] - corner : corner - corners[i - 1];
                way.Add((corner, Vector2.Normalize(straight)));
                continue;
            }
            var arriving = corner - corners[(i + corners.Length - 1) % corners.Length];
            var leaving = corners[(i + 1) % corners.Length] - corner;
            // Staying below half the shorter edge keeps neighbouring curves apart: edges of 1 and
            // 2 with rounding .8 give .49.
            var cut = MathF.Min(rounding, .49f * MathF.Min(arriving.Length(), leaving.Length()));
            arriving = Vector2.Normalize(arriving);
            leaving = Vector2.Normalize(leaving);
            // Turns below about 14 degrees, or no rounding, give one point with the mean
            // direction.
            if (Vector2.Dot(arriving, leaving) > .97f || cut < 1e-6f)
            {
                way.Add((corner, Vector2.Normalize(arriving + leaving)));
                continue;
            }
            for (var step = 0; step <= steps; step++)
            {
                var t = step / (float)steps;
                // A quadratic curve with the corner as its control point; halfway, it has moved by
                // a quarter of cut along each edge. The blend below is its exact tangent.
                var point = corner - arriving * (cut * (1 - t) * (1 - t)) + leaving * (cut * t * t);
                way.Add((point, Vector2.Normalize(Vector2.Lerp(arriving, leaving, t))));
            }
        }
        return way;
    }
}
