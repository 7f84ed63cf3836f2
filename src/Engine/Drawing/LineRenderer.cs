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

    /// <summary>White, in metres to either side.</summary>
    [Persistent]
    public float Rim { get; set; }

    /// <summary>Lies over all colours but the rim's, as far as its opacity says.</summary>
    [Persistent]
    public Color Glaze { get; set; }

    [Persistent]
    public Color StartColor { get; set; } = Color.White;

    [Persistent]
    public Color EndColor { get; set; } = Color.White;

    Texture? IFacing.Picture => SharedMaterial?.Texture;

    public override Bounds LocalBounds => Bounds.Around(Points);

    public override Bounds Bounds => LocalBounds;

    public void Face(in Sight sight, FaceQuads quads)
    {
        if (Rim > 0)
            ribbon.Face(
                Points,
                (StartWidth + 2 * Rim, EndWidth + 2 * Rim),
                (Color.White, Color.White),
                sight,
                quads
            );
        ribbon.Face(
            Points,
            (StartWidth, EndWidth),
            (Glazed(StartColor), Glazed(EndColor)),
            sight,
            quads
        );
    }

    private Color Glazed(Color color) => Color.Lerp(color, Glaze.WithAlpha(color.A), Glaze.A);
}
