/*
 * Gathers text and inline boxes in reading order and fills lines with them. AddText collects
 * letters, EndWord makes a Word of those that share a font and style, and Place moves everything
 * since the last possible break onto the open line, or onto a new one if it doesn't fit. A space
 * is held back until something follows it on the same line, so no line starts or ends with one.
 * Take hands over the lines; TakeText separately hands over the plain text, which Take leaves
 * alone.
 */
using System.Text;
using Saucepan.Engine.Ui;
using SkiaSharp;

namespace Saucepan.Engine.Pages.Layout;

/// <summary>Breaks one block's words and inline pictures into lines.</summary>
internal sealed class LineLayout(
    FontChoice fonts,
    PageStyle block,
    float width,
    CancellationToken stop
)
{
    // Accents take no room, so any number of them would have to be painted on one spot.
    private const int MostStacked = 4;

    private static readonly Rune Space = new(' ');

    private readonly StringBuilder text = new();
    private readonly StringBuilder letters = new();

    // What has come since the last place where a line may end; it may be of several styles.
    private readonly List<ILinePart> unbroken = [];
    /// <summary>
    /// The open line is already in this list, as its last.
    /// </summary>
    private List<Line> lines = [];
    private Line? open;
    private Word? space;
    private SKFont? font;
    /// <summary>
    /// Starts as a space, so that white space before the first letter is dropped like any repeated
    /// one.
    /// </summary>
    private Rune last = Space;
    /// <summary>
    /// Counts the letters still being gathered as well as the finished words in the unbroken run.
    /// </summary>
    private float unbrokenWidth;
    private int stacked;

    /// <summary>
    /// A new value holds for lines begun later; each line keeps the room it was begun with.
    /// </summary>
    public float Width { get; set; } = width;

    public void AddText(string writing, PageStyle style)
    {
        foreach (var each in writing.EnumerateRunes())
        {
            stop.ThrowIfCancellationRequested();
            var letter = each.Value is '\n' or '\r' or '\t' or '\f' ? Space : each;
            if (letter == Space && last == Space || fonts(letter, style) is not { } next)
                continue;
            var written = letter.ToString();
            var advance = next.MeasureText(written);
            // Of six accents in a row on one letter, four are kept and two dropped; the next
            // letter that has a width sets the count back to 0.
            stacked = advance > 0 ? 0 : stacked + 1;
            if (stacked > MostStacked)
                continue;
            // The last case cuts a run that is wider than a whole line: at a width of 100 and
            // letters of 30, the fourth letter begins a new run.
            var mayBreak =
                letter == Space
                || Lettering.MayBreakBetween(last, letter)
                || unbrokenWidth + advance > Width;
            // Must come before the font is replaced, as the gathered letters were measured in the
            // old one. A change of font alone ends the word but not the run, so a word that is
            // partly bold isn't torn apart.
            if (mayBreak || next != font)
                EndWord(style);
            if (mayBreak)
                Place();
            (font, last) = (next, letter);
            text.Append(written);
            if (letter == Space)
                space = new(written, next, style);
            else
            {
                letters.Append(written);
                unbrokenWidth += advance;
            }
        }
        // The next call may bring another style. The run stays open, so a word can go on across
        // calls.
        EndWord(style);
    }

    /// <param name="place">Is told the box's upper left corner.</param>
    public void AddBox(Vector2 size, Action<float, float> place)
    {
        Place();
        unbroken.Add(new InlineBox(size.X, size.Y, place));
        unbrokenWidth = size.X;
        Place();
        // Anything but a space will do, so that a space after the box isn't taken for a repeated
        // one.
        last = Rune.ReplacementChar;
    }

    public void BreakLine()
    {
        Place();
        // A break with no open line leaves an empty one, so two breaks in a row make a blank line.
        if (open == null)
            BeginLine();
        (open, space, last) = (null, null, Space);
        // Keeps the words on both sides of the break apart in the plain text.
        text.Append(' ');
    }

    /// <summary>Ends the last line, and hands over all that were made since the last call.</summary>
    public List<Line> Take()
    {
        Place();
        var taken = lines;
        (lines, open, space, last) = ([], null, null, Space);
        return taken;
    }

    public string TakeText()
    {
        var taken = text.ToString().Trim();
        text.Clear();
        return taken;
    }

    private void EndWord(PageStyle style)
    {
        if (letters.Length > 0)
            unbroken.Add(new Word(letters.ToString(), font!, style));
        letters.Clear();
    }

    private void Place()
    {
        // Returning here also keeps the waiting space for the run that comes next.
        if (unbroken.Count == 0)
            return;
        // With 60 of 100 filled, a space of 5 and a run of 40 make 105, so a new line begins and
        // the space is dropped. A run that is too wide even for an empty line still gets one.
        if (open == null || open.Width + (space?.Width ?? 0) + unbrokenWidth > Width)
            open = BeginLine();
        else if (space != null)
            open.Add(space);
        unbroken.ForEach(open.Add);
        unbroken.Clear();
        (space, unbrokenWidth) = (null, 0);
    }

    private Line BeginLine()
    {
        lines.Add(new(Width, block));
        return lines[^1];
    }

    internal sealed class Line(float room, PageStyle block)
    {
        private readonly List<ILinePart> parts = [];

        public float Width { get; private set; }

        /// <summary>
        /// Starts at the block's font size, so that an empty line has a height too.
        /// </summary>
        public float Ascent { get; private set; } = block.FontSize;

        public float Descent { get; private set; }

        public void Add(ILinePart part)
        {
            parts.Add(part);
            Width += part.Width;
            Ascent = MathF.Max(Ascent, part.Ascent);
            Descent = MathF.Max(Descent, part.Descent);
        }

        /// <summary>
        /// Call it only when the line is complete, since the baseline depends on the tallest part.
        /// A line wider than its room starts at the left edge whatever its alignment.
        /// </summary>
        public void AddTo(Page page, float left, float top)
        {
            left += MathF.Max(0, room - Width) * block.Alignment;
            foreach (var part in parts)
            {
                part.AddTo(page, left, top + Ascent);
                left += part.Width;
            }
        }
    }

    private sealed record InlineBox(float Width, float Ascent, Action<float, float> Place)
        : ILinePart
    {
        public float Descent => 0;

        public void AddTo(Page page, float left, float baseline) => Place(left, baseline - Ascent);
    }
}
