using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Foundation.Movement;

public static class TweenerSequenceExtensions
{
    /// <summary>Kept when the tween completes. It takes the place of the tween's completion callback.</summary>
    public static Task Promise(this Tween tween)
    {
        var promise = new TaskCompletionSource();
        tween.OnComplete(() => promise.TrySetResult());
        return promise.Task;
    }
}
