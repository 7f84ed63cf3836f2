using Saucepan.Engine.Drawing;

namespace Saucepan.Game.Foundation.Values;

public static class ColorExtensions
{
    /// <summary>A mixture with that share of the source in it.</summary>
    public static Color Blend(this Color source, Color blend, float proportion = 0.5f) =>
        Color.Lerp(blend, source, Math.Clamp(proportion, 0, 1));

    /// <summary>Mixes the colours alone; the result covers as much as both together.</summary>
    public static Color BlendRGB(this Color source, Color blend, float proportion = 0.5f) =>
        source.Blend(blend, proportion).WithAlpha(Math.Clamp(source.A + blend.A, 0, 1));
}
