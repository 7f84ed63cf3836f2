namespace Saucepan.Engine.Drawing;

/// <summary>Where each vertex goes when the shape is fully on; 100 is full.</summary>
public sealed record BlendShape(string Name, Vector3[] Moves, Vector3[] NormalMoves);

/// <summary>Up to four bones that move a vertex, with shares that sum to 1.</summary>
public readonly record struct BoneWeights(
    byte First,
    byte Second,
    byte Third,
    byte Fourth,
    Vector4 Shares
)
{
    public static BoneWeights One(int bone) => new((byte)bone, 0, 0, 0, Vector4.UnitX);

    public static BoneWeights Two(int first, int second, float secondShare) =>
        new((byte)first, (byte)second, 0, 0, new(1 - secondShare, secondShare, 0, 0));
}
