using System.Text;
using SkiaSharp;

namespace Saucepan.Engine.Ui;

/// <summary>A text broken into lines, and those into runs of one font each, all in screen units.</summary>
internal sealed class TextLayout
{
    // Of the font size. Capitals reach 0.7 above the baseline, so a single line looks centred in its box.
    private const float LineHeight = 1.2f;
    private const float Baseline = 0.95f;

    private readonly Fonts fonts;
    private readonly float fontSize;
    private readonly List<Run> runs = [];
    private readonly List<float> lineWidths = [0];

    // Where the next word goes; the space behind the last one doesn't count as width.
    private float pen;

    public TextLayout(Fonts fonts, string content, float fontSize, float maxWidth)
    {
        this.fonts = fonts;
        this.fontSize = fontSize;
        foreach (var word in Words(content))
            Place(word, maxWidth);
        Size = new(lineWidths.Max(), lineWidths.Count * LineHeight * fontSize);
    }

    public Vector2 Size { get; }

    /// <summary>Draws from the upper left corner; shorter lines stand left, in the middle or right of the longest.</summary>
    public void Draw(SKCanvas canvas, float alignment)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        foreach (var run in runs)
            canvas.DrawText(
                run.Letters,
                run.X + (Size.X - lineWidths[run.Line]) * alignment,
                (run.Line * LineHeight + Baseline) * fontSize,
                SKTextAlign.Left,
                fonts.Sized(run.Typeface, fontSize),
                paint
            );
    }

    private void Place(string word, float maxWidth)
    {
        if (word == "\n")
        {
            lineWidths.Add(0);
            pen = 0;
            return;
        }
        var visible = word.TrimEnd(' ').Length == 0 ? 0 : Measure(word.TrimEnd(' '));
        if (pen > 0 && pen + visible > maxWidth)
        {
            lineWidths.Add(0);
            pen = 0;
        }
        lineWidths[^1] = MathF.Max(lineWidths[^1], pen + visible);
        foreach (var (typeface, letters) in Runs(word))
        {
            runs.Add(new(letters, typeface, pen, lineWidths.Count - 1));
            pen += fonts.Sized(typeface, fontSize).MeasureText(letters);
        }
    }

    private float Measure(string word)
    {
        var width = 0f;
        foreach (var (typeface, letters) in Runs(word))
            width += fonts.Sized(typeface, fontSize).MeasureText(letters);
        return width;
    }

    /// <summary>Pieces between which a line may end: after spaces, and around Chinese characters.</summary>
    private static IEnumerable<string> Words(string content)
    {
        var word = new StringBuilder();
        foreach (var letter in content.EnumerateRunes())
        {
            var breaks = letter.Value == '\n' || IsIdeograph(letter);
            if (breaks && word.Length > 0)
            {
                yield return word.ToString();
                word.Clear();
            }
            word.Append(letter);
            if (!breaks && letter.Value != ' ')
                continue;
            yield return word.ToString();
            word.Clear();
        }
        if (word.Length > 0)
            yield return word.ToString();
    }

    private static bool IsIdeograph(Rune letter) => letter.Value is >= 0x2E80 and < 0xFF00;

    private IEnumerable<(SKTypeface, string)> Runs(string word)
    {
        var letters = new StringBuilder();
        SKTypeface? current = null;
        foreach (var letter in word.EnumerateRunes())
        {
            var typeface = fonts.For(letter.Value);
            if (current != null && typeface != current)
            {
                yield return (current, letters.ToString());
                letters.Clear();
            }
            current = typeface;
            letters.Append(letter);
        }
        if (current != null)
            yield return (current, letters.ToString());
    }

    private readonly record struct Run(string Letters, SKTypeface Typeface, float X, int Line);
}
