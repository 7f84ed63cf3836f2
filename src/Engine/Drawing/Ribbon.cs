namespace Saucepan.Engine.Drawing;

/// <summary>Turns a line of points into a band that shows its broad side to the viewer.</summary>
internal static class Ribbon
{
    public static void Face(
        ReadOnlySpan<Vector3> points,
        float startWidth,
        float endWidth,
        Color startColor,
        Color endColor,
        in Sight sight,
        FaceQuads quads
    )
    {
        if (points.Length < 2)
            return;
        var before = Side(points, 0, sight.Eye) * startWidth / 2;
        var colorBefore = FaceQuads.Pack(startColor);
        for (var i = 1; i < points.Length; i++)
        {
            var share = (float)i / (points.Length - 1);
            var width = startWidth + (endWidth - startWidth) * share;
            var side = Side(points, i, sight.Eye) * width / 2;
            var color = FaceQuads.Pack(Color.Lerp(startColor, endColor, share));
            var uv = new Area((i - 1f) / (points.Length - 1), 0, 1f / (points.Length - 1), 1);
            quads.Add(
                points[i - 1] - before,
                points[i] - side,
                points[i] + side,
                points[i - 1] + before,
                uv,
                colorBefore,
                color
            );
            (before, colorBefore) = (side, color);
        }
    }

    private static Vector3 Side(ReadOnlySpan<Vector3> points, int at, Vector3 eye)
    {
        var along = points[Math.Min(at + 1, points.Length - 1)] - points[Math.Max(at - 1, 0)];
        var side = Vector3.Cross(along, points[at] - eye);
        return side.LengthSquared() < 1e-16f ? Vector3.Zero : Vector3.Normalize(side);
    }
}
