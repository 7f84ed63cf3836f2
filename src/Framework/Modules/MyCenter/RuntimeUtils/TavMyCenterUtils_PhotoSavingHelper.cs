/*
 * Copies a photo into the picture folder from a task on the world's queue, then reports the
 * outcome through one of two events. It also names the permission that its caller must hold before
 * saving.
 */
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;
using Tav.Base;
using static System.FormattableString;

namespace Tav.MyCenter.RuntimeUtils.PhotoSaving;

/// <summary>The desktop's way to save a photo: a copy in the picture folder, named after the time.</summary>
public sealed class TavMyCenterUtils_PhotoSavingHelper
{
    private const string CLASS_NAME = nameof(TavMyCenterUtils_PhotoSavingHelper);

    public event Action? OnSavedPhotoSucceed;

    public event Action? OnSavedPhotoFailed;

    /// <summary>
    /// Everything but iOS gets the Android request, the desktop included.
    /// </summary>
    public TavPermissionRequestData TargetPermissionRequestData { get; } =
        Phone.IsIOS
            ? new TavPermissionRequestPhotoLibraryDataIOS()
            : new TavPermissionRequestWriteExternalStorageDataAndroid();

    public TavPermissionData TargetPermissionData => TargetPermissionRequestData.permissionData;

    /// <summary>Answers later, never inside the call.</summary>
    public void SavePhotoToDevice(string photoPath) =>
        World.Current.Queue.Post(() =>
        {
            var isSaved = TryCopy(photoPath);
            TavLogger.Log(CLASS_NAME, isSaved ? "OnSucceedSavePhoto" : "OnFailedSavePhoto");
            (isSaved ? OnSavedPhotoSucceed : OnSavedPhotoFailed)?.Invoke();
        });

    private static bool TryCopy(string photoPath)
    {
        var options = World.Current.Options;
        // Without a picture folder the save counts as failed.
        if (string.IsNullOrEmpty(options.PictureFolder))
            return false;
        try
        {
            // Year down to second gives fourteen digits, the same in every culture. Two photos
            // within a second share a name, so it goes through FreePath before the write. The
            // ending is .png whatever the source file was.
            var name = Invariant($"{options.Calendar():yyyyMMddHHmmss}.png");
            SafeFile.Write(
                SafeFile.FreePath(options.PictureFolder, name),
                File.ReadAllBytes(photoPath)
            );
            return true;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault) || fault is ArgumentException)
        {
            // Only file faults and unusable paths become a failed save; another exception leaves
            // the task before either event is raised.
            TavLogger.Log(CLASS_NAME, fault.Message);
            return false;
        }
    }
}
