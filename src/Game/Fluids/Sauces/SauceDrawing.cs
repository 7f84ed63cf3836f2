using Saucepan.Engine.Drawing;
using Saucepan.Game.Cutting.Pieces;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>
/// Turns the rules' heights, which jump from vertex to vertex, into a layer with a round edge, and their soft colour
/// borders into swirls. The first texture coordinate tells <see cref="Shader.Sauce"/> how bare a place is.
/// </summary>
internal sealed class SauceDrawing
{
    /// <summary>Sauce is only millimetres thick: its slopes are lit as if they were this much steeper.</summary>
    private const float Steepness = 3;

    /// <summary>From this share of the full height on, sauce is drawn level: what lies between two drops is no dent.</summary>
    private const float LevelFrom = .7f;

    /// <summary>In metres: how far colours are drawn along, and how far apart the turns of the spiral lie.</summary>
    private const float SwirlReach = .036f,
        SwirlWidth = .04f;

    private readonly Mesh mesh;
    private readonly Vector3[] bare;
    private readonly Vector3[] bareNormals;

    /// <summary>Fills the next two on another thread: that takes a third of a tick, and the first drop is far off.</summary>
    private readonly Task surveying;

    private int[][] neighbours = [];

    /// <summary>For each vertex, the two between which lies the place whose colour it shows.</summary>
    private (int From, int To, float Share)[] swirled = [];

    private readonly float[] heights;
    private readonly float[] blurred;

    public SauceDrawing(SimpleMesh origin, Mesh mesh)
    {
        (this.mesh, bare, bareNormals) = (mesh, origin.vertices!, origin.normals!);
        (heights, blurred) = (new float[bare.Length], new float[bare.Length]);
        var triangles = origin.triangles!;
        surveying = Task.Run(() =>
        {
            neighbours = FindNeighbours(triangles, bare.Length);
            swirled = [.. Enumerable.Range(0, bare.Length).Select(Swirl)];
        });
        if (mesh.Uv.Length != bare.Length)
            mesh.Uv = new Vector2[bare.Length];
    }

    public void Draw(SimpleMesh sauce, float fullHeight)
    {
        surveying.GetAwaiter().GetResult();
        var (vertices, colors) = (sauce.vertices!, sauce.colors!);
        for (var v = 0; v < bare.Length; v++)
            heights[v] = MathF.Min((vertices[v].Y - bare[v].Y) / LevelFrom, fullHeight);
        Blur(heights, blurred);
        Blur(blurred, heights);
        for (var v = 0; v < bare.Length; v++)
        {
            mesh.Vertices[v] = bare[v] + Vector3.UnitY * heights[v];
            mesh.Normals[v] = Vector3.Normalize(bareNormals[v] - SlopeAt(v) * Steepness);
            mesh.Uv[v].X = 1 - heights[v] / fullHeight;
            var (from, to, share) = swirled[v];
            var isNearBare = colors[v].A * colors[from].A * colors[to].A == 0;
            mesh.Paint[v] = isNearBare ? colors[v] : Color.Lerp(colors[from], colors[to], share);
        }
        mesh.Changed();
        mesh.PaintChanged();
    }

    private void Blur(float[] from, float[] to)
    {
        for (var v = 0; v < from.Length; v++)
        {
            var sum = from[v];
            foreach (var near in neighbours[v])
                sum += from[near];
            to[v] = sum / (neighbours[v].Length + 1);
        }
    }

    /// <summary>Level, pointing uphill.</summary>
    private Vector3 SlopeAt(int v)
    {
        var (slope, spread) = (Vector3.Zero, 1e-12f);
        foreach (var near in neighbours[v])
        {
            var way = (bare[near] - bare[v]) * new Vector3(1, 0, 1);
            slope += way * (heights[near] - heights[v]);
            spread += way.LengthSquared();
        }
        return slope * (2 / spread);
    }

    /// <summary>Walks from a vertex towards the place from which a spoon, led round in a spiral, would have brought its colour.</summary>
    private (int, int, float) Swirl(int v)
    {
        var (radius, angle) = (
            float.Hypot(bare[v].X, bare[v].Z),
            MathF.Atan2(bare[v].X, bare[v].Z)
        );
        var along = SwirlReach * MathF.Sin(radius * MathF.Tau / SwirlWidth + angle);
        var goal = Vector3.Transform(
            bare[v],
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, along / MathF.Max(radius, SwirlReach))
        );
        for (var from = -1; from != v; )
            foreach (var near in neighbours[from = v])
                if (Vector3.Distance(bare[near], goal) < Vector3.Distance(bare[v], goal))
                    v = near;
        var next = neighbours[v].MinBy(near => Vector3.Distance(bare[near], goal));
        var way = bare[next] - bare[v];
        return (v, next, Math.Clamp(Vector3.Dot(goal - bare[v], way) / way.LengthSquared(), 0, 1));
    }

    private static int[][] FindNeighbours(int[] triangles, int count)
    {
        var lists = new List<int>[count];
        for (var v = 0; v < count; v++)
            lists[v] = new(6);
        for (var i = 0; i < triangles.Length; i++)
        {
            var (from, to) = (triangles[i], triangles[i % 3 == 2 ? i - 2 : i + 1]);
            if (lists[from].Contains(to))
                continue;
            lists[from].Add(to);
            lists[to].Add(from);
        }
        return Array.ConvertAll(lists, static list => list.ToArray());
    }
}
