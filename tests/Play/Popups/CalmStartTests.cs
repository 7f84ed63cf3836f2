/*
 * Starts the whole game against networks that are down, silent, slow or Chinese, and checks that
 * the child gets to play or is told why not. Some tests talk to a SampleBackend, others to a
 * ScriptedNetwork whose connections fail, answer or stay silent as the test says; Options builds
 * the configuration for the latter. The connection popup is awaited with WaitForPopup and answered
 * with AnswerPopup, which takes the right button unless told otherwise. State tells what the
 * connection manager made of it.
 */
using System.Text.Json.Nodes;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Backend;
using Saucepan.Play.Parents;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.Connection;
using Tav.Starter2;

namespace Saucepan.Play.Popups;

/// <summary>The whole game's start, whatever the network does.</summary>
public sealed class CalmStartTests
{
    /// <summary>
    /// Asks for the instance each time, so the value is never one kept from before.
    /// </summary>
    private static TavBaseConnectionState State =>
        TavBaseConnectionManager.Instance.ConnectionState;

    [Fact]
    public void Try_again_fails_until_the_server_is_up()
    {
        using var server = new SampleBackend("down");
        using var play = new Playthrough(server.GameOptions());
        Assert.Contains("Moku servers", play.WaitForPopup());
        Assert.Equal("BaseCDF-1", play.Popup()!.Watermark.Content);
        play.Picture("try-again-film");
        var first = play.Popup();
        play.AnswerPopup();
        play.WaitForPopup();
        // The answer must lead to a new popup. Comparing with the first one shows that a try was
        // made and failed, and that the old popup didn't just stay.
        Assert.NotSame(first, play.Popup());
        Assert.Equal(TavBaseConnectionState.Pending, State);

        // The server comes up while the second popup is still open, so it is the next answer that
        // gets the game online.
        server.SetDown(false, Region.CN, Region.US);
        play.AnswerPopup();
        play.Child.WaitUntil(
            () => State == TavBaseConnectionState.AllServicesOnline,
            "being online",
            60
        );
        Assert.Null(play.Popup());
        Assert.False(TavLoadingPopup.IsShowing);
    }

    [Fact]
    public void The_overlay_spares_the_film_and_playing_offline_leads_to_the_table()
    {
        var network = new ScriptedNetwork();
        using var play = new Playthrough(Options(network));
        play.Child.Wait(2);
        var overlay = play.Find("TavLoadingPopup/Landscape").Get<CanvasGroup>()!;
        Assert.True(TavStarter.Instance!.IsStarterVideoPlaying);
        // The overlay is there during the film but can't be seen. Only after the film is skipped
        // and the title has stood for a while does it show fully.
        Assert.Equal(0, overlay.Alpha);
        play.Child.Tap("Cover");
        play.Child.WaitUntil(() => !TavStarter.IsPresent, "the title");
        play.Child.Wait(2.5);
        Assert.Equal(1, overlay.Alpha);
        play.Picture("overlay");

        // Nothing has answered so far; failing the open connections by hand is what brings the
        // popup up.
        network.Connections.ForEach(connection => connection.Fail());
        play.WaitForPopup();
        play.Picture("try-again", WindowSize.Usual, WindowSize.Tall);
        // The left button plays offline, the right one tries again.
        play.AnswerPopup(right: false);
        Assert.Equal(TavBaseConnectionState.Offline, State);
        play.OpenRestaurant();
    }

    [Fact]
    public void A_server_that_sends_a_byte_a_second_is_given_up_and_the_child_plays_offline()
    {
        var network = new ScriptedNetwork();
        using var play = new Playthrough(Options(network));
        for (var seconds = 0; play.Popup() == null; seconds++)
        {
            Assert.True(seconds < 90, "The start stays locked");
            // A space is no end to an answer, so each connection stays busy without ever getting
            // done. A limit that starts anew with every byte would never run out; the limit has to
            // be on the whole wait.
            network.Connections.ForEach(connection => connection.Send([(byte)' ']));
            play.Child.Wait(1);
        }
        play.AnswerPopup(right: false);
        play.OpenRestaurant();
    }

    [Fact]
    public void Where_offline_play_is_forbidden_the_game_ends_through_its_popup()
    {
        using var play = new Playthrough(
            Options(new(connection => connection.Fail()), canPlayOffline: false)
        );
        play.WaitForPopup();
        // Without offline play there is no left button, only another try. Escape doesn't quit at
        // once either: it leads to a second popup, and only the answer to that one asks the game
        // to end.
        Assert.Null(play.Child.TryFind("Buttons/Left"));
        play.Child.Press(Key.Escape);
        Assert.Contains("will need to close", play.WaitForPopup());
        play.Picture("must-close");
        Assert.False(play.World.IsQuitRequested);
        play.AnswerPopup();
        Assert.True(play.World.IsQuitRequested);
        Assert.Equal(TavBaseConnectionState.Pending, State);
    }

    [Fact]
    public void On_a_silent_network_without_the_connection_screen_the_child_orders_meanwhile()
    {
        var network = new ScriptedNetwork();
        using var play = new Playthrough(Options(network, showScreen: false));
        play.ComeIn();
        play.Order("Smoothie");
        play.WaitAt(CameraTargetTag.Recipe);
        // Shows that the game did try to connect, so the missing popup and overlay below aren't
        // due to a start without network.
        Assert.NotEmpty(network.Connections);
        Assert.Null(play.Popup());
        Assert.False(TavLoadingPopup.IsShowing);
    }

    /// <summary>
    /// Agreeing at once or in the second step stores 1, refusing twice stores 0. A refusal is an
    /// answer too, so the consent doesn't come back after the restart in that case either.
    /// </summary>
    [Theory]
    [InlineData("Right", null, 1)]
    [InlineData("Left", "Right", 1)]
    [InlineData("Left", "Left", 0)]
    public void In_China_the_consent_comes_once(string first, string? second, int stored)
    {
        using var server = new SampleBackend("china");
        using var data = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(data));
        play.Child.WaitUntil(() => play.Child.TryFind("FirstStep") != null, "the consent", 60);
        play.Child.Wait(0.25);
        // This tap comes too early to count, and Escape must not get round the step: its message
        // is still there for the links below.
        play.Child.Tap("FirstStep/Buttons/Right");
        play.Child.Wait(0.4);
        play.Child.Press(Key.Escape);
        play.Picture("consent-1", WindowSize.Usual, WindowSize.Tall);
        play.TapLink("FirstStep/Message", "\"tos\"");
        play.TapLink("FirstStep/Message", "\"privacy\"");
        Assert.Equal(
            ["/terms", "/privacy/index.html"],
            play.OpenedAddresses.Select(address => address.AbsolutePath)
        );
        // Line breaks are taken out first, as no font needs a letter for them.
        Assert.All(
            play.Find("FirstStep/Message").Get<UIClickableText>()!.text.Replace("\n", ""),
            letter => Assert.True(play.World.Fonts.Has(letter))
        );

        play.Child.Tap("FirstStep/Buttons/" + first);
        if (second != null)
        {
            play.Child.WaitFor("SecondStep", 0.5);
            play.Tick();
            play.Picture("consent-2");
            play.Child.Tap("SecondStep/Buttons/" + second);
        }
        Assert.Null(play.Child.TryFind("Consent"));

        play.Restart();
        // Waits until the data is fetched and two ticks more, so that a consent that wrongly came
        // back would have had time to show.
        play.WaitForFetch();
        play.Tick(2);
        Assert.Null(play.Child.TryFind("Consent"));
        // The default of -1 tells a stored refusal, 0, from nothing stored at all.
        Assert.Equal(stored, play.World.Settings.GetInt("HasAgreedPrivacyPolicyKey", -1));
        // Only the case of agreeing at once goes on to the gate, which in China is of another
        // type.
        if (second != null)
            return;
        play.OpenGate();
        Assert.Equal("TavParentsLockChinaEasy", play.Gate()!.GetType().Name);
    }

    [Fact]
    public void An_unknown_link_skips_the_film_and_leads_through_popup_and_gate_to_the_store()
    {
        const string answer =
            """{ "code": 0, "gameData": { "storeURL": "https://store.invalid/saucepan" } }""";
        using var play = new Playthrough(
            Options(new(connection => connection.Answer(answer))),
            world => world.Settings.Set("AccessPointKey", "Bakery")
        );
        play.Child.WaitUntil(
            () =>
            {
                // Sits inside the condition so that it is checked throughout the wait: the film
                // must not run at any moment, not just at the end. The starter may be gone
                // already, hence the null check.
                Assert.False(TavStarter.Instance?.IsStarterVideoPlaying == true);
                return play.Popup() != null
                    && !TavStarter.IsPresent
                    && play.Resolve<SceneLoadingSystem>().FadingState.Value == FadeState.FadedIn;
            },
            "the proposal on the title"
        );
        Assert.Contains("new version", play.WaitForPopup());
        play.Picture("unknown-link");
        // The link is used up once it has been looked at, even if it is unknown, so it can't raise
        // the popup a second time.
        Assert.False(TavDeepLinker.HasAccessPointData());
        play.AnswerPopup();
        // The answer alone opens no address; it brings up the gate, and the store opens only once
        // that is passed.
        Assert.Empty(play.OpenedAddresses);
        play.PassGate();
        Assert.Equal([new Uri("https://store.invalid/saucepan")], play.OpenedAddresses);

        // A known link is followed quietly when the focus comes back.
        play.World.Settings.Set("AccessPointKey", "testaccesspoint");
        // Coming back into focus makes the game read the link again. A known one is used up like
        // the other, but without a popup.
        play.World.ChangeFocus(true);
        Assert.False(TavDeepLinker.HasAccessPointData());
        Assert.Null(play.Popup());

        // Escape closes the popup, not the game behind it.
        play.World.Settings.Set("AccessPointKey", "Bakery");
        play.World.ChangeFocus(true);
        play.WaitForPopup();
        play.Child.Press(Key.Escape);
        play.Tick(2);
        Assert.Null(play.Popup());
        Assert.False(play.World.IsQuitRequested);
    }

    /// <summary>
    /// Both addresses end in .invalid, a name that is reserved never to exist, and the traffic goes
    /// to the given network. Outgoing traffic stays allowed, since otherwise there would be no
    /// connections to script.
    /// </summary>
    internal static WorldOptions Options(
        ScriptedNetwork network,
        bool showScreen = true,
        bool canPlayOffline = true
    ) =>
        new()
        {
            Network = network,
            Configuration = new JsonObject
            {
                ["baseInformationData"] = new JsonObject
                {
                    ["killOutgoingTraffic"] = false,
                    ["showConnectionScreen"] = showScreen,
                    ["canPlayOffline"] = canPlayOffline,
                },
                ["backendInformationData"] = new JsonObject
                {
                    ["CNDataUrlBaseProduction"] = "https://cn.invalid/?",
                    ["USDataUrlBaseProduction"] = "https://us.invalid/?",
                },
            }.ToJsonString(),
        };
}
