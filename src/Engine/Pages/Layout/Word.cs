using Saucepan.Engine.Ui;
using SkiaSharp;

namespace Saucepan.Engine.Pages.Layout;

/// <summary>Something that stands on a line's baseline.</summary>
internal interface ILinePart
{
    float Width { get; }

    float Ascent { get; }

    float Descent { get; }

    void AddTo(Page page, float left, float baseline);
}

/// <summary>Letters in one font and style.</summary>
internal sealed class Word(string letters, SKFont font, PageStyle style) : ILinePart
{
    // Capitals reach 0.7 of the font size above the baseline; their middle is the line's middle.
    private const float Middle = 0.35f;

    public float Width { get; } = font.MeasureText(letters);

    public float Ascent => (style.LineHeight / 2 + Middle) * style.FontSize;

    public float Descent => (style.LineHeight / 2 - Middle) * style.FontSize;

    public void AddTo(Page page, float left, float baseline)
    {
        var size = style.FontSize;
        page.Marks.Add(
            new(
                baseline - 1.2f * size,
                baseline + size / 2,
                canvas => Paint(canvas, left, baseline)
            )
        );
        if (style.Href != null)
            page.Links.Add(
                new(style.Href, new(left, baseline - Ascent, left + Width, baseline + Descent))
            );
    }

    private void Paint(SKCanvas canvas, float left, float baseline)
    {
        Lettering.Draw(
            canvas,
            letters,
            font,
            new(left, baseline),
            // Bold letters have a font of their own.
            new(1, style.Color, IsBold: false, style.IsItalic)
        );
        if (!style.IsUnderlined)
            return;
        // Without smoothing, so that the underlines of two words meet without a seam.
        using var paint = new SKPaint { Color = style.Color.ToSkia() };
        var thickness = MathF.Max(style.FontSize / 14, 1 / canvas.TotalMatrix.ScaleY);
        canvas.DrawRect(left, baseline + style.FontSize * 0.16f, Width, thickness, paint);
    }
}
