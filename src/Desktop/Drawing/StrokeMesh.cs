/*
 * Turns strokes into quads on the graphics card and tells how much of the picture they take up.
 * Fill builds four corners a stroke in an array that it reuses, uploads them and measures them
 * through the camera; Draw then shows what the last Fill left, with whatever program is in use.
 * All four corners carry the whole stroke and differ only in their place. The index buffer never
 * changes, since quads are laid out alike.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;

namespace Saucepan.Desktop.Drawing;

/// <summary>A quad for each stroke of sauce, which faces the viewer and knows the whole stroke.</summary>
internal sealed unsafe class StrokeMesh : IDisposable
{
    /// <summary>
    /// In strokes. Both buffers are made for this many, and Fill cuts its input to it, so no upload
    /// runs past the end.
    /// </summary>
    private const int Capacity = 4096;

    private readonly uint arrays = Rlgl.LoadVertexArray();
    private readonly uint vertices;
    private readonly uint indices;
    private Corner[] corners = new Corner[1024];
    private int count;

    public StrokeMesh()
    {
        // The vertex array records the attributes and the index buffer that are set while it is
        // enabled, so all of that has to happen before it is disabled.
        Rlgl.EnableVertexArray(arrays);
        vertices = Rlgl.LoadVertexBuffer(null, Capacity * 4 * sizeof(Corner), true);
        VertexLayout.Attribute<Corner>(0, 3, OpenGl.Float, false, nameof(Corner.Place));
        VertexLayout.Attribute<Corner>(1, 4, OpenGl.Float, false, nameof(Corner.Start));
        VertexLayout.Attribute<Corner>(2, 4, OpenGl.Float, false, nameof(Corner.Tail));
        VertexLayout.Attribute<Corner>(3, 4, OpenGl.Float, false, nameof(Corner.Normal));
        VertexLayout.Attribute<Corner>(4, 4, OpenGl.UnsignedByte, true, nameof(Corner.Color));
        indices = VertexLayout.LoadQuadIndices(Capacity);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Returns the part of the picture that they cover, from 0 to 1.</summary>
    /// <param name="reach">How far a stroke can be seen, in its radii.</param>
    public Area Fill(ReadOnlySpan<Stroke> strokes, float reach, in CameraSight sight)
    {
        // The newest, if there are too many.
        strokes = strokes[Math.Max(strokes.Length - Capacity, 0)..];
        // At least doubles, so that slow growth doesn't allocate each time: 300 strokes need 1200
        // corners, and 1024 become 2048.
        if (corners.Length < strokes.Length * 4)
            Array.Resize(ref corners, Math.Max(strokes.Length * 4, corners.Length * 2));
        count = 0;
        foreach (ref readonly var stroke in strokes)
            Add(stroke, reach * stroke.Radius, sight);
        fixed (Corner* first = corners)
            Rlgl.UpdateVertexBuffer(vertices, first, count * sizeof(Corner), 0);
        return PartSeen(sight.ToPicture);
    }

    public void Draw()
    {
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(arrays);
        // Six indices for every four corners: 3 strokes make 12 corners and 18 indices.
        OpenGl.DrawElements(OpenGl.Triangles, count / 4 * 6, OpenGl.UnsignedInt, 0);
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(arrays);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
    }

    private Area PartSeen(in Matrix4x4 toPicture)
    {
        // Starts inside out, so that the first corner sets both. With no corners it stays so, and
        // the sizes below end at 0 instead of -1.
        var (low, high) = (Vector2.One, Vector2.Zero);
        foreach (ref readonly var corner in corners.AsSpan(0, count))
        {
            var seen = Vector4.Transform(new Vector4(corner.Place, 1), toPicture);
            // From -1..1 to 0..1: X = 1 with W = 2 gives .75. The lower bound on W keeps corners
            // at or behind the eye from dividing by zero or changing sides.
            var at = new Vector2(seen.X, seen.Y) / MathF.Max(seen.W, .01f) / 2 + new Vector2(.5f);
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        (low, high) = (Vector2.Max(low, Vector2.Zero), Vector2.Min(high, Vector2.One));
        return new(low.X, low.Y, MathF.Max(high.X - low.X, 0), MathF.Max(high.Y - low.Y, 0));
    }

    private void Add(in Stroke stroke, float reach, in CameraSight sight)
    {
        var toEye = Vector3.Normalize(sight.Position - stroke.Start);
        var side = Vector3.Cross(stroke.Tail, toEye);
        // A stroke without a tail, or one that points at the eye, has no sideways direction of its
        // own, and normalizing it would give NaN.
        side = side.LengthSquared() < 1e-10f ? sight.Right : Vector3.Normalize(side);
        var along = Vector3.Cross(toEye, side) * reach;
        side *= reach;
        var end = stroke.Start + stroke.Tail;
        var corner = new Corner
        {
            Start = new(stroke.Start, stroke.Radius),
            Tail = new(stroke.Tail, stroke.Depth),
            Normal = new(stroke.Normal, stroke.HasHerbs ? 1 : 0),
            Color = FaceQuads.Pack(stroke.Color),
        };
        // Around the quad, as the indices expect, and beyond both ends by the reach.
        corners[count++] = corner with { Place = stroke.Start - along - side };
        corners[count++] = corner with { Place = stroke.Start - along + side };
        corners[count++] = corner with { Place = end + along + side };
        corners[count++] = corner with { Place = end + along - side };
    }

    /// <summary>
    /// The constructor finds offsets by field name, so types and part counts there must match
    /// these: 12 + 3 * 16 + 4 = 64 bytes.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Corner
    {
        public Vector3 Place;

        /// <summary>Of the stroke, with its radius.</summary>
        public Vector4 Start;

        /// <summary>With the stroke's depth.</summary>
        public Vector4 Tail;

        /// <summary>With 1 if there are herbs in it.</summary>
        public Vector4 Normal;
        public uint Color;
    }
}
