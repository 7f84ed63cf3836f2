/*
 * Plays the diagnostic mode from its start to the report. A marker file in the data folder makes
 * the next start record, the diagnostics bar then submits a report, and the popups after it lead
 * to another try or to the end of the mode. A test gets into the mode through the parents' center
 * or writes an empty marker before the game begins. Reports are checked where they end up, either
 * in "reports" under the data folder or in the sample server's list.
 */
using System.Text.Json.Nodes;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Engine.Web;
using Saucepan.Play.Parents;
using Saucepan.Play.Popups;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.GenericPopup;
using Tav.Diagnostics;

namespace Saucepan.Play.Testers;

public sealed class DiagnosticsTests : IDisposable
{
    private const string Card = "Secondary/TavDiagnostics";
    private const string Submit = "DiagnosticsBar/Submit";

    /// <summary>
    /// xUnit makes a new object of this class for each test case, so no marker or report of one
    /// case is there in the next.
    /// </summary>
    private readonly TemporaryFolder data = new();

    /// <summary>
    /// The file's presence is enough to switch the mode on: the tests below write it empty.
    /// </summary>
    private string Marker => Path.Combine(data.Path, "diagnose.tav");

    public void Dispose() => data.Dispose();

    [Fact]
    public void A_parent_records_the_next_start_and_gets_a_report()
    {
        using var play = new Playthrough(new() { DataFolder = data.Path });
        play.OpenCenter();
        Assert.Null(play.Child.TryFind("Strip"));
        Assert.Null(play.Child.TryFind("Console"));
        play.Picture("center");
        // Agreeing once and then backing out must leave the card as it was, since
        // ConfirmThreeTimes begins with it again.
        play.Child.Tap(Card);
        play.AnswerPopup();
        Assert.False(TavBase.IsOnScreen);
        play.AnswerPopup(right: false);

        // A folder in its place keeps the marker from being written.
        Directory.CreateDirectory(Marker);
        ConfirmThreeTimes(play);
        Assert.Contains("can’t be enabled", play.WaitForPopup());
        play.Picture("not-enabled");
        Assert.False(play.World.IsQuitRequested);
        // With the folder out of the way, answering the error popup tries once more. Only now may
        // the game ask to quit, because the next start has to find the marker.
        Directory.Delete(Marker);
        play.AnswerPopup();
        Assert.True(play.World.IsQuitRequested);

        play.Restart();
        play.OpenGate();
        // Submitting is refused while a popup is up: the header asks for it to be closed, and
        // returns to its usual text within two seconds after Escape.
        play.Child.Tap(Submit);
        Assert.StartsWith("Please close any popups", Header(play));
        play.Child.Press(Key.Escape);
        play.Child.Wait(2);
        Assert.StartsWith("Diagnostic mode enabled", Header(play));
        play.Picture("title");
        play.OpenRestaurant();
        play.Picture("table");
        // The home folder usually contains the user's name. It goes into the log here and must
        // come out as "~" in the report further down.
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        Log.Error($"The soup in {home} is cold");
        // Declining sends nothing. Though Submit is tapped three times in this test, a single
        // report id is copied in the end.
        play.Child.Tap(Submit);
        play.AnswerPopup(right: false);
        play.Child.Tap(Submit);
        play.AnswerPopup();
        var message = play.WaitForPopup();
        play.Picture("saved");
        play.AnswerPopup();

        // The id that is copied for the user is also the name of the report's folder, so the one
        // leads to the other.
        var id = Assert.Single(play.CopiedTexts);
        var folder = Path.Combine(data.Path, "reports", id);
        // Year, month, day, hour and minute of the game's clock, the same moment as in the log's
        // "Date" line, and then three digits that the test leaves open.
        Assert.Matches(@"^202606151010\d{3}$", id);
        Assert.Contains("saved", message);
        Assert.Contains(folder, message);
        var log = File.ReadAllText(Path.Combine(folder, "logs.txt"));
        Assert.StartsWith(
            "Application: Saucepan \nDate: 2026 June 15 10:10 \nIdentifier: com.moku.saucepan \n",
            log
        );
        Assert.Contains("Log : <color=orange>TavBase</color>: Initializing!", log);
        // The logger's own frames may stand above the caller's. The group in brackets lets any
        // number of them pass, until a frame names this class.
        Assert.Matches(
            $"Error : The soup in ~ is cold\n(   at .*\n)*   at .*{nameof(DiagnosticsTests)}",
            log
        );
        Assert.Equal(
            "Error",
            (string?)
                JsonNode.Parse(File.ReadAllText(Path.Combine(folder, "report.json")))!["Category"]
        );
        // The mode lasts for one report: the logger stops at once, and after the restart the bar
        // is gone as well.
        Assert.False(TavLogger.IsEnabled);

        play.Restart();
        play.Child.Wait(1);
        Assert.Null(play.Child.TryFind("DiagnosticsBar"));
    }

    [Fact]
    public void The_second_try_arrives_with_the_problem_in_it_and_test_mode_keeps_the_logger()
    {
        using var server = new SampleBackend();
        File.WriteAllText(Marker, "");
        using var play = new Playthrough(
            new()
            {
                DataFolder = data.Path,
                Locale = "de_DE",
                Network = new HttpNetwork(),
                Configuration =
                    $$"""{ "baseInformationData": { "reportURL": "{{server.AddressOf(Region.US)}}/reports" } }""",
            }
        );
        play.Child.WaitFor(Submit);
        // A second holder, the test mode, asks for the logger too. The end of the diagnostic mode
        // may only take back its own request, so the logger is still on in the last line, unlike
        // in the test above.
        TavLogger.Enable(typeof(TavBaseTestMode));
        Log.Info("The oven is cold");
        // Any open popup holds the submit button back, here one that has nothing to do with
        // diagnostics.
        var ordinary = TavGenericPopupManager.ShowPopup(
            new TavGenericPopupConfiguration("Hm", "OK")
        );
        play.Child.Tap(Submit);
        Assert.StartsWith("Bitte schließen", Header(play));
        TavGenericPopupManager.ClosePopup(ordinary);
        play.Child.Wait(2);
        play.Picture("german");

        server.SetDown(true, Region.US);
        play.Child.Tap(Submit);
        play.AnswerPopup();
        Assert.Contains("schiefgegangen", play.WaitForPopup());
        // The server is back before the error popup is answered, so the second try succeeds with
        // the same report and the user need not submit again.
        server.SetDown(false, Region.US);
        play.AnswerPopup();
        Assert.Contains("hochgeladen", play.WaitForPopup());
        play.Picture("uploaded");
        play.AnswerPopup();

        var report = Assert.Single(server.Reports);
        Assert.Contains("Log : The oven is cold", report["logs.txt"]);
        Assert.StartsWith($"{Assert.Single(play.CopiedTexts)} Application: ", report["Summary"]);
        // An uploaded report leaves no copy on the disk.
        Assert.False(Directory.Exists(Path.Combine(data.Path, "reports")));
        Assert.True(TavLogger.IsEnabled);
    }

    [Fact]
    public void The_testers_bar_the_diagnostics_bar_and_a_page_s_title_cover_none_of_each_other()
    {
        // No report is sent in this test, so the marker outlives the first start and the bar is
        // there again after the restart.
        File.WriteAllText(Marker, "");
        using var play = new Playthrough(new() { DataFolder = data.Path });
        play.OpenCenter();
        AssertApart("DiagnosticsBar", "Sign/Heading");
        play.Picture("title-below");
        play.Restart(
            new()
            {
                DataFolder = data.Path,
                Configuration = """{ "baseInformationData": { "forceTestModeOn": true } }""",
            }
        );
        play.OpenCenter();
        play.Picture("both-bars");
        AssertApart("DiagnosticsBar", "Sign/Heading", "Strip/Toggle", "Strip/Close");

        void AssertApart(params string[] names)
        {
            // Each pair is compared once, as j stays below i: four names make six comparisons.
            var areas = Array.ConvertAll(names, name => AreaOf(play.Find(name)));
            for (var i = 0; i < areas.Length; i++)
            for (var j = 0; j < i; j++)
                Assert.True(areas[i].Cut(areas[j]).IsEmpty, $"{names[i]} covers {names[j]}");
        }

        static Area AreaOf(SceneObject thing)
        {
            // A rect is in its object's own coordinates, so two opposite corners are brought into
            // the common ones before areas are compared. This holds for objects that aren't
            // turned, as the size is simply the difference of the corners.
            var rect = thing.Get<RectTransform>()!.Rect;
            var corner = thing.Transform.TransformPoint(new(rect.X, rect.Y, 0));
            var size = thing.Transform.TransformPoint(new(rect.Right, rect.Top, 0)) - corner;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    [Theory]
    [InlineData("http://reports.invalid/")]
    [InlineData("")]
    public void A_silent_server_or_a_blocked_folder_fails_and_giving_up_ends_the_recording(
        string address
    )
    {
        File.WriteAllText(Marker, "");
        // With an empty address the report goes to the disk. A file with the folder's name keeps
        // the folder from being made, so that way fails too.
        File.WriteAllText(Path.Combine(data.Path, "reports"), "");
        using var play = new SingleScene(
            "Samples/Dialogs",
            new()
            {
                DataFolder = data.Path,
                Network = new ScriptedNetwork(),
                Configuration = $$"""{ "baseInformationData": { "reportURL": "{{address}}" } }""",
            }
        );
        // The playthroughs reach this step by themselves. With a single scene the test calls it,
        // and the marker has to be written before.
        TavDiagnostics.TryEnableDiagnoseOnStartup();
        play.Child.TapOnceThere(Submit);
        play.AnswerPopup();
        if (address.Length > 0)
        {
            // The upload gets no answer, so there is time to look at its progress: after four
            // seconds the ring stands somewhere from 40 to 49 percent.
            play.Child.Wait(4);
            Assert.Matches(@"^4\d%$", play.Find("Ring/Text").Get<Text>()!.Content);
            play.Picture("uploading");
        }
        Assert.StartsWith("Something went wrong", play.WaitForPopup());
        // Giving up must remove the marker too, or the next start would record again.
        play.AnswerPopup(right: false);
        Assert.False(File.Exists(Marker));
        Assert.False(TavDiagnostics.IsEnabled);
    }

    /// <summary>
    /// After a 301 the client goes on with a GET and without the body, after a 308 it sends the
    /// same request again. So the first ends at a page that has received no report, and a good
    /// answer from there must not count as success.
    /// </summary>
    [Theory]
    [InlineData(301, 0)]
    [InlineData(308, 1)]
    public void A_redirect_that_drops_the_report_is_no_success(int status, int arrived)
    {
        using var server = new SampleBackend();
        server.Route(
            "/moved",
            context =>
            {
                context.Response.StatusCode = status;
                context.Response.Headers.Location = arrived == 0 ? "/store.html" : "/reports";
                // The body is read to its end before the answer, so that the client isn't cut off
                // while it is still sending.
                return context.Request.Body.CopyToAsync(Stream.Null);
            }
        );
        File.WriteAllText(Marker, "");
        using var play = new SingleScene(
            "Samples/Dialogs",
            new()
            {
                DataFolder = data.Path,
                Network = new HttpNetwork(),
                Configuration =
                    $$"""{ "baseInformationData": { "reportURL": "{{server.AddressOf(Region.US)}}/moved" } }""",
            }
        );
        TavDiagnostics.TryEnableDiagnoseOnStartup();
        play.Child.TapOnceThere(Submit);
        play.AnswerPopup();
        Assert.Equal(arrived == 1, play.WaitForPopup().Contains("uploaded successfully"));
        Assert.Equal(arrived, server.Reports.Count);
    }

    private static string Header(PlayedGame play) =>
        play.Find("DiagnosticsBar/Paragraph").Get<Text>()!.Content;

    /// <summary>
    /// Ends with the third answer, the one that makes the game write the marker. Whether an error
    /// or the quitting follows is for the caller to check.
    /// </summary>
    private static void ConfirmThreeTimes(PlayedGame play)
    {
        play.Child.Tap(Card);
        play.AnswerPopup();
        play.AnswerPopup();
        play.WaitForPopup();
        play.Picture("warning");
        play.AnswerPopup();
    }
}
