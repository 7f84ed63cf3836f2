using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Tweens;

/// <summary>
/// What is said about a tween when it is made: <c>pan.MoveTo(stove, 0.4f).After(0.2f).OnComplete(Sizzle)</c>. Each
/// callback has one place; setting it again replaces it.
/// </summary>
public static class TweenSettings
{
    /// <summary>Waits before the start.</summary>
    public static T After<T>(this T tween, double seconds)
        where T : Tween
    {
        tween.Delay = seconds;
        return tween;
    }

    /// <summary>Out-quad unless said otherwise; jumps, punches, shakes and paths keep an even pace.</summary>
    public static T Eased<T>(this T tween, Ease ease)
        where T : ValueTween
    {
        tween.Ease = ease;
        return tween;
    }

    /// <summary>After the delay, before the first movement.</summary>
    public static T OnStart<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Started = call;
        return tween;
    }

    /// <summary>Every tick, after it has moved.</summary>
    public static T OnStep<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Stepped = call;
        return tween;
    }

    /// <summary>At its end; not if it is killed on the way.</summary>
    public static T OnComplete<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Completed = call;
        return tween;
    }

    /// <summary>When it is over, completed or killed.</summary>
    public static T OnKill<T>(this T tween, Action call)
        where T : Tween
    {
        tween.Ended = call;
        return tween;
    }

    /// <summary>Kills the tween once the component is gone. Movements of a transform end with it anyway.</summary>
    public static T EndingWith<T>(this T tween, Component owner)
        where T : Tween
    {
        tween.Owner = owner;
        return tween;
    }
}
