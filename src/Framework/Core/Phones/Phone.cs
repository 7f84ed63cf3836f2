using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

public enum PhoneSystem
{
    Android,
    IOS,
}

/// <summary>What only a phone or a tablet has. A desktop has none of it.</summary>
public sealed class Phone
{
    private static readonly PerWorld<Phone?> current = new();

    /// <summary>None on a desktop.</summary>
    public static Phone? Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    public static bool IsAndroid => Current?.System == PhoneSystem.Android;

    public static bool IsIOS => Current?.System == PhoneSystem.IOS;

    public PhoneSystem System { get; init; }

    public required IPhoneDisplay Display { get; init; }

    public required IScreenRotation Rotation { get; init; }

    public required ITavPermissionHelper Permissions { get; init; }

    public required IExpansionDownloader Downloader { get; init; }

    /// <summary>None: our own dialog asks.</summary>
    public IPopupBridge? Popups { get; init; }

    /// <summary>Only Android has one.</summary>
    public IAppStore? Store { get; init; }
}

public interface IPhoneDisplay
{
    /// <summary>Dots per inch as the system rounds them.</summary>
    float Dpi { get; }

    /// <summary>Dots per inch as they really are, across and upright.</summary>
    Vector2 ExactDpi { get; }

    /// <summary>The part without notches and round corners, in pixels.</summary>
    Area SafeArea { get; }
}

public enum ScreenOrientation
{
    Portrait = 1,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
}

public interface IScreenRotation
{
    /// <summary>Setting it fixes the screen to that orientation; it may be some frames until it reads so.</summary>
    ScreenOrientation Orientation { get; set; }

    /// <summary>Whether the screen may turn that way by itself.</summary>
    bool MayRotateTo(ScreenOrientation orientation);

    void AllowRotationTo(ScreenOrientation orientation, bool isAllowed);
}

/// <summary>The store's downloader of the large file that belongs to the program.</summary>
public interface IExpansionDownloader
{
    string ExpansionFolder { get; }

    void Configure(string packageName, int versionCode);

    void Initialize();

    /// <summary>Opens the store's download screen.</summary>
    void Fetch();

    /// <summary>None while the file is missing.</summary>
    string? MainFileIn(string folder);
}

public interface IAppStore
{
    bool IsAppInstalled(string bundleId);

    /// <param name="packageName">Of the store's app, which is to show the page.</param>
    bool TryOpenAppPageInStore(string url, string packageName);
}

public interface IPopupBridge
{
    /// <param name="answer">Gets the button's index as text: "0" for yes.</param>
    void ShowDialogPopup(
        string title,
        string message,
        string yes,
        string no,
        Action<string> answer
    );
}
