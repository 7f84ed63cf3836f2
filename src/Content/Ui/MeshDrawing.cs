using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ui;
using SkiaSharp;

namespace Saucepan.Content.Ui;

/// <summary>
/// A model as a drawing for the screen, lit like the kitchen. It needs no camera and no window, and like every
/// <see cref="Artwork"/> it is made off the main thread when it is first shown.
/// </summary>
internal static class MeshDrawing
{
    private const float Size = 100;

    /// <summary>Room for the shadow.</summary>
    private const float Margin = 5;

    /// <summary>Triangles have hard edges, so they are drawn this many times as large and then reduced.</summary>
    private const int Oversampling = 4;

    private static readonly Vector3 Sun = Vector3.Normalize(new(.3f, .62f, .72f));
    private static readonly Vector3 Glance = Vector3.Normalize(Sun + Vector3.UnitZ);

    /// <summary>The turned mesh as it is seen along −z, filling a square.</summary>
    public static Artwork Of(Func<Mesh> mesh, Quaternion turn) => Of(mesh, () => turn);

    /// <summary>The same with a turn that takes a while to find, and so is found off the main thread too.</summary>
    public static Artwork Of(Func<Mesh> mesh, Func<Quaternion> turn) =>
        new(new(Size), canvas => Draw(canvas, mesh(), turn()));

    private static void Draw(SKCanvas canvas, Mesh mesh, Quaternion turn)
    {
        var pixels = canvas.DeviceClipBounds.Width * Oversampling;
        using var large = SKSurface.Create(new SKImageInfo(pixels, pixels));
        large.Canvas.Scale(pixels / Size);
        DrawTriangles(large.Canvas, mesh, turn);
        using var image = large.Snapshot();
        using var shadow = new SKPaint
        {
            ImageFilter = SKImageFilter.CreateDropShadowOnly(
                0,
                2,
                1.6f,
                1.6f,
                new(60, 45, 60, 105)
            ),
        };
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        canvas.DrawImage(image, SKRect.Create(Size, Size), smooth, shadow);
        canvas.DrawImage(image, SKRect.Create(Size, Size), smooth);
    }

    /// <summary>Those that face the viewer, from back to front.</summary>
    private static void DrawTriangles(SKCanvas canvas, Mesh mesh, Quaternion turn)
    {
        var points = Array.ConvertAll(mesh.Vertices, point => Vector3.Transform(point, turn));
        var box = Bounds.Around(points);
        var scale = (Size - 2 * Margin) / MathF.Max(box.Size.X, box.Size.Y);
        var corners = mesh
            .Triangles.Chunk(3)
            .Where(t =>
                Vector3.Cross(points[t[1]] - points[t[0]], points[t[2]] - points[t[0]]).Z > 0
            )
            .OrderBy(t => points[t[0]].Z + points[t[1]].Z + points[t[2]].Z)
            .SelectMany(t => t)
            .ToArray();
        var colors = new SKColor[points.Length];
        for (var i = 0; i < colors.Length; i++)
            colors[i] = Shade(
                mesh.Colors[i],
                Vector3.Transform(mesh.Normals[i], turn),
                mesh.Gloss.ElementAtOrDefault(i)
            );
        using var paint = new SKPaint { Color = SKColors.White };
        canvas.DrawVertices(
            SKVertexMode.Triangles,
            Array.ConvertAll(corners, i => Place(points[i] - box.Center)),
            Array.ConvertAll(corners, i => colors[i]),
            paint
        );

        SKPoint Place(Vector3 point) => new(Size / 2 + point.X * scale, Size / 2 - point.Y * scale);
    }

    /// <param name="skin">Its fourth part is the baked light.</param>
    private static SKColor Shade(Color skin, Vector3 normal, float gloss)
    {
        var sun = Math.Clamp((Vector3.Dot(normal, Sun) + .3f) / 1.2f, 0, 1);
        var light = Vector3.Lerp(new(.8f, .73f, .7f), new(1.07f, 1.06f, 1.04f), sun * skin.A);
        var glance = MathF.Max(Vector3.Dot(normal, Glance), 0);
        var shine = MathF.Pow(glance, float.Lerp(10, 70, gloss)) * gloss * skin.A * .55f;
        var lit = Vector3.Lerp(new Vector3(skin.R, skin.G, skin.B) * light, Vector3.One, shine);
        lit = Vector3.Clamp(lit, Vector3.Zero, Vector3.One) * 255;
        return new((byte)lit.X, (byte)lit.Y, (byte)lit.Z);
    }
}
