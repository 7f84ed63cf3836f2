using Saucepan.Engine.Animation;
using Saucepan.Engine.Ui;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Shows and hides one panel: by its animator if that knows how, else by its canvas group.</summary>
internal sealed class PanelCover : IDisposable
{
    private readonly SerialDisposable pending = new();
    private readonly CanvasGroup group;
    private readonly Animator? animator;
    private readonly TimeSpan hidingTime;

    private PanelCover(CanvasGroup group, Animator? animator, bool isAnimatedElsewhere)
    {
        this.group = group;
        this.animator = animator;
        // Whoever else animates the panel gets time to do it.
        hidingTime = TimeSpan.FromSeconds(isAnimatedElsewhere ? 1 : 0);
    }

    /// <summary>None for panels that have no canvas group: nothing of them is shown or hidden.</summary>
    public static PanelCover? Of(IEntity panel)
    {
        if (panel.GetComponent<CanvasGroup>() is not { } group)
            return null;
        var animator = panel.GetComponent<Animator>();
        return new(
            group,
            animator != null && animator.HasParameter(AnimatorParameters.IsOn) ? animator : null,
            panel.HasComponent<AnimatorToggleComponent>()
        );
    }

    public void Show(bool show)
    {
        pending.Disposable = null;
        if (animator != null)
            animator.SetBool(AnimatorParameters.IsOn, show);
        else if (show)
        {
            group.SceneObject.SetActive(true);
            pending.Disposable = Observable
                .TimerFrame(1)
                .Where(_ => group.SceneObject.ActiveSelf)
                .Subscribe(_ => SetOpen(true));
        }
        else
        {
            group.Interactable = group.BlocksRaycasts = false;
            pending.Disposable = Observable
                .Timer(hidingTime)
                .Subscribe(_ =>
                {
                    SetOpen(false);
                    group.SceneObject.SetActive(false);
                });
        }
    }

    public void Dispose() => pending.Dispose();

    private void SetOpen(bool open)
    {
        group.Alpha = open ? 1 : 0;
        group.Interactable = group.BlocksRaycasts = open;
    }
}
