using System.Runtime.InteropServices;

namespace Saucepan.Engine.Drawing;

/// <summary>Where a picture is drawn from, and how far it lies between the last two ticks (0 to 1).</summary>
public readonly record struct Sight(Vector3 Eye, Vector3 Right, Vector3 Up, float Blend);

/// <summary>A corner as the window's buffers hold it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct QuadCorner(Vector3 position, Vector2 uv, uint color)
{
    public Vector3 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}

/// <summary>Something without a mesh of its own: its corners are found anew for each picture.</summary>
public interface IFacing
{
    /// <summary>None: plain colour.</summary>
    Texture? Picture { get; }

    void Face(in Sight sight, FaceQuads quads);
}

/// <summary>Quads in the world, four corners each; the same list serves every picture.</summary>
public sealed class FaceQuads
{
    private QuadCorner[] corners = new QuadCorner[256];

    public int Count { get; private set; }

    public ReadOnlySpan<QuadCorner> Corners => corners.AsSpan(0, Count);

    public void Clear() => Count = 0;

    /// <summary>Corners go round from the lower left.</summary>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Area uv, Color color) =>
        Add(a, b, c, d, uv, Pack(color), Pack(color));

    /// <summary>A quad that changes colour from its left edge to its right one.</summary>
    public void Add(
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Area uv,
        uint leftColor,
        uint rightColor
    )
    {
        if (Count + 4 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);
        corners[Count++] = new(a, new(uv.X, 1 - uv.Y), leftColor);
        corners[Count++] = new(b, new(uv.Right, 1 - uv.Y), rightColor);
        corners[Count++] = new(c, new(uv.Right, 1 - uv.Top), rightColor);
        corners[Count++] = new(d, new(uv.X, 1 - uv.Top), leftColor);
    }

    /// <summary>Colours multiplied by opacity, a byte each, red first.</summary>
    public static uint Pack(Color color)
    {
        var alpha = Math.Clamp(color.A, 0, 1);
        return Byte(color.R * alpha)
            | Byte(color.G * alpha) << 8
            | Byte(color.B * alpha) << 16
            | Byte(alpha) << 24;
    }

    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
