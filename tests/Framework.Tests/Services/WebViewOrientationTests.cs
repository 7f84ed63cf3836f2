/*
 * Opens and closes a web view's orientation on a FakePhone and checks which way the app is asked
 * to turn. A webview-orientation value in the address outranks the configured option, and closing
 * turns the app back to portrait.
 */
using Tav.Base;
using Tav.Base.WebView;
using Tav.Base.WebView.Core;

namespace Saucepan.Framework.Tests.Services;

public sealed class WebViewOrientationTests
{
    /// <summary>
    /// The key is percent-decoded and read without regard to case, and the first of two wins. An
    /// unknown word falls back to the option, while the number 7 asks for no turn even with
    /// Landscape configured.
    /// </summary>
    [Theory]
    [InlineData("?a=1&WebView%2DOrientation=LANDSCAPE", WebViewOrientation.Portrait, true)]
    [InlineData("?webview-orientation=2", WebViewOrientation.FollowApp, true)]
    [InlineData("?webview-orientation=sideways", WebViewOrientation.Landscape, true)]
    [InlineData(
        "?webview-orientation=portrait&webview-orientation=landscape",
        WebViewOrientation.Landscape,
        false
    )]
    [InlineData("?a=1?webview-orientation=landscape", WebViewOrientation.FollowApp, false)]
    [InlineData("?webview-orientation=7", WebViewOrientation.Landscape, false)]
    public void The_address_goes_before_the_options_and_closing_turns_back(
        string query,
        WebViewOrientation configured,
        bool turns
    )
    {
        using var game = new FrameworkGame();
        var phone = new FakePhone();
        phone.Install();
        var helper = new TavBaseWebViewOrientationHelper();
        var done = 0;

        helper.OrientAppForWebView(
            "https://a.invalid/" + query,
            new() { WebViewOrientation = configured },
            () => done++
        );
        Expect(ScreenOrientation.LandscapeLeft);
        helper.Close(() => done++);
        Expect(ScreenOrientation.Portrait);
        // Both callbacks run once, also when nothing turns.
        Assert.Equal(2, done);

        void Expect(ScreenOrientation wanted)
        {
            game.Tick(15);
            Assert.Equal(turns ? wanted : null, phone.Wanted);
            if (turns)
                phone.FinishTurning();
            game.Tick(15);
        }
    }
}
