using Saucepan.Engine.Objects;

namespace Saucepan.Game.Inventory.TakingOut;

/// <summary>How pieces lie under a finger: one on top, and rings of 3, 5, 7 and so on, each wider and lower.</summary>
public static class HeapRings
{
    private const float Spacing = 0.005f;

    public static Vector3 Offset(int index)
    {
        var ring = (int)MathF.Sqrt(index);
        var turn = Turn.About(Vector3.UnitY, 360f / (2 * ring + 1) * index);
        return Vector3.Transform(new Vector3(ring, -ring, 0) * Spacing, turn);
    }
}
