using Raylib_cs;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Color = Saucepan.Engine.Drawing.Color;

namespace Saucepan.Desktop.Drawing;

/// <summary>What it took to draw the last picture, and what lies on the graphics card.</summary>
public readonly record struct PaintFigures(int DrawCalls, int Triangles, long GraphicsBytes);

/// <summary>Draws everything that the engine's <see cref="Picture"/> describes into the window.</summary>
public sealed class Painter : IDisposable
{
    private static readonly Color Bars = Color.Hex("3B2A33");
    private const double SweepSeconds = 3;

    private readonly MeshStore meshes = new();
    private readonly TextureStore textures = new();
    private readonly QuadPainter quads = new();
    private readonly CameraPainter cameras;
    private readonly ScreenPainter screen;
    private double sweptAt;

    public Painter()
    {
        cameras = new(meshes, textures, quads);
        screen = new(textures, quads);
    }

    public PaintFigures Figures =>
        new(cameras.DrawCalls + screen.DrawCalls, cameras.Triangles, meshes.Bytes + textures.Bytes);

    /// <param name="blend">How far the moment lies between the last two ticks, from 0 to 1.</param>
    public void Draw(World world, float blend)
    {
        // Raylib's own drawing must be out of the way before the state changes under it.
        Rlgl.DrawRenderBatchActive();
        cameras.ResetFigures();
        OpenGl.SetClearColor(Bars.R, Bars.G, Bars.B, 1);
        OpenGl.Clear(OpenGl.ColorBuffer | OpenGl.DepthBuffer);
        var filled = world.Screen.Filled;
        foreach (var camera in world.Picture.Cameras)
        {
            var part = camera.Viewport;
            var area = new Area(
                MathF.Round(filled.X + part.X * filled.Width),
                MathF.Round(filled.Y + part.Y * filled.Height),
                MathF.Round(part.Width * filled.Width),
                MathF.Round(part.Height * filled.Height)
            );
            cameras.Draw(world, camera, blend, 0, area);
        }
        screen.Draw(world, blend);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Sweep(world.Picture);
    }

    public void Dispose()
    {
        screen.Dispose();
        cameras.Dispose();
        quads.Dispose();
        meshes.Dispose();
        textures.Dispose();
    }

    private void Sweep(Picture picture)
    {
        var now = Raylib.GetTime();
        if (now < sweptAt + SweepSeconds)
            return;
        sweptAt = now;
        foreach (var renderer in picture.Renderers)
        {
            if (renderer.Shape is { } mesh)
            {
                meshes.Keep(mesh);
                if (mesh.Coarse is { } coarse)
                    meshes.Keep(coarse);
            }
            if (renderer.SharedMaterial?.Texture is { } texture)
                textures.Keep(texture);
        }
        meshes.Sweep();
        textures.Sweep();
    }
}
