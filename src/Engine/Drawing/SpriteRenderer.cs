using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>A flat picture that stands in the world, facing its object's +z.</summary>
public sealed class SpriteRenderer : Renderer, IFacing
{
    [Persistent]
    public Texture? Texture { get; set; }

    /// <summary>In metres.</summary>
    [Persistent]
    public Vector2 Size { get; set; } = Vector2.One;

    [Persistent]
    public Color Color { get; set; } = Color.White;

    /// <summary>Left and right change places.</summary>
    [Persistent]
    public bool FlipX { get; set; }

    /// <summary>Top and bottom change places.</summary>
    [Persistent]
    public bool FlipY { get; set; }

    Texture? IFacing.Picture => Texture;

    public override Bounds LocalBounds => new(Vector3.Zero, new(Size / 2, 0));

    public void Face(in Sight sight, FaceQuads quads)
    {
        var pose = PoseAt(sight.Blend);
        var half = Size / 2;
        quads.Add(
            Vector3.Transform(new(-half.X, -half.Y, 0), pose),
            Vector3.Transform(new(half.X, -half.Y, 0), pose),
            Vector3.Transform(new(half.X, half.Y, 0), pose),
            Vector3.Transform(new(-half.X, half.Y, 0), pose),
            new(FlipX ? 1 : 0, FlipY ? 1 : 0, FlipX ? -1 : 1, FlipY ? -1 : 1),
            Color
        );
    }
}
