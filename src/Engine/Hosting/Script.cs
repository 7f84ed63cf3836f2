using System.Globalization;
using Saucepan.Engine.Pointing;

namespace Saucepan.Engine.Hosting;

/// <summary>
/// A play written down, one act a line; what follows a # is for the reader.
/// <code>
/// open Views/Stove         a scene, in place of the one opened before
/// wait for Menu            until an object of that name is there
/// wait to touch Menu       until a finger could meet it
/// tap Menu/Start           or a place on the screen: tap 640 400
/// drag Tomato to Board
/// hold Tomato              the first half of a drag, to look at it on its way
/// carry to Board
/// let go
/// wait 1.5                 game seconds
/// press Escape
/// type 1978
/// picture soup.png         saves what the window shows
/// </code>
/// </summary>
public sealed class Script(string text)
{
    /// <param name="savePicture">Writes the picture to this path; a host without a window leaves it out.</param>
    public void Play(Player player, Action<string>? savePicture = null)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split('#')[0].Trim().Split(' ', 2, StringSplitOptions.TrimEntries);
            if (words[0] == "")
                continue;
            try
            {
                Do(player, words[0], words.Length > 1 ? words[1] : "", savePicture);
            }
            catch (Exception fault) when (fault is not ScriptException)
            {
                throw new ScriptException(
                    $"Line {number}, \"{line.Trim()}\": {fault.Message}",
                    fault
                );
            }
        }
    }

    private static void Do(Player player, string act, string what, Action<string>? savePicture)
    {
        switch (act)
        {
            case "wait" when what.StartsWith("for ", StringComparison.Ordinal):
                player.WaitFor(what[4..].Trim());
                break;
            case "wait" when what.Split("to touch ") is ["", var name]:
                player.WaitUntil(
                    () => player.TryFind(name) is { } thing && player.TryPlaceOf(thing) != null,
                    name
                );
                break;
            case "wait":
                player.Wait(double.Parse(what, CultureInfo.InvariantCulture));
                break;
            case "tap":
                player.Tap(Place(player, what));
                break;
            case "drag" when what.Split(" to ") is [var from, var to]:
                player.Drag(Place(player, from), Place(player, to, mustBeOnTop: false));
                break;
            case "hold":
                player.Hold(Place(player, what));
                break;
            case "carry" when what.StartsWith("to ", StringComparison.Ordinal):
                player.Carry(Place(player, what[3..], mustBeOnTop: false));
                break;
            case "let" when what == "go":
                player.LetGo();
                break;
            case "open":
                player.Open(what);
                break;
            case "press":
                player.Press(Enum.Parse<Key>(what));
                break;
            case "type":
                player.Type(what);
                break;
            case "picture":
                savePicture?.Invoke(what);
                break;
            default:
                throw new FormatException($"nobody knows how to \"{act}\"");
        }
    }

    private static Vector2 Place(Player player, string text, bool mustBeOnTop = true)
    {
        var numbers = text.Split(' ');
        return
            numbers.Length == 2
            && float.TryParse(numbers[0], CultureInfo.InvariantCulture, out var x)
            && float.TryParse(numbers[1], CultureInfo.InvariantCulture, out var y)
            ? new(x, y)
            : player.PlaceOf(player.Find(text), mustBeOnTop);
    }
}

/// <summary>A script could not go on; the message names the line.</summary>
public sealed class ScriptException(string message, Exception cause) : Exception(message, cause);
