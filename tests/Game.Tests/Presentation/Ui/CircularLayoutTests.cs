/*
 * Checks how CircularLayoutComponent places its children around a centre. The constructor builds a
 * dial with four items and a centre at (10, 20), then shows it. The tests change the layout, the
 * order of children or the dial's rotation and read the positions or tilt that result.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Ui.Circles;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class CircularLayoutTests : IDisposable
{
    private readonly TestScreen screen = new();
    private readonly CircularLayoutComponent layout = new();
    private readonly SceneObject dial;

    public CircularLayoutTests()
    {
        dial = screen.Element("Dial", default, new(1000), null, layout);
        layout.Center = screen.Element("Center", new(10, 20), new(10)).Transform;
        // The items join the dial before it is shown, and an item's index decides its place on the
        // arc.
        for (var i = 0; i < 4; i++)
            screen.Element($"Item{i}", default, new(50), dial);
        screen.Show(dial);
    }

    // 0 degrees is left of the centre; the angle grows over the top, or below it.
    [Theory]
    [InlineData(30, 475, 0, true, 0, -465, 20)]
    [InlineData(30, 475, 0, true, 3, 10, 495)]
    [InlineData(30, 475, 0, false, 3, 10, -455)]
    [InlineData(90, 100, 90, true, 1, 110, 20)]
    public void Children_stand_on_the_arc(
        float angle,
        float distance,
        float offset,
        bool isClockwise,
        int child,
        float x,
        float y
    )
    {
        (layout.Angle, layout.Distance) = (angle, distance);
        (layout.Offset, layout.IsClockwise) = (offset, isClockwise);

        // A child's angle is Offset plus index times Angle. Child 3 at 30 degrees reaches 90,
        // straight above the centre: (10, 20 + 475), or (10, 20 - 475) the other way round. With
        // offset 90 and angle 90, child 1 reaches 180, to the right: (10 + 100, 20). No tick is
        // needed after the properties change.
        var at = dial.Children[child].Get<RectTransform>()!.AnchoredPosition;
        Assert.Equal(x, at.X, 0.01f);
        Assert.Equal(y, at.Y, 0.01f);
    }

    [Fact]
    public void Whoever_changes_places_or_leaves_changes_the_arc_in_the_next_tick()
    {
        screen.Tick();
        var (first, last) = (dial.Children[0], dial.Children[3]);
        var places = dial.Children.Select(child => child.Transform.LocalPosition).ToArray();

        // The last child takes the first place and pushes the former first one to the second.
        last.SiblingIndex = 0;
        screen.Tick();
        Assert.Equal(places[0], last.Transform.LocalPosition);
        Assert.Equal(places[1], first.Transform.LocalPosition);

        // Once the child is gone, the others close the gap and the first returns to its old place.
        last.Destroy();
        screen.Tick(2);
        Assert.Equal(places[0], first.Transform.LocalPosition);
    }

    [Fact]
    public void Children_stay_upright_while_the_arc_turns()
    {
        // The dial turns by 20 degrees, so each child has to turn back by as much to stay upright.
        dial.Transform.LocalEulerAngles = new(0, 0, 20);
        screen.Tick();

        Assert.All(dial.Children, c => Assert.Equal(0, Tilt(c), 0.01f));
    }

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Measures the rotation in the world, not relative to the dial, since the dial's own turn has
    /// to be cancelled out.
    /// </summary>
    private static float Tilt(SceneObject child) =>
        Turn.AngleBetween(Quaternion.Identity, child.Transform.Rotation);
}
