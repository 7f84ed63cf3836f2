using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Turns hollow things that have one paint outside and over the rim, and another inside.</summary>
internal static class Glaze
{
    /// <summary>How far the outside's paint runs down inside.</summary>
    private const float Rim = .004f;

    /// <param name="outline">As for <see cref="Part.Lathe"/>; its highest point is the rim.</param>
    public static Part Turned(
        Paint outside,
        Paint inside,
        float rounding,
        int sides,
        params Vector2[] outline
    )
    {
        var rim = Array.IndexOf(outline, outline.MaxBy(p => p.Y));
        var down = Vector2.Normalize(outline[rim + 1] - outline[rim]);
        var border = outline[rim] + down * Rim;
        return Part.Lathe(
                rounding,
                sides,
                [.. outline[..(rim + 1)], border, border + down * .0006f, .. outline[(rim + 1)..]]
            )
            .Painted(
                (p, normal) =>
                {
                    var outwards = Vector2.Dot(new(p.X, p.Z), new(normal.X, normal.Z));
                    var isInside = outwards < 0 || normal.Y > .5f;
                    return isInside && p.Y < border.Y - .0001f ? inside : outside;
                }
            );
    }
}
