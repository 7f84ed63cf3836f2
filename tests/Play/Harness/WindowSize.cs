namespace Saucepan.Play.Harness;

/// <summary>A window's size in pixels.</summary>
public readonly record struct WindowSize(int Width, int Height)
{
    public static WindowSize Usual => new(1280, 800);

    /// <summary>4:3, the narrowest without bars.</summary>
    public static WindowSize Narrow => new(960, 720);

    /// <summary>13:6, the widest without bars.</summary>
    public static WindowSize Wide => new(1560, 720);

    public static WindowSize Tall => new(660, 990);

    /// <summary>From "4:3", "13:6", "tall" or "800x500"; null for anything else.</summary>
    public static WindowSize? Parse(string text) =>
        text.Split('x') switch
        {
            ["4:3"] => Narrow,
            ["13:6"] => Wide,
            ["tall"] => Tall,
            [var x, var y]
                when int.TryParse(x, out var width)
                    && int.TryParse(y, out var height)
                    && width >= 640
                    && height >= 400 => new(width, height),
            _ => null,
        };

    public override string ToString() => $"{Width}x{Height}";
}
