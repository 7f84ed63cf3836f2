/*
 * Registers a console command that deletes what is stored about the consent, closes the console
 * and shows a popup whose button asks the app to quit.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;

namespace Tav.Base.LegalAgreement.PrivacyPolicy;

/// <summary>Lets a tester see the consent again at the next start.</summary>
public static class TavPrivacyPolicyConsoleCommand
{
    /// <summary>
    /// IsChinaCountryCode calls this when it finds the code CN. The command takes its name from the
    /// method through nameof, so renaming the method renames the command.
    /// </summary>
    public static void Initialize() =>
        TavConsole.Commands.Register(
            nameof(ClearPrivacyPolicyPopupData),
            "Clear Privacy Policy Popup Data",
            ClearPrivacyPolicyPopupData
        );

    public static void ClearPrivacyPolicyPopupData()
    {
        // Removes the answer and the mark for sent events together, so the next check asks again
        // and the new answers can be reported.
        TavPrivacyPolicyPopupDataHelper.RemovePrivacyPolicyPopupPlayerPrefs();
        // The sheet would cover the popup.
        TavConsole.Close();
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(
                "The app will close to reset Privacy Policy Popup.",
                "OK",
                HeaderIcons.Moku_Jolly
            ),
            World.Current.RequestQuit
        );
    }
}
