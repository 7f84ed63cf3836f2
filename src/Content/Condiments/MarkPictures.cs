using Saucepan.Engine.Drawing;
using SkiaSharp;

namespace Saucepan.Content.Condiments;

/// <summary>The shapes of dots, in white and greys. A dry dot is a few grains, so that one shake leaves many.</summary>
internal static class MarkPictures
{
    private const int Pixels = 96;

    public static readonly Material Dab = Draw(
        "Dab",
        static (canvas, paint) => canvas.DrawCircle(0, 0, .47f, paint)
    );

    /// <summary>Drops flow together once they lie; its picture shows single ones on their way.</summary>
    public static readonly Material Sauce = new("Sauce", Shader.Poured) { Texture = Dab.Texture };

    /// <summary>The same with herbs, from a pan.</summary>
    public static readonly Material CookedSauce = MakeCooked();

    public static readonly Material Grains = Scattered(
        "Grains",
        7,
        static (canvas, paint) =>
            canvas.DrawRoundRect(-.05f, -.042f, .1f, .084f, .025f, .025f, paint)
    );

    public static readonly Material Flakes = Scattered(
        "Flakes",
        4,
        static (canvas, paint) =>
        {
            using var flake = SKPath.ParseSvgPathData(
                "M-.14 0Q-.04-.13 .06-.07L.14-.02L.07 .02Q0 .12-.14 0Z"
            );
            canvas.DrawPath(flake, paint);
        }
    );

    public static readonly Material Seeds = Scattered(
        "Seeds",
        4,
        static (canvas, paint) => canvas.DrawOval(0, 0, .11f, .058f, paint)
    );

    public static readonly Material Shreds = Scattered(
        "Shreds",
        3,
        static (canvas, paint) => canvas.DrawRoundRect(-.23f, -.045f, .46f, .09f, .04f, .04f, paint)
    );

    private static Material MakeCooked()
    {
        var sauce = Sauce.Copy();
        sauce.Values.Set(ShaderValue.Herbs, Vector4.One);
        return sauce;
    }

    private static Material Scattered(string name, int count, Action<SKCanvas, SKPaint> drawBit) =>
        Draw(
            name,
            (canvas, paint) =>
            {
                for (var i = 0; i < count; i++)
                {
                    var tone = (byte)(255 - i % 3 * 16);
                    paint.Color = new(tone, tone, tone);
                    canvas.Save();
                    canvas.RotateDegrees(i * 137.5f);
                    canvas.Translate(MathF.Sqrt((i + .4f) / count) * (count > 4 ? .42f : .32f), 0);
                    canvas.RotateDegrees(60 + i * 23);
                    canvas.Scale(1 - i % 2 * .22f);
                    drawBit(canvas, paint);
                    canvas.Restore();
                }
            }
        );

    /// <param name="draw">The picture is 1 wide, round the origin.</param>
    private static Material Draw(string name, Action<SKCanvas, SKPaint> draw) =>
        new(name, Shader.Flat)
        {
            Texture = Texture.Draw(
                Pixels,
                Pixels,
                canvas =>
                {
                    using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
                    canvas.Translate(Pixels / 2f, Pixels / 2f);
                    canvas.Scale(Pixels);
                    draw(canvas, paint);
                }
            ),
        };
}
