/*
 * Renders each camera that has a target into a large picture, shrinks that into a small one and
 * copies the result back into the texture's memory. Both pictures are shared by all cameras and
 * begun anew at each target's size, so one camera is finished before the next starts.
 */
using Raylib_cs;
using Saucepan.Engine.Ticks;
using Texture = Saucepan.Engine.Drawing.Texture;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Takes photographs: what a camera with a target sees goes into that texture's pixels, once a tick, drawn at double
/// size and reduced.
/// </summary>
internal sealed class TargetPainter(CameraPainter cameras) : IDisposable
{
    private readonly SmoothPicture large = new(SmoothPicture.CanMultisample);
    private readonly SmoothPicture small = new();
    private long frame = -1;

    public void Draw(World world)
    {
        // The window can draw several pictures between two ticks; the later ones change nothing
        // here.
        if (frame == world.Clock.Frame)
            return;
        frame = world.Clock.Frame;
        for (var i = 0; i < world.Picture.Cameras.Count; i++)
        {
            var camera = world.Picture.Cameras[i];
            if (camera.Target is not { } target)
                continue;
            var (width, height) = (target.Width, target.Height);
            large.Begin(width * 2, height * 2);
            // What the camera leaves unpainted stays transparent.
            OpenGl.SetClearColor(0, 0, 0, 0);
            OpenGl.Clear(OpenGl.ColorBuffer);
            cameras.Draw(world, camera, 1, large, new(0, 0, width * 2, height * 2));
            small.Begin(width, height);
            large.Show(width, height, small.Framebuffer);
            Rlgl.DisableFramebuffer();
            Take(target);
        }
    }

    public void Dispose()
    {
        large.Dispose();
        small.Dispose();
    }

    // The card's rows begin below, a texture's above.
    private unsafe void Take(Texture target)
    {
        var row = target.Width * 4;
        var pixels = small.Read();
        // Turns the rows over: with a height of 3, row 0 goes to row 2.
        for (var y = 0; y < target.Height; y++)
            new ReadOnlySpan<byte>(pixels + y * row, row).CopyTo(
                target.Pixels.AsSpan((target.Height - 1 - y) * row)
            );
        Raylib.MemFree(pixels);
        // Only after the last row is in, so that the change covers the whole picture.
        target.Changed();
    }
}
