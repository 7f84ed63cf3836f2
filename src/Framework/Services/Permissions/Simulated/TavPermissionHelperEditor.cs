/*
 * Answers permission calls from two settings entries per permission type: one whose presence means
 * granted, and one that holds the last status by name. RequestPermission repeats a stored answer
 * at once and opens the request popup for a known type that has none. Both ways end in Report,
 * which stores the answer and raises the matching event.
 */
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>Stands in for a device's permissions, with two popups and the settings store.</summary>
public sealed class TavPermissionHelperEditor : ITavPermissionHelper
{
    private const string HasKey = "HasPermission";
    private const string StatusKey = "RequestPermission";

    /// <summary>
    /// Types whose request popup is still open; Report takes them out again.
    /// </summary>
    private readonly HashSet<string> beingAsked = [];

    public event Action<string>? OnAuthorized;

    public event Action<string>? OnDenied;

    private static SettingsStore Settings => World.Current.Settings;

    public void ShowAppSettings() => TavPermissionEditorAppSettingsPopUp.Show();

    public bool HasPermission(TavPermissionData permission) => IsGranted(CheckedType(permission));

    public bool CanRequestPermission(TavPermissionData permission) =>
        StatusOf(CheckedType(permission)) == nameof(TavPermissionStatus.NotDetermined);

    public void RequestPermission(TavPermissionData permission)
    {
        var type = CheckedType(permission);
        switch (StatusOf(type))
        {
            case nameof(TavPermissionStatus.Authorized):
                Report(type, isGranted: true);
                break;
            case nameof(TavPermissionStatus.Denied):
                Report(type, isGranted: false);
                break;
            // Add returns false while this type's popup is open, so a repeated request opens no
            // second one and the first popup's event serves both.
            case nameof(TavPermissionStatus.NotDetermined) when beingAsked.Add(type):
                TavPermissionEditorRequestPopUp.Show(type, isGranted => Report(type, isGranted));
                break;
        }
    }

    internal static bool IsGranted(string type) => Settings.Has(HasKey + type);

    /// <summary>
    /// For CAMERA, a grant sets HasPermissionCAMERA to "true" and RequestPermissionCAMERA to
    /// "Authorized"; a refusal deletes the first and sets the second to "Denied".
    /// </summary>
    internal static void Store(string type, bool isGranted)
    {
        // IsGranted tests for the key and not its value, so a refusal has to delete it.
        if (isGranted)
            Settings.Set(HasKey + type, "true");
        else
            Settings.Delete(HasKey + type);
        Settings.Set(
            StatusKey + type,
            (isGranted ? TavPermissionStatus.Authorized : TavPermissionStatus.Denied).ToString()
        );
    }

    /// <summary>Empty for an unknown type.</summary>
    private static string StatusOf(string type) =>
        Settings.GetString(
            StatusKey + type,
            TavPermissionType.IsKnownOnAndroid(type)
                ? nameof(TavPermissionStatus.NotDetermined)
                : ""
        );

    /// <summary>
    /// An unknown type is logged but still returned, and the lookups go on with it.
    /// </summary>
    private static string CheckedType(TavPermissionData permission)
    {
        if (!TavPermissionType.IsKnownOnAndroid(permission.permissionType))
            TavLogger.Log(
                "Editor platform don't have this permission! Please check the permission belongs to Editor platform!"
            );
        return permission.permissionType;
    }

    private void Report(string type, bool isGranted)
    {
        beingAsked.Remove(type);
        if ((isGranted ? OnAuthorized : OnDenied) is not { } tell)
            return;
        // Stored before the event, so that a listener that calls HasPermission sees the new
        // answer.
        Store(type, isGranted);
        tell(type);
    }
}
