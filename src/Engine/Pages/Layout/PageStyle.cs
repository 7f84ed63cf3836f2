/*
 * Turns the declared texts of one element into values that layout can use. The constructor settles
 * what is inherited, so the parent's style must be made first; the other properties are read on
 * demand by name, through Length and ColorOf. Both give null for a text they can't read, and the
 * caller then chooses what to fall back on.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using AngleSharp.Dom;
using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Pages.Layout;

/// <summary>How one element looks: what is declared for it, and what it inherits. What isn't understood counts as unset.</summary>
internal sealed partial class PageStyle
{
    /// <summary>
    /// Both the size where no parent gives one and the fixed measure of "rem", whatever the page
    /// declares for its root element.
    /// </summary>
    private const float RootSize = 16;
    /// <summary>
    /// Caps huge values, so that one declaration can't stretch the layout without bound.
    /// </summary>
    private const float LongestLength = 4096;

    private readonly Dictionary<string, string> declared;

    public PageStyle(IElement element, Dictionary<string, string> declared, PageStyle? parent)
    {
        this.declared = declared;
        // An em in the font size is the parent's.
        FontSize = parent?.FontSize ?? RootSize;
        // Length reads FontSize for "em", and here that is still the parent's: 1.5em under 20
        // gives 30. A keyword such as "large" is no length, so the parent's size stays. This must
        // run before any other length is read.
        FontSize = Math.Clamp(Length("font-size", FontSize) ?? FontSize, 4, 160);
        // The bare number is tried first, because Length would take "1.5" for pixels. A length is
        // turned into a ratio: 24px at a font size of 16 gives 1.5.
        LineHeight = Math.Clamp(
            Number(this["line-height"])
                ?? Length("line-height", FontSize) / FontSize
                ?? parent?.LineHeight
                ?? 1.3f,
            0.8f,
            4
        );
        Color = ColorOf("color") ?? parent?.Color ?? Ui.Text.Writing;
        IsBold = this["font-weight"] switch
        {
            "bold" or "bolder" => true,
            "normal" or "lighter" => false,
            var weight => Number(weight) is { } number ? number >= 600 : parent?.IsBold ?? false,
        };
        IsItalic = this["font-style"] is { } slant
            ? slant is "italic" or "oblique"
            : parent?.IsItalic ?? false;
        IsUnderlined = this["text-decoration-line"] is { } line
            ? line.Contains("underline")
            : parent?.IsUnderlined ?? false;
        Alignment = this["text-align"] switch
        {
            "left" or "start" or "justify" => 0,
            "center" => 0.5f,
            "right" or "end" => 1,
            _ => parent?.Alignment ?? 0,
        };
        ListMarker = this["list-style-type"] ?? parent?.ListMarker ?? "disc";
        // An "a" element without an address takes over that of the link around it, if any.
        Href =
            (element.LocalName == "a" ? element.GetAttribute("href")?.Trim() : null)
            ?? parent?.Href;
    }

    public float FontSize { get; }

    /// <summary>Of the font size.</summary>
    public float LineHeight { get; }

    public Color Color { get; }

    public bool IsBold { get; }

    public bool IsItalic { get; }

    public bool IsUnderlined { get; }

    /// <summary>0 is left, 1 is right.</summary>
    public float Alignment { get; }

    public string ListMarker { get; }

    /// <summary>Of the link that it lies in, as the page wrote it.</summary>
    public string? Href { get; }

    /// <summary>
    /// Null where this element declares nothing itself; inherited values aren't found here.
    /// </summary>
    public string? this[string property] => declared.GetValueOrDefault(property);

    /// <summary>In CSS pixels, and never negative.</summary>
    public float? Length(string property, float whole)
    {
        // The pattern has no sign, so negative lengths give null, just as "auto" and calculations
        // do.
        if (LengthPattern().Match(this[property] ?? "") is not { Success: true } match)
            return null;
        // A number without a unit counts as pixels. 12pt makes 16.
        var unit = match.Groups[2].Value switch
        {
            "%" => whole / 100,
            "em" => FontSize,
            "rem" => RootSize,
            "pt" => 4f / 3,
            _ => 1,
        };
        // Null also for a text like "1.2.3", which fits the pattern but is no number.
        return Number(match.Groups[1].Value) * unit is { } length
            ? MathF.Min(length, LongestLength)
            : null;
    }

    /// <summary>The parser has turned every way to write a colour into "rgba(…)".</summary>
    public Color? ColorOf(string property)
    {
        if (ColorPattern().Match(this[property] ?? "") is not { Success: true } match)
            return null;
        // The group is captured four times, once a part. "rgba(255, 0, 0, 0.5)" gives 1, 0, 0 and
        // 0.5: alpha is already between 0 and 1, so it isn't divided.
        var parts = match.Groups[1].Captures.Select(part => Number(part.Value) ?? 0).ToArray();
        return new(parts[0] / 255, parts[1] / 255, parts[2] / 255, parts[3]);
    }

    /// <summary>
    /// Takes digits and a decimal point only: no sign, exponent or blanks. The invariant culture
    /// keeps the point a point on every machine, and a number too large for a float gives null
    /// rather than infinity.
    /// </summary>
    public static float? Number(string? text) =>
        float.TryParse(
            text,
            NumberStyles.AllowDecimalPoint,
            CultureInfo.InvariantCulture,
            out var number
        ) && float.IsFinite(number)
            ? number
            : null;

    [GeneratedRegex(@"^([\d.]+)(px|pt|em|rem|%|)$")]
    private static partial Regex LengthPattern();

    /// <summary>
    /// Each part must be followed by a comma and a space, or by the closing bracket at the very
    /// end.
    /// </summary>
    [GeneratedRegex(@"^rgba\((?:([\d.]+)(?:, |\)$)){4}")]
    private static partial Regex ColorPattern();
}
