namespace Saucepan.Bench;

/// <summary>Runs every benchmark method and play that carries a wanted <see cref="FigureAttribute"/>.</summary>
internal static class Program
{
    /// <param name="names">Beginnings of figures' names; none for all.</param>
    private static int Main(string[] names)
    {
        // What the games log would bury the figures.
        var errors = Console.Error;
        Console.SetError(TextWriter.Null);

        var benchmarks = PlayMethod
            .With<FigureAttribute>(typeof(Program).Assembly)
            .OrderBy(method => method.ClassName != nameof(ColdModels))
            .ToList();
        var plays = PlayMethod.With<FigureAttribute>(typeof(PlayedGame).Assembly).ToList();
        var known = benchmarks.Concat(plays).SelectMany(method => method.Figures).ToList();
        if (
            Array.Find(names, name => !known.Exists(figure => Matches(figure, name))) is { } unknown
        )
        {
            errors.WriteLine($"No figure begins with \"{unknown}\". There are:");
            errors.WriteLine(string.Join(' ', known.Select(figure => figure.Name)));
            return 2;
        }

        var code = 0;
        foreach (var method in benchmarks.Concat(plays))
        {
            var wanted = method
                .Figures.Where(figure => names is [] || names.Any(name => Matches(figure, name)))
                .ToList();
            if (wanted.Count == 0)
                continue;
            try
            {
                // A play's first run is slow until the platform has compiled it.
                if (plays.Contains(method))
                    RunAllRows(method);
                PrintFigures(method, wanted);
            }
            catch (Exception fault)
            {
                errors.WriteLine($"{method.Name} failed: {fault}");
                code = 1;
            }
        }
        return code;
    }

    private static bool Matches(FigureAttribute figure, string name) =>
        figure.Name.StartsWith(name, StringComparison.Ordinal);

    private static void RunAllRows(PlayMethod method)
    {
        foreach (var row in method.Rows)
            method.Run(row);
    }

    private static void PrintFigures(PlayMethod method, List<FigureAttribute> wanted)
    {
        // Drawing between ticks empties the processor's caches, so pictures are counted in a run of their own.
        foreach (var group in wanted.GroupBy(figure => figure.NeedsPictures))
        {
            using var figures = new Figures([.. group]);
            using var window = new PlayWindow
            {
                CountedStretches = group.Key
                    ?
                    [
                        .. group
                            .SelectMany(figure => new[] { figure.Stretch, figure.Baseline })
                            .OfType<string>(),
                    ]
                    : [],
                TimesPictures = group.Any(figure => figure.Measure == Measure.MedianPicture),
            };
            RunAllRows(method);
            foreach (var figure in group)
                Print(
                    figure,
                    figures.ValueOf(figure.Name)
                        ?? throw new InvalidOperationException($"It never measured {figure.Name}")
                );
        }
    }

    private static void Print(FigureAttribute figure, double value) =>
        Console.WriteLine(
            $"{figure.Name, -26} {value, 10:0.###} {figure.Unit, -2}  at most {figure.AtMost}"
                + (value > figure.AtMost ? "  MISSED" : "")
        );
}
