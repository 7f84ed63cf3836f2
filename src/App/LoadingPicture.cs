using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.App;

/// <summary>The bare wall on which the logo is going to appear, so that a new window is never black.</summary>
internal static class LoadingPicture
{
    /// <summary>Stays until the next tick.</summary>
    public static void Show(World world)
    {
        var (width, height) = (world.Screen.Width, Screen.Height);
        world.Picture.Quads.Add(
            new()
            {
                Color = Color.Hex("FFEFD6"),
                Uv = Area.Unit,
                LowerRight = new(width, 0, 0),
                UpperRight = new(width, height, 0),
                UpperLeft = new(0, height, 0),
            }
        );
    }
}
