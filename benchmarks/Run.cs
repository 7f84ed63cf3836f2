namespace Saucepan.Bench;

/// <summary>One run of a benchmark method or play, and the figures that are taken from it.</summary>
internal sealed record Run(PlayMethod Method, IReadOnlyList<FigureAttribute> Wanted)
{
    public void PlayAllRows()
    {
        foreach (var row in Method.Rows)
            Method.Run(row);
    }

    /// <summary>Measures, and prints a line for each figure.</summary>
    public void Print()
    {
        using var figures = new Figures(Wanted);
        using var window = new PlayWindow
        {
            CountedStretches =
            [
                .. Wanted
                    .Where(figure => figure.NeedsPictures)
                    .SelectMany(figure => new[] { figure.Stretch, figure.Baseline })
                    .OfType<string>(),
            ],
            TimesPictures = Wanted.Any(figure => figure.Measure == Measure.MedianPicture),
        };
        // Otherwise a tick of this run could pay for collecting what the runs before it left behind.
        GC.Collect();
        PlayAllRows();
        foreach (var figure in Wanted)
        {
            var value =
                figures.ValueOf(figure.Name)
                ?? throw new InvalidOperationException($"It never measured {figure.Name}");
            Console.WriteLine(
                $"{figure.Name, -26} {value, 10:0.###} {figure.Unit, -2}  at most {figure.AtMost}"
                    + (value > figure.AtMost ? "  MISSED" : "")
            );
        }
    }
}
