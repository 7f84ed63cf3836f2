/*
 * Drives RotatePanelComponent by dragging a finger around a disc on a TestScreen. The constructor
 * builds hub, disc and camera; the theory then grips the dial, leads the finger through a list of
 * angles and reads the disc twice, first under the finger and then 3 s after release.
 */
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Ui.Panels;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class DialTests : IDisposable
{
    private readonly TestScreen screen = new();
    private readonly SceneObject disc;

    public DialTests()
    {
        disc = screen.Element("Disc", default, new(400));
        var panel = new RotatePanelComponent { range = new(-90, 90) };
        panel.Center.Value = screen.Element("Hub", default, new(1)).Transform;
        panel.Target.Value = disc.Transform;
        disc.Add(panel);
        screen.AddCamera();
        screen.Show(disc);
    }

    // Clockwise degrees from the top: where the finger goes, and where the disc comes to rest.
    [Theory]
    [InlineData(new float[] { 20, 45 }, 60)]
    [InlineData(new float[] { 50, 45 }, 0)]
    [InlineData(new float[] { -20, -45 }, -60)]
    [InlineData(new float[] { 40, 80, 120 }, 90)]
    public void It_turns_with_the_finger_and_settles_in_the_next_notch(float[] way, float rest)
    {
        screen.Press(At(0));
        // The dial is gripped where the drag begins.
        screen.Move(At(0) + new Vector2(0, -20));
        foreach (var degrees in way)
            screen.Move(At(degrees));
        // 120 degrees lies past the range, so the disc has to stop at 90; no row goes below -90,
        // so only the upper end is clamped.
        var last = way[^1] > 90 ? 90 : way[^1];
        Assert.Equal(last, Angle, 0.01f);

        screen.Release(At(way[^1]));
        screen.RunFor(3);

        Assert.Equal(rest, Angle, 0.01f);
    }

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Z falls as the disc turns clockwise, so the sign is flipped and the remainder brings it near
    /// zero: a Z of 300 gives 60.
    /// </summary>
    private float Angle => MathF.IEEERemainder(-disc.Transform.EulerAngles.Z, 360);

    private static Vector2 At(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector2(640, 400) + 150 * new Vector2(sin, cos);
    }
}
