using Saucepan.Engine.Animation;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>Eases an animator's "Percent" to each new level. It reuses one tween, so that a sip allocates nothing.</summary>
internal sealed class LevelGlide : IDisposable
{
    private readonly Animator animator;
    private readonly ValueTween tween;
    private float from;
    private float to;
    private float shown;

    public LevelGlide(Animator animator, double seconds, Action? arrived = null)
    {
        this.animator = animator;
        tween = ValueTween.Of(0, 1, seconds, share => Show(float.Lerp(from, to, share)));
        if (arrived != null)
            tween.OnComplete(arrived);
        tween.Pause();
    }

    public void GoTo(float level)
    {
        (from, to) = (shown, level);
        tween.Restart();
    }

    /// <summary>At once, so that what comes next grows from nothing.</summary>
    public void Empty()
    {
        tween.Pause();
        Show(0);
    }

    public void Dispose() => tween.Kill();

    private void Show(float level) => animator.SetFloat(AnimatorParameters.Percent, shown = level);
}
