/*
 * Joins the shared icon handling to an animation controller, created in HandleOnInitialize, that
 * decides whether a call to show or hide the panel starts anything.
 */
namespace Tav.CrossPromotion3;

/// <summary>The standard panel: it grows from nothing, and then its icons pop in one by one.</summary>
public sealed class CP3Panel : CP3PanelBase
{
    private CP3PanelAnimationController animation = null!;

    public override void RefreshPanel(Dictionary<CP3IconData, byte[]> icons) =>
        HandleOnRefreshPanel(icons, animation.IsShowingOrWaitingToShow());

    public override void TryAnimateInPanel(bool instantly)
    {
        // Asked before the panel is switched on and the showing is reported. Without data the call
        // also notes the wish to show, which the next refresh meets if it brings icons.
        if (!animation.CanShow())
            return;
        SceneObject.SetActive(true);
        LoadIconsForShowing();
        animation.TryAnimateIn(instantly, () => ToggleIconsInput(true));
    }

    public override void TryAnimateOutPanel(bool instantly)
    {
        if (animation.TryAnimateOut(instantly, OnAnimateOutComplete))
            ToggleIconsInput(false);
    }

    protected override void HandleOnInitialize()
    {
        Transform.LocalScale = Vector3.Zero;
        animation = new(this);
        SceneObject.SetActive(false);
    }
}
