using Tav.Base;

namespace Tav.MyCenter.RuntimeUtils.PhotoSaving;

/// <summary>
/// Puts a picture file among the user's pictures, after asking for the permission where that is still to be done. The
/// permission module must be initialised first.
/// </summary>
public sealed class TavMyCenterUtils_PhotoSaver
{
    private const string CLASS_NAME = nameof(TavMyCenterUtils_PhotoSaver);

    private readonly TavMyCenterUtils_PhotoSavingHelper helper = new();
    private readonly TavPermissionHandler permissions =
        TavPermissionHandler.Instance
        ?? throw new InvalidOperationException("The permission module is not initialised");

    // Empty while no photo waits.
    private string photoPath = "";
    private bool isSaving;

    public TavMyCenterUtils_PhotoSaver()
    {
        helper.OnSavedPhotoSucceed += () => FinishSaving(OnSavedPhotoSucceed);
        helper.OnSavedPhotoFailed += () => FinishSaving(OnSavedPhotoFailed);
        permissions.OnPermissionRequestAuthorized += HandleOnAuthorized;
        permissions.OnPermissionRequestDenied += HandleOnDenied;
    }

    public event Action? OnAuthorized;

    public event Action? OnDenied;

    public event Action? OnSavedPhotoSucceed;

    public event Action? OnSavedPhotoFailed;

    private string PermissionType => helper.TargetPermissionData.permissionType;

    /// <summary>Does nothing while another photo is being saved.</summary>
    public void TrySavePhoto(string path)
    {
        if (isSaving)
            return;
        photoPath = path;
        if (permissions.HasPermission(helper.TargetPermissionData))
            Save();
        else if (permissions.CanRequestPermission(helper.TargetPermissionData))
            permissions.RequestPermission(helper.TargetPermissionRequestData);
        else
        {
            TavLogger.Log(CLASS_NAME, "Can NOT request permission: " + PermissionType);
            HandleOnDenied(PermissionType);
        }
    }

    private void HandleOnAuthorized(string type)
    {
        if (type != PermissionType)
            return;
        OnAuthorized?.Invoke();
        Save();
        TavLogger.Log(CLASS_NAME, "Authorized Save Photo Permission");
    }

    private void HandleOnDenied(string type)
    {
        if (type != PermissionType)
            return;
        (photoPath, isSaving) = ("", false);
        OnDenied?.Invoke();
        TavLogger.Log(CLASS_NAME, "Denied Save Photo Permission");
    }

    private void Save()
    {
        if (string.IsNullOrEmpty(photoPath))
            return;
        isSaving = true;
        helper.SavePhotoToDevice(photoPath);
        // Or it would be saved again whenever somebody else is granted the permission.
        photoPath = "";
    }

    private void FinishSaving(Action? listeners)
    {
        isSaving = false;
        listeners?.Invoke();
    }
}
