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

    public void Join(IReadOnlyList<int> triangles)
    {
        for (var i = 0; i < triangles.Count; i += 3)
        {
            Join(triangles[i], triangles[i + 1]);
            Join(triangles[i], triangles[i + 2]);
        }
    }

    /// <summary>
    /// The lumps of a mesh as meshes of their own, the largest first. Crumbs stay with the largest, and so do hollows:
    /// their skin is inside out, so their volume is negative.
    /// </summary>
    public static List<Mesh> Split(Mesh mesh)
    {
        const float crumb = .02f;
        var lumps = new Lumps(mesh.Vertices.Length);
        lumps.Join(mesh.Triangles);
        var places = new Dictionary<Vector3, int>(mesh.Vertices.Length);
        for (var i = 0; i < mesh.Vertices.Length; i++)
            if (!places.TryAdd(mesh.Vertices[i], i))
                lumps.Join(i, places[mesh.Vertices[i]]);

        var volumes = new Dictionary<int, float>();
        var middle = mesh.Bounds.Center;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var lump = lumps.Of(mesh.Triangles[i]);
            volumes[lump] =
                volumes.GetValueOrDefault(lump)
                + Vector3.Dot(Corner(i), Vector3.Cross(Corner(i + 1), Corner(i + 2)));
        }
        if (volumes.Count <= 1)
            return [mesh];

        var largest = volumes.MaxBy(lump => lump.Value);
        var separate = volumes
            .Where(lump => lump.Value > crumb * largest.Value)
            .OrderByDescending(lump => lump.Value)
            .Select(lump => lump.Key)
            .ToList();
        if (separate.Count == 1)
            return [mesh];
        foreach (var lump in volumes.Keys)
            if (!separate.Contains(lump))
                lumps.Join(lump, largest.Key);
        return
        [
            .. separate.Select(lump => Extract(mesh, vertex => lumps.Of(vertex) == lumps.Of(lump))),
        ];

        Vector3 Corner(int index) => mesh.Vertices[mesh.Triangles[index]] - middle;
    }

    private static Mesh Extract(Mesh mesh, Func<int, bool> belongs)
    {
        int[] kept = [.. Enumerable.Range(0, mesh.Vertices.Length).Where(belongs)];
        var places = new int[mesh.Vertices.Length];
        Array.Fill(places, -1);
        for (var i = 0; i < kept.Length; i++)
            places[kept[i]] = i;
        return new()
        {
            Name = mesh.Name,
            Vertices = Pick(mesh.Vertices),
            Normals = Pick(mesh.Normals),
            Colors = Pick(mesh.Colors),
            Gloss = Pick(mesh.Gloss),
            Paint = Pick(mesh.Paint),
            Triangles =
            [
                .. mesh.Triangles.Select(corner => places[corner]).Where(place => place >= 0),
            ],
            Solid = mesh.Solid,
        };

        T[] Pick<T>(T[] values) => values.Length == 0 ? [] : Array.ConvertAll(kept, i => values[i]);
    }
}
