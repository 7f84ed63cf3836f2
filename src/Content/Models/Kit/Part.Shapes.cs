namespace Saucepan.Content.Models.Kit;

public sealed partial class Part
{
    /// <summary>A field as triangles.</summary>
    /// <param name="cells">Grid cells along the longest side: 32 for an egg, 50 for most foods, 80 for fine detail.</param>
    public static Part Of(Field field, int cells) => Mesher.Skin(field, cells);

    /// <summary>
    /// The same for shadows and small sizes: half as fine. Thin walls would get holes that way, and with them the volume
    /// changes; then it is a little finer.
    /// </summary>
    /// <param name="fine">The field with all its cells.</param>
    public static Part CoarseOf(Field field, int cells, Part fine)
    {
        for (var fewer = cells / 2; ; fewer += Math.Max(cells / 8, 1))
        {
            var part = Of(field, fewer);
            if (MathF.Abs(part.Volume / fine.Volume - 1) < .025f || fewer >= cells * 11 / 16)
                return part;
        }
    }

    /// <summary>A field as triangles, with a sharp border wherever its paint jumps.</summary>
    /// <param name="cell">The grid's step; narrower markings get lost.</param>
    public static Part Marked(Field field, float cell)
    {
        var size = field.Bounds.Size;
        var longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        return ColorBorders.Sharpen(Of(field, (int)MathF.Ceiling(longest / cell)));
    }

    /// <summary>A ball with three radii, roundest as seen from +z: eyes, noses, buttons.</summary>
    public static Part Egg(float x, float y, float z, int sides = 16)
    {
        var radii = new Vector3(x, y, z);
        var rings = Math.Max(2, sides / 4) * 2;
        var skin = new Skin();
        skin.Grid(
            rings + 1,
            sides + 1,
            (ring, side) =>
            {
                var (across, along) = MathF.SinCos(MathF.PI * ring / rings);
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / sides);
                var way = new Vector3(sin * across, cos * across, along);
                return (way * radii, Vector3.Normalize(way / radii));
            }
        );
        return skin.ToPart(Field.Egg(x, y, z));
    }

    /// <summary>A box by its full size, with bevelled edges.</summary>
    /// <param name="cell">
    /// The longest distance between vertices. Walls, floors and worktops need it, because soft shadows in corners are
    /// baked into vertices: 0.1 to 0.2.
    /// </param>
    /// <param name="steps">How many faces round the bevel on each side of its edge. Large soft things want 2 or 3.</param>
    public static Part Box(
        float width,
        float height,
        float depth,
        float bevel,
        float cell = float.PositiveInfinity,
        int steps = 1
    )
    {
        var half = new Vector3(width, height, depth) / 2;
        bevel = MathF.Min(bevel, .999f * MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        var core = half - new Vector3(bevel);
        float[][] lines = [Lines(core.X), Lines(core.Y), Lines(core.Z)];
        var skin = new Skin();
        for (var axis = 0; axis < 3; axis++)
        for (var side = -1; side <= 1; side += 2)
        {
            int across = (axis + 1) % 3,
                up = (axis + 2) % 3;
            var columns = lines[across];
            var rows = lines[up];
            skin.Grid(
                rows.Length,
                columns.Length,
                (row, column) =>
                {
                    var point = new Vector3
                    {
                        [axis] = side * half[axis],
                        [across] = side * columns[column],
                        [up] = rows[row],
                    };
                    var middle = Vector3.Clamp(point, -core, core);
                    var normal = Vector3.Normalize(point - middle);
                    return (middle + normal * bevel, normal);
                }
            );
        }
        return skin.ToPart(Field.Box(width, height, depth, bevel));

        float[] Lines(float flat)
        {
            var pieces = Math.Max(1, (int)MathF.Ceiling(2 * flat / cell));
            var at = new List<float>();
            for (var i = steps; i > 0; i--)
                at.Add(-flat - Rim(i));
            for (var i = 0; i <= pieces; i++)
                at.Add(flat * (2f * i / pieces - 1));
            for (var i = 1; i <= steps; i++)
                at.Add(flat + Rim(i));
            return [.. at];
        }

        // Equal angles round the edge.
        float Rim(int step) => bevel * MathF.Tan(MathF.PI / 4 * step / steps);
    }

    /// <summary>
    /// An outline of (radius, height) points turned round the y axis: bowls, knobs, table legs. Start at the bottom and
    /// go outwards and up (for a hollow thing then inwards and down again). Two points close together keep a sharp
    /// border between two colours.
    /// </summary>
    public static Part Lathe(float rounding, int sides, params Vector2[] outline)
    {
        var way = Outline.Way(outline, rounding, steps: 3, closed: false);
        var skin = new Skin();
        skin.Grid(
            way.Count,
            sides + 1,
            (row, column) =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * column / sides);
                var (point, along) = way[row];
                return (
                    new(sin * point.X, point.Y, cos * point.X),
                    new(sin * along.Y, -along.X, cos * along.Y)
                );
            }
        );
        Vector2[] closed = [.. outline, new(0, outline[^1].Y), new(0, outline[0].Y)];
        return skin.ToPart(Field.Lathe(0, closed));
    }

    /// <summary>A smooth tube with round ends, through points whose W is the radius there: handles, pipes, rails.</summary>
    public static Part Tube(int sides, params Vector4[] points)
    {
        const int capSteps = 3;
        var path = new ThickCurve(points).Steps(4);
        var rings = new List<(Vector3 Center, Vector3 Along, float Radius, float Lean)>();
        for (var i = 0; i < path.Length; i++)
        {
            var along = Vector3.Normalize(
                path[Math.Min(i + 1, path.Length - 1)].AsVector3()
                    - path[Math.Max(i - 1, 0)].AsVector3()
            );
            if (i == 0)
                for (var step = capSteps; step > 0; step--)
                    AddCap(path[i], along, -step);
            rings.Add((path[i].AsVector3(), along, path[i].W, 0));
            if (i == path.Length - 1)
                for (var step = 1; step <= capSteps; step++)
                    AddCap(path[i], along, step);
        }

        // Each ring starts at the direction of the one before, or the tube would twist.
        var starts = new Vector3[rings.Count];
        var first = rings[0].Along;
        var last = Vector3.Cross(first, MathF.Abs(first.Y) < .9f ? Vector3.UnitY : Vector3.UnitX);
        for (var i = 0; i < starts.Length; i++)
        {
            var along = rings[i].Along;
            starts[i] = last = Vector3.Normalize(last - along * Vector3.Dot(last, along));
        }

        var skin = new Skin();
        skin.Grid(
            rings.Count,
            sides + 1,
            (row, column) =>
            {
                var (center, along, radius, lean) = rings[row];
                var (sin, cos) = MathF.SinCos(MathF.Tau * column / sides);
                var outwards = starts[row] * cos + Vector3.Cross(along, starts[row]) * sin;
                return (
                    center + outwards * radius,
                    outwards * MathF.Sqrt(1 - lean * lean) + along * lean
                );
            }
        );
        return skin.ToPart(Field.Tube(points));

        void AddCap(Vector4 end, Vector3 along, int step)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * step / capSteps);
            rings.Add(
                (end.AsVector3() + along * (end.W * sin), along, end.W * MathF.Abs(cos), sin)
            );
        }
    }

    /// <summary>
    /// A flat plate that faces +z, with this outline, full thickness and a bevelled rim. Its middle must see every corner.
    /// </summary>
    /// <param name="rounding">Rounds the corners of the outline; 0 for one that is smooth already.</param>
    public static Part Plate(float thickness, float bevel, float rounding, params Vector2[] outline)
    {
        const int bevelSteps = 2;
        var rim = Outline.Way(outline, rounding, steps: 4, closed: true);
        var turn = Outline.IsClockwise(outline) ? -1 : 1;
        var half = thickness / 2;
        bevel = MathF.Min(bevel, half);
        var rows = new List<(float Height, float Inset, float Lean)>();
        for (var i = bevelSteps; i >= 0; i--)
            AddRow(i, -1);
        for (var i = 0; i <= bevelSteps; i++)
            AddRow(i, 1);

        var skin = new Skin();
        (Vector3, Vector3) At(int row, int column)
        {
            var (height, inset, lean) = rows[row];
            var (point, along) = rim[(rim.Count + turn * column) % rim.Count];
            var outwards = new Vector2(along.Y, -along.X) * turn;
            return (
                new(point - outwards * inset, height),
                new(outwards * MathF.Sqrt(1 - lean * lean), lean)
            );
        }
        skin.Grid(rows.Count, rim.Count + 1, At);

        var middle = outline.Aggregate(Vector2.Add) / outline.Length;
        skin.Fan((new(middle, half), Vector3.UnitZ), rim.Count, i => At(rows.Count - 1, i));
        skin.Fan((new(middle, -half), -Vector3.UnitZ), rim.Count, i => At(0, rim.Count - i));
        return skin.ToPart(Field.Plate(thickness, bevel, outline));

        void AddRow(int step, int side)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * step / bevelSteps);
            rows.Add((side * (half - bevel + bevel * sin), bevel * (1 - cos), side * sin));
        }
    }
}
