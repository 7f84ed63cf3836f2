using System.Text;
using Saucepan.Engine.Drawing;
using SkiaSharp;

namespace Saucepan.Engine.Ui;

/// <summary>What texts and pages share: where a line may end, and how letters are painted.</summary>
internal static class Lettering
{
    // For fonts in one weight and upright: bold is an outline of this share of the size, italic a slant.
    private const float BoldOutline = 0.035f;
    private const float Slant = -0.2f;

    private const string NeverBeginALine = "，。！？、：；）》”";

    /// <summary>A line may end after a space, and around a Chinese character.</summary>
    public static bool MayBreakBetween(Rune before, Rune after) =>
        before.Value is '\n' or ' '
        || after.Value == '\n'
        || (IsChinese(before) || IsChinese(after))
            && !NeverBeginALine.Contains(after.ToString())
            && before.Value is not ('（' or '《' or '“');

    public static bool IsChinese(Rune letter) => letter.Value is >= 0x2E80 and < 0xFF60;

    /// <param name="start">The left end of the baseline.</param>
    public static void Draw(
        SKCanvas canvas,
        string letters,
        SKFont font,
        Vector2 start,
        TextStyle style
    )
    {
        // The Chinese font is so heavy that an outline would fill its characters.
        var isOutlined = style.IsBold && !letters.EnumerateRunes().Any(IsChinese);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = (style.Color ?? Color.White).ToSkia(),
            Style = isOutlined ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = font.Size * BoldOutline,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.Save();
        canvas.Translate(start.X, start.Y);
        if (style.IsItalic)
            canvas.Skew(Slant, 0);
        canvas.DrawText(letters, 0, 0, SKTextAlign.Left, font, paint);
        canvas.Restore();
    }
}
