/*
 * Plays the sample screen by touch and checks how its widgets answer. The constructor takes the
 * child of a freshly loaded scene, and the tests tap, drag and wait through it, then read
 * component state by object name. xUnit builds a new instance per test, so no toggle or scroll
 * position carries over, and Dispose closes the scene.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Ui.Scrolling;

namespace Saucepan.Play.Ui;

/// <summary>Presses, turns and scrolls what the sample screen shows.</summary>
public sealed class ScreenTests : IDisposable
{
    private readonly SingleScene game = new("Samples/Screen");
    private readonly Player child;

    public ScreenTests() => child = game.Child;

    [Fact]
    public void A_button_that_asks_again_waits_for_its_answer_and_gives_up()
    {
        var exit = child.Find("Exit").Get<ConfirmableButtonComponent>()!.IsConfirming;

        child.Tap("Exit");
        Assert.True(exit.Value);
        child.Tap("Reset");
        child.Wait(.3);
        game.Picture("asks-again");
        // Had the tap on Reset or the pause ended the question, this tap would ask anew and the
        // value would be true.
        child.Tap("Exit");
        Assert.False(exit.Value);
        child.Tap("Exit");
        child.WaitUntil(() => !exit.Value, "the button to give up", limitSeconds: 5.1);
    }

    [Fact]
    public void One_tool_is_in_the_hand()
    {
        child.Tap("Tool3");
        child.Tap("Tool2");

        // Tool3 was tapped first, so its false shows that choosing Tool2 switched it off.
        Assert.Equal([false, true, false], new[] { "Tool1", "Tool2", "Tool3" }.Select(IsOn));
    }

    [Fact]
    public void The_side_panel_comes_out_and_its_things_can_be_reached()
    {
        // The tap must fail while the panel is in; otherwise the later success would prove nothing
        // about the handle.
        Assert.Throws<InvalidOperationException>(() => child.Tap("Thing2"));

        child.Tap("Handle");
        child.Wait(0.5);

        child.Tap("Thing2");
        Assert.True(IsOn("Box"));
    }

    [Fact]
    public void A_list_button_is_tapped_and_its_list_is_swiped()
    {
        var taps = 0;
        child.Find("View/Content/menu").Get<Button>()!.Clicked.Subscribe(_ => taps++);
        var place = child.PlaceOf(child.Find("View/Content/menu"));

        // The drag starts on the button itself, so it must count as a swipe and not as a click.
        child.Drag(place, place + new Vector2(0, 100));
        Assert.Equal(0, taps);
        child.Tap("View/Content/menu");
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_tapped_star_hops_portraits_take_turns_and_one_platform_is_named()
    {
        var star = child.Find("Card/Star");
        child.Tap(star);
        child.WaitUntil(() => star.Transform.LocalScale.X > 1.05f, "the hop", limitSeconds: 1);
        game.Picture("screen");

        var slides = child.Find("Slides/Frame").Get<ScrollImages>()!;
        // Assert.Single also returns the match, so this both proves that one slide is in the frame
        // and keeps it for comparison.
        var first = Assert.Single(slides.Targets, IsInFrame);
        child.Wait(4);
        Assert.NotSame(first, Assert.Single(slides.Targets, IsInFrame));

        Assert.Single(child.Find("Platform").Children, static label => label.ActiveSelf);

        bool IsInFrame(Transform slide) =>
            MathF.Abs(slide.Position.X - slides._startPivot!.Position.X) < 1;
    }

    public void Dispose() => game.Dispose();

    private bool IsOn(string name) => child.Find(name).Get<StageToggle>()!.IsOn;
}
