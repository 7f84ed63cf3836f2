/*
 * Works out which orientation a page gets, has the screen turned before the view shows and turned
 * back when it closes. The address is asked first, then the options, and otherwise the app's
 * orientation stays. Both turning methods take a callback, which runs at once if no turn is needed
 * and is otherwise handed to the orientation controller. The overlay goes on only from that
 * callback, so each path has to pass it on.
 */
using System.Net;

namespace Tav.Base.WebView.Core;

/// <summary>Asks for the orientation that a page wants, and for the old one when it closes. One for each opening.</summary>
public sealed class TavBaseWebViewOrientationHelper
{
    private const string ClassName = nameof(TavBaseWebViewOrientationHelper);
    private const string WebViewOrientationUrlParameter = "webview-orientation";

    private static readonly TavBaseOrientationController.RotationChangeExtraConfig RotationChangeExtraConfig =
        new(0.2f, 0.3f);

    /// <summary>
    /// Read when the helper is created, which must therefore happen before the screen turns. Close
    /// goes back to this value.
    /// </summary>
    private readonly ScreenOrientation before = Controller.Orientation;

    private static TavBaseOrientationController Controller => TavBaseOrientationController.Instance;

    /// <summary>
    /// Looks at the text between the first and second question mark:
    /// "page?a=1&amp;webview-orientation=landscape" gives Landscape. A null address, or one without
    /// parameters, gives FollowApp. The first parameter with the right name decides, even if its
    /// value can't be read.
    /// </summary>
    public static WebViewOrientation GetWebViewOrientationFromUrl(string? url)
    {
        foreach (var parameter in url?.Split('?').ElementAtOrDefault(1)?.Split('&') ?? [])
        {
            // A parameter without an equals sign is skipped. Names are compared after decoding and
            // without regard to case.
            if (
                parameter.Split('=') is not [var name, var value, ..]
                || !WebUtility
                    .UrlDecode(name)
                    .Equals(WebViewOrientationUrlParameter, StringComparison.OrdinalIgnoreCase)
            )
                continue;
            // A failed parse leaves FollowApp, the default value, so after the log entry the
            // options decide as if the parameter weren't there. Numbers parse too: "2" is
            // Landscape, and "7" gives a value that the enum doesn't define.
            if (
                Enum.TryParse(
                    WebUtility.UrlDecode(value),
                    ignoreCase: true,
                    out WebViewOrientation wanted
                )
            )
                TavLogger.Log(ClassName, $"WebView will follow orientation from url: {wanted}");
            else
                TavLogger.LogError(ClassName, "Failed to parse orientation in url: " + url);
            return wanted;
        }
        return WebViewOrientation.FollowApp;
    }

    /// <returns>True if the screen needn't turn.</returns>
    public bool HasCorrectionOrientationForWebView(
        string url,
        TavBaseWebViewConfig webviewConfig,
        out WebViewOrientation targetOrientation
    )
    {
        targetOrientation = GetWebViewOrientationFromUrl(url);
        if (targetOrientation == WebViewOrientation.FollowApp)
        {
            targetOrientation = webviewConfig.WebViewOrientation;
            if (targetOrientation != WebViewOrientation.FollowApp)
                TavLogger.Log(
                    ClassName,
                    $"WebView will follow locally configured orientation: {targetOrientation}"
                );
        }
        // Either landscape side will do, so a screen in LandscapeRight isn't turned to
        // LandscapeLeft. The last case takes undefined values such as 7, for which
        // OrientAppForWebView then asks for the current orientation.
        return targetOrientation switch
        {
            WebViewOrientation.FollowApp => true,
            WebViewOrientation.Portrait => before == ScreenOrientation.Portrait,
            WebViewOrientation.Landscape => before.IsLandscape(),
            _ => false,
        };
    }

    public void OrientAppForWebView(
        string url,
        TavBaseWebViewConfig config,
        Action onOrientationCompleteCallback
    )
    {
        // The target is only worked out if the device allows turning, and only then can the code
        // get past this block.
        if (
            TavBaseWebViewSupportChecker.ShouldIgnoreRotationOnDevice()
            || HasCorrectionOrientationForWebView(url, config, out var target)
        )
        {
            onOrientationCompleteCallback();
            return;
        }
        var wanted = target switch
        {
            WebViewOrientation.Portrait => ScreenOrientation.Portrait,
            WebViewOrientation.Landscape => ScreenOrientation.LandscapeLeft,
            _ => Controller.Orientation,
        };
        Controller.ChangeOrientation(
            wanted,
            onOrientationCompleteCallback,
            RotationChangeExtraConfig
        );
    }

    /// <summary>
    /// Compares just landscape with not landscape, using the orientation at the time of closing. A
    /// change from LandscapeRight to LandscapeLeft isn't undone; one from Portrait to LandscapeLeft
    /// is.
    /// </summary>
    public void Close(Action onOrientationCompleteCallback)
    {
        if (
            TavBaseWebViewSupportChecker.ShouldIgnoreRotationOnDevice()
            || before.IsLandscape() == Controller.Orientation.IsLandscape()
        )
            onOrientationCompleteCallback();
        else
            Controller.ChangeOrientation(
                before,
                onOrientationCompleteCallback,
                RotationChangeExtraConfig
            );
    }
}

internal static class ScreenOrientations
{
    public static bool IsLandscape(this ScreenOrientation orientation) =>
        orientation is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight;
}
