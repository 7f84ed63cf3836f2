/*
 * Checks what the framework makes of a phone's screen: tablet or not, turning, and the safe area.
 * A FakePhone is installed over the game's window and supplies density, allowed orientations and
 * safe area, while game time drives the waits. Listen records orientation changes in told, the
 * same list that the callbacks write to, so their order can be compared.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base;
using static Tav.Base.ScreenOrientation;

namespace Saucepan.Framework.Tests.Core.Phones;

public sealed class PhoneTests : IDisposable
{
    private readonly FrameworkGame game = new();
    private readonly List<string> told = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The window of 800 by 600 has a diagonal of 1000 pixels, so 170, 159 and 150 dots per inch
    /// make about 5.9, 6.3 and 6.7 inches. At 170 and 150 the plain density decides, whatever the
    /// exact one says. At 159 the exact one does: 151 makes a tablet, 159 doesn't.
    /// </summary>
    [Theory]
    [InlineData(170, 100, false)]
    [InlineData(150, 200, true)]
    [InlineData(159, 151, true)]
    [InlineData(159, 159, false)]
    public void Near_the_border_the_exact_density_tells_a_tablet(
        float dpi,
        float exact,
        bool isTablet
    )
    {
        game.World.Screen.Resize(800, 600);
        Assert.False(TavBaseDeviceInformationHelper.IsTablet());
        new FakePhone { Dpi = dpi, ExactDpi = new(exact) }.Install();
        Assert.Equal(isTablet, TavBaseDeviceInformationHelper.IsTablet());
    }

    [Fact]
    public void A_window_has_a_shape_but_is_never_turned()
    {
        game.World.Screen.Resize(700, 700);
        Assert.False(TavBaseOrientationController.IsLandscape);
        // Without a phone the callback runs inside the call, and no change of orientation is
        // announced.
        Listen().ChangeOrientation(TavBaseOrientationType.Landscape, () => told.Add("done"));
        Assert.Equal(["done"], told);
    }

    [Fact]
    public void A_second_change_ends_the_first_and_waits_for_the_screen()
    {
        var phone = new FakePhone { Allowed = { Portrait, LandscapeLeft } };
        phone.Install();
        var controller = Listen();
        controller.ChangeOrientation(PortraitUpsideDown, () => told.Add("first"));
        game.Tick(2);
        // Landscape leaves the side open, and the phone's allowed list settles it as
        // LandscapeLeft. The two numbers are the seconds to wait before the turn is asked for and
        // after the screen has turned.
        controller.ChangeOrientation(
            TavBaseOrientationType.Landscape,
            () => told.Add("second"),
            new(0.2f, 0.3f)
        );
        game.RunFor(0.15);
        // Only 0.15 of the first 0.2 seconds are over, so the phone still has the wish of the
        // first change.
        Assert.Equal(PortraitUpsideDown, phone.Wanted);
        game.RunFor(2);
        // Two seconds have gone by, but the second wait starts only when the screen has really
        // turned. After 0.25 seconds it is still running, and after 0.4 it is over.
        phone.FinishTurning();
        game.RunFor(0.25);
        Assert.Empty(told);
        game.RunFor(0.15);
        // The callback of the replaced change is never called, and listeners hear of the new
        // orientation before the caller does.
        Assert.Equal(["LandscapeLeft", "second"], told);
        Assert.Equal([LandscapeLeft], phone.Allowed);
        // The upside-down turn never took place, so the last real orientation is Portrait.
        Assert.Equal(Portrait, controller.PreviousScreenOrientation);
    }

    [Fact]
    public void On_Android_panels_keep_to_the_safe_area_once_asked_and_follow_the_screen()
    {
        new FakePhone { SafeArea = new(100, 0, 400, 500) }.Install();
        game.World.Screen.Resize(1000, 500);
        var screen = game.World.Scenes.Persistent.Add("Screen");
        screen.Add<RectTransform>();
        screen.Add(new Canvas { FillsWindow = true });
        var panel = new SceneObject("Panel", screen).Add(RectTransform.Filling());
        // The null entry stands for an empty place in the list and must be skipped.
        var scaler = screen.Add(new TavSafeAreaScaler { panelList = [null, panel] });
        // The phone has a safe area already, but on Android it is left alone until it is asked
        // for.
        Assert.Equal(Vector2.Zero, panel.AnchorMin);

        scaler.EnableSafeAreaForAndroid();
        // The area starts at 100 and is 400 wide, so on a width of 1000 the anchors are 0.1 and
        // 0.5. After the resize to 500 by 1000 they are 100 / 500 = 0.2 and 500 / 500 = 1, with a
        // height of 500 / 1000 = 0.5.
        Assert.Equal(
            (new Vector2(0.1f, 0), new Vector2(0.5f, 1)),
            (panel.AnchorMin, panel.AnchorMax)
        );
        game.World.Screen.Resize(500, 1000);
        Assert.Equal(
            (new Vector2(0.2f, 0), new Vector2(1, 0.5f)),
            (panel.AnchorMin, panel.AnchorMax)
        );
    }

    private TavBaseOrientationController Listen()
    {
        TavBaseOrientationController.Instance.OnScreenOrientationChanged += way =>
            told.Add($"{way}");
        return TavBaseOrientationController.Instance;
    }
}
