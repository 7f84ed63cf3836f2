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
        var seen = new List<Vector3>();
        for (var i = 0; i < normals.Length; i += Math.Max(normals.Length / NormalsSeen, 1))
            seen.Add(normals[i]);

        Vector3? inside = null;
        foreach (var normal in seen)
        {
            if (inside is { } known && Vector3.Dot(known, normal) > .9f || !IsFlat(normal))
                continue;
            if (inside != null)
                return null;
            inside = normal;
        }
        return inside is { } side ? piece.TransformDirection(side) : null;

        // Without LINQ, which would take half the tick in which a heap comes out of a tray.
        bool IsFlat(Vector3 normal)
        {
            var alike = 0;
            foreach (var other in seen)
                if (Vector3.Dot(normal, other) > .9999f)
                    alike++;
            return alike > NormalsSeen / 8;
        }
    }
}
