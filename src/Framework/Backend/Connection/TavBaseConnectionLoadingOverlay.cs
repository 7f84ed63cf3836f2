/*
 * Shows a loading popup while the connection is awaited and measures how long it was really in
 * view. Initialize must run before the starter begins its release, because that event marks the
 * moment from which the overlay counts as seen. Closing removes the popup, logs either the visible
 * seconds or that it was not seen, and resets the state.
 */
using Tav.Base.Starter;

namespace Tav.Base.Connection;

/// <summary>Holds the loading overlay while the backend is awaited, and reports how long it was seen.</summary>
public sealed class TavBaseConnectionLoadingOverlay(bool isEnabled, ITavBaseConnectionTime time)
{
    private const string AccessPoint = nameof(TavBaseConnectionLoadingOverlay);

    /// <summary>Null while the starter covers it.</summary>
    private int? visibleSince;
    private bool isShown;

    public void Initialize()
    {
        if (isEnabled)
            TavBaseStarterProxyManager.Instance.OnReleaseStart += HandleOnReleaseStart;
    }

    public void ShowConnectionLoadingOverlay()
    {
        isShown = isEnabled;
        if (isShown)
            TavLoadingPopup.ShowPopup(AccessPoint);
    }

    public void CloseConnectionLoadingOverlay()
    {
        if (!isEnabled)
            return;
        // Closing may come without a show before it, so the popup is closed only if this class
        // opened it.
        if (isShown)
            TavLoadingPopup.ClosePopup(AccessPoint);
        TavBaseStarterProxyManager.Instance.OnReleaseStart -= HandleOnReleaseStart;
        // With the release at second 4 and the close at second 11, 7 is logged.
        if (visibleSince is { } start)
            TavBaseConnectionAnalyticsLogger.LogScreenVisibleDuration(
                time.ConnectionDuration - start
            );
        else
            TavBaseConnectionAnalyticsLogger.LogScreenNotSeen();
        (isShown, visibleSince) = (false, null);
    }

    private void HandleOnReleaseStart()
    {
        TavBaseStarterProxyManager.Instance.OnReleaseStart -= HandleOnReleaseStart;
        visibleSince = time.ConnectionDuration;
    }
}
