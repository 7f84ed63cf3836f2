/*
 * Holds one world's recording state: the switch, the providers, the bar and the latest popup. At
 * startup the marker decides whether StartDiagnose runs, which starts the providers and then loads
 * the bar's texts. FinishDiagnose asks for consent, SendReport collects the attachments for the
 * uploader, and OnReportUploadComplete leads to a retry or to DisableDiagnosticMode. The marker is
 * deleted only there, so a program closed midway records again at its next start.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;
using Tav.Base.Language;
using static Tav.Diagnostics.TavDiagnosticsLocalization;

namespace Tav.Diagnostics;

/// <summary>
/// Lets a family send the program's log to its makers. A parent switches it on in the center; from the next start on it
/// records, until a report has been made or the bar is cancelled.
/// </summary>
public sealed class TavDiagnostics
{
    public const string ModuleKey = nameof(TavDiagnostics);

    private static readonly PerWorld<TavDiagnostics> instance = new(() => new());

    private readonly List<IProvideDiagnostics> diagnosticsProviders =
    [
        new DebugLogDiagnosticsProvider(),
    ];
    private TavDiagnosticService? mycenterService;
    private SceneObject? diagnosticsOverlay;
    private bool isEnabled;
    private long currentPopupId;

    public static TavDiagnostics Instance => instance.Value;

    /// <summary>The log is being recorded.</summary>
    public static bool IsEnabled => Instance.isEnabled;

    /// <summary>Before the first scene, so that a report also tells of the start.</summary>
    public static void TryEnableDiagnoseOnStartup()
    {
        if (TavDiagnosticsMarker.Exists)
            Instance.StartDiagnose();
        else
            TavBaseLanguageManager.Instance.LoadModuleLanguage(ModuleKey, null);
    }

    /// <summary>Gives the parents' center its card.</summary>
    public void Initialize() => mycenterService ??= new();

    public void StartDiagnose()
    {
        // A second call would start the providers again and load another bar.
        if (isEnabled)
            return;
        isEnabled = true;
        // Providers start and the logger is enabled before the first line is logged, so a provider
        // that listens to the log can catch that line too.
        diagnosticsProviders.ForEach(provider => provider.StartDiagnose());
        TavLogger.Enable(typeof(TavDiagnostics));
        TavDiagnosticsLogger.Log("Diagnostics Enabled.");
        // Only the bar waits for its texts: they take longer than the first scene.
        TavBaseLanguageManager.Instance.LoadModuleLanguage(ModuleKey, ShowOverlay);
    }

    /// <returns>False if the marker can't be written; the game goes on then.</returns>
    public bool StartDiagnoseAtRestart()
    {
        // The quit is requested only once the marker is written; without it the next start would
        // not record.
        if (!TavDiagnosticsMarker.TryWrite())
            return false;
        World.Current.RequestQuit();
        return true;
    }

    public void FinishDiagnose() =>
        ShowPopup(
            new(SubmitWarningMessage, SubmitMessage, CancelMessage, HeaderIcons.Moku_Jolly),
            SendReport
        );

    public void DisableDiagnosticMode()
    {
        // Cleared before the rest, so that a text load still under way finds it false in
        // ShowOverlay and creates no bar.
        isEnabled = false;
        TavLogger.Disable(typeof(TavDiagnostics));
        DestroyOverlay();
        diagnosticsProviders.ForEach(provider => provider.Dispose());
        TavDiagnosticsMarker.Delete();
        // The bar can be cancelled while the popup shown last is still open, and its answer would
        // then start a report for a recording that has ended.
        TavGenericPopupManager.ClosePopup(currentPopupId);
    }

    /// <summary>
    /// A provider that comes while recording is on is started at once; an earlier one waits for
    /// StartDiagnose. Don't call this from a provider's own StartDiagnose, since List.ForEach
    /// throws when its list changes.
    /// </summary>
    public void AddDiagnosticsProvider(IProvideDiagnostics provider)
    {
        diagnosticsProviders.Add(provider);
        if (isEnabled)
            provider.StartDiagnose();
    }

    public void RemoveDiagnosticsProvider(IProvideDiagnostics provider)
    {
        // Disposes only a provider that was in the list, and only while recording, because
        // DisableDiagnosticMode has disposed the listed ones otherwise.
        if (diagnosticsProviders.Remove(provider) && isEnabled)
            provider.Dispose();
    }

    private void ShowOverlay()
    {
        if (isEnabled)
            diagnosticsOverlay = PersistentObject.From(nameof(TavDiagnosticsOverlay));
    }

    private void DestroyOverlay()
    {
        diagnosticsOverlay?.SetActive(false);
        diagnosticsOverlay?.Destroy();
        // Makes a second call harmless: SendReport removes the bar, and DisableDiagnosticMode
        // comes here again afterwards.
        diagnosticsOverlay = null;
    }

    private void SendReport(bool send)
    {
        // A refusal leaves the bar and the recording as they are, so the family can go on and
        // submit later.
        if (!send)
            return;
        DestroyOverlay();
        // OfType drops the nulls: three providers of which one has nothing to tell give two
        // attachments.
        var attachments = diagnosticsProviders
            .Select(provider => provider.ProvideDiagnostics())
            .OfType<TavDiagnosticsAttachment>()
            .ToList();
        if (attachments.Count > 0)
            PersistentObject
                .From(nameof(TavDiagnosticsReportUploader))
                .Get<TavDiagnosticsReportUploader>()!
                .Send(new(TavDiagnosticsReport.Header, attachments), OnReportUploadComplete);
    }

    private void OnReportUploadComplete(bool success, TavDiagnosticsReport report)
    {
        if (!success)
        {
            ShowPopup(
                new(SubmitFailedMessage, RetryMessage, CancelMessage, HeaderIcons.Kibo_Annoyed),
                RetryOrGiveUp
            );
            return;
        }
        var message = report.SavedIn is { } folder
            ? $"{SubmitSavedMessage}{report.Id}\n<size=20>{folder}</size>"
            : SubmitSucceedMessage + report.Id;
        // There is one button, so the answer is ignored: however the popup closes, the ID is
        // copied and recording ends.
        ShowPopup(
            new(message, CopyAndCloseMessage, HeaderIcons.Moku_Jolly),
            _ =>
            {
                World.Current.CopyToClipboard(report.Id);
                DisableDiagnosticMode();
            }
        );
    }

    /// <summary>
    /// SendReport has already removed the bar, so this popup is the way on: a retry builds a new
    /// report with a new ID, and giving up ends the recording.
    /// </summary>
    private void RetryOrGiveUp(bool retry)
    {
        if (retry)
            SendReport(true);
        else
            DisableDiagnosticMode();
    }

    /// <summary>Above the bar, unlike ordinary popups.</summary>
    private void ShowPopup(TavGenericPopupConfiguration popup, Action<bool> onClose)
    {
        popup.EnableMaxCameraDepth();
        currentPopupId = TavGenericPopupManager.ShowPopup(popup, onClose);
    }
}
