/*
 * Logs the analytics of the update alert and carries out what its buttons mean. Show passes the
 * alert to the alerter, whose answer comes back by way of TavUpdater to HandleButton. Okay leads
 * through the parents' gate to the store, while Cancel goes straight to the check for a mandatory
 * update.
 */
using Saucepan.Engine.Ticks;
using Tav.Analytics;
using Tav.Base.ParentsLock;
using static Tav.Base.TavUpdaterConstants;
using static Tav.Base.TavUpdaterData;

namespace Tav.Base;

/// <summary>Has the alert shown, and leads from its buttons through the gate to the store.</summary>
public sealed class TavUpdaterAlertController(ITavUpdaterAlerter alerter)
{
    /// <summary>
    /// The order counts: the popup answers "0" for Okay and "1" for Cancel, and TavUpdater casts
    /// that number to this type.
    /// </summary>
    public enum AlertButton
    {
        Okay,
        Cancel,
    }

    public void Show(AlertData alert)
    {
        TavAnalytics.Instance.Flurry.LogEvent(EventSeen);
        alerter.ShowAlert(alert);
    }

    internal static void HandleButton(AlertButton button, AlertData alert)
    {
        TavLogger.Log(TavUpdater.Tag, $"{button} button tapped.");
        TavAnalytics.Instance.Flurry.LogEvent(
            EventTap,
            new Dictionary<string, string> { [EventTapButtonParam] = button.ToString() }
        );
        if (button == AlertButton.Cancel)
            QuitIfRequired(alert);
        else if (TavUpdater.IsSet(alert.appStoreUrl, "App Store url is empty. Skipping."))
            TavParentsLockManager.Show(isPassed => HandleGateClosed(isPassed, alert));
    }

    /// <summary>
    /// A gate that wasn't passed skips the store but still quits for a mandatory update. The store
    /// is opened first, as the quit request would otherwise come before it.
    /// </summary>
    private static void HandleGateClosed(bool isPassed, AlertData alert)
    {
        if (isPassed)
            World.Current.Opener.Open(alert.appStoreUrl);
        QuitIfRequired(alert);
    }

    private static void QuitIfRequired(AlertData alert)
    {
        TavLogger.Log(
            TavUpdater.Tag,
            alert.isRequired ? "Update is mandatory. Quitting." : "Update is not mandatory."
        );
        if (alert.isRequired)
            World.Current.RequestQuit();
    }
}
