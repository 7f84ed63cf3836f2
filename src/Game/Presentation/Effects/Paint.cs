using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Presentation.Effects;

/// <summary>Paints on a texture with a brush: soft where the brush's picture is see-through.</summary>
public sealed class Paint
{
    private Texture canvas;
    private Texture brush = null!;
    private Color color;
    private int width;
    private int height;
    private float alpha = 0.33f;
    private float scale = 1;
    private Color[] field = [];
    private Color[] brushwork = [];

    public Paint(Texture canvas, Texture brush, Color color)
    {
        this.canvas = canvas;
        this.color = color;
        Brush = brush;
    }

    public Texture Canvas
    {
        get => canvas;
        set => canvas = value;
    }

    public Texture Brush
    {
        get => brush;
        set
        {
            brush = value;
            (width, height) = (brush.Width, brush.Height);
            brushwork = brush.GetPixels(0, 0, width, height);
        }
    }

    public Color Color
    {
        get => color;
        set => color = value;
    }

    /// <summary>How much of the colour one stamp leaves.</summary>
    public float Alpha
    {
        get => alpha;
        set => alpha = value;
    }

    public float BrushScale
    {
        get => scale;
        set
        {
            scale = value;
            width = (int)(scale * brush.Width);
            height = (int)(scale * brush.Height);
            brushwork = brush.Resized(width, height).GetPixels(0, 0, width, height);
        }
    }

    /// <summary>A stroke between two points, each from 0 to 1 across the canvas; its end isn't stamped.</summary>
    public void Draw(Vector2 start, Vector2 end)
    {
        var from = ToPixel(start);
        var to = ToPixel(end);
        var count = (int)MathF.Round(Vector2.Distance(from, to));
        if (count < 1)
            SetPixels((int)to.X, (int)to.Y);
        for (var i = 0; i < count; i++)
        {
            var at = from + (to - from) * ((float)i / count);
            SetPixels((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
        }
    }

    /// <summary>One stamp, its lower left corner at that pixel or as near as the canvas allows.</summary>
    public void SetPixels(int x, int y)
    {
        if (width > canvas.Width || height > canvas.Height)
            return;
        x = Math.Clamp(x, 0, canvas.Width - width);
        y = Math.Clamp(y, 0, canvas.Height - height);
        field = canvas.GetPixels(x, y, width, height);
        for (var i = 0; i < field.Length; i++)
            if (brushwork[i].A != 0)
                field[i] = Color.Lerp(field[i], color, alpha * brushwork[i].A);
        canvas.SetPixels(x, y, width, height, field);
    }

    /// <summary>Shows what was painted.</summary>
    public void Refresh() => canvas.Changed();

    private Vector2 ToPixel(Vector2 share)
    {
        var place = Vector2.Clamp(share, Vector2.Zero, Vector2.One);
        return new(
            MathF.Round(place.X * canvas.Width - width * 0.5f),
            MathF.Round(place.Y * canvas.Height - height * 0.5f)
        );
    }
}
