namespace Orrin;

public static class IListExtensions
{
    /// <summary>Takes out the first of each: an element that is given twice goes twice.</summary>
    public static void RemoveAllFrom<T>(this IList<T> list, IEnumerable<T> elements)
    {
        foreach (var element in elements)
            list.Remove(element);
    }
}
