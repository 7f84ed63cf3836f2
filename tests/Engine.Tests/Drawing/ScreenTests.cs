/*
 * Checks how a window's size becomes the logical picture with its bars, and how a camera maps
 * world places to the screen and back. Both tests use the World of one GameHost, which xUnit
 * creates anew for each case, so a resized screen doesn't reach the next.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Tests.Drawing;

public sealed class ScreenTests : IDisposable
{
    private readonly GameHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// At 3000 by 1000 the scale is 1000 / 800 = 1.25, so the widest picture takes 1733.333 * 1.25
    /// = 2166.667 pixels, and half of the rest is 416.667.
    /// </summary>
    [Theory]
    [InlineData(1280, 800, 1280, 0, 0)]
    [InlineData(640, 400, 1280, 0, 0)]
    // Too wide: bars beside the picture. Too high: bars above and below.
    [InlineData(3000, 1000, 1733.333, 416.667, 0)]
    [InlineData(800, 1000, 1066.667, 0, 200)]
    public void Follows_the_windows_shape_within_limits(
        int width,
        int height,
        float logicalWidth,
        float barLeft,
        float barBelow
    )
    {
        host.World.Screen.Resize(width, height);

        Assert.Equal(logicalWidth, host.World.Screen.Width, 0.01f);
        Assert.Equal(barLeft, host.World.Screen.Filled.X, 0.01f);
        Assert.Equal(barBelow, host.World.Screen.Filled.Y, 0.01f);
        // Window places count down from the top, screen places up from the picture's lower left
        // corner.
        var corner = host.World.Screen.FromWindow(new(barLeft, height - barBelow), height);
        Assert.Equal(0, corner.Length(), 0.01f);
    }

    [Theory]
    [InlineData(0, 0, 1, 1, 0)]
    [InlineData(0.25f, 0.5f, 0.5f, 0.5f, 0)]
    [InlineData(0, 0, 1, 1, 0.4f)]
    public void Cameras_find_their_way_between_screen_and_world(
        float x,
        float y,
        float width,
        float height,
        float parallelHeight
    )
    {
        var eye = host.World.Scenes.Persistent.Add("Eye");
        var camera = eye.Add(
            new Camera { Viewport = new(x, y, width, height), ParallelHeight = parallelHeight }
        );
        eye.Transform.Position = new(1, 2, 3);
        eye.Transform.Rotation = Turn.LookCamera(new(-1, -0.5f, -2));

        // The camera looks against Forward, hence the minus.
        var ahead = eye.Transform.Position - eye.Transform.Forward * 2;
        // The second viewport gives (0.25 + 0.25) * 1280 = 640 and (0.5 + 0.25) * 800 = 600, at
        // depth 2.
        var middle = new Vector3((x + width / 2) * 1280, (y + height / 2) * 800, 2);
        Assert.Equal(0, Vector3.Distance(middle, camera.WorldToScreen(ahead)), 0.01f);

        var aside = ahead + eye.Transform.Right * 0.1f + eye.Transform.Up * 0.05f;
        var seen = camera.WorldToScreen(aside);
        Assert.True(seen.X > middle.X && seen.Y > middle.Y, "right is right, and up is up");
        Assert.Equal(0, Vector3.Distance(aside, camera.ScreenToWorld(seen)), 0.001f);
        var ray = camera.ScreenRay(new(seen.X, seen.Y));
        // The dot product is the distance to the ray's nearest point only if Direction has length
        // 1.
        var nearest = ray.At(Vector3.Dot(aside - ray.Origin, ray.Direction));
        Assert.Equal(0, Vector3.Distance(aside, nearest), 0.001f);
    }
}
