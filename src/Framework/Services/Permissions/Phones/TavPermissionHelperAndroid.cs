/*
 * Translates between the game's short permission types and Android's full names, and leaves the
 * work to a plug-in. A type "CAMERA" goes out as "android.permission.CAMERA". The answer to a
 * request returns through TavPermissionCallBackAndroid to PermissionResult, which strips the
 * prefix and raises the matching event.
 */
namespace Tav.Base;

/// <summary>What an Android phone offers. Permissions go by their full names.</summary>
public interface IAndroidPermissionPlugin
{
    void ShowAppSettings();

    bool HasPermission(string fullName);

    bool CanRequestPermission(string fullName);

    void RequestPermission(string fullName, TavPermissionCallBackAndroid receiver);
}

public sealed class TavPermissionHelperAndroid(IAndroidPermissionPlugin plugin)
    : ITavPermissionHelper
{
    private const string Prefix = "android.permission.";
    private const string UnknownType =
        "Android platform don't have this permission! Please check the permission belongs to Android platform!";

    public event Action<string>? OnAuthorized;

    public event Action<string>? OnDenied;

    public void ShowAppSettings() => plugin.ShowAppSettings();

    /// <summary>
    /// An unknown type is logged and counts as not granted, without asking the plug-in.
    /// </summary>
    public bool HasPermission(TavPermissionData permission)
    {
        if (TavPermissionType.IsKnownOnAndroid(permission.permissionType))
            return plugin.HasPermission(Prefix + permission.permissionType);
        TavLogger.Log("TavPermission", UnknownType);
        return false;
    }

    public bool CanRequestPermission(TavPermissionData permission) =>
        plugin.CanRequestPermission(Prefix + permission.permissionType);

    public void RequestPermission(TavPermissionData permission)
    {
        var fullName = Prefix + permission.permissionType;
        // For an unknown type neither event is raised, so a caller must not count on an answer.
        if (TavPermissionType.IsKnownOnAndroid(permission.permissionType))
            plugin.RequestPermission(fullName, new(fullName, PermissionResult));
        else
            TavLogger.Log(UnknownType);
    }

    /// <summary>
    /// The result is compared with the names of the enum's members, case included; any other text
    /// raises no event.
    /// </summary>
    private void PermissionResult(string permission, string result)
    {
        var type = permission.Replace(Prefix, "");
        if (result == nameof(TavPermissionStatus.Authorized))
            OnAuthorized?.Invoke(type);
        else if (result == nameof(TavPermissionStatus.Denied))
            OnDenied?.Invoke(type);
    }
}
