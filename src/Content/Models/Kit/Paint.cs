using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

/// <summary>
/// Colour and gloss of a point on a model. A plain text like "F47C68" is one too, with the gloss of clay. Gloss runs
/// from 0.1 (cloth) to 0.7 (eyes, steel).
/// </summary>
public readonly record struct Paint
{
    private const float Clay = .25f;

    private readonly Vector4 parts;

    private Paint(Vector4 parts) => this.parts = parts;

    public Paint(string hex, float gloss = Clay)
    {
        var color = Engine.Drawing.Color.Hex(hex);
        parts = new(color.R, color.G, color.B, gloss);
    }

    public Color Color => new(parts.X, parts.Y, parts.Z);

    public float Gloss => parts.W;

    public Paint WithGloss(float gloss) => new(parts with { W = gloss });

    /// <summary>From this paint (0) to another (1); shares beyond that are cut off.</summary>
    public Paint To(Paint other, float share) =>
        share <= 0 ? this
        : share >= 1 ? other
        : new(Vector4.Lerp(parts, other.parts, share));

    internal static Paint Average(Paint a, Paint b, Paint c, Paint d) =>
        new((a.parts + b.parts + c.parts + d.parts) / 4);

    public static implicit operator Paint(string hex) => new(hex);
}
