/*
 * Describes a popup whose header is chosen by a HeaderIcons value, which TavGenericPopupUI looks
 * up among the pictures in its template.
 */
using Tav.Base.GenericPopup.Core;

namespace Tav.Base.GenericPopup;

/// <summary>A popup with one of the built-in header pictures.</summary>
public sealed class TavGenericPopupConfiguration(
    string messageText,
    string rightButtonText,
    string? leftButtonText,
    HeaderIcons headerIcon = HeaderIcons.None,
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
    /// <summary>
    /// One button. The third argument's type decides: a HeaderIcons value comes here, a string is
    /// taken as the left button's caption.
    /// </summary>
    public TavGenericPopupConfiguration(
        string messageText,
        string rightButtonText,
        HeaderIcons headerIcon = HeaderIcons.None,
        string watermarkText = "",
        bool isScalable = true,
        bool isTransparent = false
    )
        : this(
            messageText,
            rightButtonText,
            null,
            headerIcon,
            watermarkText,
            isScalable,
            isTransparent
        ) { }

    /// <summary>
    /// Read when the popup is shown, so it can still be changed while the popup waits. An icon
    /// without an entry in the template gives no header.
    /// </summary>
    public HeaderIcons HeaderIcon { get; set; } = headerIcon;

    public override PopupConfigurationType ConfigurationType => PopupConfigurationType.Default;
}
