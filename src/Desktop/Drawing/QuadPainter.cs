using Raylib_cs;
using Saucepan.Engine.Drawing;

namespace Saucepan.Desktop.Drawing;

/// <summary>Draws lists of quads: screen elements, sprites, particles, lines. One buffer serves them all.</summary>
internal sealed unsafe class QuadPainter : IDisposable
{
    private const int Capacity = 4096;

    private readonly ShaderProgram program = new("quad.vert", "quad.frag");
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

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadVertexArray(arrays);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(indices);
    }
}
