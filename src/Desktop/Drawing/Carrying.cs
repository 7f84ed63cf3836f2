using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Keeps what a finger carries right under it: drawn at its newest place, moved on by as much as the finger has moved
/// since the last tick.
/// </summary>
internal sealed class Carrying
{
    private readonly List<(SceneObject Thing, Vector3 Ahead)> carried = [];

    /// <summary>A finger carries something over a tray, a button or the picture in the guest's tablet.</summary>
    public static bool IsOverControl(World world)
    {
        for (var i = 0; i < world.Pointer.Fingers.Count; i++)
        {
            var finger = world.Pointer.Fingers[i];
            if (
                finger.Carried.IsAlive()
                && (
                    finger.Hit is { Object: not null, Camera: null }
                    || IsOverSmallPicture(world, finger.Position)
                )
            )
                return true;
        }
        return false;
    }

    public bool Carries(Renderer renderer) => PoseOf(renderer) != null;

    public void Follow(World world, Camera camera)
    {
        carried.Clear();
        for (var i = 0; i < world.Pointer.Fingers.Count; i++)
        {
            var finger = world.Pointer.Fingers[i];
            if (finger.Carried.OrNull() is not { } thing)
                continue;
            var depth = camera.WorldToScreen(thing.Transform.Position).Z;
            var ahead =
                camera.ScreenToWorld(new(finger.NewestPosition, depth))
                - camera.ScreenToWorld(new(finger.Position, depth));
            carried.Add((thing, ahead));
        }
    }

    public Matrix4x4? PoseOf(Renderer renderer)
    {
        foreach (var (thing, ahead) in carried)
            for (var at = renderer.SceneObject; at != null; at = at.Parent)
                if (at == thing)
                    return renderer.PoseAt(1) * Matrix4x4.CreateTranslation(ahead);
        return null;
    }

    private static bool IsOverSmallPicture(World world, Vector2 place)
    {
        var screen = world.Screen.Picture;
        var share =
            (place - new Vector2(screen.X, screen.Y)) / new Vector2(screen.Width, screen.Height);
        for (var i = 0; i < world.Picture.Cameras.Count; i++)
        {
            var camera = world.Picture.Cameras[i];
            if (
                camera.Target == null
                && camera.Viewport != Area.Unit
                && camera.Viewport.Contains(share)
            )
                return true;
        }
        return false;
    }
}
