using SkiaSharp;

namespace Saucepan.Engine.Ui;

/// <summary>
/// The letters that texts are written with. Each character comes from the first font that has it.
/// </summary>
public sealed class Fonts
{
    private readonly List<SKTypeface> typefaces = [];
    private readonly Dictionary<(SKTypeface, float), SKFont> sized = [];
    private readonly Dictionary<int, SKTypeface?> chosen = [];
    private readonly Dictionary<string, Fonts> reordered = [];

    /// <summary>A lighter weight of the first font, for the running text of pages.</summary>
    public SKTypeface? Light { get; set; }

    public void Add(SKTypeface typeface)
    {
        typefaces.Add(typeface);
        chosen.Clear();
        reordered.Clear();
    }

    /// <summary>Whether an added font has the character, so that it shows on every computer.</summary>
    public bool Has(int character) => FindAdded(character) != null;

    /// <summary>The same letters for another thread, which must not share the caches.</summary>
    internal Fonts Copy(bool isLight)
    {
        var copy = new Fonts();
        if (isLight && Light != null)
            copy.Add(Light);
        typefaces.ForEach(copy.Add);
        return copy;
    }

    /// <summary>The same fonts, with those first whose family's name begins so.</summary>
    internal Fonts Preferring(string? family)
    {
        if (family == null)
            return this;
        if (reordered.TryGetValue(family, out var fonts))
            return fonts;
        reordered[family] = fonts = new();
        fonts.typefaces.AddRange(
            typefaces.OrderBy(typeface =>
                !typeface.FamilyName.StartsWith(family, StringComparison.Ordinal)
            )
        );
        return fonts;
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

    /// <summary>Null if neither these fonts nor the computer's have it.</summary>
    internal SKTypeface? For(int character)
    {
        if (!chosen.TryGetValue(character, out var typeface))
            chosen[character] = typeface =
                FindAdded(character) ?? SKFontManager.Default.MatchCharacter(character);
        return typeface;
    }

    private SKTypeface? FindAdded(int character) =>
        typefaces.Find(known => Sized(known, 1).ContainsGlyph(character));
}
