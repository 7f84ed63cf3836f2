/*
 * Takes the loader from a permission question to a ready expansion file. Initialize sets up the
 * downloader and looks at the storage permission; if it is missing, the class either asks the
 * system, whose answer arrives in OnGranted or OnDenied, or shows a dialog that leads to the
 * settings or to quitting. Once the permission is there, ProceedWithDownload starts the
 * downloader, and Fetch either requests the file or raises OnDownloadComplete. Returning to the
 * game drives the rest, because HandleOnPaused looks again for the file and, after a trip to the
 * settings, for the permission.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Tav.Base;
using Tav.Starter2.AndroidNative;
using static Tav.Starter2.AndroidNative.TavAndroidNativePopUpManager;

namespace Tav.Starter2.Core;

/// <summary>Gets the right to use the phone's storage, explaining why if need be, and then the expansion file.</summary>
public sealed class GoogleOBBHandler : Behaviour
{
    internal const string LogTag = "OBB";

    private static readonly TavPermissionWriteExternalStorageDataAndroid WriteStorage = new();

    private PopUpText popUp;
    private TavAndroidNativePopUpManager? popUpManager;
    /// <summary>
    /// Set by ProceedWithDownload and not reset; from then on each return to the game runs Fetch.
    /// </summary>
    private bool initialized;
    private bool waitingForUserToManuallyEnablePermission;

    /// <summary>The main expansion file is there.</summary>
    public event Action? OnDownloadComplete;

    public bool IsExternalStorageAllowed { get; private set; }

    private static IExpansionDownloader Downloader => Phone.Current!.Downloader;

    private static ITavPermissionHelper AndroidPermissionHelper => Phone.Current!.Permissions;

    /// <summary>
    /// Looked up anew at each read, so a file that arrived meanwhile is seen; null means it is not
    /// there yet.
    /// </summary>
    private static string? MainFile => Downloader.MainFileIn(Downloader.ExpansionFolder);

    /// <summary>The address of a file inside the expansion file, which is a zip archive.</summary>
    public static string GetFilePathInOBB(string name) => $"jar:file://{MainFile}!/{name}";

    public void Initialize(string packageName, int bundleVersionNum)
    {
        TavLogger.Log(LogTag, "GoogleOBBHandler is initialized");
        Downloader.Configure(packageName, bundleVersionNum);
        popUp = TavAndroidNativePopUpLocalisation.GetPopUpLocalisation();
        CheckForExternalStoragePermission();
        // Still false while the system's question is open, in which case OnGranted starts the
        // download later. If the answer came during the check, initialized is already true and the
        // download is not started twice.
        if (!IsExternalStorageAllowed)
            TavLogger.Log("External storage access is not allowed OBB Download will NOT happen.");
        else if (!initialized)
            ProceedWithDownload();
    }

    public bool NeedFinishDownload() => MainFile == null;

    protected override void OnEnable() => World.Paused += HandleOnPaused;

    protected override void OnDisable() => World.Paused -= HandleOnPaused;

    private void CheckForExternalStoragePermission()
    {
        if (AndroidPermissionHelper.HasPermission(WriteStorage))
        {
            IsExternalStorageAllowed = true;
            TavLogger.Log(
                "The permission is already granted to the app. The isExternalStorageAccessAllowed value is :- "
                    + IsExternalStorageAllowed
            );
            return;
        }
        // Listening starts before the request, so an answer given during the call is not missed.
        Listen();
        TavLogger.Log("asking for storage access");
        if (AndroidPermissionHelper.CanRequestPermission(WriteStorage))
            AndroidPermissionHelper.RequestPermission(WriteStorage);
        else
            Explain(HandleEnabledByHand);
    }

    private void Listen()
    {
        AndroidPermissionHelper.OnAuthorized += OnGranted;
        AndroidPermissionHelper.OnDenied += OnDenied;
    }

    /// <summary>
    /// Either answer ends the listening for both, otherwise the Listen of a repeated request would
    /// make OnGranted or OnDenied run twice.
    /// </summary>
    private void TakeAnswer(bool isAllowed)
    {
        IsExternalStorageAllowed = isAllowed;
        AndroidPermissionHelper.OnAuthorized -= OnGranted;
        AndroidPermissionHelper.OnDenied -= OnDenied;
    }

    private void OnGranted(string permissionType)
    {
        TavLogger.Log("Permission is granted for " + permissionType);
        TakeAnswer(isAllowed: true);
        ProceedWithDownload();
    }

    private void OnDenied(string permissionType)
    {
        TavLogger.Log("Permission denied for " + permissionType);
        TakeAnswer(isAllowed: false);
        Explain(HandleUserResponse);
    }

    /// <summary>
    /// The caller picks what a yes does: HandleUserResponse may ask the system again,
    /// HandleEnabledByHand goes straight to the settings. The one manager is reused, so each
    /// handler must remove itself before the next dialog.
    /// </summary>
    private void Explain(Action<UserResponse> handle)
    {
        TavLogger.Log("You need to allow storage access for playing this game");
        popUpManager ??= new();
        popUpManager.Initialize(popUp.Heading, popUp.MainText, popUp.Yes, popUp.No);
        popUpManager.UserResponseValue += handle;
        popUpManager.TriggerNativePopUp();
    }

    private void HandleUserResponse(UserResponse response)
    {
        popUpManager!.UserResponseValue -= HandleUserResponse;
        TavLogger.Log("User response is " + response);
        if (response == UserResponse.NO)
        {
            Quit();
            return;
        }
        Log.Info("yes clicked, calling CheckForExternalStoragePermission");
        if (AndroidPermissionHelper.CanRequestPermission(WriteStorage))
        {
            Listen();
            AndroidPermissionHelper.RequestPermission(WriteStorage);
        }
        else
            OpenSettings();
    }

    private void HandleEnabledByHand(UserResponse response)
    {
        popUpManager!.UserResponseValue -= HandleEnabledByHand;
        if (response == UserResponse.NO)
            Quit();
        else
            OpenSettings();
    }

    private void OpenSettings()
    {
        waitingForUserToManuallyEnablePermission = true;
        AndroidPermissionHelper.ShowAppSettings();
    }

    private void Quit()
    {
        TavLogger.Log("QUIT application is called in the Android Device");
        World.RequestQuit();
    }

    private void ProceedWithDownload()
    {
        TavLogger.Log(LogTag, "External storage is allowed. Proceeding with download");
        initialized = true;
        Downloader.Initialize();
        Fetch();
    }

    private void Fetch()
    {
        Log.Info("OBBDownloader.FetchOBB");
        if (NeedFinishDownload())
            Downloader.Fetch();
        else
            DispatchComplete();
    }

    private void DispatchComplete()
    {
        TavLogger.Log("DispatchComplete is called");
        TavLogger.Log(
            OnDownloadComplete == null
                ? "OnDownloadComplete is came out as NULL"
                : "OnDownloadComplete is NOT null"
        );
        // Can be raised again at a later return to the game, since Fetch runs each time; a
        // listener that wants it once removes itself, as OBBDownloadManager does.
        OnDownloadComplete?.Invoke();
    }

    /// <summary>The user comes back from the store's download screen or from the system's settings.</summary>
    private void HandleOnPaused(bool paused)
    {
        if (paused)
            return;
        // Comes before the permission part, because ProceedWithDownload sets initialized and
        // fetches by itself; the other order would fetch twice in one return.
        if (initialized)
            Fetch();
        if (!waitingForUserToManuallyEnablePermission)
            return;
        // Cleared first, because a yes to the dialog below sets it again through OpenSettings.
        waitingForUserToManuallyEnablePermission = false;
        IsExternalStorageAllowed = AndroidPermissionHelper.HasPermission(WriteStorage);
        if (IsExternalStorageAllowed)
            ProceedWithDownload();
        else
            Explain(HandleEnabledByHand);
    }
}
