using SkiaSharp;

namespace Saucepan.Engine.Ui;

/// <summary>
/// The letters that texts are written with. Each character comes from the first font that has it.
/// </summary>
public sealed class Fonts
{
    private readonly List<SKTypeface> typefaces = [];
    private readonly Dictionary<(SKTypeface, float), SKFont> sized = [];
    private readonly Dictionary<int, SKTypeface> chosen = [];

    public void Add(SKTypeface typeface)
    {
        typefaces.Add(typeface);
        chosen.Clear();
    }

    internal SKFont Sized(SKTypeface typeface, float size)
    {
        if (!sized.TryGetValue((typeface, size), out var font))
            sized[(typeface, size)] = font = new SKFont(typeface, size)
            {
                Subpixel = true,
                Edging = SKFontEdging.Antialias,
                Hinting = SKFontHinting.None,
            };
        return font;
    }

    internal SKTypeface For(int character)
    {
        if (!chosen.TryGetValue(character, out var typeface))
            chosen[character] = typeface =
                typefaces.Find(known => Sized(known, 1).ContainsGlyph(character))
                ?? SKFontManager.Default.MatchCharacter(character)
                ?? (typefaces.Count > 0 ? typefaces[0] : SKTypeface.Default);
        return typeface;
    }
}
