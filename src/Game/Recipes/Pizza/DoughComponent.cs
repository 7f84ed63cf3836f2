using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>The pizza's dough, and each slice of it. Its skin has a blend shape for each edge bone, and then the baked one.</summary>
public sealed class DoughComponent : ComponentBehaviour
{
    public const int CentreBone = 4,
        BakedShape = 4;

    /// <summary>Raw dough is painted white.</summary>
    public static readonly Color BakedPaint = new(1, 0, 0);

    public DoughComponent() =>
        Weights = [LeftBoneWeight, DownBoneWeight, RightBoneWeight, UpBoneWeight];

    /// <summary>The unseen handle that fingers pull.</summary>
    [Persistent]
    public Transform? Dragger;

    /// <summary>Keeps what is dropped on the risen rim from sinking into it.</summary>
    [Persistent]
    public SceneObject? Crust;

    /// <summary>The edges towards +x, +z, −x and −z, each moving along its own z; then the centre.</summary>
    [Persistent]
    public List<Transform> Bones = [];

    /// <summary>Played when it has become flat.</summary>
    [Persistent]
    public ParticleSystem? KneadDoughParticle;

    /// <summary>At this local z an edge bone is fully out.</summary>
    [Persistent]
    public float DragZRangeMax = .084f;

    [Persistent]
    public float RevertSpeed = 5;

    [Persistent]
    public float DraggerScaleUp = .85f;

    public ReactiveValue<float> LeftBoneWeight { get; } = new();

    public ReactiveValue<float> DownBoneWeight { get; } = new();

    public ReactiveValue<float> RightBoneWeight { get; } = new();

    public ReactiveValue<float> UpBoneWeight { get; } = new();

    /// <summary>How far each edge is out, from 0 to 100, in the order of the bones.</summary>
    public ReactiveValue<float>[] Weights { get; }

    /// <summary>Only whole dough has one.</summary>
    internal SkinnedMeshRenderer Skin => Get<SkinnedMeshRenderer>()!;

    internal void SetWeights(float sides, float baked)
    {
        foreach (var weight in Weights)
            weight.Value = sides;
        Skin.SetBlendShape(BakedShape, baked);
    }

    internal void Paint(Color color)
    {
        var mesh = Skin.SharedMesh!;
        Array.Resize(ref mesh.Paint, mesh.Vertices.Length);
        Array.Fill(mesh.Paint, color);
        mesh.PaintChanged();
    }
}
