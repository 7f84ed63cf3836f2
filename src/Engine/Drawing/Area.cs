/*
 * Keeps a rectangle as corner and size and works out its edges, emptiness and overlap from them.
 */
namespace Saucepan.Engine.Drawing;

/// <summary>An upright rectangle, measured from its lower left corner.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public static readonly Area Unit = new(0, 0, 1, 1);

    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>
    /// All four edges count as inside, so a point on a shared border lies in both areas.
    /// </summary>
    public bool Contains(Vector2 point) =>
        point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Top;

    /// <summary>What both share; empty if they lie apart.</summary>
    public Area Cut(Area other)
    {
        var left = MathF.Max(X, other.X);
        var bottom = MathF.Max(Y, other.Y);
        // Spans 0 to 4 and 3 to 8 share 3 to 4, so width 1; the 0 stops negative sizes.
        return new(
            left,
            bottom,
            MathF.Max(0, MathF.Min(Right, other.Right) - left),
            MathF.Max(0, MathF.Min(Top, other.Top) - bottom)
        );
    }
}
