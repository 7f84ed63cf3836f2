/*
 * Keeps the worst value reported under each name from the moment a collector is constructed until
 * it is disposed. Values come from methods that report them directly, or from a finished stretch,
 * which is matched with the wanted figures and passed on to the same report by name. The current
 * collector belongs to one thread, so it must be made on the thread that runs the play.
 */
namespace Saucepan.Play.Harness;

/// <summary>Collects the values that are measured on this thread. Outside ./bench nobody collects, and reports do nothing.</summary>
public sealed class Figures : IDisposable
{
    [ThreadStatic]
    private static Figures? current;

    private readonly IReadOnlyList<FigureAttribute> wanted;
    private readonly Dictionary<string, double> worst = [];
    private readonly Dictionary<string, Stretch> stretches = [];

    public Figures(IReadOnlyList<FigureAttribute> wanted)
    {
        this.wanted = wanted;
        current = this;
    }

    /// <summary>On this thread.</summary>
    internal static bool AreMeasured => current != null;

    public static void Report(string name, double value)
    {
        // The first value is compared with itself, so a negative one such as -2 is not raised to
        // 0.
        if (current?.worst is { } worst)
            worst[name] = Math.Max(value, worst.GetValueOrDefault(name, value));
    }

    /// <summary>Null if it was never reported.</summary>
    public double? ValueOf(string name) => worst.TryGetValue(name, out var value) ? value : null;

    public void Dispose() => current = null;

    internal static void Report(Stretch stretch)
    {
        if (current == null)
            return;
        current.stretches[stretch.Name] = stretch;
        foreach (var figure in current.wanted)
            if (
                figure.Stretch == stretch.Name
                && stretch.ValueOf(figure.Measure!.Value) is { } value
            )
            {
                var baseline = current.BaselineOf(figure);
                // A value of 3 over a baseline of 2 reports 50 in percent, otherwise 1.
                Report(
                    figure.Name,
                    figure.IsPercent ? 100 * (value / baseline - 1) : value - baseline
                );
            }
    }

    /// <summary>
    /// The baseline stretch must already have ended, or the lookup throws. If it ran several times,
    /// its latest run counts.
    /// </summary>
    private double BaselineOf(FigureAttribute figure) =>
        figure.Baseline is { } name ? stretches[name].ValueOf(figure.Measure!.Value) ?? 0 : 0;
}
