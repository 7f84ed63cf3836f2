/*
 * Queues a one-button popup with no callback, so closing it has no further effect.
 */
using Tav.Base.GenericPopup.Core;
using Tav.Base.Language;

namespace Tav.Base.GenericPopup;

/// <summary>Tells parents why a link that they followed shows nothing.</summary>
public static class MissingBrowserPopup
{
    /// <summary>
    /// With isScalable false the manager takes the fixed-size template, unless a custom one is
    /// configured.
    /// </summary>
    public static void Show() =>
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(
                Translate("No browser was found on this computer to open the page."),
                Translate("OK"),
                HeaderIcons.Kibo_Annoyed,
                isScalable: false
            )
        );

    /// <summary>
    /// The English sentence is itself the lookup key, so rewording it in Show needs the same change
    /// in the catalogue.
    /// </summary>
    private static string Translate(string text) =>
        TavBaseLanguageManager.Instance.GetModuleLocalizedText(
            TavBase.TavBaseName,
            text,
            isCustom: false
        );
}
