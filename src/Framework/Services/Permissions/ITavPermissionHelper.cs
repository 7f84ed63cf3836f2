namespace Tav.Base;

/// <summary>One platform's permissions. Both events tell the permission's type.</summary>
public interface ITavPermissionHelper
{
    event Action<string> OnAuthorized;

    event Action<string> OnDenied;

    void ShowAppSettings();

    bool HasPermission(TavPermissionData permission);

    void RequestPermission(TavPermissionData permission);

    /// <summary>Whether the system would still ask the user.</summary>
    bool CanRequestPermission(TavPermissionData permission);
}
