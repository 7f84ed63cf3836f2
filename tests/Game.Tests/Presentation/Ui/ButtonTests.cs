/*
 * Checks the click sound of buttons, the tap event of those with an ID, the hints that a tap sets
 * off, and the time limit of a confirmation. Add shows a button on the test screen, and the tests
 * press it or let time run. Results come from the list of heard events or, through Shows, from the
 * animator's parameters.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Ui.Buttons;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class ButtonTests : IDisposable
{
    private readonly TestScreen screen = new();
    private readonly List<string> heard = [];

    public ButtonTests()
    {
        // Subscribed before any button exists; otherwise the "new Reset" announcement would be
        // missed. All three kinds of event share one list, so their order can be checked as well.
        screen.Events.OnEvent<AudioEvent>().Subscribe(sound => heard.Add(sound.EventName));
        screen
            .Events.OnEvent<PointerClickEvent>()
            .Subscribe(click => heard.Add($"{click.ID} on {click.Sender.Name}"));
        screen.Events.OnEvent<PointerAddedEvent>().Subscribe(added => heard.Add($"new {added.ID}"));
    }

    [Fact]
    public void A_button_sounds_when_pressed_and_tells_its_tap_when_released()
    {
        var known = Add("Bin", new(0, 0), new ButtonComponent { ID = ButtonID.Reset });
        // Without a ButtonComponent the page isn't announced, and its tap gives the click sound
        // but no tap event.
        var plain = Add("Page", new(200, 0));
        Assert.Equal(["new Reset"], heard);

        // Bin, placed at (0, 0), lies under this point of the screen. Pressing makes the sound,
        // and the tap is told on release.
        screen.Press(new(640, 400));
        Assert.Equal(["uiClick"], heard[1..]);
        screen.Release(new(640, 400));
        Assert.Equal(["uiClick", "Reset on Bin"], heard[1..]);

        screen.Tap(plain);
        Assert.Equal(["uiClick"], heard[3..]);
        // A button that isn't interactable still sounds and still reports its tap.
        known.Get<Button>()!.Interactable = false;
        screen.Tap(known);
        Assert.Equal(["uiClick", "Reset on Bin"], heard[4..]);
    }

    [Fact]
    public void A_tap_makes_every_hintable_button_beckon_but_the_tapped_and_the_hidden_one()
    {
        // Buttons are 100 wide and stand 150 apart, so a tap meets just one of them.
        var buttons = Enumerable
            .Range(0, 3)
            .Select(i => Add($"Button{i}", new(i * 150, 0), new HintableComponent(), Animator()))
            .ToArray();
        buttons[2].SetActive(false);

        screen.Tap(buttons[0]);

        Assert.Equal([false, true, false], buttons.Select(b => Shows(b, "IsHinting")));
    }

    [Fact]
    public void A_button_waits_five_seconds_for_its_second_tap_however_often_it_is_told_to()
    {
        var confirmable = new ConfirmableButtonComponent();
        var button = Add("Exit", default, confirmable, Animator());

        confirmable.IsConfirming.Value = true;
        screen.RunFor(4);
        // Telling it again at 4 s must not restart the wait: it is still confirming at 4.9 s and
        // has ended at 5 s, not at 9 s.
        confirmable.IsConfirming.SetAndNotify(true);
        Assert.True(Shows(button, "IsConfirming"));
        screen.RunFor(0.9);
        Assert.True(confirmable.IsConfirming.Value);
        screen.RunFor(0.1);
        Assert.False(confirmable.IsConfirming.Value || Shows(button, "IsConfirming"));

        confirmable.IsConfirming.Value = true;
        screen.RunFor(2);
        // Switching off and on does start a new wait. Four seconds later, 6 s after the first
        // start, the first wait would have ended already, so it must have been cancelled.
        confirmable.IsConfirming.Value = false;
        confirmable.IsConfirming.Value = true;
        screen.RunFor(4);
        Assert.True(confirmable.IsConfirming.Value);
    }

    public void Dispose() => screen.Dispose();

    private SceneObject Add(string name, Vector2 at, params Component[] components) =>
        screen.Show(screen.Element(name, at, new(100), null, [new Button(), .. components]));

    /// <summary>
    /// Both parameters are declared for each animator, so one controller serves the hint test and
    /// the confirmation test.
    /// </summary>
    private static Animator Animator()
    {
        var controller = new AnimatorController("Button");
        controller.Bool("IsHinting");
        controller.Bool("IsConfirming");
        controller.Layer("Base Layer").State("Rest");
        return new Animator { Controller = controller };
    }

    /// <summary>
    /// Animator is written out in full because the method of that name above hides the type here.
    /// </summary>
    private static bool Shows(SceneObject button, string parameter) =>
        button.Get<Animator>()!.GetBool(Engine.Animation.Animator.Hash(parameter));
}
