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
}
