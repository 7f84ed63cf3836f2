/*
 * Shows the bar's header and its two buttons. OnStartUp copies the texts once, so they must be
 * loaded before the bar is created. Submit goes on to TavDiagnostics unless the parents' lock or a
 * popup is showing; then the header asks for a while to close it. Cancel ends the recording
 * without asking.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.GenericPopup;
using Tav.Base.ParentsLock;
using static Tav.Diagnostics.TavDiagnosticsLocalization;

namespace Tav.Diagnostics;

/// <summary>The bar that lies over the game while its log is recorded.</summary>
public sealed class TavDiagnosticsOverlay : Behaviour
{
    private const double BlockedSeconds = 2;

    private Routine? headerRestore;

    [Persistent]
    public Text HeaderText { get; set; } = null!;

    [Persistent]
    public Button CancelButton { get; set; } = null!;

    [Persistent]
    public Button SubmitButton { get; set; } = null!;

    public void FinishDiagnose()
    {
        if (!TavParentsLockManager.IsActiveAndVisible && !TavGenericPopupManager.IsShowing())
        {
            TavDiagnostics.Instance.FinishDiagnose();
            return;
        }
        // Otherwise the earlier routine would restore the header too soon: after a second press at
        // 1.5 seconds, the notice would vanish 0.5 seconds later.
        headerRestore?.Stop();
        headerRestore = StartRoutine(ShowBlockedHeader());
    }

    public void CancelDiagnose() => TavDiagnostics.Instance.DisableDiagnosticMode();

    protected override void OnStartUp()
    {
        HeaderText.Content = HeaderMessage;
        Bind(CancelButton, CancelMessage, CancelDiagnose);
        Bind(SubmitButton, SubmitMessage, FinishDiagnose);
        Get<TavSafeAreaScaler>()?.ForceUpdate();
    }

    private static void Bind(Button button, string caption, Action act)
    {
        button.SceneObject.GetInChildren<Text>(includeInactive: true)!.Content = caption;
        button.Clicked.Subscribe(_ => act());
    }

    private IEnumerator ShowBlockedHeader()
    {
        HeaderText.Content = HeaderBlockedMessage;
        yield return Wait.ForSeconds(BlockedSeconds);
        HeaderText.Content = HeaderMessage;
    }
}
