using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>A line through points in the world, two of them unless told otherwise.</summary>
public sealed class LineRenderer : Renderer, IFacing
{
    private readonly Ribbon ribbon = new();

    [Persistent]
    public Vector3[] Points { get; set; } = new Vector3[2];

    /// <summary>In metres.</summary>
    [Persistent]
    public float StartWidth { get; set; } = 0.01f;

    [Persistent]
    public float EndWidth { get; set; } = 0.01f;

    [Persistent]
    public Color StartColor { get; set; } = Color.White;

    [Persistent]
    public Color EndColor { get; set; } = Color.White;

    Texture? IFacing.Picture => SharedMaterial?.Texture;

    public override Bounds LocalBounds => Bounds.Around(Points);

    public override Bounds Bounds => LocalBounds;

    public void Face(in Sight sight, FaceQuads quads) =>
        ribbon.Face(Points, (StartWidth, EndWidth), (StartColor, EndColor), sight, quads);
}
