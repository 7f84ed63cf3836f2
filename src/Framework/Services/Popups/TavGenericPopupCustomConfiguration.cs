/*
 * Describes a popup whose header is loaded by resource path. TavGenericPopupUI copies that
 * resource under its Header object when the popup is shown, so the configuration holds just the
 * path until then.
 */
using Tav.Base.GenericPopup.Core;

namespace Tav.Base.GenericPopup;

/// <summary>A popup whose header picture is a template of the caller's.</summary>
public sealed class TavGenericPopupCustomConfiguration(
    string messageText,
    string rightButtonText,
    string? leftButtonText,
    string? customHeaderIconResourcesPath,
    string watermarkText = "",
    bool isScalable = true,
    bool isTransparent = false
)
    : TavGenericPopupBaseConfiguration(
        messageText,
        rightButtonText,
        leftButtonText,
        watermarkText,
        isScalable,
        isTransparent
    )
{
    /// <summary>One button. Name the watermark in the call: a fourth plain text means two buttons.</summary>
    [System.Runtime.CompilerServices.OverloadResolutionPriority(-1)]
    public TavGenericPopupCustomConfiguration(
        string messageText,
        string rightButtonText,
        string? customHeaderIconResourcesPath,
        string watermarkText = "",
        bool isScalable = true,
        bool isTransparent = false
    )
        : this(
            messageText,
            rightButtonText,
            null,
            customHeaderIconResourcesPath,
            watermarkText,
            isScalable,
            isTransparent
        ) { }

    /// <summary>
    /// If this is null or blank, or nothing loads from it, the popup appears without a header and
    /// its card moves to its anchor.
    /// </summary>
    public string? CustomHeaderIconResourcesPath { get; set; } = customHeaderIconResourcesPath;

    /// <summary>
    /// TavGenericPopupUI recognises this kind by its class, so a new kind of configuration also
    /// needs a case in TryShowHeader.
    /// </summary>
    public override PopupConfigurationType ConfigurationType => PopupConfigurationType.Custom;
}
