using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Foundation.Values;

public static class BoundsExtensions
{
    private const float Nothing = 1e-5f;

    /// <summary>Whether the bounds were given a place and a size.</summary>
    public static bool Initialized(this Bounds bounds) =>
        bounds.Center.Length() > Nothing && bounds.Extents.Length() > Nothing;
}
