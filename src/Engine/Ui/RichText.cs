using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Ui;

/// <summary>How a stretch of text is written.</summary>
/// <param name="Scale">Of the text's font size.</param>
/// <param name="Color">None: the text's own.</param>
internal readonly record struct TextStyle(float Scale, Color? Color, bool IsBold, bool IsItalic)
{
    public static readonly TextStyle Plain = new(1, null, false, false);
}

/// <summary>One character that takes room, and where it stands in the text that it came from, tags included.</summary>
internal readonly record struct Letter(Rune Rune, int Index, TextStyle Style);

/// <summary>
/// Reads the tags b, i, size and color. Material tags change nothing, a quad tag leaves a blank, and anything else in
/// angle brackets is ordinary text.
/// </summary>
internal static partial class RichText
{
    private const int NoBreakSpace = 0xA0;

    public static List<Letter> Plain(string content)
    {
        var letters = new List<Letter>(content.Length);
        Add(letters, content, 0, content.Length, TextStyle.Plain);
        return letters;
    }

    public static List<Letter> Read(string content, float fontSize)
    {
        var letters = new List<Letter>(content.Length);
        var open = new List<(string Name, string Value)>();
        var (at, style) = (0, TextStyle.Plain);
        foreach (Match tag in Tag().Matches(content))
        {
            Add(letters, content, at, tag.Index, style);
            at = tag.Index + tag.Length;
            if (tag.Groups["open"] is { Success: true } opened)
                open.Add((opened.Value, tag.Groups["value"].Value.Trim('"')));
            else if (!tag.Groups["close"].Success)
                letters.Add(new(new(NoBreakSpace), tag.Index, style));
            else if (
                open.FindLastIndex(o => o.Name == tag.Groups["close"].Value) is >= 0 and var last
            )
                open.RemoveAt(last);
            style = open.Aggregate(
                TextStyle.Plain,
                (outer, o) => Apply(outer, o.Name, o.Value, fontSize)
            );
        }
        Add(letters, content, at, content.Length, style);
        return letters;
    }

    private static void Add(List<Letter> letters, string content, int from, int to, TextStyle style)
    {
        foreach (var rune in content.AsSpan(from, to - from).EnumerateRunes())
        {
            letters.Add(new(rune, from, style));
            from += rune.Utf16SequenceLength;
        }
    }

    private static TextStyle Apply(TextStyle style, string tag, string value, float fontSize) =>
        tag switch
        {
            "b" => style with { IsBold = true },
            "i" => style with { IsItalic = true },
            // Texts may come from the backend, and the size decides how large a texture is made.
            "size" when int.TryParse(value, CultureInfo.InvariantCulture, out var size) =>
                style with
                {
                    Scale = Math.Clamp(size / fontSize, 0.25f, 4),
                },
            "color" => style with { Color = ColorOf(value) ?? style.Color },
            _ => style,
        };

    private static Color? ColorOf(string value) =>
        HexColor().IsMatch(value) ? Color.Hex(value)
        : System.Drawing.Color.FromName(value) is { IsKnownColor: true } named
            ? new(named.R / 255f, named.G / 255f, named.B / 255f)
        : null;

    [GeneratedRegex(
        "<(?<open>b|i)>|<(?<open>size|color|material)=(?<value>[^>]*)>|</(?<close>b|i|size|color|material)>|<quad [^>]*/>"
    )]
    private static partial Regex Tag();

    [GeneratedRegex("^#[0-9a-fA-F]{6}([0-9a-fA-F]{2})?$")]
    private static partial Regex HexColor();
}
