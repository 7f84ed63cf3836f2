/*
 * Holds a colour as four floats and converts it to and from hex text, vectors and Skia's type.
 * Neither Lerp nor the product clamps, so a share outside 0 to 1 can push parts out of range.
 */
using System.Globalization;

namespace Saucepan.Engine.Drawing;

/// <summary>A colour as artists write it: sRGB, each part from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads "F47C68", "#F47C68" or, with opacity last, "F47C6880".</summary>
    public static Color Hex(string text)
    {
        text = text.TrimStart('#');
        var number = uint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        // Six digits fill only the low 24 bits, so they move up to make room for full opacity:
        // F47C68 becomes F47C68FF, and red is then F4, or 244 / 255 = .957.
        if (text.Length == 6)
            number = number << 8 | 0xFF;
        return new(
            (number >> 24) / 255f,
            (number >> 16 & 0xFF) / 255f,
            (number >> 8 & 0xFF) / 255f,
            (number & 0xFF) / 255f
        );
    }

    public static Color Lerp(Color from, Color to, float share) =>
        new(
            from.R + (to.R - from.R) * share,
            from.G + (to.G - from.G) * share,
            from.B + (to.B - from.B) * share,
            from.A + (to.A - from.A) * share
        );

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) =>
        new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// SKColor keeps eight bits for each part, so finer differences are lost here.
    /// </summary>
    internal SkiaSharp.SKColor ToSkia() => (SkiaSharp.SKColor)new SkiaSharp.SKColorF(R, G, B, A);

    public static Color From(Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    public static implicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);
}
