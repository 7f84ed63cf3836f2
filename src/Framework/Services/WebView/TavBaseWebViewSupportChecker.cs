/*
 * Answers from the platform and the device model whether web views can be used and whether
 * rotation is to be ignored, working both out anew at each call.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Runtime;
using Tav.Base.Runtime.Platforms;

namespace Tav.Base.WebView;

public static class TavBaseWebViewSupportChecker
{
    /// <summary>
    /// Compared as whole, case-sensitive strings, so each model needs its own entry.
    /// </summary>
    private static readonly string[] UnsupportedDevicesForRotation =
    [
        "iPad3,4",
        "iPad3,5",
        "iPad3,6",
    ];

    /// <summary>True everywhere but on iOS before version 10.</summary>
    public static bool IsWebViewSupported() =>
        !Phone.IsIOS || TavBaseVersionChecker.IsEqualOrHigheriOSVersionThan("10");

    public static bool ShouldIgnoreRotationOnDevice() =>
        TavBaseRuntimePlatformHelper.CurrentPlatform is BuBuGao
        || UnsupportedDevicesForRotation.Contains(World.Current.Options.Device.Model);
}
