using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Writing in an element's rectangle, in any script that the fonts have letters for.</summary>
public sealed class Text : Graphic
{
    /// <summary>The warm brown that everything is written in, unless it says otherwise.</summary>
    public static readonly Color Writing = Color.Hex("7A4A2B");

    // Letters may reach a little out of their lines.
    private const float Margin = 4;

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

    /// <summary>Where the lines stand in the rectangle: (0, 1) is its upper left corner.</summary>
    [Persistent]
    public Vector2 Alignment { get; set; } = new(0.5f);

    /// <summary>Breaks lines that are longer than the rectangle is wide.</summary>
    [Persistent]
    public bool Wraps { get; set; } = true;

    /// <summary>Makes the letters smaller until everything fits, for texts of unknown length.</summary>
    [Persistent]
    public bool ShrinksToFit { get; set; }

    /// <summary>The room it takes when no line may be longer than that.</summary>
    public Vector2 Measure(float maxWidth = float.MaxValue) =>
        new TextLayout(World.Fonts, Content, FontSize, maxWidth).Size;

    internal override void Draw(CanvasPainter painter, Area rect)
    {
        if (Content.Length == 0)
            return;
        var setting = new Setting(
            Content,
            FontSize,
            Wraps ? rect.Width : float.MaxValue,
            ShrinksToFit ? new(rect.Width, rect.Height) : null,
            Alignment.X,
            painter.PixelsPerUnit
        );
        if (layout == null || texture == null || setting != drawn)
            Write(setting);
        var size = layout!.Size + new Vector2(Margin * 2);
        var place = new Area(
            rect.X - Margin + (rect.Width - layout.Size.X) * Alignment.X,
            rect.Y - Margin + (rect.Height - layout.Size.Y) * Alignment.Y,
            size.X,
            size.Y
        );
        painter.Add(this, painter.Snap(place, out _, out _), texture, Area.Unit);
    }

    private void Write(Setting setting)
    {
        drawn = setting;
        var size = setting.FontSize;
        layout = new(World.Fonts, Content, size, setting.MaxWidth);
        while (setting.Room is { } room && size > 8 && !Fits(layout.Size, room))
        {
            size *= 0.94f;
            layout = new(World.Fonts, Content, size, setting.MaxWidth);
        }
        var scale = setting.PixelsPerUnit;
        var (width, height) = CanvasPainter.PixelsOf(layout.Size + new Vector2(Margin * 2), scale);
        texture = Texture.Draw(
            width,
            height,
            canvas =>
            {
                canvas.Scale(scale);
                canvas.Translate(Margin, Margin);
                layout.Draw(canvas, setting.Alignment);
            }
        );
    }

    private static bool Fits(Vector2 size, Vector2 room) => size.X <= room.X && size.Y <= room.Y;

    private readonly record struct Setting(
        string Content,
        float FontSize,
        float MaxWidth,
        Vector2? Room,
        float Alignment,
        float PixelsPerUnit
    );
}
