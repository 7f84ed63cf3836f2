using System.Buffers;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Color = Saucepan.Engine.Drawing.Color;
using Mesh = Saucepan.Engine.Drawing.Mesh;

namespace Saucepan.Desktop.Drawing;

/// <summary>A mesh on the graphics card. Rewritten vertices go into the same place as long as their number stays.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private uint arrays;
    private uint vertices;
    private uint indices;
    private uint paint;
    private int vertexCount;
    private int indexCount;
    private int version = -1;
    private int uvVersion;
    private int paintVersion = -1;

    public long Bytes => vertexCount * (long)sizeof(Vertex) + indexCount * 4L + PaintBytes;

    private long PaintBytes => paint == 0 ? 0 : vertexCount * 4L;

    /// <summary>Brings it up to date and draws it with the program in use.</summary>
    public void Draw()
    {
        Rlgl.EnableVertexArray(arrays);
        OpenGl.DrawElements(OpenGl.Triangles, indexCount, OpenGl.UnsignedInt, 0);
    }

    public void Update(Mesh mesh)
    {
        if (version != mesh.Version || uvVersion != mesh.UvVersion)
        {
            version = mesh.Version;
            uvVersion = mesh.UvVersion;
            paintVersion = -1;
            UploadShape(mesh);
        }
        if (paintVersion != mesh.PaintVersion)
        {
            paintVersion = mesh.PaintVersion;
            UploadPaint(mesh);
        }
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(arrays);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
        if (paint != 0)
            Rlgl.UnloadVertexBuffer(paint);
    }

    private void UploadShape(Mesh mesh)
    {
        var count = mesh.Vertices.Length;
        var packed = ArrayPool<Vertex>.Shared.Rent(count);
        for (var i = 0; i < count; i++)
            packed[i] = new(mesh, i);
        fixed (Vertex* data = packed)
        fixed (int* order = mesh.Triangles)
        {
            if (arrays != 0 && count == vertexCount && mesh.Triangles.Length == indexCount)
            {
                Rlgl.UpdateVertexBuffer(vertices, data, count * sizeof(Vertex), 0);
                Rlgl.EnableVertexArray(arrays);
                Rlgl.UpdateVertexBufferElements(indices, order, indexCount * 4, 0);
            }
            else
                Create(mesh, data, order);
        }
        ArrayPool<Vertex>.Shared.Return(packed);
    }

    private void Create(Mesh mesh, Vertex* data, int* order)
    {
        if (arrays != 0)
            Dispose();
        paint = 0;
        vertexCount = mesh.Vertices.Length;
        indexCount = mesh.Triangles.Length;
        arrays = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(arrays);
        vertices = Rlgl.LoadVertexBuffer(data, vertexCount * sizeof(Vertex), true);
        VertexLayout.Attribute<Vertex>(0, 3, OpenGl.Float, false, nameof(Vertex.Position));
        VertexLayout.Attribute<Vertex>(1, 4, OpenGl.Short, true, nameof(Vertex.NormalX));
        VertexLayout.Attribute<Vertex>(2, 2, OpenGl.Float, false, nameof(Vertex.Uv));
        VertexLayout.Attribute<Vertex>(3, 4, OpenGl.UnsignedByte, true, nameof(Vertex.Color));
        indices = Rlgl.LoadVertexBufferElement(order, indexCount * 4, true);
        Rlgl.DisableVertexArray();
    }

    private void UploadPaint(Mesh mesh)
    {
        if (mesh.Paint.Length != vertexCount)
            return;
        var packed = ArrayPool<uint>.Shared.Rent(vertexCount);
        for (var i = 0; i < vertexCount; i++)
            packed[i] = Pack(mesh.Paint[i]);
        fixed (uint* data = packed)
        {
            if (paint != 0)
                Rlgl.UpdateVertexBuffer(paint, data, vertexCount * 4, 0);
            else
            {
                Rlgl.EnableVertexArray(arrays);
                paint = Rlgl.LoadVertexBuffer(data, vertexCount * 4, true);
                Rlgl.SetVertexAttribute(4, 4, OpenGl.UnsignedByte, true, 4, 0);
                Rlgl.EnableVertexAttribute(4);
                Rlgl.DisableVertexArray();
            }
        }
        ArrayPool<uint>.Shared.Return(packed);
    }

    private static uint Pack(Color color) =>
        Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(color.A) << 24;

    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    [StructLayout(LayoutKind.Sequential)]
    private struct Vertex
    {
        public Vector3 Position;
        public short NormalX;
        public short NormalY;
        public short NormalZ;
        public short Gloss;
        public Vector2 Uv;
        public uint Color;

        private const float UsualGloss = 0.25f;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Vertex(Mesh mesh, int i)
        {
            Position = mesh.Vertices[i];
            var normal = mesh.Normals[i] * short.MaxValue;
            NormalX = (short)Math.Clamp(normal.X, -short.MaxValue, short.MaxValue);
            NormalY = (short)Math.Clamp(normal.Y, -short.MaxValue, short.MaxValue);
            NormalZ = (short)Math.Clamp(normal.Z, -short.MaxValue, short.MaxValue);
            var gloss = i < mesh.Gloss.Length ? mesh.Gloss[i] : UsualGloss;
            Gloss = (short)(Math.Clamp(gloss, 0, 1) * short.MaxValue);
            Uv = i < mesh.Uv.Length ? mesh.Uv[i] : default;
            Color = i < mesh.Colors.Length ? Pack(mesh.Colors[i]) : uint.MaxValue;
        }
    }
}
