using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using SkiaSharp;

namespace Saucepan.App;

/// <summary>A pan on a warm ground: what the child sees in the first moments, before anything else is there.</summary>
internal static class LoadingPicture
{
    private const string Drawing =
        "M58 108 H182 V136 A26 26 0 0 1 156 162 H84 A26 26 0 0 1 58 136 Z M182 118 H232";

    /// <summary>Stays until the next tick.</summary>
    public static void Show(World world)
    {
        var screen = world.Screen;
        var size = (int)(240 * screen.Scale);
        var pan = Texture.Draw(size, size, canvas => Draw(canvas, size / 240f));
        world.Picture.Quads.Add(Quad(null, Color.Hex("FFE3B8"), 0, 0, screen.Width, Screen.Height));
        world.Picture.Quads.Add(
            Quad(pan, Color.White, screen.Width / 2 - 120, Screen.Height / 2 - 100, 240, 240)
        );
    }

    private static ScreenQuad Quad(
        Texture? texture,
        Color color,
        float x,
        float y,
        float width,
        float height
    ) =>
        new()
        {
            Texture = texture,
            Color = color,
            Uv = Area.Unit,
            LowerLeft = new(x, y, 0),
            LowerRight = new(x + width, y, 0),
            UpperRight = new(x + width, y + height, 0),
            UpperLeft = new(x, y + height, 0),
        };

    private static void Draw(SKCanvas canvas, float scale)
    {
        canvas.Scale(scale);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            StrokeWidth = 14,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var pan = SKPath.ParseSvgPathData(Drawing);
        foreach (
            var (color, style) in new[]
            {
                ("#F47C68", SKPaintStyle.Fill),
                ("#F47C68", SKPaintStyle.Stroke),
            }
        )
        {
            paint.Color = SKColor.Parse(color);
            paint.Style = style;
            canvas.DrawPath(pan, paint);
        }
        paint.Color = SKColor.Parse("#FFF8EA");
        using var steam = SKPath.ParseSvgPathData(
            "M90 84 q-10 -12 0 -24 t0 -24 M120 84 q-10 -12 0 -24 t0 -24 M150 84 q-10 -12 0 -24 t0 -24"
        );
        paint.StrokeWidth = 9;
        canvas.DrawPath(steam, paint);
    }
}
