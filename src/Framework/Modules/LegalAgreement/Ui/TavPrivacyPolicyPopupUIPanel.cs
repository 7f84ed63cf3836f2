/*
 * Shows one consent panel and passes its taps on as events. Show activates the object and has Wire
 * connect the controls, at once or when the growing ends. Hide deactivates the object and raises
 * OnPopupHidden, from which the owning screen goes on.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;

namespace Tav.Base.LegalAgreement.PrivacyPolicy;

/// <summary>One step of the consent. Its buttons and links do nothing until it has popped in.</summary>
public sealed class TavPrivacyPolicyPopupUIPanel : Behaviour
{
    private const float AnimateInDuration = 0.5f;

    public event Action? OnAgreeButtonTapped;

    public event Action? OnQuitButtonTapped;

    public event Action? OnPopupHidden;

    public event Action<string>? OnHrefTextTapped;

    [Persistent]
    public Button CancelButton { get; set; } = null!;

    [Persistent]
    public Button AgreeButton { get; set; } = null!;

    [Persistent]
    public UIClickableText Message { get; set; } = null!;

    /// <summary>
    /// Meant for one call per panel: each call subscribes to the controls again, so after a second
    /// one a tap would raise its event twice.
    /// </summary>
    public void Show(bool instantly)
    {
        SceneObject.SetActive(true);
        if (instantly)
        {
            Wire();
            return;
        }
        Transform.LocalScale = Vector3.Zero;
        // Wire is handed over as the tween's callback, so a tap during the half second of growing
        // finds no subscriber.
        Transform.TavScale(Vector3.One, AnimateInDuration, TavTweenEaseType.BackOut, Wire);
    }

    public void Hide()
    {
        // The panel is off before the event goes out, so a handler can bring up the next panel
        // without both showing.
        SceneObject.SetActive(false);
        OnPopupHidden?.Invoke();
    }

    private void Wire()
    {
        AgreeButton.Clicked.Subscribe(_ => OnAgreeButtonTapped?.Invoke());
        CancelButton.Clicked.Subscribe(_ => OnQuitButtonTapped?.Invoke());
        Message.OnLinkClicked += name => OnHrefTextTapped?.Invoke(name);
    }
}
