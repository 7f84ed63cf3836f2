/*
 * Checks how presses, moves and releases of fingers become enter, down, drag, up, click and exit
 * events on canvas elements and solid things. Calls on the Pointer hand in raw input, and a host
 * tick turns it into events. Listen writes a thing's events into the shared list, whose order the
 * tests compare. The helpers Press, Move and Release use finger 0 and run one tick each; tests
 * that need several inputs in one tick, or a second finger, call the Pointer directly.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Tests.Pointing;

public sealed class PointerTests : IDisposable
{
    /// <summary>
    /// Elements are placed here in canvas pixels. The carrot's test also needs it to be the point
    /// where the camera looks straight ahead.
    /// </summary>
    private static readonly Vector2 Middle = new(640, 400);

    private readonly GameHost host = new();
    private readonly List<string> heard = [];
    private readonly SceneObject canvas = new("Canvas");

    public PointerTests()
    {
        canvas.Add(new RectTransform());
        canvas.Add(new Canvas());
        host.World.Scenes.Persistent.Add(canvas);
    }

    private Pointer Pointer => host.World.Pointer;

    [Fact]
    public void A_tap_is_told_in_order_and_takes_two_ticks_however_quick_it_was()
    {
        Listen(Element("Button", Middle, 100));
        Pointer.Press(0, Middle);
        // Both inputs arrive before the first tick, yet the release has to wait for the second, so
        // that a tick with the finger down exists in between.
        Pointer.Release(0, Middle);

        host.Tick();
        Assert.Equal(["Button enter", "Button down"], heard);
        host.Tick();

        Assert.Equal(["Button up", "Button click", "Button exit"], heard[2..]);
    }

    [Fact]
    public void A_drag_begins_after_eight_pixels_and_is_summed_up_once_a_tick()
    {
        var knob = Element("Knob", Middle, 100);
        Listen(knob);
        var deltas = new List<Vector2>();
        knob.Pointer().Drag.Subscribe(pointer => deltas.Add(pointer.Delta));
        Press(Middle);
        heard.Clear();

        Move(Middle + new Vector2(7, 0));
        Assert.Empty(heard);
        // No tick follows this move, so it merges with the next one into a single drag event.
        Pointer.Move(0, Middle + new Vector2(9, 0));
        Move(Middle + new Vector2(12, 4));
        // A tick in which the finger stays where it was adds no drag event.
        Move(Middle + new Vector2(12, 4));
        Release(Middle + new Vector2(12, 4));

        // Its own drag doesn't cost the knob its click.
        Assert.Equal(
            ["Knob beginDrag", "Knob drag", "Knob up", "Knob click", "Knob endDrag", "Knob exit"],
            heard
        );
        // Counted from (7, 0), where the last tick left the finger, and not from the press: (12 -
        // 7, 4 - 0).
        Assert.Equal([new(5, 4)], deltas);
    }

    [Fact]
    public void A_list_that_takes_the_drag_takes_the_click_from_its_button()
    {
        var list = Element("List", Middle, 400);
        var button = Element("Button", Middle, 100, list);
        list.Pointer().Drag.Subscribe(_ => heard.Add("List drag"));
        button.Pointer().Click.Subscribe(_ => heard.Add("Button click"));

        Press(Middle);
        // The finger is still on the button, which reaches 50 pixels from its middle, so it is the
        // list's drag that costs the click. Five pixels, as below, are too few for a drag.
        Release(Middle + new Vector2(0, 20));
        Assert.Equal(["List drag"], heard);

        Press(Middle);
        Release(Middle + new Vector2(0, 5));
        Assert.Equal(["List drag", "Button click"], heard);
    }

    [Fact]
    public void Only_the_topmost_thing_counts_and_a_bare_image_blocks()
    {
        Listen(Element("Button", Middle, 100));
        var cover = Element("Cover", Middle, 50);

        Tap(Middle);
        Assert.Empty(heard);
        // The cover reaches 25 pixels from the middle and the button 50, so 40 pixels aside the
        // button lies bare.
        Tap(Middle + new Vector2(40, 0));
        Assert.Contains("Button click", heard);

        heard.Clear();
        // The cover lies on top because it was made later. It blocks through its image alone,
        // without a listener.
        cover.Get<Image>()!.RaycastTarget = false;
        Tap(Middle);
        Assert.Contains("Button click", heard);
    }

    [Fact]
    public void Released_elsewhere_there_is_no_click_but_the_release_reaches_who_was_pressed()
    {
        Listen(Element("Left", new(300, 400), 100));
        Listen(Element("Right", new(900, 400), 100));

        Press(new(300, 400));
        heard.Clear();
        // The jump and the release share one tick. The movement is told first, which starts a drag
        // on Left, and then the release. Right sees the finger come and go but hears no up, since
        // the press wasn't its own.
        Release(new(900, 400));

        Assert.Equal(
            [
                "Left exit",
                "Right enter",
                "Left beginDrag",
                "Left drag",
                "Left up",
                "Left endDrag",
                "Right exit",
            ],
            heard
        );
    }

    [Fact]
    public void What_vanishes_when_it_is_pressed_leaves_no_click_to_what_lies_below()
    {
        var list = Element("List", Middle, 400);
        var button = Element("Button", Middle, 100, list);
        Listen(list);
        Listen(button);
        button.Pointer().Down.Subscribe(_ => button.SetActive(false));

        Press(Middle);
        // Twenty pixels would start a drag on the list if the press had passed down to it.
        Move(Middle + new Vector2(20, 0));
        Release(Middle);

        Assert.Equal(["Button enter", "Button down", "List enter", "List exit"], heard);
    }

    [Fact]
    public void Two_fingers_press_two_things_and_each_has_its_own_record()
    {
        Listen(Element("Left", new(300, 400), 100));
        Listen(Element("Right", new(900, 400), 100));

        Pointer.Press(0, new(300, 400));
        Pointer.Press(1, new(900, 400));
        host.Tick();
        Assert.Equal([0, 1], Pointer.Fingers.Select(finger => finger.Finger));
        heard.Clear();
        Pointer.Release(1, new(900, 400));
        host.Tick();

        Assert.Equal(["Right up", "Right click", "Right exit"], heard);
        // One finger lifting doesn't count as WentUp while the other still holds.
        Assert.False(Pointer.WentUp);
        Assert.True(Pointer.Fingers[0].IsDown);
    }

    [Fact]
    public void A_thing_for_one_finger_hears_others_only_when_that_one_has_lifted()
    {
        var crank = Element("Crank", Middle, 100);
        Listen(crank);
        crank.SinglePointer();
        Press(Middle);
        Pointer.Press(1, Middle);
        host.Tick();
        heard.Clear();

        // Far enough for a drag, but finger 0 holds the crank, so the list below shows nothing of
        // it.
        Pointer.Move(1, Middle + new Vector2(20, 0));
        host.Tick();
        Release(Middle);
        Assert.Equal(["Crank up", "Crank click", "Crank exit"], heard);
        heard.Clear();
        // This finger's press was not taken, so its release brings neither up nor click, just the
        // exit.
        Pointer.Release(1, Middle);
        host.Tick();
        Assert.Equal(["Crank exit"], heard);

        Tap(Middle);
        Assert.Contains("Crank click", heard);
    }

    [Fact]
    public void Elements_cover_solid_things_and_the_camera_reaches_what_its_mask_allows()
    {
        var camera = new SceneObject("Camera");
        camera.Add(new Camera());
        var raycaster = camera.Add(new PointerRaycaster());
        host.World.Scenes.Persistent.Add(camera);
        var carrot = new SceneObject("Carrot") { Layer = 9 };
        carrot.Add(new BoxCollider { Size = new(0.2f) });
        carrot.Transform.Position = new(0, 0, -2);
        host.World.Scenes.Persistent.Add(carrot);
        Listen(carrot);

        Tap(Middle);
        Assert.Contains("Carrot click", heard);
        Assert.Equal(carrot, Pointer.Selected);

        heard.Clear();
        // The mask has one bit per layer. Bit 3 leaves out the carrot on layer 9, while bit 9
        // further down lets it in again, so that there the button alone can be what keeps the tap
        // from it.
        raycaster.EventMask = 1 << 3;
        Tap(Middle);
        Assert.Empty(heard);

        raycaster.EventMask = 1 << 9;
        Listen(Element("Button", Middle, 100));
        Tap(Middle);
        Assert.DoesNotContain("Carrot click", heard);
    }

    [Fact]
    public void Minimising_the_window_ends_a_drag_without_a_click()
    {
        Listen(Element("Knob", Middle, 100));
        Press(Middle);
        Move(Middle + new Vector2(20, 0));
        heard.Clear();

        // The pause itself ends the press: the events are there before another tick has run. The
        // finger is still over the knob, yet no click comes.
        host.World.Pause(true);

        Assert.Equal(["Knob up", "Knob endDrag", "Knob exit"], heard);
        host.World.Pause(false);
        host.Tick();
        Assert.Empty(Pointer.Fingers);
        // The release made by the pause can still be seen in the first tick after it.
        Assert.True(Pointer.WentUp);
    }

    public void Dispose() => host.Dispose();

    private void Press(Vector2 at)
    {
        Pointer.Press(0, at);
        host.Tick();
    }

    private void Move(Vector2 to)
    {
        Pointer.Move(0, to);
        host.Tick();
    }

    private void Release(Vector2 at)
    {
        // The place may differ from the last one; the release then counts as a movement too and
        // can start a drag.
        Pointer.Release(0, at);
        host.Tick();
    }

    private void Tap(Vector2 at)
    {
        Press(at);
        Release(at);
    }

    private SceneObject Element(string name, Vector2 at, float size, SceneObject? parent = null)
    {
        // Without a parent the element hangs directly under the canvas. Among siblings the later
        // one covers the earlier.
        var element = new SceneObject(name, parent ?? canvas);
        element.Add(new RectTransform(new(0.5f), default, new(size)));
        element.Add(new Image());
        element.Transform.Position = new(at, 0);
        return element;
    }

    private void Listen(SceneObject thing)
    {
        // Each kind of event has its own stream, so the order in the list is that of the telling
        // and not of these subscriptions.
        var streams = thing.Pointer();
        streams.Enter.Subscribe(_ => heard.Add($"{thing.Name} enter"));
        streams.Down.Subscribe(_ => heard.Add($"{thing.Name} down"));
        streams.BeginDrag.Subscribe(_ => heard.Add($"{thing.Name} beginDrag"));
        streams.Drag.Subscribe(_ => heard.Add($"{thing.Name} drag"));
        streams.Up.Subscribe(_ => heard.Add($"{thing.Name} up"));
        streams.Click.Subscribe(_ => heard.Add($"{thing.Name} click"));
        streams.EndDrag.Subscribe(_ => heard.Add($"{thing.Name} endDrag"));
        streams.Exit.Subscribe(_ => heard.Add($"{thing.Name} exit"));
    }
}
