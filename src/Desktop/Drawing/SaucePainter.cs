using Raylib_cs;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Lets drops of sauce flow together. All strokes are laid into two textures as soft spots, on whatever is seen close to
/// them: one texture holds their colours, the other the way they face, their distance, and how thick they lie. Where
/// that is thick enough there is sauce, which gets a round edge and the same light as everything else.
/// </summary>
internal sealed class SaucePainter(SurfacePainter surfaces) : IDisposable
{
    // In radii; thickness.glsl has the same number. Beyond it nothing of a stroke can be felt.
    private const float Reach = 1.5f;

    // A string in the air ends at its radius, but for half a pixel.
    private const float StreamReach = 1.2f;

    // Pixels round the strokes, for the shadow beside them.
    private const int Margin = 8;

    // The slot between them has the shadows.
    private const int FirstSlot = 0,
        SecondSlot = 2;

    private readonly StrokeMesh mesh = new();
    private readonly Lazy<ShaderProgram> lay = new(static () =>
        new(
            "strokes.vert",
            "thickness.glsl strokes.frag",
            SmoothPicture.CanMultisample ? "MULTISAMPLED" : ""
        )
    );
    private readonly Lazy<ShaderProgram> show = new(static () =>
        new("smooth.vert", "light.glsl thickness.glsl sauce.frag")
    );
    private readonly Lazy<ShaderProgram> stream = new(static () =>
        new("strokes.vert", "light.glsl stream.frag")
    );
    private readonly uint noCorners = Rlgl.LoadVertexArray();
    private uint buffer;
    private uint colors;
    private uint shapes;
    private int width;
    private int height;
    private bool wasUsed;

    /// <summary>Makes one more of its programs, or the first pour would wait for them; false when all are there.</summary>
    public bool PrepareNext()
    {
        foreach (var program in (ReadOnlySpan<Lazy<ShaderProgram>>)[lay, show, stream])
            if (!program.IsValueCreated)
            {
                _ = program.Value;
                return true;
            }
        return false;
    }

    /// <summary>Draws everything that lies somewhere, and returns how many draw calls that took.</summary>
    /// <param name="scene">Has everything solid already.</param>
    /// <param name="area">The part of the scene's picture that the camera fills.</param>
    public int Draw(
        ReadOnlySpan<Stroke> strokes,
        SmoothPicture scene,
        in CameraSight sight,
        Area area
    )
    {
        if (strokes.Length == 0)
            return 0;
        wasUsed = true;
        MakeRoom((int)(area.X + area.Width), (int)(area.Y + area.Height));
        // Distances are counted from one of the strokes, because half floats are finest near 0.
        var zero = sight.DepthOf(strokes[0].Start);
        var seen = mesh.Fill(strokes, Reach, sight);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(
            (int)(area.X + seen.X * area.Width) - Margin,
            (int)(area.Y + seen.Y * area.Height) - Margin,
            (int)(seen.Width * area.Width) + 2 * Margin,
            (int)(seen.Height * area.Height) + 2 * Margin
        );
        Rlgl.DisableDepthTest();
        Lay(scene, sight, area, zero);
        Show(scene, sight, area, zero);
        Rlgl.EnableDepthTest();
        Rlgl.DisableScissorTest();
        return 2;
    }

    /// <summary>Draws what is still falling.</summary>
    public int DrawStream(ReadOnlySpan<Stroke> strokes, in CameraSight sight)
    {
        if (strokes.Length == 0)
            return 0;
        surfaces.Use(stream.Value);
        mesh.Fill(strokes, StreamReach, sight);
        Rlgl.DisableDepthMask();
        mesh.Draw();
        Rlgl.EnableDepthMask();
        return 1;
    }

    /// <summary>Lets go of the textures unless sauce was drawn since the last sweep.</summary>
    public void Sweep()
    {
        if (!wasUsed)
            Free();
        wasUsed = false;
    }

    public void Dispose()
    {
        Free();
        mesh.Dispose();
        foreach (var program in (ReadOnlySpan<Lazy<ShaderProgram>>)[lay, show, stream])
            if (program.IsValueCreated)
                program.Value.Dispose();
        Rlgl.UnloadVertexArray(noCorners);
    }

    private void Lay(SmoothPicture scene, in CameraSight sight, Area area, float zero)
    {
        Rlgl.EnableFramebuffer(buffer);
        OpenGl.SetClearColor(0, 0, 0, 0);
        OpenGl.Clear(OpenGl.ColorBuffer);
        lay.Value.Use();
        Describe(lay.Value, sight, area, zero);
        ShaderProgram.Set(lay.Value.Find("depths"), FirstSlot);
        ShaderProgram.Set(lay.Value.Find("lens"), sight.Lens);
        scene.UseDepths();
        mesh.Draw();
    }

    private void Show(SmoothPicture scene, in CameraSight sight, Area area, float zero)
    {
        Rlgl.EnableFramebuffer(scene.Framebuffer);
        surfaces.Use(show.Value);
        Describe(show.Value, sight, area, zero);
        ShaderProgram.Set(show.Value.Find("forward"), sight.Forward);
        ShaderProgram.Set(show.Value.Find("colors"), FirstSlot);
        ShaderProgram.Set(show.Value.Find("shapes"), SecondSlot);
        Rlgl.ActiveTextureSlot(SecondSlot);
        Rlgl.EnableTexture(shapes);
        Rlgl.ActiveTextureSlot(FirstSlot);
        Rlgl.EnableTexture(colors);
        Rlgl.EnableVertexArray(noCorners);
        Rlgl.DrawVertexArray(0, 3);
    }

    private static void Describe(ShaderProgram program, in CameraSight sight, Area area, float zero)
    {
        ShaderProgram.Set(program.Find("sight"), sight.ToPicture);
        ShaderProgram.Set(program.Find("eye"), sight.Position);
        ShaderProgram.Set(program.Find("ray"), sight.CornerRay);
        ShaderProgram.Set(program.Find("right"), sight.Right);
        ShaderProgram.Set(program.Find("up"), sight.Up);
        ShaderProgram.Set(program.Find("corner"), new Vector2(area.X, area.Y));
        ShaderProgram.Set(program.Find("pixel"), sight.PixelSize(area.Height));
        ShaderProgram.Set(program.Find("zero"), zero);
    }

    private unsafe void MakeRoom(int newWidth, int newHeight)
    {
        if (newWidth <= width && newHeight <= height)
            return;
        (newWidth, newHeight) = (Math.Max(width, newWidth), Math.Max(height, newHeight));
        Free();
        (width, height) = (newWidth, newHeight);
        buffer = Rlgl.LoadFramebuffer();
        colors = Attach(FramebufferAttachType.ColorChannel0);
        shapes = Attach(FramebufferAttachType.ColorChannel1);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.ActiveDrawBuffers(2);

        uint Attach(FramebufferAttachType place)
        {
            var texture = Rlgl.LoadTexture(
                null,
                width,
                height,
                PixelFormat.UncompressedR16G16B16A16,
                1
            );
            Rlgl.FramebufferAttach(
                buffer,
                texture,
                place,
                FramebufferAttachTextureType.Texture2D,
                0
            );
            return texture;
        }
    }

    private void Free()
    {
        if (buffer == 0)
            return;
        Rlgl.UnloadFramebuffer(buffer);
        Rlgl.UnloadTexture(colors);
        Rlgl.UnloadTexture(shapes);
        buffer = 0;
        (width, height) = (0, 0);
    }
}
