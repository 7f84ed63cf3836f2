using R3;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// Operators that count ticks from the moment a value comes. R3's own forms start counting with whatever is left of the
/// running tick, and lose what arrives while they deliver.
/// </summary>
public static class TickOperators
{
    /// <summary>The newest value, once that many ticks have passed without another one.</summary>
    public static Observable<T> DebounceTicks<T>(this Observable<T> source, int ticks) =>
        source.Select(value => Observable.TimerFrame(ticks).Select(_ => value)).Switch();

    /// <summary>Each value from the main-thread queue, when whoever told it has finished; not once the subscription has ended.</summary>
    public static Observable<T> OnQueue<T>(this Observable<T> source) =>
        source.SelectMany(static value =>
            Observable.Create<T>(observer =>
            {
                World.Current.Queue.Post(() =>
                {
                    observer.OnNext(value);
                    observer.OnCompleted();
                });
                return Disposable.Empty;
            })
        );

    /// <summary>Everything that came within that many ticks of the first value, together.</summary>
    public static Observable<T[]> ChunkTicks<T>(this Observable<T> source, int ticks) =>
        Observable.Create<T[]>(observer =>
        {
            var chunk = new List<T>();
            var timer = new SerialDisposable();
            var subscription = source.Subscribe(value =>
            {
                chunk.Add(value);
                if (chunk.Count == 1)
                    timer.Disposable = Observable
                        .TimerFrame(ticks)
                        .Subscribe(_ =>
                        {
                            var full = chunk.ToArray();
                            chunk.Clear();
                            observer.OnNext(full);
                        });
            });
            return Disposable.Combine(timer, subscription);
        });
}
