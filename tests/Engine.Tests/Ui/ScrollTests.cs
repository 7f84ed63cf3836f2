/*
 * Drives a scroll view and a button inside it with wheel, finger and tap, and reads how far the
 * content has moved. The constructor builds canvas, list, content and button row, and adds the
 * canvas to the persistent scene once the tree is complete. Input goes to the world's pointer and
 * takes effect in the ticks that follow, so the tests tick the host before they look.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Tests.Ui;

/// <summary>A list of 600 behind a window of 200, with a button at its top.</summary>
public sealed class ScrollTests : IDisposable
{
    /// <summary>
    /// On a canvas of 1280 by 800 the list covers heights 300 to 500 and the button's row 400 to
    /// 500, so this is the middle of the row.
    /// </summary>
    private static readonly Vector2 Start = new(640, 450);

    private readonly GameHost host = new();
    private readonly ScrollView view;
    private readonly Button button;
    private int taps;

    public ScrollTests()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add(new RectTransform());
        canvas.Add(new Canvas());
        var list = Element(canvas, new(new(0.5f), default, new(200)));
        var content = Element(list, new(new(0.5f, 1), default, new(200, 600)));
        var element = Element(content, new(new(0.5f, 1), default, new(200, 100)));
        var face = Element(element, RectTransform.Filling());
        button = element.Add(new Button { Face = face.Get<RectTransform>() });
        button.Clicked.Subscribe(_ => taps++);
        view = list.Add(new ScrollView { Content = content.Get<RectTransform>() });
        host.World.Scenes.Persistent.Add(canvas);
    }

    /// <summary>
    /// The content hangs from the list's top edge, so 0 shows its top and 600 - 200 = 400 its end.
    /// </summary>
    private float Scrolled => view.Content!.AnchoredPosition.Y;

    [Fact]
    public void The_wheel_scrolls_up_to_the_ends_and_the_position_counts_from_the_bottom()
    {
        // The steps add up on one view: one notch down gives 70, twenty more would pass the end
        // and stop at 400, and twenty back stop at 0.
        foreach (var (notches, scrolled) in new[] { (-1, 70f), (-20, 400f), (20, 0f) })
        {
            host.World.Pointer.TurnWheel(Start, notches);
            host.Tick();
            Assert.Equal(scrolled, Scrolled, 0.01f);
            Assert.Equal(1 - scrolled / 400, view.VerticalNormalizedPosition, 0.001f);
        }
        view.VerticalNormalizedPosition = 0.25f;
        // The position is 1 at the top and 0 at the bottom, so 0.25 means (1 - 0.25) * 400 = 300.
        Assert.Equal(300, Scrolled, 0.01f);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_second_finger_only_counts_with_multi_touch(bool multiTouch, int expected)
    {
        host.World.Pointer.MultiTouchEnabled = multiTouch;
        // This finger stays down in the corner, away from the list, so the tap that follows is the
        // second touch.
        host.World.Pointer.Press(1, Vector2.Zero);
        new Player(host.World, () => host.Tick()).Tap(Start);
        Assert.Equal(expected, taps);
    }

    [Fact]
    public void A_swipe_scrolls_lets_go_of_the_button_and_coasts_on()
    {
        host.World.Pointer.Press(0, Start);
        host.Tick();
        Assert.True(button.Face!.AnchoredPosition.Y < 0);
        for (var i = 1; i <= 4; i++)
            Move(i * 20);
        // The finger has gone 80, but the first 20 went into starting the drag and didn't move the
        // content.
        Assert.Equal(60, Scrolled, 0.01f);
        host.Tick(8);
        Assert.Equal(0, button.Face.AnchoredPosition.Y);

        // After eight ticks of rest the finger moves again, so that it is in motion when it lets
        // go and the content has a speed to coast with.
        Move(100);
        Move(120);
        host.World.Pointer.Release(0, Start + new Vector2(0, 120));
        host.Tick();
        var released = Scrolled;
        host.RunFor(0.5);
        Assert.True(Scrolled > released + 20);
        Assert.Equal(0, taps);
    }

    [Fact]
    public void Pulled_beyond_its_end_it_gives_way_and_springs_back()
    {
        host.World.Pointer.Press(0, Start);
        host.Tick();
        // Reaching the threshold first starts the drag, so the next move pulls the content. It is
        // at its top already and follows by less than the finger's way.
        Move(-Pointer.DragThreshold);
        Move(-110);
        Assert.InRange(Scrolled, -60, -20);

        host.World.Pointer.Release(0, Start - new Vector2(0, 110));
        host.RunFor(1);

        Assert.Equal(0, Scrolled, 0.01f);
    }

    public void Dispose() => host.Dispose();

    private void Move(float up)
    {
        host.World.Pointer.Move(0, Start + new Vector2(0, up));
        host.Tick();
    }

    private static SceneObject Element(SceneObject parent, RectTransform rect)
    {
        var element = new SceneObject("Element", parent);
        element.Add(rect);
        element.Add(new Image());
        return element;
    }
}
