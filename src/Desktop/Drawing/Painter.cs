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
    private static readonly Color Bars = Color.Hex("F1DCAC");
    private const double SweepSeconds = 3;

    /// <summary>
    /// So many pixels a processor draws in time. In a larger window it draws the scene smaller and spreads it over the window;
    /// buttons and texts stay sharp.
    /// </summary>
    private const float MostPixelsInSoftware = 400_000;

    private readonly MeshStore meshes = new();
    private readonly TextureStore textures = new();
    private readonly QuadPainter quads = new();
    private readonly SmoothPicture scene = new(SmoothPicture.CanMultisample);
    private readonly SmoothPicture smoothed = new();
    private readonly CameraPainter cameras;
    private readonly ControlPainter controls;
    private readonly TargetPainter targets;
    private double sweptAt;

    public Painter()
    {
        controls = new(textures, quads);
        cameras = new(meshes, textures, quads, controls);
        targets = new(cameras);
    }

    public PaintFigures Figures =>
        new(
            cameras.DrawCalls + controls.DrawCalls,
            cameras.Triangles,
            meshes.Bytes + textures.Bytes
        );

    /// <param name="blend">How far the moment lies between the last two ticks, from 0 to 1.</param>
    /// <param name="isFine">Takes four times as long, for pictures that are kept.</param>
    public void Draw(World world, float blend, bool isFine = false)
    {
        // Raylib's own drawing must be out of the way before the state changes under it.
        Rlgl.DrawRenderBatchActive();
        controls.Begin(world);
        targets.Draw(world);
        cameras.ResetFigures();
        textures.Limit = world.Picture.TextureLimit;
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var scale = isFine ? 2 : ScaleFor(width, height);
        scene.Begin(Scaled(width), Scaled(height));
        OpenGl.SetClearColor(Bars.R, Bars.G, Bars.B, 1);
        OpenGl.Clear(OpenGl.ColorBuffer | OpenGl.DepthBuffer);
        DrawCameras(world, blend, scale);
        Show(isLaidOver: false);
        controls.DrawOnScreen(world.Screen, blend);
        if (Carrying.IsOverControl(world))
        {
            // Once more, before the trays: behind them the child would lose sight of it.
            scene.Begin(Scaled(width), Scaled(height));
            OpenGl.SetClearColor(0, 0, 0, 0);
            OpenGl.Clear(OpenGl.ColorBuffer);
            DrawCameras(world, blend, scale, isCarriedOnly: true);
            Show(isLaidOver: true);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        if (Raylib.GetTime() > sweptAt + SweepSeconds)
            Sweep(world.Picture);

        int Scaled(int size) => (int)MathF.Round(size * scale);

        void Show(bool isLaidOver)
        {
            if (scale >= 1)
            {
                scene.Show(width, height, isLaidOver: isLaidOver);
                return;
            }
            // Smoothed before it is spread: afterwards, its steps would be too wide and too soft to be found.
            smoothed.Begin(Scaled(width), Scaled(height));
            scene.Show(Scaled(width), Scaled(height), smoothed.Framebuffer);
            smoothed.Show(width, height, isLaidOver: isLaidOver);
        }
    }

    /// <summary>Does a little ahead for the pictures to come.</summary>
    public void Prepare(Picture picture) => cameras.Preparation.GoOn(picture);

    /// <summary>Drops everything that nobody shows; one sweep spares what was drawn since the one before.</summary>
    public void Forget(Picture picture)
    {
        Sweep(picture);
        Sweep(picture);
    }

    public void Dispose()
    {
        targets.Dispose();
        scene.Dispose();
        smoothed.Dispose();
        cameras.Dispose();
        quads.Dispose();
        meshes.Dispose();
        textures.Dispose();
    }

    private void DrawCameras(World world, float blend, float scale, bool isCarriedOnly = false)
    {
        for (var i = FirstVisible(world.Picture); i < world.Picture.Cameras.Count; i++)
        {
            var camera = world.Picture.Cameras[i];
            if (camera.Target != null)
                continue;
            var filled = camera.FillsWindow
                ? new(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight())
                : world.Screen.Filled;
            var part = camera.Viewport;
            var area = new Area(
                MathF.Round((filled.X + part.X * filled.Width) * scale),
                MathF.Round((filled.Y + part.Y * filled.Height) * scale),
                MathF.Round(part.Width * filled.Width * scale),
                MathF.Round(part.Height * filled.Height * scale)
            );
            cameras.Draw(world, camera, blend, scene, area, isCarriedOnly);
        }
    }

    private static float ScaleFor(int width, int height) =>
        OpenGl.IsSoftware ? MathF.Min(MathF.Sqrt(MostPixelsInSoftware / (width * height)), 1) : 1;

    /// <summary>A camera that fills everything hides those before it.</summary>
    private static int FirstVisible(Picture picture)
    {
        for (var i = picture.Cameras.Count - 1; i > 0; i--)
        {
            var camera = picture.Cameras[i];
            if (camera is { Target: null, Background.A: >= 1 } && camera.Viewport == Area.Unit)
                return i;
        }
        return 0;
    }

    private void Sweep(Picture picture)
    {
        sweptAt = Raylib.GetTime();
        foreach (var renderer in picture.Renderers)
        {
            if (renderer.Shape is { } mesh)
            {
                meshes.Keep(mesh);
                if (mesh.Coarse is { } coarse)
                    meshes.Keep(coarse);
                if (mesh.PaintedCoarse is { } painted)
                    meshes.Keep(painted);
            }
            if (renderer.SharedMaterial?.Texture is { } texture)
                textures.Keep(texture);
        }
        cameras.Sweep();
        meshes.Sweep();
        textures.Sweep();
    }
}
