/*
 * Decides by the model name on iOS and by the screen's diagonal in inches on Android.
 */
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Tells tablets from phones. A desktop is neither.</summary>
public static class TavBaseDeviceInformationHelper
{
    private const string ClassName = nameof(TavBaseDeviceInformationHelper);
    private const string IPadModel = "iPad";
    private const float RarelyAndroidTabletInches = 6;
    private const float NormalAndroidTabletInches = 6.5f;

    public static bool IsTablet() =>
        Phone.Current?.System switch
        {
            PhoneSystem.IOS => World.Current.Options.Device.Model.Contains(IPadModel),
            PhoneSystem.Android => IsAndroidTablet(),
            _ => false,
        };

    /// <summary>
    /// Needs a current phone and throws without one; IsTablet comes here only on Android.
    /// </summary>
    public static bool IsAndroidTablet()
    {
        var pixels = World.Current.Screen.Pixels.Value;
        // 1200 by 1600 pixels have a diagonal of 2000, which at 320 dpi makes 6.25 inches. That is
        // near the border, so the exact density decides: at 300 dpi both ways it is 6.67 inches, a
        // tablet.
        var inches = pixels.Length() / Phone.Current!.Display.Dpi;
        // Near the border the rounded density isn't good enough.
        if (inches is >= RarelyAndroidTabletInches and <= NormalAndroidTabletInches)
            inches = (pixels / GetAndroidDeviceDPI()).Length();
        return inches > NormalAndroidTabletInches;
    }

    public static Vector2 GetAndroidDeviceDPI()
    {
        var dpi = Phone.Current!.Display.ExactDpi;
        TavLogger.Log(ClassName, $"Android xdpi:{dpi.X} ydpi:{dpi.Y}");
        return dpi;
    }
}
