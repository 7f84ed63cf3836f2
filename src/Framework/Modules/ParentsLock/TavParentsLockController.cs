/*
 * Show either answers a killed request at once or builds a gate from its template, takes the panel
 * that suits the window and relays that panel's events to the controller's own subscribers.
 * ForceClose and IsActiveAndVisible work on currentParentsLock, which HandleOnDestroy empties when
 * that panel goes.
 */
using Tav.Base.ParentsLock.Core;

namespace Tav.Base.ParentsLock;

/// <summary>Makes a fresh panel for every request, and follows the newest.</summary>
public sealed class TavParentsLockController
{
    private TavParentsLockBase? currentParentsLock;

    public event Action? OnParentsLockOpen;

    public event Action<bool>? OnParentsLockDestroy;

    public Action? OnParentsLockPanelScaleFinished { get; set; }

    public bool IsActiveAndVisible => currentParentsLock != null;

    public void Show(
        TavParentsLockDataManager.ShowData showData,
        Action<TavParentsLockStatus>? outcomeCallback
    )
    {
        // This branch makes no panel and raises no open or destroy event; the callback runs before
        // Show returns.
        if (showData.IsKilled)
        {
            outcomeCallback?.Invoke(
                new(showData.AccessPoint, showData.ParentLockType, IsPassed: true)
            );
            return;
        }
        var gate = PersistentObject.From(showData.ParentLockType);
        var panel = currentParentsLock = gate.Get<TavParentsLockOrientationSelector>()!
            .SelectPanel();
        // The handlers are attached before the panel is shown, so that nothing raised during Show
        // is missed. The lambdas look up the controller's subscribers when the event fires, so
        // those added later are reached too.
        panel.OnParentsLockOpen += () => OnParentsLockOpen?.Invoke();
        panel.OnParentsLockDestroy += unlocked => HandleOnDestroy(panel, unlocked);
        panel.OnParentsLockPanelScaleFinished += () => OnParentsLockPanelScaleFinished?.Invoke();
        panel.Show(outcomeCallback, () => gate.Destroy(), showData);
    }

    public void ForceClose() => currentParentsLock?.ForceClose();

    private void HandleOnDestroy(TavParentsLockBase panel, bool unlocked)
    {
        // The outcome callback may have asked for the next gate already.
        if (currentParentsLock == panel)
            currentParentsLock = null;
        OnParentsLockDestroy?.Invoke(unlocked);
    }
}
