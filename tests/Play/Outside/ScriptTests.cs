/*
 * Runs the built program from its command line and judges the exit code, the printed text and the
 * pixels of the pictures it saves. Run puts the command line together, adds a virtual screen where
 * needed and collects the output; Capture uses it to draw a single scene. The test of the start
 * scripts goes through RunningProgram instead. Scripts, pictures and the program's data lie in one
 * temporary folder for each test, which is deleted at the end.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Saucepan.Play.Outside;

/// <summary>The program as it is started by a double click, in its real window; a virtual screen serves where there is none.</summary>
public sealed class ScriptTests : IDisposable
{
    private static readonly TimeSpan Limit = TimeSpan.FromMinutes(3);

    private readonly string folder = Directory.CreateTempSubdirectory("saucepan").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Plays_a_script_shows_pictures_and_ends()
    {
        var script = Path.Combine(folder, "look.txt");
        File.WriteAllText(
            script,
            $"""
            open Views/Overview
            wait 0.5
            picture {folder}/kitchen.png
            tap 640 400
            press Escape
            open Views/Table          # closes the kitchen's view
            wait 0.5
            picture {folder}/dining.png
            """
        );

        var (code, log) = Run("--scene", "Views/Overview", "--script", script, "--size", "640x400");

        Assert.True(code == 0, $"It ended with {code}:\n{log}");
        var kitchen = ColorsIn("kitchen.png");
        var dining = ColorsIn("dining.png");
        // A blank picture would have a single color, so these limits tell a drawn room from an
        // empty window.
        Assert.True(kitchen.Count > 500, $"The kitchen has only {kitchen.Count} colors");
        Assert.True(dining.Count > 500, $"The dining room has only {dining.Count} colors");
        Assert.NotEqual(kitchen, dining);
    }

    /// <summary>Mesa takes another name for its own, by which the program draws as it does on a graphics card.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("Fast card")]
    public void A_puddle_of_sauce_is_whole_and_has_no_dark_rims(string card)
    {
        using var image = Capture("Samples/Sauce", card);
        // The darkest pixel decides, so one dark pixel at a rim is enough to fail.
        Assert.InRange(image.Pixels.Min(pixel => pixel.Red), 110, 255);
        // Of 640 x 400 = 256,000 pixels, about 2 to 3 % have to be sauce. Holes push the count
        // down, and spilling pushes it up.
        Assert.InRange(image.Pixels.Count(IsMustard), 5500, 7500);

        // Green 180 with blue 60 counts, since 60 is below 120. A gray of 180 doesn't, because its
        // blue is as strong as its green.
        static bool IsMustard(SKColor pixel) => pixel.Green > 120 && pixel.Blue < pixel.Green - 60;
    }

    [Fact]
    public void Sauce_looks_out_of_a_sandwich_but_not_through_its_upper_half()
    {
        using var image = Capture("Samples/SauceInSandwich");
        // Too few pixels mean that the sauce is hidden, too many that it shows through the bread.
        Assert.InRange(image.Pixels.Count(IsKetchup), 200, 600);

        static bool IsKetchup(SKColor pixel) => pixel.Red > 120 && pixel.Green < 90;
    }

    [Theory]
    [InlineData("")]
    [InlineData("Fast card")]
    public void Smoke_ends_softly_where_a_table_cuts_through_it(string card)
    {
        using var image = Capture("Samples/Steam", card);
        var light = Array.ConvertAll(image.Pixels, pixel => pixel.Green);
        // Skipping one row pairs each pixel with the one below it: at a width of 640, index 0
        // meets index 640. Zip stops at the shorter side, so the last row needs no partner.
        var steps = light.Skip(image.Width).Zip(light, (below, above) => Math.Abs(below - above));
        // An evenly bright picture would pass the check of the steps, so something darker has to
        // be in view.
        Assert.InRange(light.Min(), 0, 140);
        Assert.InRange(steps.Max(), 0, 12);
    }

    [Fact]
    public void A_script_that_cant_go_on_says_where_and_fails()
    {
        var script = Path.Combine(folder, "broken.txt");
        File.WriteAllText(script, "wait 0.1\ntap Unicorn");

        var (code, log) = Run("--scene", "Samples/Light", "--script", script);

        Assert.True(code == 1, $"It ended with {code}:\n{log}");
        Assert.Contains("Line 2, \"tap Unicorn\": There is no active \"Unicorn\"", log);
    }

    /// <summary>With echo in place of dotnet, which prints what the script would run.</summary>
    [LinuxTheory]
    [InlineData("play")]
    [InlineData("backend")]
    public void The_game_also_starts_through_a_symlink(string script)
    {
        var home = Path.GetFullPath("../../../../..", AppContext.BaseDirectory);
        var link = Path.Combine(folder, "cook");
        File.CreateSymbolicLink(link, Path.Combine(home, script));
        // The temporary folder leads the PATH, so the script finds this "dotnet" before the real
        // one.
        File.CreateSymbolicLink(Path.Combine(folder, "dotnet"), "/bin/echo");
        var path = $"PATH={folder}:{Environment.GetEnvironmentVariable("PATH")}";
        using var program = new RunningProgram(folder, folder, [path], [link]);
        // The printed path has to start in the real folder, not in the temporary one where the
        // link lies.
        Assert.StartsWith($"{home}/src/", Assert.Single(program.Finish().Terminal));
    }

    /// <summary>
    /// The caller disposes of the bitmap. Each call writes to the same file.
    /// </summary>
    private SKBitmap Capture(string scene, string card = "")
    {
        var picture = Path.Combine(folder, "scene.png");
        var (code, log) = Run(card, ["--scene", scene, "--capture", picture, "--size", "640x400"]);
        Assert.True(code == 0, $"It ended with {code}:\n{log}");
        return SKBitmap.Decode(picture);
    }

    private (int Code, string Log) Run(params string[] words) => Run("", words);

    /// <param name="card">What the graphics driver calls itself; empty for its own name.</param>
    private (int Code, string Log) Run(string card, string[] words)
    {
        // Other systems count as having a screen. On Linux, DISPLAY must be set and not empty.
        var hasScreen =
            !OperatingSystem.IsLinux()
            || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };
        // With a file of ours for its key, it can't fail over cleaning up one of its own.
        string[] screen = hasScreen
            ? []
            : ["xvfb-run", "-a", "-f", $"{folder}/key", "-s", "-screen 0 1280x800x24"];
        string[] line =
        [
            .. screen,
            "dotnet",
            Path.Combine(AppContext.BaseDirectory, "saucepan.dll"),
            "--data",
            Path.Combine(folder, "data"),
            .. words,
        ];
        var start = new ProcessStartInfo(line[0], line[1..])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (card != "")
            start.Environment["force_gl_renderer"] = card;
        using var program = Process.Start(start)!;
        // Both streams are read while the program runs. If it had to wait for a reader, a full
        // pipe would stop it and it would never end.
        var output = program.StandardOutput.ReadToEndAsync();
        var errors = program.StandardError.ReadToEndAsync();
        if (!program.WaitForExit(Limit))
        {
            // Under xvfb-run the program is a child of the started process, so killing that one
            // alone could leave it running.
            program.Kill(entireProcessTree: true);
            Assert.Fail($"It didn't end within {Limit.TotalMinutes} minutes");
        }
        return (program.ExitCode, output.Result + errors.Result);
    }

    private HashSet<uint> ColorsIn(string picture)
    {
        using var image = SKBitmap.Decode(Path.Combine(folder, picture));
        // A set keeps each color once, so its size is the number of different colors, however
        // often they occur.
        return [.. image.Pixels.Select(pixel => (uint)pixel)];
    }
}
