using System.Runtime.InteropServices;
using Raylib_cs;

namespace Saucepan.Desktop.Drawing;

internal static unsafe class VertexLayout
{
    /// <summary>Tells the graphics card which field of a vertex feeds the shader's input at this place.</summary>
    public static void Attribute<T>(uint place, int parts, int type, bool toOne, string field)
        where T : unmanaged
    {
        var offset = (int)Marshal.OffsetOf<T>(field);
        Rlgl.SetVertexAttribute(place, parts, type, toOne, sizeof(T), offset);
        Rlgl.EnableVertexAttribute(place);
    }

    /// <summary>Makes two triangles of every four vertices, for the vertex array in use.</summary>
    public static uint LoadQuadIndices(int quads)
    {
        var order = new int[quads * 6];
        for (var quad = 0; quad < quads; quad++)
        {
            ReadOnlySpan<int> two = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++)
                order[quad * 6 + i] = quad * 4 + two[i];
        }
        fixed (int* first = order)
            return Rlgl.LoadVertexBufferElement(first, order.Length * 4, false);
    }
}
