/*
 * Turns an alert into a generic popup and reports the tapped button to TavUpdater as text, with
 * the numbers of AlertButton.
 */
using Tav.Base.Connection.Core;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;

namespace Tav.Base;

/// <summary>Shows an alert, and answers through <see cref="TavUpdater.OnAlertClosed"/>.</summary>
public interface ITavUpdaterAlerter
{
    void ShowAlert(TavUpdaterData.AlertData alert);
}

/// <summary>The update alert as a popup. Escape counts as cancel.</summary>
public sealed class TavUpdaterPopupAlerter : ITavUpdaterAlerter
{
    public void ShowAlert(TavUpdaterData.AlertData alert)
    {
        // A blank title leaves out the whole heading line. With a title but no message, TrimEnd
        // below removes the line break left at the end.
        var title = string.IsNullOrWhiteSpace(alert.title)
            ? ""
            : $"<size=40>{alert.title}</size>\n";
        // Blank button texts fall back to the localized ones, and a null second text stands for an
        // alert with one button.
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(
                (title + alert.message).TrimEnd(),
                alert.buttonOkay.IfBlank(TavBaseConnectionLocalizedMessages.OK),
                alert.hasTwoButtons
                    ? alert.buttonCancel.IfBlank(TavBaseConnectionLocalizedMessages.Cancel)
                    : null,
                HeaderIcons.Moku_Kibo_Wave
            ),
            isOkay => TavUpdater.Instance!.OnAlertClosed(isOkay ? "0" : "1")
        );
    }
}
