/*
 * Offers a diagnostics card to the parents' center and leads the parent through three warnings
 * before recording is arranged. Each warning's right button calls the next step, and the other
 * answer publishes OnServiceClosed. The last step has TavDiagnostics write its marker and ask the
 * program to quit, so recording begins with the next start.
 */
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.Base.GenericPopup;
using Tav.Base.GenericPopup.Core;
using Tav.MyCenter;
using static Tav.Base.EventAggregator.TavBaseEventAggregator;
using static Tav.Diagnostics.TavDiagnosticsLocalization;

namespace Tav.Diagnostics;

/// <summary>The card in the parents' center, and the three warnings behind it.</summary>
public sealed class TavDiagnosticService
{
    public const string ServiceName = TavDiagnostics.ModuleKey;
    public const int ServiceOrder = 1000;
    public const string ContentName = "TavDiagnosticsServiceContent";

    internal TavDiagnosticService()
    {
        // The card is published now and again at each OnAllServicesCanEnable, so a listener that
        // subscribes after this constructor can still receive it.
        GetEvent<OnAllServicesCanEnable>().Subscribe(Register);
        Register();
    }

    private void Register() =>
        GetEvent<OnSecondaryServiceInitialized>()
            .Publish(
                ServiceName,
                ServiceOrder,
                PersistentObject.Dormant(ContentName).Get<RectTransform>()!,
                WarnFirst
            );

    private static void WarnFirst()
    {
        GetEvent<OnServiceOpened>().Publish(ServiceName);
        Warn(WarningMessage1, ContinueMessage, WarnSecond);
    }

    private static void WarnSecond() => Warn(WarningMessage2, ContinueMessage, WarnThird);

    private static void WarnThird() =>
        Warn(WarningMessage3, EnableAndRestartMessage, EnableAndQuit);

    private static void EnableAndQuit()
    {
        // On success the quit is already requested, so only the center is left to close. On
        // failure the retry button leads back into this same method.
        if (TavDiagnostics.Instance.StartDiagnoseAtRestart())
            TavMyCenter.Instance.CloseMyCenter();
        else
            Warn(EnableFailedMessage, RetryMessage, EnableAndQuit, HeaderIcons.Kibo_Annoyed);
    }

    private static void ReturnToCenter() => GetEvent<OnServiceClosed>().Publish(ServiceName);

    private static void Warn(
        string message,
        string rightButton,
        Action goOn,
        HeaderIcons icon = HeaderIcons.Moku_PointAt
    ) =>
        TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration(message, rightButton, CancelMessage, icon),
            isRight => (isRight ? goOn : ReturnToCenter)()
        );
}
