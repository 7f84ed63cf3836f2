/*
 * Puts one interface before the device's permission helper, or the simulated one where the phone
 * offers none. Initialize must run first: it picks the helper, passes its two events on and loads
 * the texts. RequestPermission may show a rationale before it calls the helper, and the answer
 * comes back through the handler's events. ShowSettingsPopup uses the same popup code to lead the
 * player to the settings.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Data;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;
using Tav.Base.Language;
using Tav.Base.Utilities;
using static Tav.Base.TavPermissionDefaultRationale;

namespace Tav.Base;

/// <summary>Asks the system for what a program may not simply do, and explains why where that is called for.</summary>
public sealed class TavPermissionHandler() : ScreenlessModuleProxy(ModuleKey)
{
    public const string ModuleKey = "TavPermissions";

    public static readonly IReadOnlyList<string> AndroidSensitivePermissions =
    [
        TavPermissionType.Camera,
        TavPermissionType.Microphone,
        TavPermissionType.AndroidWriteExternalStorage,
        TavPermissionType.AndroidReadExternalStorage,
        "ACCESS_FINE_LOCATION",
        "ACCESS_COARSE_LOCATION",
        "WRITE_SETTINGS",
    ];

    /// <summary>
    /// Kept per world, so handlers in different worlds don't replace each other.
    /// </summary>
    private static readonly PerWorld<TavPermissionHandler?> instance = new();

    private ITavPermissionHelper? helper;

    public enum ShowRationaleType
    {
        Never,
        IfRequired,
        Always,
    }

    public event Action<string>? OnPermissionRequestAuthorized;

    public event Action<string>? OnPermissionRequestDenied;

    /// <summary>Null until the module is initialised.</summary>
    public static TavPermissionHandler? Instance => instance.Value;

    /// <summary>
    /// Either the build's region or the current language is enough, but only on Android; elsewhere
    /// neither is looked up.
    /// </summary>
    private static bool IsAndroidChinaMarket =>
        Phone.IsAndroid
        && (
            TavBase.Instance.RuntimeCoreData.gameInformationData.region == TavBaseRegion.China
            || TavBaseLanguageManager.Instance.IsCurrentLanguageChinese()
        );

    public static bool IsSensitivePermission(string permission) =>
        AndroidSensitivePermissions.Contains(permission);

    /// <summary>
    /// On an Android phone set to Chinese this is true for CAMERA and false for Notification, which
    /// isn't in the sensitive list.
    /// </summary>
    public static bool ShouldShowRationale(string permission) =>
        IsSensitivePermission(permission) && IsAndroidChinaMarket;

    public override void Initialize()
    {
        // Set before the language load, whose callback base.Initialize completes the module, so
        // Instance can already be used by then.
        instance.Value = this;
        helper = Phone.Current?.Permissions ?? new TavPermissionHelperEditor();
        helper.OnAuthorized += type => OnPermissionRequestAuthorized?.Invoke(type);
        helper.OnDenied += type => OnPermissionRequestDenied?.Invoke(type);
        TavBaseLanguageManager.Instance.LoadModuleLanguage(ModuleKey, base.Initialize);
    }

    /// <summary>
    /// Comparing with true turns a missing helper into false, so before Initialize nothing counts
    /// as granted.
    /// </summary>
    public bool HasPermission(TavPermissionData permission) =>
        helper?.HasPermission(permission) == true;

    public bool CanRequestPermission(TavPermissionData permission) =>
        helper?.CanRequestPermission(permission) == true;

    public void ShowAppSettings() => helper?.ShowAppSettings();

    /// <summary>The answer comes by one of the two events, or never.</summary>
    public void RequestPermission(TavPermissionRequestData request)
    {
        // Before Initialize the request is dropped, and neither event is raised.
        if (helper == null)
            return;
        var type = request.permissionData.permissionType;
        // The && binds first: Always shows the rationale for any type, IfRequired only where
        // ShouldShowRationale agrees, and Never goes straight to the helper.
        if (
            request.showRationale == ShowRationaleType.Always
            || request.showRationale == ShowRationaleType.IfRequired && ShouldShowRationale(type)
        )
            ShowRationale(request.rationale, request.nativePopup, Proceed);
        else
            Proceed(isAccepted: true);

        // Declining the rationale raises the denied event without calling the helper, so the
        // system hasn't been asked and no refusal is stored by it.
        void Proceed(bool isAccepted)
        {
            if (isAccepted)
                helper.RequestPermission(request.permissionData);
            else
                OnPermissionRequestDenied?.Invoke(type);
        }
    }

    /// <summary>Offers to open the settings in which this permission can be given.</summary>
    public void ShowSettingsPopup(string permission, Action<bool>? callback, bool nativePopup) =>
        ShowRationale(
            GetSettingsRedirect(permission),
            nativePopup,
            isAccepted =>
            {
                // The callback runs after the settings were asked to open. Its value tells whether
                // the offer was accepted, not whether the permission was given.
                if (isAccepted)
                    ShowAppSettings();
                callback?.Invoke(isAccepted);
            }
        );

    /// <summary>
    /// Both kinds of popup are reduced to one bool. Native option 1 means accepted and any other
    /// declined; in the generic popup Accept is the right button, so Escape declines.
    /// </summary>
    private static void ShowRationale(string text, bool nativePopup, Action<bool> callback)
    {
        if (nativePopup)
            TavNativePopup.ShowPopup("", text, Accept, Decline, option => callback(option == 1));
        else
            TavGenericPopupManager.ShowPopup(
                new TavGenericPopupConfiguration(text, Accept, Decline, HeaderIcons.Moku_PointAt),
                callback
            );
    }
}

public sealed class TavPermissionModuleVersionInformation : IModuleVersionInformation
{
    public Type TargetModuleInformationType => typeof(PermissionInformationData);

    public string ChangelogPath => "Assets/TavPermissions/changelog.txt";
}
