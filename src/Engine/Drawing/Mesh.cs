namespace Saucepan.Engine.Drawing;

/// <summary>
/// Triangles with everything the shader reads at a vertex. The window uploads a mesh once for each
/// <see cref="Version"/> it draws, so rewrite the arrays as often as you like and call <see cref="Changed"/> once.
/// </summary>
public sealed class Mesh
{
    public const float UsuallyCoarseBelow = 170;

    public string Name = "";
    public Vector3[] Vertices = [];
    public Vector3[] Normals = [];

    /// <summary>sRGB colour; the fourth part is the baked light that reaches the vertex, 1 in the open.</summary>
    public Color[] Colors = [];

    /// <summary>0.1 (cloth) to 0.7 (eyes, steel). Empty: 0.25 everywhere.</summary>
    public float[] Gloss = [];

    /// <summary>
    /// What the game paints onto the vertices while it runs: heat on food, stains on plates, sauce. What it looks like
    /// is the material's business, see <see cref="Shader"/>. Empty: untouched.
    /// </summary>
    public Color[] Paint = [];

    public Vector2[] Uv = [];
    public int[] Triangles = [];

    /// <summary>A second set of texture coordinates, which stored vector meshes may bring along.</summary>
    public Vector2[] Uv2 = [];

    /// <summary>The parts of <see cref="Triangles"/> of a layered drawing, from the bottom up. Empty: one part.</summary>
    public Range[] Submeshes = [];

    /// <summary>For <see cref="SkinnedMeshRenderer"/>.</summary>
    public BlendShape[] BlendShapes = [];
    public BoneWeights[] Bones = [];

    /// <summary>For <see cref="JointedRenderer"/>: the box round each joint's piece.</summary>
    public Bounds[] JointBounds = [];

    /// <summary>What lies inside, for meshes that can be cut.</summary>
    public ISolid? Solid;

    /// <summary>The same thing with fewer triangles, for shadows and small sizes; gone once the shape changed.</summary>
    public Mesh? Coarse;

    /// <summary>Smaller than this on the picture, in pixels, it is drawn with its coarse twin.</summary>
    public float CoarseBelow = UsuallyCoarseBelow;

    private Bounds? bounds;

    /// <summary>Of a coarse twin: for each vertex, the one of the fine mesh whose paint it shows.</summary>
    private int[]? paintSources;

    public Bounds Bounds => bounds ??= Bounds.Around(Vertices);

    public int Version { get; private set; }

    /// <summary>0 as long as the game hasn't painted on it.</summary>
    public int PaintVersion { get; private set; }

    /// <summary>0 as long as the game hasn't painted with texture coordinates.</summary>
    public int UvVersion { get; private set; }

    /// <summary>The copy of the coarse twin that <see cref="CoarseWithPaint"/> last brought up to date.</summary>
    public Mesh? PaintedCoarse { get; private set; }

    /// <summary>The coarse twin, showing this mesh's paint. Twins are shared, so the paint goes onto a copy.</summary>
    public Mesh? CoarseWithPaint()
    {
        if (Coarse is not { } twin || Paint.Length == 0 || Paint.Length != Vertices.Length)
            return Coarse;
        if (PaintedCoarse?.Vertices != twin.Vertices)
        {
            PaintedCoarse = (Mesh)twin.MemberwiseClone();
            PaintedCoarse.Paint = new Color[twin.Vertices.Length];
        }
        else if (PaintedCoarse.PaintVersion == PaintVersion)
            return PaintedCoarse;
        var sources = twin.paintSources ??= NearestVertices.Find(twin, this);
        for (var i = 0; i < sources.Length; i++)
            PaintedCoarse.Paint[i] = Paint[sources[i]];
        if (PaintedCoarse.UvVersion != UvVersion)
        {
            PaintedCoarse.Uv = Array.ConvertAll(sources, source => Uv[source]);
            PaintedCoarse.UvVersion = UvVersion;
        }
        PaintedCoarse.PaintVersion = PaintVersion;
        return PaintedCoarse;
    }

    /// <summary>Anything was rewritten.</summary>
    public void Changed()
    {
        Version++;
        bounds = null;
        Coarse = PaintedCoarse = null;
    }

    /// <summary>Only the paint was rewritten: cheaper, and the shape's other form stays.</summary>
    public void PaintChanged() => PaintVersion++;

    /// <summary>The texture coordinates were rewritten along with the paint, for a shader that reads both.</summary>
    public void PaintAndUvChanged()
    {
        PaintVersion++;
        UvVersion++;
    }

    /// <summary>A mesh of its own with the same contents, for whoever wants to rewrite it.</summary>
    public Mesh Copy() =>
        new()
        {
            Name = Name,
            Vertices = [.. Vertices],
            Normals = [.. Normals],
            Colors = [.. Colors],
            Gloss = [.. Gloss],
            Paint = [.. Paint],
            Uv = [.. Uv],
            Triangles = [.. Triangles],
            Uv2 = Uv2,
            Submeshes = Submeshes,
            BlendShapes = BlendShapes,
            Bones = Bones,
            Solid = Solid,
            JointBounds = JointBounds,
            Coarse = Coarse,
            CoarseBelow = CoarseBelow,
            PaintVersion = PaintVersion,
            UvVersion = UvVersion,
        };

    public override string ToString() => $"{Name} ({Triangles.Length / 3} triangles)";
}

/// <summary>The inside of a closed mesh, in the mesh's own space.</summary>
public interface ISolid
{
    /// <summary>Distance to the surface, negative inside.</summary>
    float Distance(Vector3 point);

    /// <summary>What a knife shows at this point; the fourth part is unused.</summary>
    Color Inside(Vector3 point);
}
