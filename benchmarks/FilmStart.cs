namespace Saucepan.Bench;

/// <summary>The real program from a double click to the first picture of the film, whose models are made on the way.</summary>
internal sealed class FilmStart
{
    private const int Runs = 3;

    private const string Script = """
        wait for Film
        wait 0.1
        picture film.png
        """;

    [Figure("film-first-picture", "s", 1.5)]
    public void Measure() =>
        Figures.Report(
            "film-first-picture",
            Enumerable.Range(0, Runs).Select(_ => Start()).Order().ElementAt(Runs / 2)
        );

    private static double Start()
    {
        using var folder = new TemporaryFolder();
        // Small, because saving the picture is no part of the start.
        return RealProgram.SecondsUntil("film.png", Script, "640x400", folder.Path);
    }
}
