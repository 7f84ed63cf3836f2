using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.App;

/// <summary>
/// The bare wall on which the logo is going to appear. It lies under everything for as long as no camera fills the
/// window, which would be dark while the first scene and its drawings are made.
/// </summary>
internal static class LoadingPicture
{
    private static readonly Color Wall = Color.Hex("FFEFD6");

    public static void Install(World world)
    {
        Show(world);
        world.On(Phase.Picture, () => Show(world), nameof(LoadingPicture));
    }

    private static void Show(World world)
    {
        for (var i = 0; i < world.Picture.Cameras.Count; i++)
            if (world.Picture.Cameras[i].Target == null)
                return;
        var (width, height) = (world.Screen.Width, Screen.Height);
        world.Picture.Quads.Insert(
            0,
            new()
            {
                Color = Wall,
                Uv = Area.Unit,
                LowerRight = new(width, 0, 0),
                UpperRight = new(width, height, 0),
                UpperLeft = new(0, height, 0),
            }
        );
    }
}
