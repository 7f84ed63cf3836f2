/*
 * Builds the connection popups and passes the player's answers back to whoever asked. Try-again
 * popups are remembered by requester and popup id, so those of a module that has reported its
 * outcome can be withdrawn. An entry leaves the list when its popup is answered or cleared. The
 * must-close and partially-online popups are static and are not tracked.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Data;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;
using static Tav.Base.Connection.Core.TavBaseConnectionLocalizedMessages;

namespace Tav.Base.Connection.Core;

/// <summary>The three popups about the connection.</summary>
public sealed class TavBaseConnectionPopupHandler(BaseInformationData settings)
{
    public const string OpenSettingsHrefId = "opensettings";

    /// <summary>The try-again popups that show or wait.</summary>
    private readonly List<(string Requester, long Id)> pending = [];

    /// <summary>
    /// World.Current is read when the popup is shown, so the quit request goes to the world of that
    /// moment.
    /// </summary>
    public static void ShowAppMustClosePopup() =>
        TavGenericPopupManager.ShowPopup(Popup(AppMustCloseMessage, OK), World.Current.RequestQuit);

    public static void ShowPartiallyOnlinePopup(Action onClosed) =>
        TavGenericPopupManager.ShowPopup(Popup(ServicesPartiallyOnlineMessage, OK), onClosed);

    /// <summary>Without the connection screen, the answer is to try again, at once.</summary>
    public void TryShowTryAgainPopup(string requester, TryAgainConnectionPopupConfig config)
    {
        if (!settings.showConnectionScreen)
        {
            // The callback runs before this method returns; no popup is tracked and
            // PopupShownCallback is not called.
            config.TryAgainCallback?.Invoke(true);
            return;
        }
        var popup = Popup(config.Message.IfBlank(GenericTryAgainPopupMessage), TryAgain);
        // Cancelling means going on without the connection, so a text for it is given only where
        // offline play is allowed.
        popup.LeftButtonText = settings.canPlayOffline
            ? config.CancelButtonText.IfBlank(Cancel)
            : null;
        popup.WatermarkText = config.Watermark;
        // Added before showing, so the entry exists whenever the popup's callbacks run.
        pending.Add((requester, popup.PopupID));
        TavGenericPopupManager.ShowPopup(
            popup,
            HandleClosed,
            config.PopupShownCallback,
            HandleLink
        );

        void HandleClosed(bool tryAgain)
        {
            pending.Remove((requester, popup.PopupID));
            config.TryAgainCallback?.Invoke(tryAgain);
        }
    }

    public void ClearPendingPopups(string requester)
    {
        // Newest first, so that closing the shown one brings up none of those that wait.
        foreach (var popup in pending.Where(popup => popup.Requester == requester).Reverse())
        {
            // Removing inside the loop works because Reverse copies all matches before it yields
            // the first. Looping over Where alone would throw once the list changed.
            pending.Remove(popup);
            TavGenericPopupManager.ClosePopup(popup.Id);
        }
    }

    private static TavGenericPopupConfiguration Popup(string message, string button) =>
        new(message, button, HeaderIcons.Kibo_Annoyed, isScalable: false);

    private static void HandleLink(string id)
    {
        if (id != OpenSettingsHrefId)
            return;
        TavBaseConnectionManager.TavBaseConnectionLogger.Log(
            nameof(TavBaseConnectionPopupHandler),
            "Open app settings"
        );
        TavPermissionHandler.Instance?.ShowAppSettings();
    }
}
