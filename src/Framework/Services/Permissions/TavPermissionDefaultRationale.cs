/*
 * Turns a permission's string into the texts of the explaining popups. Each read looks the text up
 * again in the catalogue under TavPermissionHandler.ModuleKey, which the handler's Initialize
 * loads. A permission without a text yields an English line that names it, not an exception.
 */
using Tav.Base.Language;
using static Tav.Base.TavPermissionType;

namespace Tav.Base;

/// <summary>The module's own texts, in the player's language.</summary>
public static class TavPermissionDefaultRationale
{
    public static string Accept => Localize("OK");

    public static string Decline => Localize("Cancel");

    /// <summary>
    /// The two iOS permissions have no case here, so a request for them that shows a rationale
    /// should bring its own text.
    /// </summary>
    public static string GetRationale(string permission) =>
        permission switch
        {
            Camera => Localize("PermissionCamera"),
            Microphone => Localize("PermissionMicrophone"),
            AndroidWriteExternalStorage => Localize("PermissionStorageWrite"),
            AndroidReadExternalStorage => Localize("PermissionStorageRead"),
            _ => "Missing rationale for permission " + permission,
        };

    /// <summary>
    /// The localized sentence must contain [permission] exactly; Replace puts the permission's
    /// localized name there and leaves a sentence without it unchanged.
    /// </summary>
    public static string GetSettingsRedirect(string permission) =>
        NameKeyOf(permission) is { } key
            ? Localize("SettingsRedirect").Replace("[permission]", Localize(key))
            : "Missing key for permission " + permission;

    /// <summary>
    /// Both storage permissions share one name, and null makes GetSettingsRedirect fall back to its
    /// missing-key line.
    /// </summary>
    private static string? NameKeyOf(string permission) =>
        permission switch
        {
            Camera => "Camera",
            Microphone => "Microphone",
            AndroidWriteExternalStorage or AndroidReadExternalStorage => "ExternalStorage",
            IOSPhotoLibrary => "PhotoLibrary",
            IOSNotification => "Notifications",
            _ => null,
        };

    private static string Localize(string key) =>
        TavBaseLanguageManager.Instance.GetModuleLocalizedText(
            TavPermissionHandler.ModuleKey,
            key,
            isCustom: false
        );
}

/// <summary>Translates the text beside it by the permissions' catalogue.</summary>
public sealed class TavPermissionTextSnippet : TavBaseLanguageTextSnippet
{
    public override string GetModuleKey() => TavPermissionHandler.ModuleKey;
}
