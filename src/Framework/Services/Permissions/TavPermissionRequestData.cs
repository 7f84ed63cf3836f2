/*
 * Bundles what TavPermissionHandler.RequestPermission needs: the permission, when to explain it,
 * the text and the kind of dialog. The sealed classes each fix one permission and supply defaults,
 * so a caller can write new() and get a rationale only where the market requires it. The values
 * are set once, at construction.
 */
using static Tav.Base.TavPermissionHandler;

namespace Tav.Base;

/// <summary>A request for a permission, and how it is explained first. A blank rationale means the permission's own.</summary>
public abstract class TavPermissionRequestData(
    TavPermissionData permissionData,
    ShowRationaleType showRationale,
    string? rationale,
    bool nativePopup
)
{
    public TavPermissionData permissionData { get; } = permissionData;

    public ShowRationaleType showRationale { get; } = showRationale;

    /// <summary>
    /// Resolved at construction, so a request kept through a change of language keeps its old text.
    /// GetRationale is evaluated as an argument, even when the caller gives a text.
    /// </summary>
    public string rationale { get; } =
        rationale.IfBlank(
            TavPermissionDefaultRationale.GetRationale(permissionData.permissionType)
        );

    /// <summary>The plain dialog explains, not the popup.</summary>
    public bool nativePopup { get; } = nativePopup;
}

/// <summary>
/// The new() takes its type from data, so leaving data out creates a TavPermissionCameraData and
/// not the abstract base. The other request classes work the same way.
/// </summary>
public sealed class TavPermissionRequestCameraData(
    TavPermissionCameraData? data = null,
    ShowRationaleType show = ShowRationaleType.IfRequired,
    string? text = null,
    bool native = false
) : TavPermissionRequestData(data ?? new(), show, text, native);

public sealed class TavPermissionRequestMicrophoneData(
    TavPermissionMicrophoneData? data = null,
    ShowRationaleType show = ShowRationaleType.IfRequired,
    string? text = null,
    bool native = false
) : TavPermissionRequestData(data ?? new(), show, text, native);

/// <summary>
/// Without data it asks for AddOnly, the narrower access; pass data to ask for ReadWrite. With
/// Always, pass a text too, as GetRationale has none for this permission.
/// </summary>
public sealed class TavPermissionRequestPhotoLibraryDataIOS(
    TavPermissionPhotoLibraryDataIOS? data = null,
    ShowRationaleType show = ShowRationaleType.IfRequired,
    string? text = null,
    bool native = false
)
    : TavPermissionRequestData(
        data ?? new(TavPermissionPhotoLibraryAccessLevel.AddOnly),
        show,
        text,
        native
    );

/// <summary>
/// Notification isn't in the sensitive list, so the default IfRequired shows no rationale; Always
/// needs a text from the caller.
/// </summary>
public sealed class TavPermissionRequestNotificationDataIOS(
    TavPermissionNotificationDataIOS? data = null,
    ShowRationaleType show = ShowRationaleType.IfRequired,
    string? text = null,
    bool native = false
) : TavPermissionRequestData(data ?? new(), show, text, native);

public sealed class TavPermissionRequestReadExternalStorageDataAndroid(
    TavPermissionReadExternalStorageDataAndroid? data = null,
    ShowRationaleType show = ShowRationaleType.IfRequired,
    string? text = null,
    bool native = false
) : TavPermissionRequestData(data ?? new(), show, text, native);

/// <summary>
/// Shares its settings name with the read request, but has a rationale and a stored answer of its
/// own.
/// </summary>
public sealed class TavPermissionRequestWriteExternalStorageDataAndroid(
    TavPermissionWriteExternalStorageDataAndroid? data = null,
    ShowRationaleType show = ShowRationaleType.IfRequired,
    string? text = null,
    bool native = false
) : TavPermissionRequestData(data ?? new(), show, text, native);
