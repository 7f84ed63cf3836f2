using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Web;
using Tav.Base;
using Tav.Base.Utilities;

namespace Tav.Diagnostics;

/// <summary>The card that shows while a report is posted to the configured address, or saved if there is none.</summary>
public sealed class TavDiagnosticsReportUploader : ModalScreen
{
    private const double StallSeconds = 30;

    // Saving takes no time, and a card that shows for a single tick would only flicker.
    private const double LingerSeconds = 0.5;

    // Added to the real progress, so that the number moves while the server is silent.
    private const float FakePercentPerSecond = 10;

    private bool hasSucceeded;

    [Persistent]
    public Text ProgressText { get; set; } = null!;

    public void Send(TavDiagnosticsReport report, Action<bool, TavDiagnosticsReport> onComplete) =>
        StartRoutine(Run(report, onComplete));

    protected override void OnEscape() { }

    private IEnumerator Run(
        TavDiagnosticsReport report,
        Action<bool, TavDiagnosticsReport> onComplete
    )
    {
        TavDiagnosticsLogger.Log("trying to send report: \n" + report.Summary);
        if (TavDiagnosticsReport.IsSent)
            yield return Post(new(TavDiagnosticsReport.Address, "POST") { Form = report.ToForm() });
        else
            hasSucceeded = report.TrySave();
        if (hasSucceeded)
            ShowProgress(100);
        yield return Wait.ForSeconds(LingerSeconds);
        TavDiagnosticsLogger.Log("Sending error report completed successfully: " + hasSucceeded);
        onComplete(hasSucceeded, report);
        TryClose();
    }

    private IEnumerator Post(TransferRequest request)
    {
        using var transfer = World.Transfers.Start(request);
        var (fake, sent, stalledTicks) = (0f, 0L, 0);
        while (
            transfer.State is { IsDone: false } state && stalledTicks < Clock.FramesIn(StallSeconds)
        )
        {
            // What comes back doesn't count: an answer that never ends must not hold the card.
            stalledTicks = state.BytesSent == sent ? stalledTicks + 1 : 0;
            sent = state.BytesSent;
            var upload = state.BytesToSend > 0 ? (float)state.BytesSent / state.BytesToSend : 0;
            var download = state.Status > 0 ? 1 : 0;
            fake += FakePercentPerSecond * Clock.Delta;
            ShowProgress((upload + download) / 2 * 100 + fake);
            yield return null;
        }
        // After most redirects the new address is only fetched, and its answer says nothing of the report.
        hasSucceeded =
            transfer.State
                is { IsDone: true, Error: null, Status: >= 200 and < 300, BytesSent: > 0 };
        if (!hasSucceeded)
            TavDiagnosticsLogger.LogError(
                "The report can't be sent: " + (transfer.State.Error ?? "No answer confirms it.")
            );
    }

    private void ShowProgress(float percent) =>
        ProgressText.Content = $"{MathF.Round(MathF.Min(percent, 100))}%";
}
