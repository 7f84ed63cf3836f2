/*
 * Plays the game through its own buttons and then checks what the analytics services recorded and
 * which erasures the sample server was asked for. Records reads one service's lines from the data
 * folder's analytics directory and Name takes the event name from a line, while AllFiles takes the
 * whole text of the files so that two moments can be compared. The opt-out tests take such a
 * snapshot after the success message and expect the same text after more play and a restart.
 * Declare server and folder before the game: using disposes in reverse, so the game ends while
 * both are still there.
 */
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Play.Backend;
using Saucepan.Play.Pages;
using Saucepan.Play.Parents;
using Saucepan.Play.Popups;
using Saucepan.Play.Serving;
using Saucepan.SampleServer;
using Tav.Analytics;
using Tav.Analytics.Core.UI;
using Tav.Base;
using Tav.MyCenter.Core.UI;

namespace Saucepan.Play.Analytics;

public sealed class CountingTests
{
    private const string Card = "Secondary/TavAnalyticsPrivacy";

    [Fact]
    public void What_is_played_is_counted_until_a_parent_opts_out_for_good()
    {
        using var server = new SampleBackend();
        using var folder = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(folder));
        Assert.Equal(0, play.WaitForFetch());
        SwitchMusic(play);
        play.Child.Tap("Center/Close");
        play.ComeIn();
        play.Order("Salad");
        play.Child.WaitFor("Back");
        play.Child.Wait(2);

        play.Restart();
        // In the order of play: the lock in front of the parents' center is shown and passed, the
        // music is switched, then the dish is chosen.
        string[] expected =
        [
            "Lock_Show",
            "Lock_Success",
            "GameSettings_BGM_Toggle",
            "Recipe_Chosen",
        ];
        // Other events are dropped by the filter, but a repeated expected one would stay and break
        // the equality. So this checks the order and also that each name came exactly once, which
        // makes events[^1] the chosen recipe.
        var events = Records(folder, "EngineAnalytics")
            .FindAll(line => expected.Contains(Name(line)));
        Assert.Equal(expected, events.Select(Name));
        Assert.Equal("""{"Recipe_Name":"Salad"}""", events[^1]["parameters"]!.ToJsonString());

        Assert.Equal(0, play.WaitForFetch());
        play.OpenCenter();
        play.Picture("center");
        play.Child.Tap(Card);
        play.Picture("opt-out");
        play.TapLink("OptOut/Policy", "privacy");
        Assert.Equal("Privacy policy", play.WaitForPage().Title);
        play.ScrollToLink("/terms");
        play.Tick(2);
        play.Picture("policy");
        play.TapDone();
        play.Child.Tap("OptOut/Stop");
        play.WaitForPage();
        play.Picture("privacy-page");
        play.FollowLink("/stop");
        play.TapDone();
        play.Child.WaitFor("Privacy/Body/Success", 60);
        play.Tick();
        play.Picture("success");
        // The id is not known beforehand, so it is taken from a record: the erasure must name the
        // same user as the counting did.
        var mixpanelUser = Records(folder, "Mixpanel")[0]["user"];
        // The two requests may arrive in either order, so the bodies are sorted: the one that
        // begins with distinctId comes before the one with identityValue. Assert.Collection also
        // fails if there are more or fewer than two.
        Assert.Collection(
            server.Privacy.Erasures.Order(),
            body =>
                Assert.Equal(
                    $$"""{"distinctId":"{{mixpanelUser}}","projectToken":"sample-secret-token"}""",
                    body
                ),
            body =>
                Assert.Matches(
                    """^{"identityValue":"\w{32}","propertyId":"sample-app","apiToken":"sample-secret-api-key"}$""",
                    body
                )
        );

        // Taken once the erasure has succeeded. From here on the music is switched twice, with a
        // restart between, and not a character may be added.
        var counted = AllFiles(folder);
        play.Child.Press(Key.Escape);
        play.Child.Tap("Center/Close");
        SwitchMusic(play);
        play.Restart();
        Assert.Equal(0, play.WaitForFetch());
        SwitchMusic(play);
        play.Child.Tap(Card);
        Assert.NotNull(play.Child.TryFind("Privacy/Body/Success"));
        // Pausing before the comparison lets text that is written at a pause show up as a
        // difference.
        play.World.Pause(true);
        Assert.Equal(counted, AllFiles(folder));
        // Still the two from before the restart: a finished opt-out is remembered and sends
        // nothing again.
        Assert.Equal(2, server.Privacy.Erasures.Count);
    }

    [Fact]
    public void A_refused_erasure_and_a_page_left_unused_fail_and_the_second_try_asks_only_those()
    {
        using var server = new SampleBackend("refusing");
        using var folder = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(folder) with { Locale = "de_DE" });
        var log = new ConcurrentQueue<string>();
        TavLogger.Enable(typeof(CountingTests));
        // The event does not belong to this game and would go on calling the handler after the
        // test, so the finally block takes it off even when an assertion fails.
        Log.Written += Note;
        try
        {
            Assert.Equal(0, play.WaitForFetch());
            // The card comes back with the title.
            play.OpenRestaurant();
            play.Child.TapOnceThere("ExitPanel/Exit");
            play.Child.Tap("ExitPanel/Exit");
            play.OpenCenter();
            play.Child.Tap(Card);
            play.Picture("opt-out-german", WindowSize.Usual, WindowSize.Tall);
            play.Child.Tap("OptOut/Stop");
            play.WaitForPage();
            play.Child.Press(Key.Escape);
            Assert.Null(play.Viewer());
            Assert.StartsWith("Etwas ist schiefgegangen", play.WaitForPopup());
            play.Picture("failed");
            // The default of 1 lets a missing key pass as well as a stored 1. What must not be
            // there is a stored opt-out, since this try failed.
            Assert.Equal(
                1,
                play.World.Settings.GetInt(TavAnalyticsPlayerPrefs.AnalyticsEnabledKey, 1)
            );
            play.AnswerPopup();

            play.Child.TapOnceThere("OptOut/Stop");
            play.WaitForPage();
            play.FollowLink("/stop");
            play.TapDone();
            play.Child.WaitFor("Privacy/Body/Success", 60);
            // Two requests at the first try and then just the refused one again: 2 + 1 = 3. Asking
            // for both again would give 4.
            Assert.Equal(3, server.Privacy.Erasures.Count);
        }
        finally
        {
            Log.Written -= Note;
        }
        // Both credentials in the sample configuration begin with this text, so one search covers
        // the token and the key, in the log as well as in the recorded files.
        Assert.DoesNotContain(log.Concat(AllFiles(folder)), text => text.Contains("sample-secret"));

        void Note(LogLine line)
        {
            // Lines written while another world is the served one are left out, so that a
            // different game cannot fail this test.
            if (World.Served == play.World)
                log.Enqueue(line.Text);
        }
    }

    [Fact]
    public void While_it_is_processed_Escape_does_nothing_and_the_result_may_come_after_closing()
    {
        var network = new ScriptedNetwork();
        var options = CalmStartTests.Options(network, showScreen: false);
        var configuration = JsonNode.Parse(options.Configuration!)!;
        // Replaces the whole analytics block. AppsFlyer is enabled but given no key, which the
        // last assertion of this test relies on.
        configuration["analyticsInformationData"] = JsonNode.Parse(
            """{ "mixpanelEnable": true, "mixpanelToken": "t", "appsFlyerEnabled": true }"""
        );
        using var play = new Playthrough(
            options with
            {
                Configuration = configuration.ToJsonString(),
            }
        );
        // This time the center is there before the answer.
        play.OpenCenter();
        Assert.Null(play.Child.TryFind(Card));
        // The newest connection is the fetch that has been open since the start. The card was
        // missing just before, so its appearance after this answer shows that it waits for the
        // backend.
        network
            .Connections[^1]
            .Answer(
                """
                { "code": 0, "gameData": { "region": "Global", "regionsEndpoints": [{ "region": "Global", "url": "https://us.invalid" }] } }
                """
            );
        play.Child.TapOnceThere(Card);
        play.Child.Tap("OptOut/Stop");
        // Two readings of one dot's color, 0.2 seconds apart, prove that the circle is moving and
        // not just drawn.
        var dot = play.Find("Ring").Get<TavAnalyticsLoadingCircle>()!.Images[0];
        var before = dot.Color;
        play.Child.Wait(0.2);
        Assert.NotEqual(before, dot.Color);
        play.Picture("processing");
        play.Child.Press(Key.Escape);
        // Had Escape closed the processing view, the button beneath it could be touched again.
        Assert.False(play.CanTouch("OptOut/Stop"));

        play.Child.Tap("Privacy/Close");
        play.Child.Tap(Card);
        Assert.NotNull(play.Child.TryFind("Processing"));
        play.Child.Tap("Privacy/Close");
        // Single throws unless there is exactly one POST, so closing and reopening the card must
        // not have sent a second request. The answer comes while the card is closed, and the ticks
        // let the game take it in before the card is opened again.
        network.Connections.Single(open => open.Request.Method == "POST").Answer("{}");
        play.Tick(2);
        play.Child.Tap(Card);
        Assert.NotNull(play.Child.TryFind("Privacy/Body/Success"));
        // It never started, for lack of a key.
        Assert.False(play.World.Settings.Has(TavAnalyticsPlayerPrefs.AppsFlyerOptOutKey));
    }

    [Fact]
    public void Without_a_server_the_counting_ends_here_and_the_next_server_is_asked_to_erase()
    {
        using var server = new SampleBackend();
        using var folder = new TemporaryFolder();
        // Replace gives the text back unchanged if it finds nothing. The game would then reach the
        // server, and the check for no requests further down would fail.
        var alone = server.Configuration.Replace(
            "\"killOutgoingTraffic\": false",
            "\"killOutgoingTraffic\": true"
        );
        using var play = new Playthrough(server.GameOptions(folder) with { Configuration = alone });
        play.OpenCenter();
        play.Child.Tap(Card);
        play.Child.Tap("OptOut/Stop");
        Assert.NotNull(play.Child.TryFind("Privacy/Body/Success"));
        play.Child.Press(Key.Escape);
        play.Child.Tap("Center/Close");
        var counted = AllFiles(folder);
        SwitchMusic(play);
        play.Restart();
        SwitchMusic(play);
        play.Child.Tap(Card);
        Assert.NotNull(play.Child.TryFind("Privacy/Body/Success"));
        // The opt-out was reported as a success although nobody was asked. The debt to the server
        // stays open until a start that may use the network.
        Assert.Empty(server.Requests);

        // The same folder with the unchanged configuration, so the remembered opt-out now meets a
        // server. Both erasures must follow without a tap.
        play.Restart(server.GameOptions(folder));
        Assert.Equal(0, play.WaitForFetch());
        play.Child.WaitUntil(() => server.Privacy.Erasures.Count == 2, "the erasures", 60);
        play.World.Quit();
        Assert.Equal(counted, AllFiles(folder));
    }

    [Fact]
    public void In_China_the_end_of_a_session_is_recorded_once_and_no_card_is_offered()
    {
        using var server = new SampleBackend("china");
        using var folder = new TemporaryFolder();
        using var play = new Playthrough(
            server.GameOptions(folder),
            world => world.Settings.Set("HasAgreedPrivacyPolicyKey", 1)
        );
        Assert.Equal(0, play.WaitForFetch());
        play.Child.WaitFor("ForParents");
        // The names are collected once and checked twice: finding the settings card shows that the
        // list was filled, so the missing analytics card is not just an empty list.
        var cards = play
            .World.Scenes.All<SecondaryServiceObjectController>(true)
            .Single()
            .SceneObject.Children.Select(card => card.Name)
            .ToList();
        Assert.Contains("TavGameSettings", cards);
        Assert.DoesNotContain("TavAnalyticsPrivacy", cards);

        // Rounded up so that the recorded whole seconds may be rounded either way: at 12.3 seconds
        // the clock gives 13, and 12 or 13 passes. The lower limit never falls below 1.
        var seconds = (int)Math.Ceiling(play.World.Clock.Seconds);
        // Pausing and quitting could each end the session. Assert.Single demands that the two
        // together leave one SessionEnd.
        play.World.Pause(true);
        play.World.Quit();
        var end = Assert.Single(Records(folder, "SensorsData"), line => Name(line) == "SessionEnd");
        Assert.InRange((int)end["parameters"]!["Duration"]!, Math.Max(1, seconds - 1), seconds);
    }

    [Fact]
    public void The_plain_game_has_no_card_and_leaves_no_file_and_no_id()
    {
        using var folder = new TemporaryFolder();
        // A data folder is given, so the missing analytics directory is not for want of a place to
        // write. Reading settings.json throws if it does not exist, which shows that the folder
        // was in use.
        using var play = new Playthrough(new() { DataFolder = folder.Path });
        SwitchMusic(play);
        Assert.Null(play.Child.TryFind(Card));
        play.Child.Tap("Center/Close");
        play.ComeIn();
        play.CookAndServe("Salad");
        play.FinishDish();
        play.World.Quit();
        Assert.False(Directory.Exists(Path.Combine(folder.Path, "analytics")));
        Assert.DoesNotContain(
            "Analytics",
            File.ReadAllText(Path.Combine(folder.Path, "settings.json"))
        );
    }

    [Fact]
    public void The_sample_sends_each_service_what_it_takes()
    {
        using var server = new SampleBackend();
        using var folder = new TemporaryFolder();
        using var play = new SingleScene("Samples/Analytics", server.GameOptions(folder));
        // The button becomes usable some time after the scene is there. Tapping it earlier would
        // test nothing.
        play.Child.WaitUntil(
            () => play.Find("Plain event").Get<Button>()!.Interactable,
            "the modules",
            60
        );
        foreach (
            var button in (string[])["Plain event", "With parameters", "Start timer", "Stop timer"]
        )
            play.Child.Tap(button);
        play.Picture("sample");
        play.World.Pause(true);

        string[] sent = ["TestEventWithoutParameters", "TestEventWithParameters"];
        Assert.Equal(sent, Tested("EngineAnalytics"));
        Assert.Equal(sent, Tested("AppsFlyer"));
        // The timer's start and stop make one record, and Mixpanel alone of the three gets it.
        Assert.Equal([.. sent, "TestTimeEvent"], Tested("Mixpanel"));

        // The prefix keeps out what the services record of their own accord, so that just the
        // sample's buttons are compared, in the order of the taps.
        List<string> Tested(string service) =>
            [
                .. Records(folder, service)
                    .Select(Name)
                    .Where(name => name.StartsWith("Test", StringComparison.Ordinal)),
            ];
    }

    /// <summary>From the title into the center.</summary>
    private static void SwitchMusic(Playthrough play)
    {
        play.OpenSettings();
        play.Child.Tap("Rows/Music");
        play.Child.Tap("Settings/Close");
    }

    private static string Name(JsonNode record) => (string)record["name"]!;

    /// <summary>
    /// Each record ends with a line break, so the last piece after splitting is empty and is
    /// dropped: "a\nb\n" gives two records. An unfinished last line would be dropped too. A missing
    /// file throws.
    /// </summary>
    private static List<JsonNode> Records(TemporaryFolder folder, string service) =>
        [
            .. Read(Path.Combine(folder.Path, "analytics", service + ".jsonl"))
                .Split('\n')
                .SkipLast(1)
                .Select(line => JsonNode.Parse(line)!),
        ];

    /// <summary>
    /// Sorted by path, because the file system promises no order and the lists are compared item by
    /// item. The result holds the texts without the names, and a missing directory throws.
    /// </summary>
    private static List<string> AllFiles(TemporaryFolder folder) =>
        [.. Directory.GetFiles(Path.Combine(folder.Path, "analytics")).Order().Select(Read)];

    /// <summary>The game may be writing to it.</summary>
    private static string Read(string path)
    {
        // FileShare.ReadWrite allows for a writer that has the file open. File.ReadAllText shares
        // for reading alone and can fail in that case.
        using var reader = new StreamReader(
            File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite)
        );
        return reader.ReadToEnd();
    }
}
