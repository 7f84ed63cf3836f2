using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Two paints for hollow things that were turned on a lathe.</summary>
internal static class Glaze
{
    /// <param name="rim">Above this height the outside's paint runs over the edge.</param>
    public static Part Glazed(this Part vessel, Paint outside, Paint inside, float rim) =>
        vessel.Painted(
            (p, normal) =>
            {
                var outwards = Vector2.Dot(new(p.X, p.Z), new(normal.X, normal.Z));
                var isInside = outwards < 0 || normal.Y > .5f;
                return isInside && p.Y < rim ? inside : outside;
            }
        );
}
