/*
 * Reports each permission as neither held nor requestable. The events are raised only by the two
 * OnRequestPermission methods, which pass on the text they are given unchanged. HasPermission and
 * RequestPermission do no more than log an error for a type outside the four listed.
 */
using static Tav.Base.TavPermissionType;

namespace Tav.Base;

/// <summary>Has no plug-in to ask, and only hands on the answers that one would send.</summary>
public sealed class TavPermissionHelperIOS : ITavPermissionHelper
{
    public event Action<string>? OnAuthorized;

    public event Action<string>? OnDenied;

    public void OnRequestPermissionAuthorizedIOS(string permission) =>
        OnAuthorized?.Invoke(permission);

    public void OnRequestPermissionDeniedIOS(string permission) => OnDenied?.Invoke(permission);

    public void ShowAppSettings() { }

    public bool HasPermission(TavPermissionData permission)
    {
        LogIfUnknown(permission);
        return false;
    }

    public void RequestPermission(TavPermissionData permission) => LogIfUnknown(permission);

    public bool CanRequestPermission(TavPermissionData permission) => false;

    private static void LogIfUnknown(TavPermissionData permission)
    {
        // The brackets are needed: without them "not" would apply to Camera alone, and Camera
        // would be the only type excluded.
        if (
            permission.permissionType
            is not (Camera or Microphone or IOSPhotoLibrary or IOSNotification)
        )
            TavLogger.LogError(
                "TavPermission",
                "IOS platform don't have this permission! Please check the permission belongs to IOS platform!"
            );
    }
}
