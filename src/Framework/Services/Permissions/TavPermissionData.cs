/*
 * Names the permissions and wraps each in a record, so that callers pass a typed object while the
 * helpers, texts and events work with its permissionType string. The strings also serve as parts
 * of settings keys and as switch patterns, so they must stay constants.
 */
namespace Tav.Base;

public static class TavPermissionType
{
    public const string Camera = "CAMERA";
    public const string Microphone = "RECORD_AUDIO";
    public const string IOSPhotoLibrary = "PhotoLibrary";
    public const string IOSNotification = "Notification";
    public const string AndroidWriteExternalStorage = "WRITE_EXTERNAL_STORAGE";
    public const string AndroidReadExternalStorage = "READ_EXTERNAL_STORAGE";

    /// <summary>
    /// False for PhotoLibrary and Notification, which the simulated helper then logs as foreign to
    /// it.
    /// </summary>
    internal static bool IsKnownOnAndroid(string type) =>
        type is Camera or Microphone or AndroidWriteExternalStorage or AndroidReadExternalStorage;
}

/// <summary>
/// The simulated helper stores these by name, so renaming a member would orphan answers already
/// saved.
/// </summary>
public enum TavPermissionStatus
{
    Authorized,
    Denied,
    NotDetermined,
    Restricted,
    Provisional,
}

/// <summary>
/// Counting starts at 1, so a default value of 0 is neither level.
/// </summary>
public enum TavPermissionPhotoLibraryAccessLevel
{
    AddOnly = 1,
    ReadWrite,
}

/// <summary>Which permission is meant.</summary>
public abstract record TavPermissionData(string permissionType);

public sealed record TavPermissionCameraData() : TavPermissionData(TavPermissionType.Camera);

public sealed record TavPermissionMicrophoneData()
    : TavPermissionData(TavPermissionType.Microphone);

public sealed record TavPermissionPhotoLibraryDataIOS(
    TavPermissionPhotoLibraryAccessLevel accessLevel
) : TavPermissionData(TavPermissionType.IOSPhotoLibrary)
{
    public string accessLevelString => accessLevel.ToString();
}

public sealed record TavPermissionNotificationDataIOS()
    : TavPermissionData(TavPermissionType.IOSNotification);

public sealed record TavPermissionReadExternalStorageDataAndroid()
    : TavPermissionData(TavPermissionType.AndroidReadExternalStorage);

public sealed record TavPermissionWriteExternalStorageDataAndroid()
    : TavPermissionData(TavPermissionType.AndroidWriteExternalStorage);
