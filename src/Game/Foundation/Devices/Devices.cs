using Saucepan.Engine.Ticks;

namespace Saucepan.Game.Foundation.Devices;

/// <summary>The shapes of screen that layouts know.</summary>
public enum AspectRatio
{
    UNKNOWN = 0,
    THREE_BY_TWO = 1,
    FOUR_BY_THREE = 2,
    SIXTEEN_BY_NINE = 3,
    SIXTEEN_BY_TEN = 4,
    SUPER_WIDE = 5,
    TAB = 6,
}

/// <summary>What the game runs on. Every question is answered afresh.</summary>
public static class Devices
{
    // The first that comes near enough counts.
    private static readonly (float Ratio, AspectRatio Name)[] Ratios =
    [
        (4f / 3, AspectRatio.FOUR_BY_THREE),
        (3f / 2, AspectRatio.THREE_BY_TWO),
        (16f / 10, AspectRatio.SIXTEEN_BY_TEN),
        (16f / 9, AspectRatio.SIXTEEN_BY_NINE),
        (13f / 6, AspectRatio.SUPER_WIDE),
        (1024f / 600, AspectRatio.TAB),
    ];

    public static AspectRatio AspectRatio
    {
        get
        {
            var ratio = World.Current.Screen.Ratio;
            foreach (var known in Ratios)
                if (MathF.Abs(known.Ratio - ratio) < 0.05f)
                    return known.Name;
            return AspectRatio.UNKNOWN;
        }
    }
}
