/*
 * Turns the platform name in the build information into an object of the matching class, and tells
 * whether that platform counts as Android or as B2B. CurrentPlatform is held per world and comes
 * from a TavBaseData of its own, so it does not need the root. GetTargetPlatform asks the root's
 * data on each call instead. Both go through the same name switch, and the group questions compare
 * the object's class name with two lists.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Data;
using Tav.Base.Runtime.Platforms;

namespace Tav.Base.Runtime;

/// <summary>For which store or channel this build was made.</summary>
public static class TavBaseRuntimePlatformHelper
{
    /// <summary>
    /// These texts must equal the class names, because Has compares them with GetType().Name. The
    /// name switch follows a renamed class through nameof, but this list would not, and the
    /// platform would drop out without an error.
    /// </summary>
    private static readonly IReadOnlyList<string> AndroidPlatforms =
    [
        "Amazon",
        "BaiduSEM",
        "Google",
        "Huawei",
        "HuaweiKe",
        "KDDI",
        "SamsungKids",
        "TencentAndroid",
        "Oppo",
        "B2BWebsite",
        "Xiaomi",
        "BuBuGao",
        "Vivo",
    ];

    /// <summary>
    /// Each name here is in AndroidPlatforms too, so Vivo answers yes to both questions, Google
    /// only to the Android one, and IOS to neither.
    /// </summary>
    private static readonly IReadOnlyList<string> B2BPlatforms =
    [
        "BaiduSEM",
        "HuaweiKe",
        "B2BWebsite",
        "BuBuGao",
        "Vivo",
    ];

    private static readonly PerWorld<IPlatform?> currentPlatform = new(GetPlatformFromTavBaseData);

    /// <summary>Nothing when the configuration names no known platform.</summary>
    public static IPlatform? CurrentPlatform => currentPlatform.Value;

    public static string GetTargetPlatformString() =>
        TavBase.Instance.RuntimeCoreData.buildInformationData.platform;

    /// <summary>
    /// Makes a new object on each call, so compare results by class and not by reference.
    /// </summary>
    public static IPlatform? GetTargetPlatform() =>
        GetPlatformFromInterfaceName(GetTargetPlatformString());

    /// <summary>The name comes from a text, so only these classes are ever made from it.</summary>
    public static IPlatform? GetPlatformFromInterfaceName(string name) =>
        name switch
        {
            nameof(Amazon) => new Amazon(),
            nameof(B2BWebsite) => new B2BWebsite(),
            nameof(BaiduSEM) => new BaiduSEM(),
            nameof(BuBuGao) => new BuBuGao(),
            nameof(Google) => new Google(),
            nameof(Huawei) => new Huawei(),
            nameof(HuaweiKe) => new HuaweiKe(),
            nameof(IOS) => new IOS(),
            nameof(KDDI) => new KDDI(),
            nameof(Oppo) => new Oppo(),
            nameof(SamsungKids) => new SamsungKids(),
            nameof(TencentAndroid) => new TencentAndroid(),
            nameof(TencentIOS) => new TencentIOS(),
            nameof(Unknown) => new Unknown(),
            nameof(Vivo) => new Vivo(),
            nameof(Xiaomi) => new Xiaomi(),
            _ => null,
        };

    /// <summary>
    /// False also when the configuration names no known platform, so it does not prove an IOS
    /// build.
    /// </summary>
    public static bool IsCurrentPlatformAndroid() => IsAndroidPlatform(CurrentPlatform);

    public static bool IsAndroidPlatform(IPlatform? platform) => Has(AndroidPlatforms, platform);

    public static bool IsCurrentPlatformB2B() => IsB2BPlatform(CurrentPlatform);

    public static bool IsB2BPlatform(IPlatform? platform) => Has(B2BPlatforms, platform);

    private static bool Has(IReadOnlyList<string> names, IPlatform? platform) =>
        platform != null && names.Contains(platform.GetType().Name);

    // Read afresh: the first question may come before the root has its configuration.
    private static IPlatform? GetPlatformFromTavBaseData() =>
        GetPlatformFromInterfaceName(
            new TavBaseData().GetRuntimeCoreData().buildInformationData.platform
        );
}
