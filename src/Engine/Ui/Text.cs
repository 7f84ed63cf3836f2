using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Writing in an element's rectangle, in any script that the fonts have letters for.</summary>
public class Text : Graphic
{
    /// <summary>The warm brown that everything is written in, unless it says otherwise.</summary>
    public static readonly Color Writing = Color.Hex("7A4A2B");

    // Letters may reach a little out of their lines.
    private const float Margin = 4;

    private const float SmallestSize = 8;

    // Down to this share of their size, letters shrink rather than let a word be broken.
    private const float ShrinkingForAWord = 0.6f;

    private Setting drawn;
    private TextLayout? layout;
    private Texture? texture;

    public Text()
    {
        Color = Writing;
        RaycastTarget = false;
    }

    public Text(string content, float fontSize)
        : this()
    {
        Content = content;
        FontSize = fontSize;
    }

    [Persistent]
    public string Content { get; set; } = "";

    [Persistent]
    public float FontSize { get; set; } = 28;

    /// <summary>The family whose letters it takes first. Null: the world's fonts in their order.</summary>
    [Persistent]
    public string? Font { get; set; }

    /// <summary>Where the lines stand in the rectangle: (0, 1) is its upper left corner.</summary>
    [Persistent]
    public Vector2 Alignment { get; set; } = new(0.5f);

    /// <summary>Breaks lines that are longer than the rectangle is wide.</summary>
    [Persistent]
    public bool Wraps { get; set; } = true;

    /// <summary>Makes the letters smaller until everything fits, for texts of unknown length.</summary>
    [Persistent]
    public bool ShrinksToFit { get; set; }

    /// <summary>A text that shrinks stops at this size, and its end gives way to "…". Zero: nothing is ever left out.</summary>
    [Persistent]
    public float TruncatesAtSize { get; set; }

    /// <summary>Tags like &lt;b&gt; and &lt;color=#E8402A&gt; change the writing instead of being shown.</summary>
    [Persistent]
    public bool IsRichText { get; set; }

    /// <summary>What is written; an heir may rewrite the content first.</summary>
    protected virtual string Output => Content;

    /// <summary>The room it takes when no line may be longer than that.</summary>
    public Vector2 Measure(float maxWidth = float.MaxValue) =>
        new TextLayout(World.Fonts.Preferring(Font), Letters(), FontSize, maxWidth).Size;

    /// <summary>
    /// Where the part of <see cref="Output"/> between two tags is seen: one box for each line, in the element's own space.
    /// </summary>
    protected List<Area> BoxesOf(int start, int end)
    {
        var rect = Get<RectTransform>()!.Rect;
        var lines = LayOut(rect);
        var corner = CornerOf(lines, rect);
        return
        [
            .. lines
                .BoxesOf(start, end, Alignment.X)
                .Select(box => box with { X = box.X + corner.X, Y = box.Y + corner.Y }),
        ];
    }

    internal override void Draw(CanvasPainter painter, Area rect)
    {
        if (Output.Length == 0)
            return;
        var setting = new Setting(
            Output,
            Font,
            FontSize,
            Wraps ? rect.Width : float.MaxValue,
            ShrinksToFit ? new(rect.Width, rect.Height) : null,
            Alignment.X,
            painter.PixelsPerUnit,
            // Plain text is drawn white and tinted, so that another colour needs no new texture.
            IsRichText ? Color.WithAlpha(1) : null
        );
        if (layout == null || texture == null || setting != drawn)
            Write(setting, rect);
        var size = layout!.Size + new Vector2(Margin * 2);
        var corner = CornerOf(layout, rect);
        var place = new Area(corner.X - Margin, corner.Y - Margin, size.X, size.Y);
        painter.Add(
            this,
            painter.Snap(place, out _, out _),
            texture,
            Area.Unit,
            tint: IsRichText ? Color.White : null
        );
    }

    private List<Letter> Letters() =>
        IsRichText ? RichText.Read(Output, FontSize) : RichText.Plain(Output);

    private Vector2 CornerOf(TextLayout lines, Area rect) =>
        new Vector2(rect.X, rect.Y)
        + (new Vector2(rect.Width, rect.Height) - lines.Size) * Alignment;

    private TextLayout LayOut(Area rect)
    {
        var letters = Letters();
        var size = FontSize;
        while (true)
        {
            var lines = new TextLayout(
                World.Fonts.Preferring(Font),
                letters,
                size,
                Wraps ? rect.Width : float.MaxValue
            );
            var fits = Fits(lines.Size, new(rect.Width, rect.Height));
            if (
                !ShrinksToFit
                || fits && (!lines.BreaksAWord || size <= FontSize * ShrinkingForAWord)
            )
                return lines;
            if (size > MathF.Max(SmallestSize, TruncatesAtSize))
                size *= 0.94f;
            else if (!fits && TruncatesAtSize > 0 && letters.Count > 1)
            {
                letters = letters[..(letters.Count * 4 / 5)];
                letters[^1] = letters[^1] with { Rune = new('…') };
            }
            else
                return lines;
        }
    }

    private void Write(Setting setting, Area rect)
    {
        drawn = setting;
        layout = LayOut(rect);
        var scale = setting.PixelsPerUnit;
        var (width, height) = CanvasPainter.PixelsOf(layout.Size + new Vector2(Margin * 2), scale);
        texture = Texture.Draw(
            width,
            height,
            canvas =>
            {
                canvas.Scale(scale);
                canvas.Translate(Margin, Margin);
                layout.Draw(canvas, setting.Alignment, setting.Ink ?? Color.White);
            }
        );
    }

    private static bool Fits(Vector2 size, Vector2 room) => size.X <= room.X && size.Y <= room.Y;

    private readonly record struct Setting(
        string Content,
        string? Font,
        float FontSize,
        float MaxWidth,
        Vector2? Room,
        float Alignment,
        float PixelsPerUnit,
        Color? Ink
    );
}
