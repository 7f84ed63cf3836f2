using Raylib_cs;
using Saucepan.Engine.Drawing;

namespace Saucepan.Desktop.Drawing;

/// <summary>Draws lists of quads: screen elements, sprites, particles, lines. One buffer serves them all.</summary>
internal sealed unsafe class QuadPainter : IDisposable
{
    private const int Capacity = 4096;

    private readonly ShaderProgram program = new("quad.vert", "quad.frag");
    private readonly Lazy<ShaderProgram> steam = new(static () =>
        new("quad.vert", "steam.frag", SmoothPicture.CanMultisample ? "MULTISAMPLED" : "")
    );
    private readonly uint arrays;
    private readonly uint corners;
    private readonly uint indices;

    public QuadPainter()
    {
        arrays = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(arrays);
        corners = Rlgl.LoadVertexBuffer(null, Capacity * 4 * sizeof(QuadCorner), true);
        VertexLayout.Attribute<QuadCorner>(0, 3, OpenGl.Float, false, nameof(QuadCorner.Position));
        VertexLayout.Attribute<QuadCorner>(1, 2, OpenGl.Float, false, nameof(QuadCorner.Uv));
        VertexLayout.Attribute<QuadCorner>(
            2,
            4,
            OpenGl.UnsignedByte,
            true,
            nameof(QuadCorner.Color)
        );
        indices = VertexLayout.LoadQuadIndices(Capacity);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Makes the program for steam, or the first puff would wait for it; false when it is there.</summary>
    public bool PrepareNext()
    {
        if (steam.IsValueCreated)
            return false;
        _ = steam.Value;
        return true;
    }

    public void Begin(in Matrix4x4 sight)
    {
        program.Use();
        ShaderProgram.Set(program.Find("sight"), sight);
        ShaderProgram.Set(program.Find("picture"), 0);
    }

    public void Draw(ReadOnlySpan<QuadCorner> quads, uint texture, bool isGrey = false)
    {
        program.Use();
        ShaderProgram.Set(program.Find("greyness"), isGrey ? 1 : 0f);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(texture == 0 ? Rlgl.GetTextureIdDefault() : texture);
        Fill(quads);
    }

    /// <param name="scene">Has everything solid already.</param>
    public void DrawSteam(ReadOnlySpan<QuadCorner> quads, SmoothPicture scene, in CameraSight sight)
    {
        steam.Value.Use();
        ShaderProgram.Set(steam.Value.Find("sight"), sight.ToPicture);
        ShaderProgram.Set(steam.Value.Find("lens"), sight.Lens);
        ShaderProgram.Set(steam.Value.Find("depths"), 0);
        Rlgl.ActiveTextureSlot(0);
        scene.UseDepths();
        Rlgl.EnableFramebuffer(scene.WithoutDepths);
        Fill(quads);
        Rlgl.EnableFramebuffer(scene.Framebuffer);
    }

    public void Dispose()
    {
        program.Dispose();
        if (steam.IsValueCreated)
            steam.Value.Dispose();
        Rlgl.UnloadVertexArray(arrays);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(indices);
    }

    private void Fill(ReadOnlySpan<QuadCorner> quads)
    {
        Rlgl.EnableVertexArray(arrays);
        while (quads.Length > 0)
        {
            var part = quads[..Math.Min(quads.Length, Capacity * 4)];
            fixed (QuadCorner* first = part)
                Rlgl.UpdateVertexBuffer(corners, first, part.Length * sizeof(QuadCorner), 0);
            OpenGl.DrawElements(OpenGl.Triangles, part.Length / 4 * 6, OpenGl.UnsignedInt, 0);
            quads = quads[part.Length..];
        }
    }
}
