namespace Orrin;

public static class IObservableExtensions
{
    /// <summary>Only tells that something came, not what.</summary>
    public static Observable<Unit> AsTrigger<T>(this Observable<T> stream) =>
        stream.AsUnitObservable();
}
