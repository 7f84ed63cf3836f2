using Saucepan.Engine.Drawing;
using SkiaSharp;

namespace Saucepan.Engine.Ui;

/// <summary>Shows a flat mesh on the screen like any other drawing.</summary>
public static class MeshArtwork
{
    // Skia doesn't smooth the edges of triangles, so they are drawn this much larger and reduced.
    private const int Oversampling = 4;

    /// <summary>Seen along −z. The fourth part of a vertex colour is its opacity; later submeshes cover earlier ones.</summary>
    public static Artwork ToArtwork(this Mesh mesh) =>
        new(new(mesh.Bounds.Size.X, mesh.Bounds.Size.Y), canvas => DrawSmooth(canvas, mesh));

    private static void DrawSmooth(SKCanvas canvas, Mesh mesh)
    {
        var pixels = canvas.DeviceClipBounds;
        using var large = SKSurface.Create(
            new SKImageInfo(pixels.Width * Oversampling, pixels.Height * Oversampling)
        );
        large.Canvas.Scale(Oversampling);
        large.Canvas.Concat(canvas.TotalMatrix);
        foreach (var submesh in mesh.Submeshes.DefaultIfEmpty(Range.All))
            DrawTriangles(large.Canvas, mesh, mesh.Triangles[submesh]);
        using var image = large.Snapshot();
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ResetMatrix();
        canvas.DrawImage(
            image,
            pixels,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
    }

    private static void DrawTriangles(SKCanvas canvas, Mesh mesh, int[] corners)
    {
        var (left, top) = (mesh.Bounds.Min.X, mesh.Bounds.Max.Y);
        var places = Array.ConvertAll(
            corners,
            i => new SKPoint(mesh.Vertices[i].X - left, top - mesh.Vertices[i].Y)
        );
        var colors = Array.ConvertAll(
            corners,
            i => (i < mesh.Colors.Length ? mesh.Colors[i] : Color.White).ToSkia()
        );
        using var paint = new SKPaint { Color = SKColors.White };
        canvas.DrawVertices(SKVertexMode.Triangles, places, colors, paint);
    }
}
