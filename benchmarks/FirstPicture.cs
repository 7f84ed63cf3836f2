using System.Globalization;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Bench;

/// <summary>
/// The real program from a double click to its first picture, and to the first picture of the dining room. A script
/// ticks as fast as the machine can, so the covers' fixed waits take no time and only work counts. It draws one picture
/// for each second of the game, which brings film, title and dining room onto the graphics card.
/// </summary>
internal sealed class FirstPicture
{
    private const int Runs = 3;
    private const string FirstPictureLine = "First picture after ";

    private const string Script = """
        wait 1 # until the film has been drawn
        tap 640 400 # skips the film
        wait to touch TitleScreen/Start
        tap TitleScreen/Start
        wait to touch Exit
        picture table.png
        """;

    [Figure("first-picture", "s", 1)]
    [Figure("start-to-table", "s", 3)]
    public void Measure()
    {
        var runs = Enumerable.Range(0, Runs).Select(_ => Start()).ToList();
        Figures.Report(
            "first-picture",
            runs.Select(run => run.Picture).Order().ElementAt(Runs / 2)
        );
        Figures.Report("start-to-table", runs.Select(run => run.Table).Order().ElementAt(Runs / 2));
    }

    private static (double Picture, double Table) Start()
    {
        using var folder = new TemporaryFolder();
        // Small, because the pictures that a script draws on its way belong to the waits.
        var table = RealProgram.SecondsUntil("table.png", Script, "320x200", folder.Path);
        var line = File.ReadLines(Path.Combine(folder.Path, "data", LogFile.Name))
            .First(line => line.StartsWith(FirstPictureLine, StringComparison.Ordinal));
        return (
            double.Parse(
                line[FirstPictureLine.Length..].Split(' ')[0],
                CultureInfo.InvariantCulture
            ),
            table
        );
    }
}
