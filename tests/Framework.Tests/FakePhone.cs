/*
 * Plays the display, rotation, permission, download and store services of a phone. Install puts
 * one object into Phone.Current in these roles; code under test then reaches it through the
 * interfaces, while the test sets its answers and reads what it has noted. Requests do not
 * complete by themselves: the test ends a turn with FinishTurning and a permission request with
 * Answer.
 */
using Saucepan.Engine.Drawing;
using Tav.Base;

namespace Saucepan.Framework.Tests;

/// <summary>An Android phone that notes what it is asked for. Its screen turns only when a test says so.</summary>
internal sealed class FakePhone
    : IPhoneDisplay,
        IScreenRotation,
        ITavPermissionHelper,
        IExpansionDownloader,
        IAppStore
{
    private ScreenOrientation orientation = ScreenOrientation.Portrait;

    public event Action<string>? OnAuthorized;

    public event Action<string>? OnDenied;

    public List<string> Calls { get; } = [];

    public float Dpi { get; init; }

    public Vector2 ExactDpi { get; init; }

    public Area SafeArea { get; set; }

    public ScreenOrientation? Wanted { get; private set; }

    /// <summary>
    /// Setting it only notes the wish in Wanted. The value that is read stays the old one until
    /// FinishTurning.
    /// </summary>
    public ScreenOrientation Orientation
    {
        get => orientation;
        set => Wanted = value;
    }

    public HashSet<ScreenOrientation> Allowed { get; } = [];

    public bool HasPermission { get; set; }

    public bool CanRequestPermission { get; set; }

    public bool HasFile { get; set; }

    public (string Name, int Version) Package { get; private set; }

    public string ExpansionFolder => "obb";

    /// <summary>
    /// Replaces whatever phone was current before. Systems other than Android get no store, so
    /// IsAppInstalled cannot be asked there.
    /// </summary>
    public void Install(PhoneSystem system = PhoneSystem.Android) =>
        Phone.Current = new()
        {
            System = system,
            Display = this,
            Rotation = this,
            Permissions = this,
            Downloader = this,
            Store = system == PhoneSystem.Android ? this : null,
        };

    public bool IsAppInstalled(string bundleId) => bundleId == "installed";

    public bool TryOpenAppPageInStore(string url, string packageName)
    {
        Calls.Add($"{packageName} shows {url}");
        return true;
    }

    /// <summary>
    /// An orientation must have been set before, as Value throws on null.
    /// </summary>
    public void FinishTurning() => orientation = Wanted!.Value;

    public void Answer(bool isGranted)
    {
        // Set before the event is raised, so that a handler which asks for the permission already
        // gets the new answer.
        HasPermission = isGranted;
        (isGranted ? OnAuthorized : OnDenied)?.Invoke("WRITE_EXTERNAL_STORAGE");
    }

    public bool MayRotateTo(ScreenOrientation way) => Allowed.Contains(way);

    /// <summary>
    /// Add and Remove both return a bool, which the discard takes, so that one expression can do
    /// either.
    /// </summary>
    public void AllowRotationTo(ScreenOrientation way, bool isAllowed) =>
        _ = isAllowed ? Allowed.Add(way) : Allowed.Remove(way);

    /// <summary>
    /// Implemented explicitly because the property already has this name. The answer is the same
    /// for whichever permission is asked about.
    /// </summary>
    bool ITavPermissionHelper.HasPermission(TavPermissionData permission) => HasPermission;

    bool ITavPermissionHelper.CanRequestPermission(TavPermissionData permission) =>
        CanRequestPermission;

    public void RequestPermission(TavPermissionData permission) => Calls.Add("request");

    public void ShowAppSettings() => Calls.Add("settings");

    public void Configure(string packageName, int versionCode) =>
        Package = (packageName, versionCode);

    public void Initialize() { }

    public void Fetch() => Calls.Add("fetch");

    public string? MainFileIn(string folder) => HasFile ? folder + "/main.obb" : null;
}
