namespace Saucepan.Game.Presentation.Effects;

/// <summary>Pauses for chains of promises, in game time.</summary>
public static class PSequence
{
    /// <summary>Kept after that many seconds.</summary>
    public static Task New(float delay)
    {
        var promise = new TaskCompletionSource();
        Observable.Timer(TimeSpan.FromSeconds(delay)).Subscribe(_ => promise.TrySetResult());
        return promise.Task;
    }

    public static Task ImmediatePromise(float delay) => New(delay);
}
