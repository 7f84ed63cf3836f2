/*
 * Starts the real program on a virtual screen, in a home folder prepared with one kind of trouble,
 * and checks its exit code, what it prints and what it leaves on disk. The trouble's name picks
 * the settings' text, the environment, the arguments and a file to hold open, through switches
 * whose last arm is the ordinary case. Files are written before one of them is locked and the
 * program starts. The settings are read back only when the program has ended and the lock is gone.
 */
using Saucepan.Engine.Storage;

namespace Saucepan.Play.Outside;

/// <summary>Whatever is wrong at the start, the game runs or says why not, and the child's level stays.</summary>
public sealed class BadStartTests : IDisposable
{
    /// <summary>
    /// The level comes first, so that it survives whole when the text is cut short for the garbage
    /// case.
    /// </summary>
    private const string Progress =
        """{ "Level": "2", "window.width": "640", "window.height": "400" }""";

    /// <summary>
    /// xUnit makes a new instance for each row of data, so no case sees the files or the screen of
    /// another.
    /// </summary>
    private readonly TemporaryFolder home = new();
    private readonly Desk desk = new();

    public void Dispose()
    {
        desk.Dispose();
        home.Dispose();
    }

    [LinuxTheory]
    [InlineData("no display", 1, "finds no screen")]
    [InlineData("old OpenGL", 1, "needs OpenGL 3.3")]
    [InlineData("graphics card", 0, null)]
    [InlineData("locked settings", 0, "this run isn't saved")]
    [InlineData("open game", 1, "is open with the files in")]
    [InlineData("garbage settings", 0, "was set aside")]
    [InlineData("read-only settings", 0, "can't be saved")]
    [InlineData("negative width", 0, null)]
    [InlineData("empty data path", 2, "\"--data\" means nothing here")]
    [InlineData("data path in a file", 1, "can't write to \"file/data\"")]
    [InlineData("capture path in a file", 1, "can't write to \"file/seen.png\"")]
    [InlineData("sound path in a file", 1, "can't write to \"file/heard.wav\"")]
    [InlineData("missing configuration", 1, "The file \"none.json\" is missing")]
    [InlineData("empty configuration", 1, "can't read the configuration \"file\": line 1")]
    [InlineData("wrong configuration", 1, "\"wrong.json\": baseInformationData.version")]
    [InlineData("missing script", 1, "The file \"none\" is missing")]
    public void Ends_in_one_sentence_or_in_a_running_game(
        string trouble,
        int code,
        string? sentence
    )
    {
        var data = Directory.CreateDirectory(RunningProgram.DataFolder(home.Path)).FullName;
        var settings = Path.Combine(data, "settings.json");
        // The first 20 characters are { "Level": "2", "win which is broken JSON with the level
        // still readable. For the negative width only 640 becomes -5; the height stays 400.
        var content = trouble switch
        {
            "garbage settings" => Progress[..20],
            "negative width" => Progress.Replace("640", "-5"),
            _ => Progress,
        };
        File.WriteAllText(settings, content);
        // An empty file serves two troubles: as a configuration it has no content, and as a part
        // of a path it can't be a folder.
        File.WriteAllText(Path.Combine(home.Path, "file"), "");
        File.WriteAllText(
            Path.Combine(home.Path, "wrong.json"),
            """{ "baseInformationData": { "version": true } }"""
        );
        // Rights don't stop root, but a folder in the new file's way does.
        if (trouble == "read-only settings")
            Directory.CreateDirectory(settings + ".new");
        // These follow the desk's own DISPLAY in the list given to the program, and the later
        // entry wins, so "DISPLAY=" takes the screen away.
        string[] variables = trouble switch
        {
            "no display" => ["DISPLAY="],
            "old OpenGL" => ["MESA_GL_VERSION_OVERRIDE=2.1"],
            "graphics card" => ["force_gl_renderer=Fast card"],
            _ => [],
        };
        // Relative paths start at the home folder, which is the program's working directory. The
        // last arm captures one scene, so a good run leaves seen.png there.
        string[] arguments = trouble switch
        {
            "missing configuration" => ["--config", "none.json"],
            "empty configuration" => ["--config", "file"],
            "wrong configuration" => ["--config", "wrong.json"],
            "missing script" => ["--script", "none"],
            "empty data path" => ["--data", ""],
            "data path in a file" => ["--data", "file/data"],
            "capture path in a file" => ["--capture", "file/seen.png"],
            "sound path in a file" => ["--capture-sound", "file/heard.wav"],
            _ => ["--scene", "Samples/Screen", "--capture", "seen.png"],
        };

        var held = trouble switch
        {
            "locked settings" => settings,
            "open game" => Path.Combine(data, "open.lock"),
            _ => null,
        };
        // A using statement accepts null, so the other cases hold nothing. OpenOrCreate makes the
        // missing open.lock but leaves the text of existing settings alone.
        using (
            held == null
                ? null
                : File.Open(held, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None)
        )
        {
            using var game = new RunningProgram(
                home.Path,
                [$"DISPLAY={desk.Display}", .. variables],
                arguments
            );
            var (ended, terminal) = game.Finish();
            // The driver remarks on the name that it is given.
            terminal = [.. terminal.Where(line => !line.Contains("force_gl_renderer"))];
            // Without a sentence the terminal must stay empty. With one, a second line fails the
            // test as well.
            if (sentence == null)
                Assert.Empty(terminal);
            else
                Assert.Contains(sentence, Assert.Single(terminal));
            Assert.Equal(code, ended);
        }

        Assert.Equal(code == 0, File.Exists(Path.Combine(home.Path, "seen.png")));
        if (trouble == "garbage settings")
            Assert.Equal(content, File.ReadAllText(settings + ".broken"));
        // A new store reads from the disk, and level 2 has to be there in every case, even after a
        // failed start.
        Assert.Equal(2, new SettingsStore(data).GetInt("Level"));
    }
}
