namespace Saucepan.Content.Models.Kit;

/// <summary>
/// Turns a field into triangles: one vertex in every grid cell that the surface crosses, pulled onto the true surface,
/// and a square round every grid edge that it cuts. The result is closed. Where a thin shape folds, an edge can have
/// four triangles instead of two.
/// </summary>
internal sealed class Mesher
{
    private const int Block = 4;

    /// <summary>Fields may rise a little faster than the true distance.</summary>
    private const float Slack = 1.2f;

    private readonly Field field;
    private readonly float cell;
    private readonly Vector3 origin;
    private readonly int width;
    private readonly int height;
    private readonly int depth;
    private readonly float[] distances;

    private Mesher(Field field, int cells)
    {
        this.field = field;
        var size = field.Bounds.Size;
        cell = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) / cells;
        origin = field.Bounds.Min - new Vector3(1.5f * cell);
        (width, height, depth) = (Points(size.X), Points(size.Y), Points(size.Z));
        distances = new float[width * height * depth];

        int Points(float length) => (int)(length / cell) + 5;
    }

    public static Part Skin(Field field, int cells)
    {
        var mesher = new Mesher(field, cells);
        for (var z = 0; z < mesher.depth; z += 2 * Block)
        for (var y = 0; y < mesher.height; y += 2 * Block)
        for (var x = 0; x < mesher.width; x += 2 * Block)
            mesher.Measure(x, y, z, 2 * Block);
        return mesher.Trace();
    }

    /// <summary>Fills in the distances of a block. Far from the surface, one sample serves for all.</summary>
    private void Measure(int x, int y, int z, int size)
    {
        if (x >= width || y >= height || z >= depth)
            return;
        var middle = field.Distance(At(x, y, z) + new Vector3((size - 1) / 2f * cell));
        // The block's corner, and one cell on to the next block.
        var near = MathF.Abs(middle) < (size + 1) / 2f * cell * MathF.Sqrt(3) * Slack;
        if (near && size > Block)
        {
            for (var part = 0; part < 8; part++)
                Measure(
                    x + (part & 1) * Block,
                    y + (part >> 1 & 1) * Block,
                    z + (part >> 2) * Block,
                    Block
                );
            return;
        }
        for (var pz = z; pz < Math.Min(z + size, depth); pz++)
        for (var py = y; py < Math.Min(y + size, height); py++)
        for (var px = x; px < Math.Min(x + size, width); px++)
            distances[Index(px, py, pz)] = near ? field.Distance(At(px, py, pz)) : middle;
    }

    private Part Trace()
    {
        var vertices = new List<Vector3>(8192);
        var squares = new List<(int, int, int, int)>(8192);
        var vertexOf = new int[distances.Length];
        // From a grid point to its neighbours along x, y and z.
        int toX = 1,
            toY = width,
            toZ = width * height;
        Span<int> corners = [0, toX, toY, toX + toY, toZ, toX + toZ, toY + toZ, toX + toY + toZ];

        for (var z = 0; z < depth - 1; z++)
        for (var y = 0; y < height - 1; y++)
        for (var x = 0; x < width - 1; x++)
        {
            var here = Index(x, y, z);
            var inside = 0;
            for (var corner = 0; corner < 8; corner++)
                if (distances[here + corners[corner]] < 0)
                    inside |= 1 << corner;
            if (inside is 0 or 255)
                continue;

            vertexOf[here] = vertices.Count;
            vertices.Add(At(x, y, z) + Crossing(here, corners, inside) * cell);

            var first = (inside & 1) != 0;
            if (first != ((inside & 2) != 0) && y > 0 && z > 0)
                Square(here, toY, toZ, first);
            if (first != ((inside & 4) != 0) && x > 0 && z > 0)
                Square(here, toZ, toX, first);
            if (first != ((inside & 16) != 0) && x > 0 && y > 0)
                Square(here, toX, toY, first);
        }

        // The four cells round an edge, seen from outside.
        void Square(int here, int right, int up, bool outwards)
        {
            var (a, b) = outwards ? (right, up) : (up, right);
            squares.Add(
                (vertexOf[here], vertexOf[here - a], vertexOf[here - a - b], vertexOf[here - b])
            );
        }

        return Finish([.. vertices], squares);
    }

    /// <summary>The middle of all places where the surface cuts the cell's edges, in cells.</summary>
    private Vector3 Crossing(int here, ReadOnlySpan<int> corners, int inside)
    {
        var sum = Vector3.Zero;
        var count = 0;
        for (var from = 0; from < 8; from++)
        for (var axis = 0; axis < 3; axis++)
        {
            var to = from | 1 << axis;
            if (to == from || (inside >> from & 1) == (inside >> to & 1))
                continue;
            var start = distances[here + corners[from]];
            var cut = new Vector3(from & 1, from >> 1 & 1, from >> 2);
            cut[axis] = start / (start - distances[here + corners[to]]);
            sum += cut;
            count++;
        }
        return sum / count;
    }

    private Part Finish(Vector3[] vertices, List<(int A, int B, int C, int D)> squares)
    {
        var normals = new Vector3[vertices.Length];
        var paints = new Paint[vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
        {
            var point = vertices[i] = Pull(vertices[i]);
            var slope = Slope(point, cell * .6f);
            var normal = normals[i] =
                slope.LengthSquared() > 1e-9f ? Vector3.Normalize(slope) : Vector3.UnitY;

            // Four samples smooth the border between two colours.
            var aside =
                Vector3.Normalize(
                    Vector3.Cross(normal, MathF.Abs(normal.Y) < .9f ? Vector3.UnitY : Vector3.UnitX)
                ) * (cell * .35f);
            var along = Vector3.Cross(normal, aside);
            paints[i] = Paint.Average(
                field.PaintAt(point + aside),
                field.PaintAt(point - aside),
                field.PaintAt(point + along),
                field.PaintAt(point - along)
            );
        }

        var triangles = new int[squares.Count * 6];
        var next = 0;
        foreach (var (a, b, c, d) in squares)
        {
            // Split along the shorter way: the longer one would cut corners.
            var short1 =
                Vector3.DistanceSquared(vertices[a], vertices[c])
                <= Vector3.DistanceSquared(vertices[b], vertices[d]);
            ReadOnlySpan<int> pair = short1 ? [a, b, c, a, c, d] : [b, c, d, b, d, a];
            pair.CopyTo(triangles.AsSpan(next));
            next += 6;
        }
        return new(vertices, normals, paints, triangles, field);
    }

    /// <summary>Onto the true surface, at most half a cell away: two steps down the same slope.</summary>
    private Vector3 Pull(Vector3 start)
    {
        var distance = field.Distance(start);
        var slope = Slope(start, cell * .3f);
        var steepness = slope.LengthSquared();
        if (steepness < .01f)
            return start;
        var point = start;
        for (var step = 0; step < 2; step++)
        {
            var way = slope * (distance / steepness);
            var length = way.Length();
            point -= length > cell / 2 ? way * (cell / 2 / length) : way;
            if (step == 0)
                distance = field.Distance(point);
        }
        return Vector3.DistanceSquared(point, start) > cell * cell ? start : point;
    }

    /// <summary>The way in which the distance grows fastest, from four samples.</summary>
    private Vector3 Slope(Vector3 p, float reach)
    {
        float a = field.Distance(p + new Vector3(reach, -reach, -reach)),
            b = field.Distance(p + new Vector3(-reach, -reach, reach)),
            c = field.Distance(p + new Vector3(-reach, reach, -reach)),
            d = field.Distance(p + new Vector3(reach, reach, reach));
        return new Vector3(a - b - c + d, -a - b + c + d, -a + b - c + d) / (4 * reach);
    }

    private Vector3 At(int x, int y, int z) => origin + new Vector3(x, y, z) * cell;

    private int Index(int x, int y, int z) => (z * height + y) * width + x;
}
