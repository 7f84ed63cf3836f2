/*
 * Scales the tile between nothing and full size, within a second or at once. Showing and hiding
 * both run through one method, which turns taps off first; only the end of a show turns them on
 * again.
 */
using Saucepan.Engine.Objects;
using Tav.Base.Tweening;

namespace Tav.MyCenter.Core.NewsPage;

/// <summary>Lets the tile grow in and shrink away, and says when it may take taps.</summary>
public sealed class NewsPageAnimationManager : Behaviour
{
    private const float ScaleDuration = 1;
    private const TavTweenEaseType ScaleUpEase = TavTweenEaseType.StrongOut;
    private const TavTweenEaseType ScaleDownEase = TavTweenEaseType.StrongIn;

    public event Action<bool>? OnToggleInteractable;

    public void Initialize() => Hide(instantly: true);

    public void Show(bool instantly)
    {
        // A finished hide has switched the object off.
        SceneObject.SetActive(true);
        ScaleTo(Vector3.One, ScaleUpEase, instantly, () => OnToggleInteractable?.Invoke(true));
    }

    public void Hide(bool instantly) =>
        ScaleTo(Vector3.Zero, ScaleDownEase, instantly, () => SceneObject.SetActive(false));

    public void ToggleNewsPageUI(bool enable, bool instantly)
    {
        if (enable)
            Show(instantly);
        else
            Hide(instantly);
    }

    private void ScaleTo(Vector3 scale, TavTweenEaseType ease, bool instantly, Action onFinished)
    {
        // Otherwise a hide that is overtaken by a show would go on pulling the tile towards zero.
        TavTweenTransform.StopAll(Transform);
        OnToggleInteractable?.Invoke(false);
        if (!instantly)
        {
            Transform.TavScale(scale, ScaleDuration, ease, onFinished);
            return;
        }
        Transform.LocalScale = scale;
        // The instant way ends with the same step as the animated one, but inside the call.
        onFinished();
    }
}
