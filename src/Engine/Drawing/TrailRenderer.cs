/*
 * Marks the object's world position as it moves and draws a band through the marks. Two lists run
 * in step, oldest first: a place, and the clock frame it was marked in. Settle drops outdated
 * marks before adding a new one, and Face passes the rest to the ribbon.
 */
using System.Runtime.InteropServices;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Drawing;

/// <summary>A band that shows where its object has just been, and fades behind it.</summary>
public sealed class TrailRenderer : Renderer, IFacing
{
    private readonly Ribbon ribbon = new();
    private readonly List<Vector3> points = [];
    private readonly List<long> frames = [];

    /// <summary>How long a place stays marked.</summary>
    [Persistent]
    public float Seconds { get; set; } = 0.3f;

    [Persistent]
    public float Width { get; set; } = 0.02f;

    /// <summary>Steps shorter than this don't lengthen the trail.</summary>
    [Persistent]
    public float MinStep { get; set; } = 0.002f;

    [Persistent]
    public Color Color { get; set; } = Color.White;

    Texture? IFacing.Picture => SharedMaterial?.Texture;

    public override Bounds LocalBounds => Bounds.Around(CollectionsMarshal.AsSpan(points));

    /// <summary>
    /// The points are world positions already, so the object's pose must not be applied again.
    /// </summary>
    public override Bounds Bounds => LocalBounds;

    /// <summary>The next place starts a new trail.</summary>
    public void Clear()
    {
        points.Clear();
        frames.Clear();
    }

    public void Face(in Sight sight, FaceQuads quads) =>
        ribbon.Face(
            CollectionsMarshal.AsSpan(points),
            (0, Width),
            (Color.WithAlpha(0), Color),
            sight,
            quads
        );

    protected override void OnDisable()
    {
        Clear();
        base.OnDisable();
    }

    internal override void Settle(float jump)
    {
        base.Settle(jump);
        var frame = World.Clock.Frame;
        var old = 0;
        // Marks are added in frame order, so the search stops at the first one young enough.
        while (old < frames.Count && frame - frames[old] > Clock.FramesIn(Seconds))
            old++;
        points.RemoveRange(0, old);
        frames.RemoveRange(0, old);
        var place = Transform.Position;
        // Measured from the last mark, so slow motion adds up: at 0.0015 a tick and a MinStep of
        // 0.002, every second tick leaves a mark. At rest, the trail ages away.
        if (points.Count > 0 && Vector3.Distance(points[^1], place) < MinStep)
            return;
        points.Add(place);
        frames.Add(frame);
    }
}
