/*
 * Plays the same opening twice, first as a twin in this process and then in the Windows program
 * under Wine, and compares the closing pictures. Run calls PlayHere first, because it yields both
 * the places to click and the picture "here" that Play compares with at the end. Play then steers
 * the program's window with xdotool and learns from the program's log what each click hit and
 * which scenes have loaded. Run returns 0 when all of it succeeds and 1 when an expectation fails.
 */
using Saucepan.Content.Scenes;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Presentation.Viewpoints;
using SkiaSharp;
using Xunit.Sdk;

namespace Saucepan.Play.Outside;

/// <summary>
/// Behind scripts/try-windows: Wine runs the program for Windows, and a real mouse plays it from the title to the first
/// order. What the window shows then must look like the same moment drawn here.
/// </summary>
internal sealed class WindowsTrial : IDisposable
{
    public const string Command = "--try-windows";

    private const string Pictures = "artifacts/pictures/Windows";

    // Of 255, on average. Equal scenes differ by about one, because somebody always moves.
    private const double Tolerance = 4;

    /// <summary>
    /// Gives 160 tiles, so one tile that is off by 160 in each channel moves the average by just 1.
    /// </summary>
    private static readonly SKImageInfo Coarse = new(16, 10, SKColorType.Rgba8888);

    private readonly TemporaryFolder home = new();
    private readonly Desk desk = new();
    private readonly RunningProgram game;
    /// <summary>
    /// The id that xdotool prints. The first wait in Play sets it, and Click and Photograph need
    /// it.
    /// </summary>
    private string window = "";

    private WindowsTrial(string program)
    {
        // Wine shows the Unix root as drive Z:, so the prefix turns the folder's path into one
        // that a Windows program can open.
        game = new(
            home.Path,
            home.Path,
            [$"DISPLAY={desk.Display}"],
            ["wine", program, "--data", $"Z:{home.Path}"]
        );
    }

    public static int Run(string program)
    {
        try
        {
            var places = PlayHere();
            using var trial = new WindowsTrial(Path.GetFullPath(program));
            trial.Play(places);
            Console.WriteLine($"The game runs on Windows; {Pictures} shows it.");
            return 0;
        }
        catch (XunitException fault)
        {
            Console.Error.WriteLine($"The game doesn't run on Windows. {fault.Message}");
            return 1;
        }
    }

    public void Dispose()
    {
        // The program goes first, since it still uses the display and the folder.
        game.Dispose();
        desk.Dispose();
        home.Dispose();
    }

    /// <returns>Where the mouse has to click, in the order in which the child touches.</returns>
    private static Vector2[] PlayHere()
    {
        // Sends the twin's picture to the folder where Read looks for it.
        using var pictures = new PlayWindow { PathOf = static (name, _) => PathOf(name) };
        using var twin = new Playthrough();
        twin.Child.WaitUntil(() => twin.CanTouch("TitleScreen/Start"), "the start button", 60);
        var start = PixelOf("TitleScreen/Start");
        twin.OpenRestaurant();
        var door = PixelOf("Door");
        twin.LetGuestsIn();
        twin.Child.WaitUntil(() => twin.CanTouch("Cover"), "the menu", 60);
        twin.Child.Wait(10);
        var cover = PixelOf("Cover");
        twin.Child.Tap("Cover");
        twin.Child.Wait(2);
        var pizza = PixelOf("Pizza");
        twin.Order("Pizza");
        twin.WaitAt(CameraTargetTag.Recipe);
        twin.Child.Wait(3);
        twin.Picture("here");
        return [start, door, cover, pizza];

        Vector2 PixelOf(string name)
        {
            var place = twin.Child.PlaceOf(twin.Find(name));
            // The scene counts Y from the bottom and the mouse from the top. With a height of 800
            // and a scale of 1, Y 100 becomes 700.
            return new Vector2(place.X, Screen.Height - place.Y) * twin.World.Screen.Scale;
        }
    }

    private void Play(Vector2[] places)
    {
        game.WaitUntil(
            () => (window = desk.Run("xdotool", "search --onlyvisible --name ^Saucepan$")) != "",
            "its window"
        );
        game.WaitUntil(() => Click(places[0]).Contains("Start"), "a click on the start button");
        game.WaitUntil(() => HasLoaded(SceneSets.OpenKitchen), "the dining room");
        // Each try clicks the door and then the cover's place. Until the menu lies there, the
        // second click's log line lacks "FoodMenu".
        game.WaitUntil(
            () =>
            {
                Click(places[1]);
                return Click(places[2]).Contains("FoodMenu");
            },
            "a click on the menu"
        );
        game.WaitUntil(
            () =>
            {
                // A miss means that the pizza isn't on show yet, so the cover is clicked again
                // before the next try.
                if (!Click(places[3]).Contains("Pizza"))
                    Click(places[2]);
                return HasLoaded(SceneSets.RecipeCore);
            },
            "the order"
        );
        var expected = Read("here");
        // Takes a new photograph for each comparison, so the scene has time to settle.
        game.WaitUntil(() => Difference(Photograph(), expected) < Tolerance, "the right picture");
    }

    private static string PathOf(string picture) => Path.GetFullPath($"{Pictures}/{picture}.png");

    private SKColor[] Photograph()
    {
        desk.Run("import", $"-window {window} {PathOf("wine")}");
        return Read("wine");
    }

    /// <summary>The colors of a few large tiles.</summary>
    private static SKColor[] Read(string picture)
    {
        using var whole = SKBitmap.Decode(PathOf(picture));
        using var tiles = whole.Resize(
            Coarse,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return tiles.Pixels;
    }

    /// <summary>
    /// Averages over channels and tiles and ignores alpha: (10, 20, 30) against (16, 20, 24) counts
    /// as 12 / 3 = 4.
    /// </summary>
    private static double Difference(SKColor[] seen, SKColor[] expected) =>
        seen.Zip(
                expected,
                static (a, b) =>
                    (
                        Math.Abs(a.Red - b.Red)
                        + Math.Abs(a.Green - b.Green)
                        + Math.Abs(a.Blue - b.Blue)
                    ) / 3.0
            )
            .Average();

    private string Click(Vector2 pixel)
    {
        // The count before the click is also the index of the first new line: after 3 old lines,
        // the answer is line [3].
        var before = game.Logged("Mouse:").Length;
        desk.Run(
            "xdotool",
            $"mousemove --window {window} {pixel.X:0} {pixel.Y:0} mousedown 1 mouseup 1"
        );
        game.WaitUntil(() => game.Logged("Mouse:").Length > before, "the click");
        return game.Logged("Mouse:")[before];
    }

    private bool HasLoaded(string scene) => game.Logged($"Scenes: loaded {scene}").Length > 0;
}
