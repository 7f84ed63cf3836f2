/*
 * Shows and hides the open button by scaling it between zero and one. Initialize must run first,
 * since it finds the button the other methods use and leaves it hidden. Show and Hide stop running
 * tweens and go through ScaleTo, which blocks taps and runs the closing step at once or after the
 * tween.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;

namespace Tav.MyCenter.Core.UI;

/// <summary>The button on the title. It grows in and shrinks away, and takes no taps meanwhile.</summary>
public sealed class OpenCenterButton : Behaviour
{
    private const float ScaleDuration = 1;

    private Button button = null!;

    public void Initialize()
    {
        button = SceneObject.GetInChildren<Button>(includeInactive: true)!;
        Hide(instantly: true);
    }

    public void AddOnClickListener(Action action) => button.Clicked.Subscribe(_ => action());

    public void ToggleButton(bool show, bool instantly)
    {
        if (show)
            Show(instantly);
        else if (SceneObject.ActiveSelf)
            Hide(instantly);
    }

    public void Show(bool instantly)
    {
        // A Hide still shrinking would otherwise work against this growth and deactivate the
        // object at its end.
        TavTweenTransform.StopAll(Transform);
        SceneObject.SetActive(true);
        ScaleTo(Vector3.One, TavTweenEaseType.StrongOut, instantly, () => ToggleInteractable(true));
    }

    public void Hide(bool instantly)
    {
        TavTweenTransform.StopAll(Transform);
        // The object is deactivated only after shrinking, so ActiveSelf stays true meanwhile.
        ScaleTo(
            Vector3.Zero,
            TavTweenEaseType.StrongIn,
            instantly,
            () => SceneObject.SetActive(false)
        );
    }

    public void ToggleInteractable(bool interactable) => button.Interactable = interactable;

    public void Dispose() => TavTweenTransform.StopAll(Transform);

    private void ScaleTo(Vector3 scale, TavTweenEaseType ease, bool instantly, Action onFinished)
    {
        ToggleInteractable(false);
        if (!instantly)
        {
            Transform.TavScale(scale, ScaleDuration, ease, onFinished);
            return;
        }
        Transform.LocalScale = scale;
        onFinished();
    }
}
