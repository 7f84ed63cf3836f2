/*
 * Fades an image by tweening its alpha, while a separate routine waits the same time and then
 * calls back. Showing and hiding switch the image itself and leave its alpha alone.
 */
using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;

namespace Tav.Starter2.Core;

/// <summary>Lets an image on the screen appear and vanish gently.</summary>
public sealed class TavStarterFader : Behaviour
{
    private Tween? fading;

    [Persistent]
    public Image image { get; set; } = null!;

    public void Show() => image.Enabled = true;

    public void Hide() => image.Enabled = false;

    public void FadeIn(float time, Action? callback) => Fade(isFadeIn: true, time, callback);

    public void FadeOut(float time, Action? callback) => Fade(isFadeIn: false, time, callback);

    public void Fade(bool isFadeIn, float time, Action? callback)
    {
        // Two tweens would write the same alpha in turn, so the earlier one has to end first.
        fading?.Kill();
        var (from, to) = isFadeIn ? (0f, 1f) : (1f, 0f);
        // A fade starts from its full value, whatever the alpha was: fading out jumps to 1 first.
        SetAlpha(from);
        fading = ValueTween.Of(from, to, time, SetAlpha).Eased(Ease.Linear).EndingWith(image);
        StartRoutine(CallAfter(time, callback));
    }

    private void SetAlpha(float alpha) => image.Color = image.Color.WithAlpha(alpha);

    private static IEnumerator CallAfter(float time, Action? callback)
    {
        yield return Wait.ForSeconds(time);
        callback?.Invoke();
    }
}
