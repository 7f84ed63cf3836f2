/*
 * Supplies the texts of the module's popups, bar and card. A property passes its English sentence
 * as the lookup key under TavDiagnostics.ModuleKey, and does so at each read, so nothing is cached
 * here. Where there are two sentences, TavDiagnosticsReport.IsSent picks the first if reports have
 * an address and the second if they are saved. TavDiagnostics requests the module's language at
 * startup and creates the bar only when that has loaded.
 */
using Tav.Base;
using Tav.Base.Language;

namespace Tav.Diagnostics;

/// <summary>The module's texts in the player's language. Without an address for reports, they speak of saving.</summary>
public static class TavDiagnosticsLocalization
{
    public static string WarningMessage1 =>
        Localize(
            "You are about to enter Debug-mode. If this was not intended, please exit immediately."
        );
    public static string WarningMessage2 =>
        Localize(
            "The game will record your device information to help us identify the issue. We will not collect any personal information. Do you want to continue?"
        );
    public static string WarningMessage3 =>
        Localize(
            "After restarting the application the Debug-mode will be enabled and visible on the screen. Please follow further instructions from customer service."
        );
    /// <summary>
    /// The key contains a typographic apostrophe; typing a plain one instead would make it a
    /// different key.
    /// </summary>
    public static string EnableFailedMessage =>
        Localize("The Debug-mode can’t be enabled, because the game can’t write to its folder.");
    /// <summary>
    /// The quoted word has to match the caption that SubmitMessage gives the button, in both
    /// variants.
    /// </summary>
    public static string HeaderMessage =>
        Localize(
            "Diagnostic mode enabled: Reproduce issue and press 'Submit' to send report.",
            "Diagnostic mode enabled: Reproduce issue and press 'Save' to save report."
        );
    public static string HeaderBlockedMessage =>
        Localize(
            "Please close any popups before sending report.",
            "Please close any popups before saving report."
        );
    public static string SubmitWarningMessage =>
        Localize(
            "The report has been generated, do you want to submit?",
            "The report has been generated, do you want to save it?"
        );
    /// <summary>
    /// The caller appends the ID directly, so the space at the end is needed, in a translation as
    /// well.
    /// </summary>
    public static string SubmitSucceedMessage =>
        Localize("The report has been uploaded successfully. Report ID: ");
    /// <summary>
    /// The ID follows directly, and the folder's path comes on a line of its own below it.
    /// </summary>
    public static string SubmitSavedMessage =>
        Localize("The report has been saved in the folder below. Report ID: ");
    public static string SubmitFailedMessage =>
        Localize(
            "Something went wrong during the upload, please try again.",
            "Something went wrong while saving, please try again."
        );
    public static string CancelMessage => Localize("Cancel");
    public static string ContinueMessage => Localize("Continue");
    public static string EnableAndRestartMessage => Localize("Enable and restart");
    public static string SubmitMessage => Localize("Submit", "Save");
    public static string RetryMessage => Localize("Try again");
    public static string CopyAndCloseMessage => Localize("Copy report ID and close");

    /// <summary>
    /// Decided at each read: with a blank address, SubmitMessage looks up "Save" and not "Submit".
    /// </summary>
    private static string Localize(string whereSent, string whereSaved) =>
        Localize(TavDiagnosticsReport.IsSent ? whereSent : whereSaved);

    /// <summary>
    /// Rewording a sentence above also changes its key, so the translations have to change with it.
    /// </summary>
    private static string Localize(string english) =>
        TavBaseLanguageManager.Instance.GetModuleLocalizedText(
            TavDiagnostics.ModuleKey,
            english,
            isCustom: true
        );
}

/// <summary>Translates the caption of the card in the parents' center.</summary>
public sealed class TavDiagnosticsMyCenterLocalization : TavBaseLanguageTextSnippet
{
    public const string IconName = "Diagnose";

    /// <summary>
    /// Marks the caption as custom, as Localize does with isCustom for the other texts.
    /// </summary>
    public TavDiagnosticsMyCenterLocalization() => isCustomLocalization = true;

    public override string GetModuleKey() => TavDiagnostics.ModuleKey;
}
