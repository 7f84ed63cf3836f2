using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting.Slicing;

/// <summary>The side on which a half shows its inside.</summary>
public static class CutSide
{
    /// <summary>Of a mesh. So many are enough to find a flat side.</summary>
    private const int NormalsSeen = 64;

    /// <summary>In the world; none for whole food, and for pieces with several such sides.</summary>
    public static Vector3? Of(Transform piece)
    {
        var normals = piece.Get<MeshRenderer>()?.SharedMesh?.Normals ?? [];
        var step = Math.Max(normals.Length / NormalsSeen, 1);
        var seen = normals.Where((_, i) => i % step == 0).ToArray();
        var flat = Array.FindAll(
            seen,
            normal => seen.Count(other => Vector3.Dot(normal, other) > .9999f) > NormalsSeen / 8
        );
        return flat is [var first, ..] && flat.All(other => Vector3.Dot(first, other) > .9f)
            ? piece.TransformDirection(first)
            : null;
    }
}
