using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Play.Testers;

public static class TesterSteps
{
    /// <summary>Until all four buttons have grown.</summary>
    public static void WaitForBar(this PlayedGame play)
    {
        play.Child.WaitFor("Strip", 60);
        play.Child.Wait(1.6);
    }

    /// <param name="selector">"Tiers" or "Regions".</param>
    public static void OpenFan(this PlayedGame play, string selector)
    {
        play.Child.Tap(selector + "/Selector");
        play.Child.Wait(1.5);
    }

    /// <summary>Into the open console.</summary>
    public static void TypeCommand(this PlayedGame play, string command)
    {
        play.Child.Type(command);
        play.Child.Press(Key.Enter);
    }

    /// <summary>The console's rows from the top down, as rich text.</summary>
    public static List<string> ConsoleRows(this PlayedGame play) =>
        [
            .. play.Find("Log/Content")
                .GetAllInChildren<Text>()
                .OrderByDescending(row => row.Transform.Position.Y)
                .Select(row => row.Content)
                .Where(text => text.Length > 0),
        ];
}
