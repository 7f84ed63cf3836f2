namespace Saucepan.Content.Models.Kit;

/// <summary>The small formulas that shapes and paints are made of.</summary>
public static class Shape
{
    public static float Mix(float from, float to, float share) => from + (to - from) * share;

    public static float Share(float value) => Math.Clamp(value, 0, 1);

    /// <summary>0 at <paramref name="from"/>, 1 at <paramref name="to"/>, soft at both ends. The ends may be swapped.</summary>
    public static float Soft(float from, float to, float value)
    {
        var share = Share((value - from) / (to - from));
        return share * share * (3 - 2 * share);
    }

    /// <summary>The smaller of two distances, rounded off where they are closer than <paramref name="width"/>.</summary>
    public static float SoftMin(float a, float b, float width)
    {
        var near = width - MathF.Abs(a - b);
        return near <= 0 ? MathF.Min(a, b) : MathF.Min(a, b) - near * near / (4 * width);
    }

    /// <summary>Distance from the y axis.</summary>
    public static float Radius(Vector3 point) => MathF.Sqrt(point.X * point.X + point.Z * point.Z);

    /// <summary>Angle round the y axis, 0 towards +z.</summary>
    public static float Angle(Vector3 point) => MathF.Atan2(point.X, point.Z);

    /// <summary>Distance to the middle of the nearest of many equal stripes: −step/2 to step/2.</summary>
    public static float Stripe(float value, float step) => value - step * MathF.Round(value / step);

    /// <summary>A number from 0 to 1 that looks random but is always the same for the same index.</summary>
    public static float Scatter(int index)
    {
        var x = (uint)index * 747796405u + 2891336453u;
        x = ((x >> (int)((x >> 28) + 4)) ^ x) * 277803737u;
        return (x >> 22 ^ x) / 4294967296f;
    }

    /// <summary>Soft clouds from 0 to 1, one unit wide.</summary>
    public static float Clouds(Vector3 point)
    {
        int x = (int)MathF.Floor(point.X),
            y = (int)MathF.Floor(point.Y),
            z = (int)MathF.Floor(point.Z);
        var within = point - new Vector3(x, y, z);
        within = within * within * (new Vector3(3) - 2 * within);
        var low = Layer(x, y, z, within);
        return Mix(low, Layer(x, y, z + 1, within), within.Z);
    }

    /// <summary>Distance to the nearest of many scattered points, one to every cube of one unit: seeds, pores, fat.</summary>
    public static float Specks(Vector3 point)
    {
        // The eight cubes that reach within half a unit.
        int x = (int)MathF.Floor(point.X - .5f),
            y = (int)MathF.Floor(point.Y - .5f),
            z = (int)MathF.Floor(point.Z - .5f);
        var nearest = 1f;
        for (var i = 0; i < 8; i++)
        {
            int cx = x + (i & 1),
                cy = y + (i >> 1 & 1),
                cz = z + (i >> 2);
            var index = cx * 73856093 ^ cy * 19349663 ^ cz * 83492791;
            var offset = new Vector3(Scatter(index), Scatter(index + 7), Scatter(index + 13));
            var speck = new Vector3(cx + .15f, cy + .15f, cz + .15f) + .7f * offset;
            nearest = MathF.Min(nearest, Vector3.DistanceSquared(point, speck));
        }
        return MathF.Sqrt(nearest);
    }

    private static float Layer(int x, int y, int z, Vector3 within) =>
        Mix(
            Mix(At(x, y, z), At(x + 1, y, z), within.X),
            Mix(At(x, y + 1, z), At(x + 1, y + 1, z), within.X),
            within.Y
        );

    private static float At(int x, int y, int z) =>
        Scatter(x * 73856093 ^ y * 19349663 ^ z * 83492791);
}
