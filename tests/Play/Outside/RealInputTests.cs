/*
 * Drives the real program with a mouse and a keyboard on a virtual screen, and judges it by its
 * log, its saved settings and its window's properties. Where a test needs to click on things, a
 * twin of the game without a window plays the same steps first, and PixelOf turns its places into
 * pixels. Open starts the program and stores the window that Click and Property work on, so it has
 * to come before them. Click returns the log's line about the click, and tests repeat it until
 * that line names what they expect.
 */
using Saucepan.Content.Scenes;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Storage;
using Saucepan.Play.Backend;
using Saucepan.Play.Pages;
using Saucepan.Play.Parents;
using Saucepan.Play.Popups;
using Saucepan.Play.Promotion;
using Saucepan.SampleServer;

namespace Saucepan.Play.Outside;

/// <summary>The window as a user meets it: a real mouse and keyboard, a window manager, a scaled screen.</summary>
public sealed class RealInputTests : IDisposable
{
    /// <summary>
    /// The size expected of a start with no saved settings. Places worked out for it are right only
    /// in a window of this size, which Open checks.
    /// </summary>
    private static readonly WindowSize First = new(1555, 972);
    private static readonly WindowSize Resized = new(900, 600);
    /// <summary>
    /// The whole screen of the desk.
    /// </summary>
    private static readonly WindowSize Full = new(1920, 1080);

    private readonly TemporaryFolder home = new();
    private readonly Desk desk = new();
    private RunningProgram game = null!;
    /// <summary>
    /// The window's id as xdotool prints it. Another start gets another window, so Open sets it
    /// anew.
    /// </summary>
    private string window = "";

    public void Dispose()
    {
        // Still null if the twin failed before the first Open. The program goes before the screen
        // that it draws on.
        game?.Dispose();
        desk.Dispose();
        home.Dispose();
    }

    [LinuxFact]
    public void Instant_clicks_order_a_pizza_at_every_size_and_the_window_comes_back_as_it_was()
    {
        // The same game without a window tells where things are.
        using var twin = new Playthrough();
        twin.Child.WaitUntil(() => twin.CanTouch("TitleScreen/Start"), "the start button", 60);
        var start = PixelOf(twin, "TitleScreen/Start", First);
        twin.OpenRestaurant();
        // PixelOf finds only what the twin has at that moment, so each place is read between the
        // steps of play: the door before the guests come in, the pizza after the menu is opened.
        var doorInFull = PixelOf(twin, "Door", Full);
        twin.LetGuestsIn();
        twin.Child.WaitUntil(() => twin.CanTouch("Cover"), "the menu", 60);
        twin.Child.Wait(10);
        var coverInFull = PixelOf(twin, "Cover", Full);
        var cover = PixelOf(twin, "Cover", Resized);
        twin.Child.Tap("Cover");
        twin.Child.Wait(2);
        var pizzaInFull = PixelOf(twin, "Pizza", Full);
        var pizza = PixelOf(twin, "Pizza", Resized);

        Open(First);
        game.WaitUntil(() => Property("_NET_WM_ICON").Contains("128 x 128"), "the icon");
        // The condition itself clicks, about every 50 milliseconds, because the button may not be
        // there yet when the window is.
        game.WaitUntil(
            () => Click(start).Contains("TitleScreen/Start"),
            "a click on the start button"
        );
        game.WaitUntil(() => HasLoaded(SceneSets.OpenKitchen), "the dining room");

        Hand($"windowsize {window} {Resized.Width} {Resized.Height}");
        WaitForSize(Resized);
        // The width of 900 must be saved before full screen begins. The later starts then show
        // that full screen hasn't replaced it.
        game.WaitUntil(() => Saved("window.width") == Resized.Width, "the saved size");
        Hand("key F11");
        WaitForSize(Full);
        // The equals sign belongs to the test: with a second state the list would read "= A, B",
        // and the end would no longer match.
        game.WaitUntil(
            () => Property("_NET_WM_STATE").EndsWith("= _NET_WM_STATE_FULLSCREEN"),
            "full screen, and no staying on top"
        );
        game.WaitUntil(
            () =>
            {
                // The menu takes no click before the guests are let in and sit.
                Click(doorInFull);
                // A line with FoodMenu ends the wait at once. Only if it names the guests does a
                // second click, where the pizza would be, decide; any other line leads to another
                // round.
                var line = Click(coverInFull);
                // It may open just after the log has told what stood behind it. A guest is in the middle from then on.
                return line.Contains("FoodMenu")
                    || line.Contains("Guests") && Click(pizzaInFull).Contains("Pizza");
            },
            "a click on the menu"
        );
        Hand("key F11");
        WaitForSize(Resized);

        // The menu may be open or closed after the change of size. A click that misses the pizza
        // is followed by one on the cover, and the next round tries the pizza again.
        game.WaitUntil(
            () =>
            {
                if (!Click(pizza).Contains("Pizza"))
                    Click(cover);
                return HasLoaded(SceneSets.RecipeCore);
            },
            "the order"
        );

        // Keys repeat after two thirds of a second. The click shows that the game has seen all that came before.
        Hand("keydown Escape sleep 1.5 keyup Escape");
        Click(new(Resized.Width / 2, 5));
        // The key was down for 1.5 seconds, long enough to repeat, yet only one line may tell of
        // it.
        Assert.Single(game.Logged("Keyboard: Escape"));
        // Has to be asked before Close, because it reads the memory map of the living process.
        Assert.False(game.HasUsedNetwork, "The shipped game has used the network");

        // Three starts share one home folder: the second opens at 900 x 600 and saves full screen,
        // the third opens in full screen and returns to 900 x 600.
        Close();
        Open(Resized);
        Hand("key F11");
        game.WaitUntil(() => Saved("window.fullScreen") == 1, "the saved full screen");
        Close();
        Open(Full);
        Hand("key F11");
        WaitForSize(Resized);
        Close();
    }

    [LinuxFact]
    public void The_wheel_scrolls_the_list_under_the_mouse_down_and_up_again()
    {
        const string scene = "Samples/Screen";
        using var twin = new SingleScene(scene);
        // The full path of the list's first entry. Its place is taken before any scrolling, so the
        // entry is there only while the list is at its top.
        var first = twin.Find("View/Content").Children[0].Path;
        var place = PixelOf(twin, first, First);

        Open(First, "--scene", scene);
        game.WaitUntil(() => Click(place).Contains(first), "the list");
        // X reports the wheel as buttons, 5 for down and 4 for up. The last click left the mouse
        // over the list, where the wheel now turns.
        Hand("click --repeat 2 5");
        game.WaitUntil(() => !Click(place).Contains(first), "the list to scroll down");
        Hand("click --repeat 2 4");
        game.WaitUntil(() => Click(place).Contains(first), "the list to scroll up");
        Close();
    }

    [LinuxFact]
    public void A_second_start_brings_the_first_window_back_and_costs_nothing()
    {
        Open(First);
        Hand($"windowminimize --sync {window}");
        // The second program must end by itself with code 0. Disposing of it deletes the log in
        // the folder that both share, so the steps below ask the window manager and the settings,
        // not the log.
        using (var second = new RunningProgram(home.Path, [$"DISPLAY={desk.Display}"]))
            Assert.Equal(0, second.Finish().Code);
        game.WaitUntil(() => Hand("getwindowfocus") == window, "the first window");

        // The first game has to notice the new size and save it, which shows that it still runs
        // and still owns its settings after the second start.
        Hand($"windowsize {window} {Resized.Width} {Resized.Height}");
        game.WaitUntil(() => Saved("window.width") == Resized.Width, "the first game's save");
        Close();
        Assert.Equal(Resized.Width, Saved("window.width"));
    }

    /// <summary>
    /// The counterpart to the tests that expect no use of the network: it shows that HasUsedNetwork
    /// does turn true after a request.
    /// </summary>
    [LinuxFact]
    public void With_a_server_in_its_configuration_the_program_is_seen_to_use_the_network()
    {
        using var server = new SampleBackend();
        File.WriteAllText(Path.Combine(home.Path, "config.json"), server.Configuration);
        Open(First, "--config", "config.json");
        game.WaitUntil(() => !server.Requests.IsEmpty, "a request");
        Assert.True(game.HasUsedNetwork);
    }

    [LinuxFact]
    public void The_year_that_a_parent_enters_at_the_gate_is_in_neither_the_log_nor_a_report()
    {
        using var twinData = new TemporaryFolder();
        var data = RunningProgram.DataFolder(home.Path);
        // Both folders get the same file before either game starts, since the twin's places hold
        // only if both games show the same things.
        foreach (var folder in (string[])[twinData.Path, data])
            File.WriteAllText(
                Path.Combine(Directory.CreateDirectory(folder).FullName, "diagnose.tav"),
                ""
            );
        using var twin = new Playthrough(new() { DataFolder = twinData.Path });
        var gate = PassGate(twin);
        var submit = PixelOf(twin, "DiagnosticsBar/Submit", First);
        twin.Child.Tap("DiagnosticsBar/Submit");
        twin.WaitForPopup();
        var confirm = PixelOf(twin, "Popup/Card/Buttons/Right", First);

        Open(First);
        // One line for each of the four digits, and none may name the key that was hit.
        Assert.All(PassGate(gate), line => Assert.Equal("Mouse: pressed", line));
        // The first click that counts may still be logged like one at the gate. Then the popup covers the button.
        game.WaitUntil(
            () => Click(submit) is var line && (line.EndsWith("Submit") || line.Contains("Popup")),
            "the end of the gate"
        );
        var reports = Path.Combine(data, "reports");
        // The pattern wants exactly one report. If the repeated clicks sent two, the wait would
        // run out and fail.
        game.WaitUntil(
            () =>
            {
                Click(confirm);
                return Directory.Exists(reports)
                    && Directory.GetFiles(reports, "report.json", SearchOption.AllDirectories)
                        is [_];
            },
            "the report"
        );
        var report = File.ReadAllText(
            Directory.GetFiles(reports, "logs.txt", SearchOption.AllDirectories)[0]
        );
        // This shows that the report's log reaches beyond the gate, so that the missing digits
        // below mean something.
        Assert.Contains("Popup", report);
        Assert.DoesNotMatch(@"Key\d", report);
        Assert.DoesNotContain(game.Logged(""), line => line.Contains("/Key"));
    }

    [LinuxFact]
    public void Without_its_server_the_game_shows_and_asks_for_nothing_that_it_had_from_there()
    {
        using var server = new SampleBackend();
        Vector2 icon;
        using (var twin = new Playthrough(server.GameOptions()))
        {
            twin.WaitForIcons(8);
            icon = PixelOf(twin, "GameIcon", First);
        }
        File.WriteAllText(Path.Combine(home.Path, "config.json"), server.Configuration);
        Open(First, "--config", "config.json");
        game.WaitUntil(() => Click(icon).Contains("GameIcon"), "the other games");
        Close();
        // Cleared only when the twin and the first game have both ended, so that no late request
        // of theirs is counted against the next start.
        server.Requests.Clear();

        using var plain = new Playthrough();
        var gate = PassGate(plain);
        var about = PixelOf(plain, "Secondary/AboutUs", First);
        plain.Child.Tap("Secondary/AboutUs");
        var maker = PixelOf(plain, "Links/Maker", First);
        plain.Child.Tap("Links/Maker");
        plain.WaitForPage();
        var done = PixelOf(plain, "LandscapeToolbar/Done", First);
        // The same home folder as before, with all that the first game saved, but no argument
        // names the configuration now.
        Open(First);
        PassGate(gate);
        game.WaitUntil(() => Click(about).Contains("AboutUs"), "the center");
        // Until the links cover the cards, a click where one will be opens the card below.
        game.WaitUntil(() => !Click(about).Contains("AboutUs"), "the links");
        game.WaitUntil(() => Click(maker).Contains("Maker"), "the page about the game");
        game.WaitUntil(() => Click(done).Contains("Done"), "the page about the maker");
        Hand("key Escape sleep 0.5 key Escape sleep 0.5");
        Assert.DoesNotContain("GameIcon", Click(icon));
        Assert.Empty(server.Requests);
        Assert.False(game.HasUsedNetwork);
    }

    /// <summary>From the title to the parents' center.</summary>
    /// <returns>Where the real mouse has to click for that.</returns>
    private static List<Vector2> PassGate(Playthrough twin)
    {
        twin.Child.WaitFor("ForParents");
        twin.Child.Wait(2);
        var parents = PixelOf(twin, "ForParents", First);
        twin.OpenGate();
        // Read while the gate is open, before it is passed. The list holds five places: the
        // parents' button, then the keys 1, 9, 8 and 5.
        var digits = "1985".Select(digit => PixelOf(twin, $"Key{digit}", First)).ToList();
        ParentsSteps.PassGate(twin);
        return [parents, .. digits];
    }

    /// <returns>What the log says about the digits.</returns>
    private string[] PassGate(List<Vector2> places)
    {
        // The first wait ends when a click has met the button, the second when something else
        // takes the click at the same place.
        game.WaitUntil(() => Click(places[0]).Contains("ForParents"), "the parents' button");
        game.WaitUntil(() => !Click(places[0]).Contains("ForParents"), "the gate");
        // Each click takes two ticks, so that the gate has opened after these.
        for (var i = 0; i < 10; i++)
            Click(places[0]);
        return [.. places[1..].Select(Click)];
    }

    /// <summary>
    /// Leaves the twin at the given size. The game counts height from the bottom and the window
    /// from the top, so a thing at Screen.Height lands in pixel row 0; the scale then turns the
    /// game's units into pixels.
    /// </summary>
    private static Vector2 PixelOf(PlayedGame twin, string name, WindowSize size)
    {
        twin.Resize(size);
        var place = twin.Child.PlaceOf(twin.Find(name));
        return new Vector2(place.X, Screen.Height - place.Y) * twin.World.Screen.Scale;
    }

    private void Open(WindowSize expected, params string[] arguments)
    {
        // Disposing of the last game also deletes its log, so WaitForSize can't be satisfied by a
        // line from an earlier start.
        game?.Dispose();
        game = new(home.Path, [$"DISPLAY={desk.Display}"], arguments);
        game.WaitUntil(() => Hand("getwindowfocus getwindowname") == "Saucepan", "the window");
        window = Hand("getwindowfocus");
        WaitForSize(expected);
    }

    private void Close()
    {
        // Asks the window to close as a user would, and takes no other end than code 0 with
        // nothing printed.
        Hand("key alt+F4");
        var (code, terminal) = game.Finish();
        Assert.Empty(terminal);
        Assert.Equal(0, code);
    }

    /// <summary>Press and release at once, as a touchpad does. Not one may be lost. Returns the log's line about it.</summary>
    private string Click(Vector2 pixel)
    {
        // The count is taken before the click: with 7 lines so far, it waits for an eighth and
        // returns the one at index 7. A lost click runs into the time limit and fails the test.
        var before = game.Logged("Mouse:").Length;
        Hand($"mousemove --window {window} {pixel.X:0} {pixel.Y:0} mousedown 1 mouseup 1");
        game.WaitUntil(() => game.Logged("Mouse:").Length > before, "the click");
        return game.Logged("Mouse:")[before];
    }

    /// <summary>
    /// Only the newest line counts, so a size that the window passed through on the way doesn't.
    /// </summary>
    private void WaitForSize(WindowSize size) =>
        game.WaitUntil(
            () => game.Logged("Window:").LastOrDefault() == $"Window: {size.Width} x {size.Height}",
            $"a window of {size}"
        );

    /// <summary>
    /// Looks through the whole log since the start, so it stays true once the scene has been
    /// loaded.
    /// </summary>
    private bool HasLoaded(string scene) => game.Logged($"Scenes: loaded {scene}").Length > 0;

    /// <summary>
    /// A new store for each call, so that repeated calls see what the game has written since.
    /// </summary>
    private int Saved(string key) =>
        new SettingsStore(RunningProgram.DataFolder(home.Path)).GetInt(key);

    private string Property(string name) => desk.Run("xprop", $"-id {window} {name}");

    /// <summary>
    /// Returns when the tool has ended, with its output trimmed, so that ids and names can be
    /// compared directly.
    /// </summary>
    private string Hand(string commands) => desk.Run("xdotool", commands);
}
