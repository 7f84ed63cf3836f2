using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Particles;

/// <summary>Which way a system's particles look.</summary>
public enum ParticleAlignment
{
    /// <summary>Towards the viewer.</summary>
    View,

    /// <summary>
    /// Along their object's +z, like marks on a surface. The system must simulate in its own space. Such systems keep their
    /// particles while they are hidden, and are drawn in one call if they share material and sorting order.
    /// </summary>
    Local,
}

/// <summary>
/// One of several copies of a particle's picture that lie on top of each other. Each layer is drawn for all particles
/// before the next, so neighbours merge into one shape with one outline and one highlight.
/// </summary>
/// <param name="Size">Share of the particle's size.</param>
/// <param name="Lift">How far above the lowest, as a share of the particle's size.</param>
/// <param name="Shade">From -1 (black) through 0 (the particle's colour) to 1 (white).</param>
public readonly record struct ParticleLayer(float Size, float Lift, float Shade, float Opacity = 1)
{
    internal Color Tint(Color color, float light = 1)
    {
        var shaded = Color.Lerp(color, Shade < 0 ? Color.Black : Color.White, MathF.Abs(Shade));
        return shaded * new Color(light, light, light, Opacity);
    }
}
