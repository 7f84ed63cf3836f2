using Raylib_cs;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Takes the cameras' pictures in place of the window and hands them on with smooth edges: drawn larger and reduced, or
/// smoothed afterwards, which costs a tenth.
/// </summary>
internal sealed class SmoothPicture : IDisposable
{
    private const int RenderBuffer = 200;

    private readonly ShaderProgram smooth = new("smooth.vert", "smooth.frag", "SMOOTH");
    private readonly ShaderProgram reduce = new("smooth.vert", "smooth.frag");
    private readonly uint noCorners = Rlgl.LoadVertexArray();
    private uint depth;
    private int width;
    private int height;

    /// <summary>The framebuffer to draw into.</summary>
    public uint Framebuffer { get; private set; }

    /// <summary>The texture behind it.</summary>
    public uint Colors { get; private set; }

    public void Begin(int newWidth, int newHeight)
    {
        if ((width, height) != (newWidth, newHeight))
        {
            Free();
            (width, height) = (newWidth, newHeight);
            Create();
        }
        Rlgl.EnableFramebuffer(Framebuffer);
    }

    /// <summary>Fills the window, or another framebuffer, whose size is the picture's or half of it.</summary>
    public void Show(int goalWidth, int goalHeight, uint goal = 0)
    {
        var program = width > goalWidth ? reduce : smooth;
        Rlgl.EnableFramebuffer(goal);
        Rlgl.Viewport(0, 0, goalWidth, goalHeight);
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        program.Use();
        ShaderProgram.Set(program.Find("picture"), 0);
        ShaderProgram.Set(program.Find("pixel"), new Vector2(1f / width, 1f / height));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(Colors);
        Rlgl.EnableVertexArray(noCorners);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableColorBlend();
    }

    public void Dispose()
    {
        Free();
        smooth.Dispose();
        reduce.Dispose();
        Rlgl.UnloadVertexArray(noCorners);
    }

    private unsafe void Create()
    {
        Framebuffer = Rlgl.LoadFramebuffer();
        Colors = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Colors, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Colors, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Colors, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Colors, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(
            Framebuffer,
            Colors,
            FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D,
            0
        );
        Rlgl.FramebufferAttach(
            Framebuffer,
            depth,
            FramebufferAttachType.Depth,
            (FramebufferAttachTextureType)RenderBuffer,
            0
        );
        if (!Rlgl.FramebufferComplete(Framebuffer))
            throw new InvalidOperationException("The graphics card can't draw into a texture");
    }

    // Unloading the framebuffer takes the depth buffer with it.
    private void Free()
    {
        if (Framebuffer == 0)
            return;
        Rlgl.UnloadFramebuffer(Framebuffer);
        Rlgl.UnloadTexture(Colors);
        Framebuffer = 0;
    }
}
