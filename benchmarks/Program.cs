using System.Diagnostics;

namespace Saucepan.Bench;

/// <summary>
/// Runs every benchmark method and play that carries a wanted <see cref="FigureAttribute"/>. Whatever is timed runs
/// alone; counting and warming up are done side by side.
/// </summary>
internal static class Program
{
    private const string Help = """
        ./bench          measures every figure, and prints its name, value, unit and target
        ./bench NAME…    only those whose names begin so

        A missed target is marked, and is no failure, because machines differ. The figures are:
        """;

    /// <summary>Starts one of the counting processes; the number of its share follows.</summary>
    private const string CountOption = "--count";

    private static readonly int Shares = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    // Not Console.Error, which is silenced.
    private static readonly TextWriter Errors = new StreamWriter(Console.OpenStandardError())
    {
        AutoFlush = true,
    };

    /// <param name="words">Beginnings of figures' names; none for all.</param>
    private static int Main(string[] words)
    {
        // What the games log would bury the figures.
        Console.SetError(TextWriter.Null);
        var (share, names) = words is [CountOption, var number, .. var rest]
            ? (int.Parse(number), rest)
            : ((int?)null, words);

        var benchmarks = PlayMethod
            .With<FigureAttribute>(typeof(Program).Assembly)
            .OrderBy(method => method.ClassName != nameof(ColdModels))
            .ToList();
        var plays = PlayMethod.With<FigureAttribute>(typeof(PlayedGame).Assembly).ToList();
        var known = benchmarks.Concat(plays).SelectMany(method => method.Figures).ToList();
        if (names.Contains("--help"))
        {
            Console.WriteLine(Help);
            Console.WriteLine(string.Join(' ', known.Select(figure => figure.Name)));
            return 0;
        }
        if (
            Array.Find(names, name => !known.Exists(figure => Matches(figure, name))) is { } unknown
        )
        {
            Errors.WriteLine($"No figure begins with \"{unknown}\". There are:");
            Errors.WriteLine(string.Join(' ', known.Select(figure => figure.Name)));
            return 2;
        }

        var counted = Runs(benchmarks.Concat(plays), names, isCount: true);
        if (share != null)
            return Measure(counted.Where((_, index) => index % Shares == share));

        // The benchmarks come first, because some of them measure a cold start.
        var failures = Measure(Runs(benchmarks, names, isCount: false));
        var timedPlays = Runs(plays, names, isCount: false);
        var counters = Enumerable
            .Range(0, Math.Min(Shares, counted.Count))
            .Select(index => StartCounter(index, names))
            .ToList();
        Parallel.ForEach(timedPlays, new() { MaxDegreeOfParallelism = Shares }, WarmUp);
        failures += counters.Count(HasFailed);
        failures += Measure(timedPlays);
        return Math.Min(failures, 1);
    }

    private static bool Matches(FigureAttribute figure, string name) =>
        figure.Name.StartsWith(name, StringComparison.Ordinal);

    /// <summary>Drawing between ticks empties the processor's caches, so pictures get a run of their own.</summary>
    private static List<Run> Runs(IEnumerable<PlayMethod> methods, string[] names, bool isCount) =>
        [
            .. from method in methods
            from figure in method.Figures
            where figure.IsCount == isCount
            where names is [] || names.Any(name => Matches(figure, name))
            group figure by (method, isCount || figure.NeedsPictures) into figures
            select new Run(figures.Key.method, [.. figures]),
        ];

    /// <returns>How many failed.</returns>
    private static int Measure(IEnumerable<Run> runs) => runs.Count(run => !Try(run, run.Print));

    /// <summary>A play's first run is slow until the platform has compiled it. One that fails will fail again.</summary>
    private static void WarmUp(Run run) => Try(run, run.PlayAllRows);

    private static bool Try(Run run, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception fault)
        {
            Errors.WriteLine($"{run.Method.Name} failed: {fault}");
            return false;
        }
    }

    /// <summary>A process of its own, because each can have only one window.</summary>
    private static Process StartCounter(int share, string[] names) =>
        Process.Start(
            "dotnet",
            [typeof(Program).Assembly.Location, CountOption, $"{share}", .. names]
        );

    private static bool HasFailed(Process counter)
    {
        using (counter)
        {
            counter.WaitForExit();
            return counter.ExitCode != 0;
        }
    }
}
