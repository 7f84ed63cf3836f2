/*
 * Plays the game with the shipped configuration, with a running sample server, and with answers
 * that are broken or never come, and checks whom it asks and what it remembers. GameOptions points
 * a game at the server, and WaitForFetch gives 0 for a complete answer or else the failure's code,
 * which is -1 here. What has to outlast a restart needs a data folder; the tests without one begin
 * with nothing remembered.
 */
using System.Text.Json.Nodes;
using Saucepan.Engine.Hosting;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.Caching;
using Tav.Base.Core;
using Tav.Base.Data;
using Tav.Base.Language;

namespace Saucepan.Play.Backend;

/// <summary>The whole game, with and without a server.</summary>
public sealed class BackendTests
{
    /// <summary>
    /// The region whose answer won an earlier fetch, as the game has cached it, or an empty text
    /// when there is none.
    /// </summary>
    private static string Remembered => TavBaseDataFetcherUrlManager.GetCachedRegionCode();

    [Fact]
    public void With_the_shipped_configuration_a_whole_evening_asks_nobody()
    {
        var network = new ScriptedNetwork();
        using var play = new Playthrough(new() { Network = network });
        play.ComeIn();
        play.Order("Smoothie");
        play.WaitAt(CameraTargetTag.Recipe);
        play.World.Pause(true);
        play.World.Pause(false);
        play.Restart();
        play.ComeIn();
        play.Child.Tap("Exit");
        play.Child.Tap("Exit");
        play.Child.WaitFor("TitleScreen/Start");

        Assert.Empty(network.Connections);
        Assert.Empty(play.OpenedAddresses);
        Assert.True(TavBase.Instance.RuntimeCoreData.baseInformationData.killOutgoingTraffic);
        // The pattern finds an address whose host, the text up to the next slash or quote, does
        // not end in ".invalid". So us.invalid passes, while us.invalid.org or a host with a port
        // would be caught.
        var shipped = play.World.Resources.Load<string>(TavBaseData.BaseRuntimeDataResource);
        // No resolver knows a host that ends in ".invalid".
        Assert.DoesNotMatch("""://(?![^/"]*\.invalid[/"])""", shipped);
    }

    [Fact]
    public void The_first_start_asks_both_regions_and_later_ones_the_winner_until_it_is_down()
    {
        using var server = new SampleBackend();
        using var data = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(data));
        Assert.Equal(0, play.WaitForFetch());
        // The fetch ends with the first good answer, when the other region's request may not have
        // reached the server yet.
        play.Child.WaitUntil(() => Asked().Count() == 2, "both requests");
        Assert.Equal([Region.CN, Region.US], Asked().Order());
        Assert.Equal(server.AddressOf(Region.US), TavBaseUIS.GetRegionBasedUrl());
        // On a busy machine even the far region may win.
        var winner = Enum.Parse<Region>(Remembered);

        Assert.Equal(0, StartAgain());
        Assert.Equal([winner], Asked());

        // The remembered region is now the one that fails. That start asks nobody else and ends in
        // -1, but the failure must free the next start to try the other region.
        server.SetDown(true, winner);
        Assert.Equal(-1, StartAgain());
        Assert.Equal([winner], Asked());

        // The old winner is still down, so this can succeed only through the other region, which
        // is then the remembered one.
        Assert.Equal(0, StartAgain());
        Assert.Equal(winner == Region.US ? "CN" : "US", Remembered);

        // For the answer; the pictures that it names come from one region.
        IEnumerable<Region> Asked() =>
            server
                .Requests.Where(seen => seen.PathAndQuery.Split('?')[0] == "/")
                .Select(seen => seen.Site.Region)
                .Distinct();

        // The list is emptied between the restart and the wait, so that Asked sees the requests of
        // the new start and not those of the one before.
        int StartAgain()
        {
            play.Restart();
            server.Requests.Clear();
            return play.WaitForFetch();
        }
    }

    [Fact]
    public void A_tester_s_tier_and_region_reach_the_server_at_the_next_start()
    {
        using var server = new SampleBackend();
        using var data = new TemporaryFolder();
        using var play = new Playthrough(server.GameOptions(data));
        play.WaitForFetch();
        // Written while the game is running, but read when it fetches again, hence the restart
        // below.
        var record = new TavBaseTestModeDataManager();
        record.SetIsEnabled(true);
        record.SetTierType(TavBaseTestModeTierType.Staging);
        record.SetForcedRegion(TavBaseTestModeForcedRegion.CN);

        play.Restart();
        Assert.Equal(0, play.WaitForFetch());
        var game = TavBase.Instance.RuntimeCoreData.gameInformationData;
        Assert.Equal((TavBaseCountryCode.CN, TavBaseRegion.China), (game.countryCode, game.region));
        // The custom data comes with the server's answer, so the tier's name in it shows that the
        // server was told.
        Assert.Contains("Staging", game.customGameData);
    }

    [Theory]
    [InlineData("garbage")]
    [InlineData("cut off")]
    [InlineData("endless")]
    [InlineData("silent")]
    [InlineData("redirected to a file")]
    public void A_bad_answer_ends_in_a_failure_and_the_title_stays_playable(string answer)
    {
        using var server = new SampleBackend();
        var configuration = JsonNode.Parse(server.Configuration)!;
        configuration["baseInformationData"]!["showConnectionScreen"] = false;
        var options = server.GameOptions() with { Configuration = configuration.ToJsonString() };
        // Nobody answers on this network, so the failure has to come from the game itself giving
        // up within the 60 seconds that WaitForFetch allows.
        if (answer == "silent")
            options = options with { Network = new ScriptedNetwork() };
        else
            server.Route("/", BadAnswers.Named(answer));
        using var play = new Playthrough(options);

        Assert.Equal(-1, play.WaitForFetch());
        // A region that failed must not be remembered, or the next start would ask it alone.
        Assert.Empty(Remembered);
        play.ComeIn();
    }

    [Fact]
    public void A_configuration_file_also_holds_for_the_languages()
    {
        // Names two fields of one block. The English locale would point elsewhere, so German shows
        // that the file wins.
        const string onlyGerman = """
            { "buildInformationData": { "defaultLanguage": "German", "supportedLanguages": ["German"] } }
            """;
        using var play = new Playthrough(new() { Locale = "en_US", Configuration = onlyGerman });
        play.Tick(5);

        Assert.Equal(TavBaseLanguage.German, TavBaseLanguageManager.Instance.Language);
        // The bundle identifier is in the very block that the file names, so the file is laid over
        // the shipped values field by field and does not replace whole blocks.
        var laid = TavBase.Instance.RuntimeCoreData;
        Assert.NotEmpty(laid.buildInformationData.bundleIdentifier);
        Assert.True(laid.baseInformationData.killOutgoingTraffic);
    }

    [Fact]
    public void A_cached_file_survives_a_restart()
    {
        using var data = new TemporaryFolder();
        using var play = new Playthrough(new() { DataFolder = data.Path });
        // Written under a name with %20 and read back with a space: both must lead to the same
        // entry.
        Assert.True(TavBaseCacher.Instance.WriteToCache("News", "big%20pan.png", [1, 2, 3]));

        play.Restart();
        byte[]? read = null;
        Assert.True(
            TavBaseCacher.Instance.ReadFromCache("News", "big pan.png", bytes => read = bytes)
        );
        // ReadFromCache reports at once that the file is there but hands over the bytes at a later
        // tick, so nothing has arrived yet.
        Assert.Null(read);
        play.Tick();
        Assert.Equal([1, 2, 3], read);
    }
}
