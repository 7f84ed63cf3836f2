/*
 * Plays the camera sample: rides between two viewpoints, touches through a canvas's camera, and
 * the order of the canvases during a fade. Every test gets a scene of its own, which Dispose
 * closes.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ui;

namespace Saucepan.Play.Cameras;

public sealed class CameraSampleTests : IDisposable
{
    private readonly SingleScene game = new("Samples/Camera");

    [Fact]
    public void The_sign_sends_the_camera_to_the_stove_and_answers_only_through_its_own_camera()
    {
        var camera = game.Find("MainCamera").Get<Camera>()!;
        var sign = game.Find("Sign").Get<Canvas>()!;
        Assert.Same(camera, sign.Camera);
        game.Picture("overview");

        // With the other camera the sign must no longer answer to a touch. The right one is put
        // back before the rides, which tap this sign.
        sign.Camera = game.Find("ScreenCamera").Get<Camera>();
        Assert.False(game.CanTouch("Sign/Stove"));
        sign.Camera = camera;

        Ride("Sign/Stove", "Viewpoints/Stove/Eye");
        game.Picture("stove");
        Ride("Screen/Back", "Viewpoints/Overview/Eye");

        void Ride(string button, string eye)
        {
            game.Child.Tap(button);
            // Long enough for the ride to end, as the camera has to stand within a thousandth of a
            // unit of the viewpoint's eye.
            game.Child.Wait(2.2);
            var miss = camera.Transform.Position - game.Find(eye).Transform.Position;
            Assert.Equal(0, miss.Length(), 1e-3);
        }
    }

    [Fact]
    public void The_screen_camera_puts_the_buttons_before_or_behind_the_mask()
    {
        foreach (var (button, top) in new[] { ("FadeAll", "CameraCanvas"), ("FadeRoom", "Screen") })
        {
            game.Child.Tap(button);
            game.Child.Wait(0.4);
            game.Picture(button);
            var canvases = game.World.Canvases.FromBottom.ToArray().Select(static c => c.Name);
            // The list runs from the bottom up, so the last of the two names is the upper canvas.
            // Other canvases may lie above both.
            Assert.Equal(top, canvases.Last(static name => name is "CameraCanvas" or "Screen"));
            // Lets the fade run out before the next button is tapped.
            game.Child.Wait(1.5);
        }
    }

    public void Dispose() => game.Dispose();
}
