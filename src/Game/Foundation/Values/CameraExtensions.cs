using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Foundation.Values;

public static class CameraExtensions
{
    /// <summary>
    /// Seen from the middle of the screen; the third part is the distance. What lies behind the camera is mirrored, so
    /// that an arrow at the edge of the screen still points towards it.
    /// </summary>
    public static Vector3 GetScreenPosition(this Camera camera, Transform target)
    {
        var middle = new Vector3(camera.World.Screen.Size.Value / 2, 0);
        var place = camera.WorldToScreen(target.Position) - middle;
        return place.Z < 0 ? -place : place;
    }
}
