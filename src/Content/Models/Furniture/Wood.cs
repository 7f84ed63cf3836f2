/*
 * Blends a paint towards dark wood by .02 to .22, in wavering bands about 2.1 times width apart.
 */
using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Furniture;

/// <summary>Soft wood grain for boards, along x.</summary>
internal static class Wood
{
    public static Paint Grain(Vector3 p, Paint wood, float width = .03f)
    {
        var wave = MathF.Sin(p.Z / width * 3 + MathF.Sin(p.X / width * .35f) * 1.3f);
        return wood.To(Palette.DarkWood, .12f + .1f * wave);
    }
}
