using System.Reflection;

namespace Orrin;

/// <summary>Where instances of a class come in <see cref="IEnumerableExtensions.OrderByPriority{T}"/>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PriorityAttribute(int priority) : Attribute
{
    public int Priority { get; } = priority;
}

public static class IEnumerableExtensions
{
    public static void ForEachRun<T>(this IEnumerable<T> items, Action<T> action)
    {
        foreach (var item in items)
            action(item);
    }

    /// <summary>For functions that are called for what they do; their results are dropped.</summary>
    public static void ForEachRun<T, TResult>(this IEnumerable<T> items, Func<T, TResult> function)
    {
        foreach (var item in items)
            function(item);
    }

    /// <summary>0, 1, 2 … come first, then classes without a priority, then −1, −2 … Equals keep their order.</summary>
    public static IEnumerable<T> OrderByPriority<T>(this IEnumerable<T> items)
        where T : notnull =>
        items.OrderBy(static item =>
            item.GetType().GetCustomAttribute<PriorityAttribute>()?.Priority switch
            {
                null => 0,
                int early and >= 0 => int.MinValue + early,
                int late => -late,
            }
        );
}
