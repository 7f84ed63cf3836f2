namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>Finds out which vertices hang together.</summary>
internal sealed class Lumps
{
    private readonly int[] parents;

    public Lumps(int count) => parents = [.. Enumerable.Range(0, count)];

    /// <summary>The vertex that stands for this one's lump.</summary>
    public int Of(int vertex)
    {
        while (parents[vertex] != vertex)
            vertex = parents[vertex] = parents[parents[vertex]];
        return vertex;
    }

    public void Join(int a, int b) => parents[Of(a)] = Of(b);

    public void Join(ReadOnlySpan<int> triangles)
    {
        for (var i = 0; i < triangles.Length; i += 3)
        {
            Join(triangles[i], triangles[i + 1]);
            Join(triangles[i], triangles[i + 2]);
        }
    }

    /// <summary>
    /// Numbers a mesh's lumps from the largest down, and gives each vertex its number; null if there is only one. Crumbs
    /// count to the largest, and so do hollows: their skin is inside out, so their volume is negative.
    /// </summary>
    public static (int Count, int[] LumpOf)? Find(Mesh mesh, float smallestVolume)
    {
        const float crumbShare = .02f;
        var (points, corners) = (mesh.Vertices, mesh.Triangles);
        var lumps = new Lumps(points.Length);
        lumps.Join(corners);
        lumps.JoinEqual(points);

        var volumes = new float[points.Length];
        var middle = mesh.Bounds.Center;
        for (var i = 0; i < corners.Length; i += 3)
            volumes[lumps.Of(corners[i])] +=
                Vector3.Dot(Corner(i), Vector3.Cross(Corner(i + 1), Corner(i + 2))) / 6;

        var crumb = MathF.Max(crumbShare * volumes.Max(), smallestVolume);
        var separate = new List<int>();
        for (var lump = 0; lump < volumes.Length; lump++)
            if (volumes[lump] > crumb)
                separate.Add(lump);
        if (separate.Count <= 1)
            return null;
        separate.Sort((a, b) => volumes[b].CompareTo(volumes[a]));
        var lumpOf = new int[points.Length];
        for (var i = 0; i < lumpOf.Length; i++)
            lumpOf[i] = Math.Max(0, separate.IndexOf(lumps.Of(i)));
        return (separate.Count, lumpOf);

        Vector3 Corner(int index) => points[corners[index]] - middle;
    }

    /// <summary>The triangles that begin in one lump, as a mesh of their own.</summary>
    public static Mesh Extract(Mesh mesh, int[] lumpOf, int lump)
    {
        var (kept, triangles) = (new List<int>(), new List<int>());
        var places = new int[mesh.Vertices.Length];
        for (var i = 0; i < mesh.Triangles.Length; i++)
        {
            if (lumpOf[mesh.Triangles[i - i % 3]] != lump)
                continue;
            var corner = mesh.Triangles[i];
            if (places[corner] == 0)
            {
                kept.Add(corner);
                places[corner] = kept.Count;
            }
            triangles.Add(places[corner] - 1);
        }
        var piece = new Mesh
        {
            Name = mesh.Name,
            Vertices = Pick(mesh.Vertices),
            Normals = Pick(mesh.Normals),
            Colors = Pick(mesh.Colors),
            Gloss = Pick(mesh.Gloss),
            Paint = Pick(mesh.Paint),
            Uv = Pick(mesh.Uv),
            Triangles = [.. triangles],
            Solid = mesh.Solid,
        };
        if (mesh.PaintVersion > 0)
            piece.PaintChanged();
        return piece;

        T[] Pick<T>(T[] values) => values.Length == 0 ? [] : [.. kept.Select(i => values[i])];
    }

    /// <summary>Joins the vertices that lie in one place. A dictionary would take most of a cut's time.</summary>
    private void JoinEqual(Vector3[] points)
    {
        var bits = BitOperations.Log2((uint)points.Length) + 2;
        var table = new int[1 << bits];
        for (var i = 0; i < points.Length; i++)
        {
            var (point, hash) = (points[i], 0u);
            for (var axis = 0; axis < 3; axis++)
                hash = (hash ^ BitConverter.SingleToUInt32Bits(point[axis] + 0f)) * 2654435761u;
            var slot = (int)(hash >> 32 - bits);
            while (table[slot] != 0 && points[table[slot] - 1] != point)
                slot = (slot + 1) & (table.Length - 1);
            if (table[slot] == 0)
                table[slot] = i + 1;
            else
                Join(i, table[slot] - 1);
        }
    }
}
