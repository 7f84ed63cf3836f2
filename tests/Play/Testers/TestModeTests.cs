/*
 * Plays what testers have on the screen: a bar that can be dragged to the edges, fans of buttons
 * for the tier and the region, and a console for logs and commands. A choice of tier or region
 * counts from the next start, so the first test quits and restarts after each and then looks at
 * the requests the server has received. The other tests force the test mode through the
 * configuration and need no server. Texts that a command shares are written to a file, whose path
 * is what gets copied.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Web;
using Saucepan.Play.Backend;
using Saucepan.Play.Pages;
using Saucepan.Play.Popups;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.LegalAgreement.PrivacyPolicy;
using Tav.Base.WebView;

namespace Saucepan.Play.Testers;

public sealed class TestModeTests
{
    /// <summary>
    /// Switches the test mode on without a permission file from a server.
    /// </summary>
    private const string Forced = """{ "baseInformationData": { "forceTestModeOn": true } }""";

    [Fact]
    public void A_tester_moves_the_bar_and_chooses_a_tier_and_a_region_for_the_next_starts()
    {
        using var server = new SampleBackend("tester");
        using var data = new TemporaryFolder();
        using var play = new Playthrough(
            server.GameOptions(data) with
            {
                Network = new PatientNetwork(),
            }
        );
        play.WaitForBar();
        play.Child.WaitFor("ForParents", 60);
        var width = play.World.Screen.Picture.Width;
        // Dropped near a side, the bar goes to that edge and turns by a quarter, to -90 degrees on
        // the right and 90 on the left. Near the top it lies level.
        DragBar(play, new(width - 60, 400));
        AssertBarAt(play, width, degrees: -90);
        play.Picture("right-edge");
        DragBar(play, new(40, 30));
        AssertBarAt(play, 0, degrees: 90);
        DragBar(play, new(width / 2 - 170, 760));
        Assert.Equal((800, 0), (MathF.Round(Bar(play).Y), Degrees(play)));
        // Three drags by the toggle haven't switched anything on. The console's button can be
        // touched only after the real tap below.
        Assert.False(TavBaseTestMode.Instance.IsEnabled);
        Assert.False(play.CanTouch("OpenConsole"));

        play.Child.Tap("Strip/Toggle");
        Assert.True(play.CanTouch("OpenConsole"));
        play.OpenFan("Tiers");
        // Unlike Staging, this choice brings no popup, as it changes nothing for the next start.
        play.Child.Tap("Tiers/Production");
        play.Child.Wait(1);
        Assert.Null(play.Popup());
        play.OpenFan("Tiers");
        play.OpenFan("Regions");
        play.Picture("fans");
        play.Child.Tap("Tiers/Staging");
        Assert.Contains("set to the Staging tier.", play.WaitForPopup());
        play.Picture("quitting");
        QuitAndRestart(play);
        Assert.Contains(server.Requests, request => request.Site.Tier == Tier.Staging);
        Assert.Equal(
            "sample-Staging",
            TavBase.Instance.RuntimeCoreData.myCenterInformationData.cmsDataVersion
        );

        play.WaitForBar();
        play.OpenFan("Regions");
        play.Child.Tap("Regions/CN");
        play.WaitForPopup();
        play.Picture("region");
        QuitAndRestart(play);
        // The region travels in the query. The tier is now Preview, although Staging was chosen
        // before.
        Assert.Contains(
            server.Requests,
            request =>
                request.Site.Tier == Tier.Preview
                && request.PathAndQuery.Contains("forcedregion=cn")
        );

        play.Child.WaitFor("Consent");
        // Gives the clearing command something to clear, or the check after it would hold from the
        // beginning.
        play.World.Settings.Set(TavPrivacyPolicyPopupDataHelper.HasAgreedPrivacyPolicyKey, 1);
        play.Child.Tap("OpenConsole");
        play.TypeCommand("ShareReceivedBackendData");
        // The newest copied text is the path of the shared file, not its content.
        Assert.Contains("\"sample-Preview\"", File.ReadAllText(play.CopiedTexts[^1]));
        play.TypeCommand("ClearPrivacyPolicyPopupData");
        play.AnswerPopup();
        Assert.False(TavPrivacyPolicyPopupDataHelper.DidUserFinishedAgreedPrivacyPolicy());
        Assert.True(play.World.IsQuitRequested);
    }

    [Fact]
    [Figure("console-tick", "logging", Measure.MedianTick, 8)]
    public void The_console_shows_the_log_runs_commands_and_keeps_the_bar_in_sight()
    {
        using var data = new TemporaryFolder();
        using var play = new Playthrough(new() { DataFolder = data.Path, Configuration = Forced });
        play.Child.WaitFor("ForParents");
        play.Child.Wait(2);
        play.Picture("forced");
        play.Child.Tap("OpenConsole");
        play.Child.Wait(2.2);
        // The open console sends the bar to the left edge, from where its buttons can still be
        // reached. It returns to the top when the console closes.
        AssertBarAt(play, 0, degrees: 90);
        play.TypeCommand("what");
        Assert.Contains(
            play.ConsoleRows(),
            row => row.EndsWith("ShareLogs</color> - Share all logs")
        );
        TavConsole.Commands.Register(
            "Burn",
            "",
            () => throw new InvalidOperationException("Burnt")
        );
        // Commands are found whatever their case: "burn" runs "Burn". Its exception must be
        // reported and must also be in the logs that are shared below.
        play.TypeCommand("burn");
        Assert.Single(play.TakeFaults());
        play.Child.Type("ShareLo");
        play.Picture("console");
        // Completes the "ShareLo" that is still in the input, so that "ShareLogs" is run.
        play.TypeCommand("gs");
        Assert.Contains(
            "InvalidOperationException: Burnt\nat ",
            File.ReadAllText(Assert.Single(play.CopiedTexts))
        );

        play.Child.Tap("Sheet/Maximise");
        play.Picture("maximised");
        var row = play.Find("Log/Content")
            .GetAllInChildren<Text>()
            .Single(text => text.Content.Contains("Burnt"))
            .Transform.Position;
        // Ten units below the row's position, to hit the row itself. A tap on it opens the stack
        // trace.
        play.Child.Tap(new Vector2(400, row.Y - 10));
        Assert.Contains(nameof(TestModeTests), play.Find("Details/Content").Get<Text>()!.Content);
        play.Picture("stack-trace");
        play.Child.Tap("Details/Back");

        var number = 0;
        LogLines(2000);
        // The name is the one in the Figure attribute above, and the two must stay the same.
        play.Stretch("logging", () => LogForTicks(30));
        // 2000 lines and 30 ticks with 10 each make 2300, numbered from 0, so the last is 2299.
        // The history keeps no more than 2000 entries.
        Assert.Contains(play.ConsoleRows(), text => text.EndsWith("line 2299"));
        Assert.Equal(2000, TavConsole.History!.ToList().Count);
        // Dragging down brings older rows into view. From then on new lines must not move what is
        // being read, so the 20 lines of the next two ticks leave the rows as they are.
        play.Child.Drag(new Vector2(400, 300), new Vector2(400, 100));
        play.Child.Wait(3);
        var scrolledBack = play.ConsoleRows();
        LogForTicks(2);
        Assert.Equal(scrolledBack, play.ConsoleRows());
        // An empty command takes the view back to the newest lines, where the next check looks for
        // its row.
        play.TypeCommand("");
        // A huge message must not be laid out in full: its row shows only the beginning, 100 to
        // 300 characters.
        Log.Info(new string('x', 3_000_000));
        play.Tick();
        Assert.InRange(play.ConsoleRows().Single(text => text.StartsWith("xxx")).Length, 100, 300);

        var isGameAsked = false;
        // Stands for a popup of the game that waits for the same key. The console comes first, so
        // one press closes it and the popup isn't asked.
        using (play.World.Keyboard.Back.Serve(ScreenLayer.Popup, () => isGameAsked = true))
            play.Child.Press(Key.Escape);
        Assert.Equal((false, false), (TavConsole.IsVisible, isGameAsked));
        play.Child.Wait(2.2);
        Assert.Equal((800, 0), (MathF.Round(Bar(play).Y), Degrees(play)));
        play.Child.Tap("Strip/Close");
        play.Child.Wait(0.5);
        Assert.Null(play.Child.TryFind("Strip"));
        Assert.False(play.CanTouch("OpenConsole"));

        void LogLines(int count)
        {
            // The number runs on from call to call, which lets the checks above tell the newest
            // line by it.
            for (var i = 0; i < count; i++)
                TavLogger.Log(
                    "<color=teal>TavKitchen</color>",
                    $"Something of the usual length has happened in line {number++}"
                );
        }

        void LogForTicks(int ticks)
        {
            for (var i = 0; i < ticks; i++)
            {
                LogLines(10);
                play.Tick();
            }
        }
    }

    [Fact]
    public void The_web_views_command_logs_the_outline_of_a_page()
    {
        using var play = new SingleScene("Samples/Dialogs", new() { Configuration = Forced });
        play.Child.Tap("OpenConsole");
        play.TypeCommand("EnableWebViewDebugging");
        // The page is opened after the command, so that its outline is logged.
        TavBaseWebView.OpenWebView("https://saucepan.invalid/privacy");
        play.WaitForPage();
        var outline = Assert.Single(
            TavConsole.History!.ToList(),
            entry => entry.Message.StartsWith("Outline of \"Privacy policy\"")
        );
        Assert.Contains("Text: Reports for support\n", outline.Message);
        Assert.Contains("Link: /terms", outline.Message);
    }

    private static Vector3 Bar(PlayedGame play) => play.Find("Strip").Transform.Position;

    private static float Degrees(PlayedGame play)
    {
        // Taken from the direction of the bar's right side: (0, 1) gives 90, (0, -1) gives -90 and
        // (1, 0) gives 0.
        var right = play.Find("Strip").Transform.Right;
        return MathF.Round(float.RadiansToDegrees(MathF.Atan2(right.Y, right.X)));
    }

    private static void AssertBarAt(PlayedGame play, float x, float degrees)
    {
        Assert.Equal(x, Bar(play).X, 1f);
        Assert.Equal(degrees, Degrees(play));
        Assert.All(["Strip/Toggle", "Strip/Close"], button => Assert.True(play.CanTouch(button)));
    }

    /// <summary>By the toggle, which must not take it for a tap.</summary>
    private static void DragBar(PlayedGame play, Vector2 to)
    {
        play.Child.Drag(play.Child.PlaceOf("Strip/Toggle"), to);
        play.Child.Wait(2.2);
    }

    /// <summary>
    /// The popup's answer only asks the game to quit, and the restart is what brings the new choice
    /// into use. The fetch must be over before a caller looks at requests or data.
    /// </summary>
    private static void QuitAndRestart(Playthrough play)
    {
        play.AnswerPopup();
        Assert.True(play.World.IsQuitRequested);
        play.Restart();
        Assert.Equal(0, play.WaitForFetch());
    }

    /// <summary>Stops the game until the permission file is there: a busy computer may need more than its six seconds.</summary>
    private sealed class PatientNetwork : INetwork
    {
        private readonly HttpNetwork network = new();

        public bool TakesRealTime => true;

        public IConnection Open(Uri address, TransferRequest request)
        {
            var connection = network.Open(address, request);
            // Only this one file is waited for. If it isn't there after 60 seconds, the connection
            // is returned as it is.
            if (address.AbsolutePath == "/test_mode.txt")
                SpinWait.SpinUntil(() => connection.State.IsDone, TimeSpan.FromSeconds(60));
            return connection;
        }
    }
}
