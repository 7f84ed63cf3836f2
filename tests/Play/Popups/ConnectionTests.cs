/*
 * Checks what the connection manager does when fetches fail, when the answer comes late and when
 * registered modules decide the state. Each method starts the dialogs sample with a scripted
 * network, so connections fail or answer just when the code says so. The manager, the log and the
 * analytics are reached through static members, so the scene must be started before they are used.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ticks;
using Tav.Analytics;
using Tav.Base;
using Tav.Base.Connection;
using static Tav.Base.Connection.TavBaseConnectionState;

namespace Saucepan.Play.Popups;

public sealed class ConnectionTests
{
    private static TavBaseConnectionManager Manager => TavBaseConnectionManager.Instance;

    [Fact]
    public void Without_the_connection_screen_seven_fetches_fail_silently()
    {
        var network = new ScriptedNetwork(connection => connection.Fail());
        using var play = new SingleScene(
            "Samples/Dialogs",
            CalmStartTests.Options(network, showScreen: false)
        );
        play.Child.WaitUntil(() => Manager.ConnectionState == Offline, "being offline");
        // One more second, so that an eighth fetch would still be counted.
        play.Child.Wait(1);
        Assert.Equal(
            7,
            network.Connections.Count(connection => connection.Address.Host == "us.invalid")
        );
        Assert.Null(play.Popup());
    }

    [Fact]
    public void A_failure_and_the_time_until_the_answer_are_reported()
    {
        // Without a callback the connections stay open until they are failed or answered below.
        var network = new ScriptedNetwork();
        using var play = new SingleScene("Samples/Dialogs", CalmStartTests.Options(network));
        var events = new List<string>();
        TavAnalytics.Instance.EngineAnalytics.Initialize();
        TavLogger.Enable(typeof(ConnectionTests));
        // The log is static: without the removal in the finally block, the handler would go on
        // collecting after this run.
        Log.Written += Note;
        try
        {
            network.Connections.ForEach(connection => connection.Fail());
            play.WaitForPopup();
            // Waiting 50 goes past the 45 at which the reported duration stops, so the events name
            // 45 and the segment 45s+.
            play.Child.Wait(50);
            play.AnswerPopup();
            // The ticks let the new attempt begin, so that the last connection is the one made
            // after the popup's answer.
            play.Tick(2);
            network.Connections[^1].Answer("""{ "code": 0 }""");
            play.Child.WaitUntil(() => Manager.ConnectionState == AllServicesOnline, "the answer");
        }
        finally
        {
            Log.Written -= Note;
        }
        const string slow = "Connection_Duration = 45, Connection_DurationSegment = 45s+";
        Assert.Equal(
            [
                "ConnectionToTavBackendError Parameters: Connection_Error = TavBackend_-1",
                "ConnectionToTavBackendFailedPopup",
                "ConnectionToTavBackendDuration Parameters: " + slow,
                "ConnectionScreenNotSeenEvent",
                "ConnectionToTavBackendFailedPopupPerSession Parameters: Connection_PopupCount = 1",
                "ConnectionDuration Parameters: " + slow,
            ],
            events
        );

        void Note(LogLine line)
        {
            // Split gives two parts only where the marker occurs once, so other lines drop out. ":
            // - " must be replaced first: "Parameters:  - a = 1  - b = 2" becomes "Parameters: a =
            // 1, b = 2", while the other order would leave "Parameters:, a = 1".
            if (
                World.Served == play.World
                && line.PlainText.Split("EngineAnalyticsManager: Logging Event: ") is [_, var sent]
            )
                events.Add(sent.Replace(":  - ", ": ").Replace("  - ", ", ").TrimEnd());
        }
    }

    /// <summary>
    /// The backend answers with code 0 in each case, so the modules alone make the difference: two
    /// successes, one, or none.
    /// </summary>
    [Theory]
    [InlineData(true, true, AllServicesOnline)]
    [InlineData(true, false, PartiallyOnline)]
    [InlineData(false, false, Offline)]
    public void The_state_waits_for_registered_modules(
        bool first,
        bool second,
        TavBaseConnectionState expected
    )
    {
        var network = new ScriptedNetwork();
        using var play = new SingleScene("Samples/Dialogs", CalmStartTests.Options(network));
        var (news, shop) = (new Module("News"), new Module("Shop"));
        var told = new List<TavBaseConnectionState>();
        Manager.OnConnectionStatusUpdated += told.Add;
        Manager.RegisterConnectionInterface(news);
        Manager.RegisterConnectionInterface(shop);
        news.AskToTryAgain();
        news.AskToTryAgain();
        Assert.Contains("to the internet. Try again?", play.WaitForPopup());
        // Either report, good or bad, takes the try-again popup away without running its callback,
        // and no state is told while Shop has yet to report.
        news.Report(first);
        Assert.Null(play.Popup());
        network.Connections[0].Answer("""{ "code": 0 }""");
        play.Tick(5);
        Assert.Empty(told);

        shop.Report(second);
        // Only a mixed result asks first: the state is told after the popup is answered.
        if (expected == PartiallyOnline)
        {
            Assert.Contains("some online services", play.WaitForPopup());
            play.Picture("partially-online");
            Assert.Empty(told);
            play.AnswerPopup();
        }
        // For full success and full failure nothing runs between the last report and this check,
        // so the state has to be told within the report itself.
        Assert.Equal([expected], told);
        Assert.Equal(
            (first, second),
            (Manager.IsModuleOnline("News"), Manager.IsModuleOnline("Shop"))
        );
    }

    private sealed class Module(string key) : IConnectionInterface
    {
        public event Action<IConnectionInterface>? OnReadyToGoOnline;

        public event Action<
            IConnectionInterface,
            TryAgainConnectionPopupConfig
        >? OnTryAgainPopupRequested;

        public event Action<IConnectionInterface, string>? OnFailedToConnectOnline;

        /// <summary>
        /// Subscribers are dropped, as this module never raises the event, but the interface
        /// demands it.
        /// </summary>
        public event Action<string> OnConnectionErrorOccurred
        {
            add { }
            remove { }
        }

        public event Action<string> OnConnectionDurationAfterBackendDataEventRequested
        {
            add { }
            remove { }
        }

        public string TargetModuleKey => key;

        public void AskToTryAgain() =>
            OnTryAgainPopupRequested?.Invoke(
                this,
                new() { TryAgainCallback = _ => Assert.Fail("A cleared popup must not answer") }
            );

        public void Report(bool isOnline)
        {
            if (isOnline)
                OnReadyToGoOnline?.Invoke(this);
            else
                OnFailedToConnectOnline?.Invoke(this, "Closed");
        }
    }
}
