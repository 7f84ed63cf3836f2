/*
 * Each public method hands its orientation to Open, which opens the same terms page with options
 * that set nothing but the orientation.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Web;

namespace Tav.Base.WebView.Example;

/// <summary>Opens one page in each orientation.</summary>
public sealed class WebViewOrientationExample : Behaviour
{
    private const string Url = $"https://{WebAddress.ShippedHost}/terms";

    public void OpenWebViewFollowApp() => Open(WebViewOrientation.FollowApp);

    public void OpenWebViewLandscape() => Open(WebViewOrientation.Landscape);

    public void OpenWebViewPortrait() => Open(WebViewOrientation.Portrait);

    private static void Open(WebViewOrientation orientation) =>
        TavBaseWebView.OpenCustomizedWebView(Url, new() { WebViewOrientation = orientation });
}
