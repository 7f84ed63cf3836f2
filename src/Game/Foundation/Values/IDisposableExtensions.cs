/*
 * Disposes the items in order; an exception from one ends the loop.
 */
namespace Orrin;

public static class IDisposableExtensions
{
    public static void DisposeAll(this IEnumerable<IDisposable> items)
    {
        foreach (var item in items)
            item.Dispose();
    }
}
