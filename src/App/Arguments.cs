/*
 * Turns the words of the command line into settings that the start of the program reads. Read goes
 * through the words in pairs of name and value and lets Take store each pair; the first pair that
 * Take refuses ends the reading with a complaint. What isn't named keeps its default, which is
 * null except for the data folder and the language. The setters are private, so nothing changes
 * from outside once Read has returned.
 */
using System.Globalization;

namespace Saucepan.App;

/// <summary>What the program was asked for on its command line.</summary>
internal sealed record Arguments
{
    /// <summary>
    /// Every option here takes a value and has its case in Take, so a new one needs both. The word
    /// --help is handled in Main before Read is called; Take would refuse it.
    /// </summary>
    public const string Help = """
        saucepan              plays the game
          --scene NAME        opens one scene on its own, like Samples/Light
          --size WxH          opens the window in this size, like 1280x800
          --capture FILE      saves the first full picture and ends
          --script FILE       plays what the file says and ends
          --capture-sound FILE
                              writes everything that is played into a WAV file
          --data FOLDER       keeps settings, files and the log here
          --config FILE       lays these settings over the shipped ones, like a server's addresses
          --link NAME         starts as if a link to this access point had been followed
          --language LOCALE   speaks another language than the computer, like de_DE
        """;

    public string? Scene { get; private set; }

    public (int Width, int Height)? Size { get; private set; }

    public string? Config { get; private set; }

    public string? Link { get; private set; }

    public string? Capture { get; private set; }

    public string? Script { get; private set; }

    /// <summary>
    /// Doesn't count for IsTrial: with this option alone the game is played by hand while its sound
    /// is recorded.
    /// </summary>
    public string? CaptureSound { get; private set; }

    /// <summary>Plays by itself, silently, and ends.</summary>
    public bool IsTrial => Capture != null || Script != null;

    /// <summary>
    /// DoNotVerify gives the path even if the folder doesn't exist yet; without it the answer would
    /// be an empty string. Main creates the folder.
    /// </summary>
    public string Data { get; private set; } =
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Saucepan"
        );

    /// <summary>
    /// May be empty if the system names no language. A value from --language replaces it unchecked.
    /// </summary>
    public string Language { get; private set; } = ComputerLocale.Find();

    /// <summary>None, with the reason in words, if they make no sense.</summary>
    public static Arguments? Read(string[] words, out string complaint)
    {
        var result = new Arguments();
        complaint = "";
        for (var i = 0; i < words.Length; i += 2)
        {
            // The order of the tests matters: a name at the very end has no value, and words[i +
            // 1] would be out of range. If a name comes twice, the later value wins.
            if (i + 1 == words.Length || words[i + 1] == "" || !result.Take(words[i], words[i + 1]))
            {
                // The range is cut at the end of the words, so a lone last "--scene" is quoted by
                // itself. Trim removes the space that an empty value would leave.
                complaint =
                    $"\"{string.Join(' ', words[i..Math.Min(i + 2, words.Length)]).Trim()}\" means nothing here; --help tells what does.";
                return null;
            }
        }
        return result;
    }

    private bool Take(string name, string value)
    {
        switch (name)
        {
            case "--scene":
                Scene = value;
                return true;
            case "--config":
                Config = value;
                return true;
            case "--link":
                Link = value;
                return true;
            case "--capture":
                Capture = value;
                return true;
            case "--script":
                Script = value;
                return true;
            case "--capture-sound":
                CaptureSound = value;
                return true;
            case "--data":
                Data = value;
                return true;
            case "--language":
                Language = value;
                return true;
            case "--size":
                // Only a small x divides: "1280x800" gives two parts, while "1280X800" gives one
                // and "1280x800x2" three, and both are refused.
                var parts = value.Split('x');
                if (
                    parts.Length != 2
                    || !IsSize(parts[0], out var width)
                    || !IsSize(parts[1], out var height)
                )
                    return false;
                Size = (width, height);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Both limits belong to the range, so 100 and 8000 pass. The number is set even when the
    /// answer is false, and must not be used then.
    /// </summary>
    private static bool IsSize(string text, out int number) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out number)
        && number is >= 100 and <= 8000;
}
