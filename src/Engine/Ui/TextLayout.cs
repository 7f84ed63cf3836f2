using Saucepan.Engine.Drawing;
using SkiaSharp;

namespace Saucepan.Engine.Ui;

/// <summary>A text broken into lines, and those into runs of one font and style each, all in screen units.</summary>
internal sealed class TextLayout
{
    // Of the font size. Capitals reach 0.7 above the baseline, so a single line looks centred in its box.
    private const float LineHeight = 1.2f;
    private const float Baseline = 0.95f;

    private readonly Fonts fonts;
    private readonly float fontSize;
    private readonly List<Line> lines = [];

    // Where the next word goes; the space behind the last one doesn't count as width.
    private float pen;

    public TextLayout(Fonts fonts, List<Letter> letters, float fontSize, float maxWidth)
    {
        this.fonts = fonts;
        this.fontSize = fontSize;
        BeginLine();
        // What no font has is left out rather than drawn as a box.
        var known = letters.FindAll(letter =>
            letter.Rune.Value == '\n' || fonts.For(letter.Rune.Value) != null
        );
        foreach (var word in Split(known, MayBreakBetween))
            Place(word, maxWidth);
        Size = new(lines.Max(line => line.Width), lines[^1].Bottom);
    }

    public Vector2 Size { get; }

    /// <summary>A word was longer than a line, and goes on in the next.</summary>
    public bool BreaksAWord { get; private set; }

    /// <summary>Draws from the upper left corner; shorter lines stand left, in the middle or right of the longest.</summary>
    public void Draw(SKCanvas canvas, float alignment, Color color)
    {
        foreach (var line in lines)
        foreach (var run in line.Runs)
            Lettering.Draw(
                canvas,
                run.Letters,
                run.Font,
                new(run.X + (Size.X - line.Width) * alignment, line.Top + Baseline * line.FontSize),
                run.Style with
                {
                    Color = run.Style.Color ?? color,
                }
            );
    }

    /// <summary>One box for each line with runs that begin in this part of the text, from the lower left corner.</summary>
    public IEnumerable<Area> BoxesOf(int start, int end, float alignment)
    {
        foreach (var line in lines)
        {
            var runs = line.Runs.FindAll(run =>
                run.Index >= start && run.Index < end && run.VisibleWidth > 0
            );
            if (runs.Count > 0)
                yield return new(
                    runs[0].X + (Size.X - line.Width) * alignment,
                    Size.Y - line.Bottom,
                    runs[^1].X + runs[^1].VisibleWidth - runs[0].X,
                    line.Bottom - line.Top
                );
        }
    }

    private void BeginLine()
    {
        lines.Add(new() { Top = lines.Count == 0 ? 0 : lines[^1].Bottom, FontSize = fontSize });
        pen = 0;
    }

    private void Place(List<Letter> word, float maxWidth)
    {
        if (word[0].Rune.Value == '\n')
        {
            BeginLine();
            return;
        }
        var runs = Split(word, DifferInWriting).Select(MakeRun).ToList();
        var visible = runs.Sum(run => run.Width) - runs[^1].Width + runs[^1].VisibleWidth;
        if (visible > maxWidth && maxWidth > fontSize && word.Count > 1)
        {
            BreaksAWord = true;
            foreach (var letter in word)
                Place([letter], maxWidth);
            return;
        }
        if (pen > 0 && pen + visible > maxWidth)
            BeginLine();
        var line = lines[^1];
        line.Width = MathF.Max(line.Width, pen + visible);
        foreach (var run in runs)
        {
            line.Runs.Add(run with { X = pen });
            line.FontSize = MathF.Max(line.FontSize, run.Font.Size);
            pen += run.Width;
        }
    }

    private Run MakeRun(List<Letter> letters)
    {
        var (rune, index, style) = letters[0];
        var font = fonts.Sized(fonts.For(rune.Value)!, fontSize * style.Scale);
        var text = string.Concat(letters.Select(letter => letter.Rune.ToString()));
        return new(
            text,
            index,
            font,
            style,
            font.MeasureText(text),
            font.MeasureText(text.TrimEnd(' '))
        );
    }

    private static bool MayBreakBetween(Letter before, Letter after) =>
        Lettering.MayBreakBetween(before.Rune, after.Rune);

    // A run also ends at every tag, so that what stands between two tags has boxes of its own.
    private bool DifferInWriting(Letter before, Letter after) =>
        before.Index + before.Rune.Utf16SequenceLength != after.Index
        || fonts.For(before.Rune.Value) != fonts.For(after.Rune.Value);

    private static IEnumerable<List<Letter>> Split(
        List<Letter> letters,
        Func<Letter, Letter, bool> splitsBetween
    )
    {
        for (int start = 0, end = 1; end <= letters.Count; end++)
        {
            if (end < letters.Count && !splitsBetween(letters[end - 1], letters[end]))
                continue;
            yield return letters[start..end];
            start = end;
        }
    }

    private readonly record struct Run(
        string Letters,
        int Index,
        SKFont Font,
        TextStyle Style,
        float Width,
        float VisibleWidth,
        float X = 0
    );

    private sealed class Line
    {
        public List<Run> Runs { get; } = [];

        public float Top { get; init; }

        public float Width { get; set; }

        /// <summary>That of its largest letters.</summary>
        public float FontSize { get; set; }

        public float Bottom => Top + LineHeight * FontSize;
    }
}
