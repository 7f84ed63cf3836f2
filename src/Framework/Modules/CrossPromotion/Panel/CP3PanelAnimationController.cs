/*
 * Guards the standard panel's animations with a three-way state. CanShow turns a request without
 * data into waiting; TryAnimateIn and TryAnimateOut change the state before they start the
 * animator, so a repeated call starts nothing. CP3Panel.RefreshPanel reads the state to decide
 * whether new icons go up at once.
 */
using Tav.Base;

namespace Tav.CrossPromotion3;

/// <summary>Whether the standard panel is hidden, shows, or waits for its data.</summary>
public sealed class CP3PanelAnimationController(CP3Panel panel)
{
    private readonly CP3PanelAnimator animator = PersistentObject.With<CP3PanelAnimator>();
    private PanelState state;

    private enum PanelState
    {
        Hidden,
        Showing,
        WaitingToShow,
    }

    public bool IsShowingOrWaitingToShow() => state != PanelState.Hidden;

    /// <summary>Without data it can't, and waits from now on.</summary>
    public bool CanShow()
    {
        if (state == PanelState.Showing)
            return false;
        if (!panel.HasData)
            state = PanelState.WaitingToShow;
        return panel.HasData;
    }

    /// <returns>Whether anything was started.</returns>
    public bool TryAnimateIn(bool instantly, Action onComplete)
    {
        if (!CanShow())
            return false;
        state = PanelState.Showing;
        var icons = panel.GetSpecificStateIcons(CP3PanelIconState.Hidden);
        if (instantly)
        {
            animator.AnimateInstantly(panel.Transform, icons, animateIn: true);
            onComplete();
        }
        else
            animator.AnimateInPanel(panel.Transform, icons, onComplete);
        return true;
    }

    /// <inheritdoc cref="TryAnimateIn"/>
    public bool TryAnimateOut(bool instantly, Action onComplete)
    {
        var wasShowing = state == PanelState.Showing;
        state = PanelState.Hidden;
        // A panel that was only waiting has nothing to animate; setting Hidden above has already
        // called the wait off.
        if (!wasShowing)
            return false;
        // Icons that haven't popped in yet are still Hidden, at zero scale, and are left out.
        var icons = panel.GetSpecificStateIcons(CP3PanelIconState.Showing);
        if (instantly)
        {
            animator.AnimateInstantly(panel.Transform, icons, animateIn: false);
            // Called before returning, so a refresh can hide the old icons and hand out new data
            // in one go.
            onComplete();
        }
        else
            animator.AnimateOutPanel(panel.Transform, icons, onComplete);
        return true;
    }
}
