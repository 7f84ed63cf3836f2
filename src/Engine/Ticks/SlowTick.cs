using System.Diagnostics;
using System.Reflection;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Ticks;

/// <summary>
/// Finds out whose code made a tick late. Every call into a handler, an update or a routine is timed, without the calls
/// that it sets off in turn.
/// </summary>
internal static class SlowTick
{
    private const double LongestMilliseconds = 1000d / Clock.TicksPerSecond;

    [ThreadStatic]
    private static long spentInside;

    [ThreadStatic]
    private static long longest;

    [ThreadStatic]
    private static object? slowest;

    /// <summary>Logs the tick if it was late.</summary>
    public static void Report(long began)
    {
        var took = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        if (took > LongestMilliseconds)
            Log.Info(
                slowest == null
                    ? $"Slow tick: {took:0} ms"
                    : $"Slow tick: {took:0} ms, {Milliseconds(longest):0} of them in {NameOf(slowest)}"
            );
    }

    /// <summary>Begins anew, or the slowest handler would keep its whole game in memory.</summary>
    public static void Forget() => (spentInside, longest, slowest) = (0, 0, null);

    private static double Milliseconds(long time) => time * 1000d / Stopwatch.Frequency;

    /// <summary>
    /// A handler often lies behind operators and helpers, each of which holds the next. The nearest class of ours that
    /// isn't one of those is the one to look at.
    /// </summary>
    private static string NameOf(object runner)
    {
        if (runner is string name)
            return name;
        var found = new HashSet<object>(ReferenceEqualityComparer.Instance) { runner };
        var open = new Queue<object>(found);
        while (open.TryDequeue(out var item))
        {
            var type = item is Delegate handler ? handler.Method.DeclaringType! : item.GetType();
            // Lambdas and routines lie in classes that the compiler made.
            while (type.Name.StartsWith('<') && type.DeclaringType is { } outer)
                type = outer;
            if (
                !type.IsAbstract
                && type.Namespace is { } home
                && home != typeof(SlowTick).Namespace
                && !home.StartsWith("System")
                && !home.StartsWith(nameof(R3))
            )
                return type.Name;
            foreach (var held in HeldBy(item))
                if (found.Add(held))
                    open.Enqueue(held);
        }
        return runner.GetType().Name;
    }

    private static IEnumerable<object> HeldBy(object item)
    {
        if (item is Delegate handler)
            return handler.Target is { } target ? [target] : [];
        var fields = new List<FieldInfo>();
        for (var type = item.GetType(); type != null; type = type.BaseType)
            fields.AddRange(
                type.GetFields(
                    BindingFlags.Instance
                        | BindingFlags.Public
                        | BindingFlags.NonPublic
                        | BindingFlags.DeclaredOnly
                )
            );
        return fields
            .Where(static field => !field.FieldType.IsValueType)
            .Select(field => field.GetValue(item))
            .OfType<object>();
    }

    /// <summary>Calls that follow each other, so that the clock is read only once for each.</summary>
    public struct Calls
    {
        private readonly long spentBefore = spentInside;
        private readonly long began = Stopwatch.GetTimestamp();
        private long last;

        public Calls()
        {
            last = began;
            spentInside = 0;
        }

        public void Done(object runner)
        {
            var now = Stopwatch.GetTimestamp();
            var took = now - last - spentInside;
            if (took > longest)
                (longest, slowest) = (took, runner);
            (last, spentInside) = (now, 0);
        }

        public readonly void End() => spentInside = spentBefore + last - began;
    }
}
