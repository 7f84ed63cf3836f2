/*
 * Covers stage panels on a TestScreen: when InteractivePanel switches its toggle and shows itself,
 * how UITween turns a popup's arrow, and how canvases and panels adapt to the window size. Most
 * tests work through the shared toggle, which Show puts on the panel under test. They differ in
 * whether a result is due at once or only after some ticks, so the ticks between the assertions
 * are part of what is checked.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Panels;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Presentation.Ui;

public sealed class PanelTests : IDisposable
{
    private readonly TestScreen screen = new();
    private readonly StageToggle toggle = new();

    [Fact]
    public void A_panel_follows_the_camera_while_its_stage_is_on()
    {
        var camera = screen.AddCamera();
        var (stove, sink) = (Target(CameraTargetTag.Stove), Target(CameraTargetTag.Sink));
        var recipe = new StageNavigationComponent();
        // Two operations match an idle camera at the stove, and the one that switches on must
        // prevail. In the stage tag, the step is a mask of bits that lets Step1 through here but
        // not Step2, while -1 has every bit set and so admits both stages used below.
        Show(
            new InteractivePanel
            {
                operations =
                [
                    new(true, CameraTargetTag.Stove, CameraState.Idle),
                    new(false, CameraTargetTag.Stove, CameraState.Idle),
                    new(false, CameraTargetTag.Sink, CameraState.Transitioning),
                ],
            },
            new StageTagComponent { State = new((Step)(1 << 1), (Stage)(-1)) }
        );
        screen.Show(screen.Element("Wok", default, new(1), null, recipe, new RecipeTagComponent()));
        screen.Tick();

        Go(stove);
        Assert.False(toggle.IsOn);
        recipe.CurrentStage.Value = new(Step.Step1, Stage.Stage2);
        // A change of stage does nothing by itself; the panel looks at the stage when the camera
        // moves.
        Assert.False(toggle.IsOn);
        Go(stove);
        Assert.True(toggle.IsOn);
        // Step2 is outside the tag's mask, so the trip to the sink must leave the panel as it is.
        // The same trip in Step1 switches it off.
        recipe.CurrentStage.Value = new(Step.Step2, Stage.Stage1);
        Go(sink);
        Assert.True(toggle.IsOn);
        recipe.CurrentStage.Value = new(Step.Step1, Stage.Stage1);
        Go(sink);
        Assert.False(toggle.IsOn);

        void Go(CameraTarget target)
        {
            // Leaving through None makes the camera pass both later states again, even if it
            // already stood idle at this target. The target is set before Transitioning so that
            // both states are met with the new one.
            camera.State.Value = CameraState.None;
            camera.CameraTarget.Value = target;
            camera.State.Value = CameraState.Transitioning;
            camera.State.Value = CameraState.Idle;
        }
    }

    [Fact]
    public void A_panel_without_animator_shows_a_tick_later_and_stays_when_it_is_wanted_again()
    {
        screen.AddCamera();
        var group = new CanvasGroup { Alpha = 0 };
        var panel = Show(new InteractivePanel(), group);
        screen.Tick(3);
        Assert.Equal((false, 0), (panel.ActiveSelf, group.Alpha));

        toggle.IsOn = true;
        Assert.Equal((true, 0), (panel.ActiveSelf, group.Alpha));
        screen.Tick();
        Assert.Equal((1, true), (group.Alpha, group.BlocksRaycasts));

        toggle.IsOn = false;
        // Clicks are refused at once, while the hiding itself takes longer. Switching on before
        // the next tick must call it off, or the panel would vanish within the three ticks below.
        Assert.False(group.BlocksRaycasts);
        toggle.IsOn = true;
        screen.Tick(3);
        Assert.Equal((true, 1, true), (panel.ActiveSelf, group.Alpha, group.Interactable));
    }

    [Fact]
    public void A_panel_that_outlives_the_camera_shows_for_the_next_one()
    {
        var camera = screen.AddCamera();
        var panel = Show(new InteractivePanel(), new CanvasGroup());
        screen.Tick(3);
        // The panel has already met the first camera, so it has to let go of it and find the
        // second one to react to the toggle.
        camera.SceneObject.Destroy();
        screen.Tick();
        screen.AddCamera();

        toggle.IsOn = true;
        Assert.True(panel.ActiveSelf);
    }

    [Fact]
    public void A_popups_arrow_ends_straight_however_fast_it_is_tapped()
    {
        var parent = new StageToggle { IsOn = true };
        var outer = screen.Element("Outer", default, new(400), null, parent);
        var button = screen.Element("Button", new(0, 100), new(50), outer, new Button());
        var arrow = screen.Element("Arrow", new(100, 0), new(50), outer);
        var popup = new UITween { button = button.Get<Button>(), target = arrow };
        screen.Element("Popup", default, new(50), outer, popup, toggle);
        screen.Show(outer);

        screen.Tap(button);
        screen.Tick(3);
        // These two taps come while the arrow is still turning. Three taps in all leave the popup
        // on, so the arrow must end at exactly 180 and not at an angle where a turn was cut short.
        screen.Tap(button);
        screen.Tap(button);
        Assert.True(toggle.IsOn);
        screen.RunFor(1);
        Assert.Equal(180, arrow.Transform.EulerAngles.Z, 0.01f);

        parent.IsOn = false;
        screen.RunFor(1);
        // A stage list may say so once more.
        toggle.isOn.SetAndNotify(false);
        screen.RunFor(1);
        Assert.False(toggle.IsOn);
        Assert.Equal(0, MathF.IEEERemainder(arrow.Transform.EulerAngles.Z, 360), 0.01f);
    }

    // 1920x1080 and wider screens keep the height; 4:3 and odd shapes the width.
    [Theory]
    [InlineData(1024, 768, 0, 0)]
    [InlineData(1920, 1080, 1, 0)]
    [InlineData(2600, 1200, 1, 156)]
    [InlineData(1900, 1000, 0, 0)]
    public void Canvases_and_panels_fit_the_window_whenever_it_changes(
        int width,
        int height,
        float match,
        float inset
    )
    {
        // 0.5 is neither of the expected values, so a scaler that nobody touched fails in every
        // row.
        var scaler = new CanvasScaler { MatchWidthOrHeight = 0.5f };
        var canvas = screen.Element("Scaled", default, default, null, scaler, new Canvas());
        var panel = screen.Element("Panel", default, default, canvas, new PanelAdaptionComponent());
        // With anchors at the corners the offsets are distances from the canvas edges: an inset of
        // 156 shows as 156 on the left and -156 on the right.
        var rect = panel.Get<RectTransform>()!;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        screen.Show(canvas);
        screen.Tick(2);

        // The fit is expected straight from the resize, with no tick in between.
        screen.World.Screen.Resize(width, height);

        Assert.Equal(match, scaler.MatchWidthOrHeight);
        Assert.Equal((new(inset, 0), new(-inset, 0)), (rect.OffsetMin, rect.OffsetMax));
    }

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Places the shared toggle ahead of the given components, so it is meant for one call per
    /// test.
    /// </summary>
    private SceneObject Show(params Component[] components) =>
        screen.Show(screen.Element("Panel", default, new(200), null, [toggle, .. components]));

    private CameraTarget Target(CameraTargetTag tag)
    {
        var target = new CameraTarget { Type = tag };
        screen.Show(screen.Element(tag.ToString(), default, new(1), null, target));
        return target;
    }
}
