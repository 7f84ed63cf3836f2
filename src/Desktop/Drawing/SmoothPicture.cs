using Raylib_cs;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Takes the cameras' pictures in place of the window, so that their depths can be read, and hands them on with smooth
/// edges. A graphics card takes several samples of each pixel. That is too slow in software: there the picture is drawn
/// larger and reduced, or smoothed afterwards, which costs a tenth.
/// </summary>
internal sealed class SmoothPicture(bool isMultisampled = false) : IDisposable
{
    private const int Samples = 4;

    /// <summary>Whether the cameras' pictures are taken so on this machine.</summary>
    public static bool CanMultisample => !OpenGl.IsSoftware;

    private readonly uint noCorners = Rlgl.LoadVertexArray();

    // Made when they are first needed: most pictures are shown in only one way, and some never.
    private ShaderProgram? smooth;
    private ShaderProgram? resize;
    private uint colors;
    private uint depths;
    private int width;
    private int height;

    /// <summary>The framebuffer to draw into.</summary>
    public uint Framebuffer { get; private set; }

    /// <summary>Draws into the same picture, but leaves its depths to be read by the program in use.</summary>
    public uint WithoutDepths { get; private set; }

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

    /// <summary>
    /// Fills the window, or another framebuffer. One of the picture's own size gets smooth edges; over any other, the picture
    /// is spread or reduced as it is.
    /// </summary>
    /// <param name="isLaidOver">Where the picture is clear, what was there before stays.</param>
    public void Show(int goalWidth, int goalHeight, uint goal = 0, bool isLaidOver = false)
    {
        var program =
            width == goalWidth ? smooth ??= MakeProgram("SMOOTH") : resize ??= MakeProgram("");
        Rlgl.EnableFramebuffer(goal);
        Rlgl.Viewport(0, 0, goalWidth, goalHeight);
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        if (!isLaidOver)
            Rlgl.DisableColorBlend();
        program.Use();
        ShaderProgram.Set(program.Find("picture"), 0);
        ShaderProgram.Set(program.Find("pixel"), new Vector2(1f / width, 1f / height));
        Rlgl.ActiveTextureSlot(0);
        Use(colors);
        Rlgl.EnableVertexArray(noCorners);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableColorBlend();
    }

    /// <summary>Lets the program in use read how far away everything is that was drawn so far.</summary>
    public void UseDepths() => Use(depths);

    /// <summary>The pixels from the lowest row up, red first. Free them with <see cref="Raylib.MemFree(void*)"/>.</summary>
    public unsafe byte* Read() =>
        (byte*)Rlgl.ReadTexturePixels(colors, width, height, PixelFormat.UncompressedR8G8B8A8);

    public void Dispose()
    {
        Free();
        smooth?.Dispose();
        resize?.Dispose();
        Rlgl.UnloadVertexArray(noCorners);
    }

    private ShaderProgram MakeProgram(string defines) =>
        new("smooth.vert", isMultisampled ? "average.frag" : "smooth.frag", defines);

    private void Use(uint texture) =>
        OpenGl.UseTexture(isMultisampled ? OpenGl.SampledTexture : OpenGl.Texture2D, texture);

    private void Create()
    {
        (Framebuffer, WithoutDepths) = (Rlgl.LoadFramebuffer(), Rlgl.LoadFramebuffer());
        if (isMultisampled)
            CreateSamples();
        else
            CreateTextures();
        if (!Rlgl.FramebufferComplete(Framebuffer))
            throw new InvalidOperationException("The graphics card can't draw into a texture");
    }

    private void CreateSamples()
    {
        Rlgl.EnableFramebuffer(Framebuffer);
        colors = Attach(OpenGl.ColorAttachment, OpenGl.Colors8);
        depths = Attach(OpenGl.DepthAttachment, OpenGl.Depths24);
        Rlgl.EnableFramebuffer(WithoutDepths);
        OpenGl.AttachSamples(OpenGl.ColorAttachment, colors);

        uint Attach(int place, int format)
        {
            OpenGl.MakeTextures(1, out var texture);
            Use(texture);
            OpenGl.SizeSamples(Samples, format, width, height);
            OpenGl.AttachSamples(place, texture);
            return texture;
        }
    }

    private unsafe void CreateTextures()
    {
        colors = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(colors, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(colors, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(colors, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(colors, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        depths = Rlgl.LoadTextureDepth(width, height, false);
        Attach(Framebuffer, FramebufferAttachType.ColorChannel0, colors);
        Attach(Framebuffer, FramebufferAttachType.Depth, depths);
        Attach(WithoutDepths, FramebufferAttachType.ColorChannel0, colors);

        static void Attach(uint framebuffer, FramebufferAttachType place, uint texture) =>
            Rlgl.FramebufferAttach(
                framebuffer,
                texture,
                place,
                FramebufferAttachTextureType.Texture2D,
                0
            );
    }

    // Unloading the framebuffer takes the depths with it.
    private void Free()
    {
        if (Framebuffer == 0)
            return;
        Rlgl.UnloadFramebuffer(Framebuffer);
        Rlgl.UnloadFramebuffer(WithoutDepths);
        Rlgl.UnloadTexture(colors);
        Framebuffer = 0;
    }
}
