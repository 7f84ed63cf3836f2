/*
 * Checks which server's answer settles a backend fetch, what the query says and which region is
 * remembered. The constructor builds a game on a scripted network and hooks both events of the
 * fetcher, so a fetch ends up as a number in outcomes. A test starts a fetch, ends connections by
 * index through End and then compares outcomes, the cached region and the hosts asked. Connections
 * are numbered in the order they were opened, CN before US when both are asked.
 */
using Saucepan.Engine.Hosting;
using Tav.Base;
using Tav.Base.Core;

namespace Saucepan.Framework.Tests.Backend;

public sealed class FetcherTests : IDisposable
{
    private const string Valid = """{"code":0}""";
    private const string Configuration = """
        {
          "buildInformationData": {
            "bundleIdentifier": "Big Pan", "platform": "Google",
            "defaultLanguage": "German", "supportedLanguages": ["German"]
          },
          "backendInformationData": {
            "CNDataUrlBaseProduction": "http://cn.invalid/?",
            "USDataUrlBaseProduction": "http://us.invalid/?",
            "USDataUrlBasePreview": "http://preview.invalid/?"
          },
          "myCenterInformationData": {
            "enabled": true, "apiVersion": "2",
            "dataFetchingArguments": [{ "key": "A", "value": "1" }, { "key": "b", "value": "Ä" }]
          },
          "updaterInformationData": { "enabled": false, "apiVersion": "9" },
          "customGameDataInformationData": { "apiVersion": "3" }
        }
        """;

    private readonly ScriptedNetwork network = new();
    /// <summary>
    /// Success is written as 0 and a failure as its code, so the list also shows a fetch that
    /// reports twice or not at all.
    /// </summary>
    private readonly List<int> outcomes = [];
    private readonly FrameworkGame game;
    private readonly TavBaseDataFetcher fetcher;

    public FetcherTests()
    {
        // The game has to exist before the fetcher is taken, since it brings the configuration and
        // the network that the fetcher works with.
        game = new(Configuration, new() { Network = network, Version = "1.2.3" });
        fetcher = TavBaseDataFetcher.Instance;
        fetcher.OnDataFetchComplete += _ => outcomes.Add(0);
        fetcher.OnDataFetchFailure += outcomes.Add;
    }

    private static string Remembered => TavBaseDataFetcherUrlManager.GetCachedRegionCode();

    private string Asked =>
        string.Join(' ', network.Connections.Select(c => c.Address.Host.Split('.')[0]));

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_query_names_the_build_and_its_enabled_modules_in_small_letters()
    {
        // Values are put in small letters before they are escaped: "Ä" becomes "ä" and then
        // %C3%A4. The custom game data has no "enabled" key and is still expected. What stands
        // between the two asserted ends is not checked.
        var url = TavBaseDataFetcherUrlManager.GetUSUrl();
        Assert.StartsWith(
            "http://us.invalid/?bundle-identifier=big%20pan&bundle-version=1.2.3&release-platform=google"
                + "&language=german&mycenter-api-version=2&mycenter-arg=a,1;b,%C3%A4&parentslock-api-version=",
            url
        );
        Assert.EndsWith("&customgamedata-api-version=3", url);
    }

    /// <summary>
    /// Only a failure in transport passes the decision on to US. A CN answer that arrives decides
    /// even when it is useless: a code that is text, missing or not in an object gives -1, and the
    /// valid US answer changes nothing. A lone surrogate in the message does not hide the code 500.
    /// </summary>
    [Theory]
    [InlineData(Valid, Valid, 0, "CN")]
    [InlineData(null, Valid, 0, "US")]
    [InlineData(null, null, -1, "")]
    [InlineData("""{"code":500,"msg":"\ud800"}""", Valid, 500, "")]
    [InlineData("""{"code":"0"}""", Valid, -1, "")]
    [InlineData("{}", Valid, -1, "")]
    [InlineData("[0]", Valid, -1, "")]
    public void The_first_answer_that_gets_through_decides(
        string? cn,
        string? us,
        int outcome,
        string remembered
    )
    {
        fetcher.FetchData(false);
        End(0, cn);
        End(1, us);
        Assert.Equal([outcome], outcomes);
        Assert.Equal(remembered, Remembered);
    }

    [Fact]
    public void A_fetch_begun_inside_a_failure_s_report_asks_the_same_region_and_a_later_one_both()
    {
        // With a region cached, the first fetch opens one connection instead of two.
        TavBaseDataFetcherUrlManager.CacheFirstSucceedRequestUrl("CN");
        fetcher.OnDataFetchFailure += _ =>
        {
            // The constructor's handler has already added the code, so the count is 1 in the first
            // report only. Without this check, the failure of the second fetch would start a
            // third.
            if (outcomes.Count == 1)
                fetcher.FetchData(true);
        };
        fetcher.FetchData(false);
        End(0, """{"code":7}""");
        Assert.True(fetcher.IsFetching);
        End(1, null);
        fetcher.FetchData(false);

        Assert.Equal([7, -1], outcomes);
        Assert.Equal("cn cn cn us", Asked);
    }

    [Fact]
    public void No_request_of_an_earlier_fetch_decides_a_later_one()
    {
        fetcher.FetchData(false);
        // Passing false while a fetch runs opens nothing, so connection 0 still belongs to the
        // running fetch and its 7 counts.
        fetcher.FetchData(false);
        End(0, """{"code":7}""");
        fetcher.FetchData(true);
        // Passing true replaces the running fetch: connections 2 and 3 give way to 4 and 5. The
        // valid answers on 1 and 2 then belong to fetches that are over.
        fetcher.FetchData(true);
        End(1, Valid);
        End(2, Valid);

        Assert.Equal([7], outcomes);
        Assert.Equal("cn us cn us cn us", Asked);
    }

    [Fact]
    public void Servers_that_send_a_byte_now_and_then_have_one_minute()
    {
        fetcher.FetchData(false);
        // After 59 rounds of one second the fetch is still open; two more rounds take it past 60.
        // The steady bytes keep the single requests from stalling, so it is the limit on the whole
        // fetch that ends it.
        for (var seconds = 0; seconds < 59; seconds++)
            Trickle();
        Assert.True(fetcher.IsFetching);
        Trickle();
        Trickle();

        Assert.Equal([-1], outcomes);
        Assert.All(network.Connections, connection => Assert.True(connection.IsClosed));

        void Trickle()
        {
            foreach (var connection in network.Connections)
                connection.Send(" "u8.ToArray());
            game.RunFor(1);
        }
    }

    [Theory]
    [InlineData(
        """{"_isTestModeEnabled":true,"_testModeTierType":1,"_testModeForcedRegion":3}""",
        true
    )]
    [InlineData(
        """{"_isTestModeEnabled":false,"_testModeTierType":1,"_testModeForcedRegion":3}""",
        false
    )]
    [InlineData("""{"_isTestModeEnabled":true,"_testModeTierType":9}""", false)]
    [InlineData("""{"_isTestModeEnabled":tr""", false)]
    [InlineData(null, false)]
    public void Tier_and_region_count_only_from_a_readable_record_whose_flag_is_on(
        string? record,
        bool counts
    )
    {
        // Stored under a scrambled key before the fetch, because the test mode shapes the URL. In
        // the counting case tier 1 selects the preview address and region 3 adds "gb"; a tier of 9
        // does not count even with the flag on.
        game.World.Settings.Set(
            TextScrambler.Scramble("TestModeData"),
            record == null ? "not scrambled!" : TextScrambler.Scramble(record)
        );
        fetcher.FetchData(false);

        Assert.Equal(counts, TavBaseTestMode.Instance.IsEnabled);
        Assert.StartsWith(
            counts
                ? "http://preview.invalid/?forcedregion=gb&bundle-"
                : "http://us.invalid/?bundle-",
            network.Connections[^1].Request.Url
        );
    }

    /// <param name="answer">Null: it fails in transport.</param>
    private void End(int connection, string? answer)
    {
        if (answer == null)
            network.Connections[connection].Fail();
        else
            network.Connections[connection].Answer(answer);
        // The answer is handled in the tick, so outcomes may be read as soon as this returns.
        game.Tick();
    }
}
