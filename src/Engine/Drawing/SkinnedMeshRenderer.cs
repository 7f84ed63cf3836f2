using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// A small mesh that blend shapes and bones deform: dough, cream, a liquid's surface. The deformed shape is a mesh like
/// any other, so rules can look at it.
/// </summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    private readonly Mesh posed = new();
    private Matrix4x4[] boneMatrices = [];
    private Matrix4x4[] newMatrices = [];
    private Mesh? posedFrom;
    private int posedVersion;
    private int posedPaint;
    private bool weightsChanged;

    /// <summary>At rest, with blend shapes and bone weights.</summary>
    [Persistent]
    public Mesh? SharedMesh { get; set; }

    [Persistent]
    public Transform[] Bones { get; set; } = [];

    /// <summary>From the mesh's space into each bone's, at rest; taken from the bones' poses by <see cref="Bind"/>.</summary>
    [Persistent]
    public Matrix4x4[] BindPoses { get; set; } = [];

    [Persistent]
    private float[] weights = [];

    public override Mesh? Shape => Baked;

    public override Bounds LocalBounds => Baked?.Bounds ?? default;

    /// <summary>The shape it has now, in its object's space. It is rewritten at the next change.</summary>
    public Mesh? Baked
    {
        get
        {
            Pose();
            return SharedMesh == null ? null : posed;
        }
    }

    /// <param name="weight">From 0 to 100.</param>
    public void SetBlendShape(int index, float weight)
    {
        if (index >= weights.Length)
            Array.Resize(ref weights, index + 1);
        weightsChanged |= weights[index] != weight;
        weights[index] = weight;
    }

    /// <summary>The bones stand where they belong to the mesh at rest.</summary>
    public void Bind(params Transform[] bones)
    {
        Bones = bones;
        BindPoses = Array.ConvertAll(bones, b => Transform.LocalToWorld * b.WorldToLocal);
    }

    private void Pose()
    {
        if (SharedMesh is not { } rest)
            return;
        if (rest.PaintVersion != posedPaint)
        {
            posedPaint = rest.PaintVersion;
            posed.Paint = rest.Paint;
            posed.PaintChanged();
        }
        if (!BonesMoved() && !weightsChanged && posedFrom == rest && posedVersion == rest.Version)
            return;
        (posedFrom, posedVersion, weightsChanged) = (rest, rest.Version, false);
        if (posed.Vertices.Length != rest.Vertices.Length)
        {
            posed.Vertices = new Vector3[rest.Vertices.Length];
            posed.Normals = new Vector3[rest.Vertices.Length];
        }
        posed.Name = rest.Name;
        posed.Colors = rest.Colors;
        posed.Gloss = rest.Gloss;
        posed.Paint = rest.Paint;
        posed.Uv = rest.Uv;
        posed.Triangles = rest.Triangles;
        rest.Vertices.CopyTo(posed.Vertices, 0);
        rest.Normals.CopyTo(posed.Normals, 0);
        Blend(rest);
        if (rest.Bones.Length > 0 && Bones.Length > 0)
            Skin(rest);
        posed.Changed();
    }

    private bool BonesMoved()
    {
        if (boneMatrices.Length != Bones.Length)
        {
            boneMatrices = new Matrix4x4[Bones.Length];
            newMatrices = new Matrix4x4[Bones.Length];
        }
        if (Bones.Length == 0)
            return false;
        var toLocal = Transform.WorldToLocal;
        for (var i = 0; i < Bones.Length; i++)
            newMatrices[i] = BindPoses[i] * Bones[i].LocalToWorld * toLocal;
        var moved = !newMatrices.AsSpan().SequenceEqual(boneMatrices);
        (boneMatrices, newMatrices) = (newMatrices, boneMatrices);
        return moved;
    }

    private void Blend(Mesh rest)
    {
        for (var s = 0; s < rest.BlendShapes.Length && s < weights.Length; s++)
        {
            if (weights[s] == 0)
                continue;
            var share = weights[s] / 100;
            var shape = rest.BlendShapes[s];
            for (var i = 0; i < shape.Moves.Length; i++)
                posed.Vertices[i] += shape.Moves[i] * share;
            for (var i = 0; i < shape.NormalMoves.Length; i++)
                posed.Normals[i] += shape.NormalMoves[i] * share;
        }
    }

    private void Skin(Mesh rest)
    {
        for (var i = 0; i < rest.Bones.Length; i++)
        {
            var bones = rest.Bones[i];
            var matrix =
                boneMatrices[bones.First] * bones.Shares.X
                + boneMatrices[bones.Second] * bones.Shares.Y
                + boneMatrices[bones.Third] * bones.Shares.Z
                + boneMatrices[bones.Fourth] * bones.Shares.W;
            posed.Vertices[i] = Vector3.Transform(posed.Vertices[i], matrix);
            posed.Normals[i] = Vector3.TransformNormal(posed.Normals[i], matrix);
        }
    }
}
