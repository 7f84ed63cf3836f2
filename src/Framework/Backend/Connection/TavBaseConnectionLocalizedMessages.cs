/*
 * Supplies the texts of the connection popups in the player's language. Each property asks the
 * language manager anew when read, so a text follows the language in force at that moment and
 * should be read when the popup is built.
 */
using Tav.Base.Language;

namespace Tav.Base.Connection.Core;

public static class TavBaseConnectionLocalizedMessages
{
    public static string ConnectToTavBackendFailedPopupMessage =>
        Localize("We encountered a problem connecting to our Moku servers. Try again?");

    /// <summary>
    /// The href value must stay equal to OpenSettingsHrefId in the popup handler, which compares
    /// the clicked link's id with it; otherwise a click does nothing.
    /// </summary>
    public static string ConnectToTavBackendFailedPopupOpenSettingsMessage =>
        Localize(
            "Error connecting to server. Please open the <a href=opensettings>Settings app</a> to check the app's Internet access permissions and try again."
        );

    public static string GenericTryAgainPopupMessage =>
        Localize("We encountered a problem connecting to the internet. Try again?");

    public static string AppMustCloseMessage =>
        Localize(
            "There was a problem connecting to the internet and the app will need to close. Please restart the app to try again."
        );

    public static string ServicesPartiallyOnlineMessage =>
        Localize(
            "There was a problem connecting to some online services, you can continue playing or restart the app to try again."
        );

    public static string TryAgain => Localize("Try Again");

    public static string PlayOffline => Localize("Play Offline");

    public static string Cancel => Localize("Cancel");

    public static string OK => Localize("OK");

    /// <summary>
    /// The English sentence itself is handed over for the lookup, so rewording one changes what is
    /// looked up.
    /// </summary>
    private static string Localize(string text) =>
        TavBaseLanguageManager.Instance.GetModuleLocalizedText(
            TavBase.TavBaseName,
            text,
            isCustom: false
        );
}
