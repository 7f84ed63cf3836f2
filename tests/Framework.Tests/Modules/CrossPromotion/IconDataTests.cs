/*
 * Runs the cross-promotion data manager from a published block of apps to the icons it delivers.
 * Start builds a game and a manager, Receive publishes a block as JSON, and Settle waits for the
 * work to end and returns the deliveries, each as the bundle identifiers joined by spaces. The
 * scripted network answers by path, and the path is the app's identifier. The folder outlives a
 * single game, so a second Start in a test meets the stored block, the cached pictures and a later
 * session.
 */
using System.Text.Json;
using Saucepan.Engine.Hosting;
using Tav.Base.AppGroup;
using Tav.Base.Caching;
using Tav.Base.EventAggregator;
using Tav.CrossPromotion3;

namespace Saucepan.Framework.Tests.Modules.CrossPromotion;

/// <summary>From the backend's block to the icons that a panel gets.</summary>
public sealed class IconDataTests : IDisposable
{
    /// <summary>
    /// It is also the bundle identifier that Start gives the game itself, which is why an app with
    /// this identifier counts as installed.
    /// </summary>
    private const string OwnId = "installed";

    /// <summary>
    /// One folder for the whole test, deleted only after the last game has been disposed.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly ScriptedNetwork network = new(Serve);

    // The apps of every delivery to the panel.
    private readonly List<string> deliveries = [];
    private FrameworkGame? game;
    private CP3DataManager manager = null!;

    public void Dispose()
    {
        game?.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Three apps compete for two places. An installed app that may stay leaves room for "a" alone;
    /// otherwise it drops out and "b" moves up. Sale is the feature whose outcome here depends on
    /// isPremiumApp.
    /// </summary>
    [Theory]
    [InlineData("AlwaysShow", true, "installed a")]
    [InlineData("Update", true, "installed a")]
    [InlineData("Sale", false, "installed a")]
    [InlineData("Sale", true, "a b")]
    [InlineData("New", false, "a b")]
    [InlineData("None", false, "a b")]
    public void An_installed_app_keeps_its_place_only_for_some_features(
        string feature,
        bool isPremium,
        string expected
    )
    {
        Start();
        var installed = App(OwnId, feature);
        installed.isPremiumApp = isPremium;
        Receive([installed, App("a"), App("b")], atMost: 2);
        Assert.Equal([expected], Settle());
    }

    /// <summary>
    /// Four places are to be filled. Two featured apps come first and in order, and two plain ones
    /// are drawn for the rest; exactly four fill the panel in order; of six, four are drawn and no
    /// plain app gets in. A dot in the pattern stands for the digit that chance decides.
    /// </summary>
    [Theory]
    [InlineData(2, "^f0 f1 p. p.$")]
    [InlineData(4, "^f0 f1 f2 f3$")]
    [InlineData(6, "^f. f. f. f.$")]
    public void Chance_prefers_featured_apps_and_leaves_the_rules_chance_alone(
        int featured,
        string expected
    )
    {
        Start();
        var plain = Enumerable.Range(0, 5).Select(id => App($"p{id}", id == 0 ? "" : "None"));
        Receive(
            [.. plain, .. Enumerable.Range(0, featured).Select(id => App($"f{id}", "New"))],
            atMost: 4,
            randomize: true
        );
        var picked = Assert.Single(Settle());
        Assert.Matches(expected, picked);
        Assert.Distinct(picked.Split(' '));
        // The world's own generator must still give the first number of its seed, which shows that
        // the draw took nothing from it.
        Assert.Equal(new Random(game!.World.Options.Seed).Next(), game.World.Chance.Next());
    }

    [Fact]
    public void Bad_pictures_are_left_out_and_not_cached_and_every_other_icon_arrives()
    {
        Start();
        // "garbage" does not decode, "huge" is one file with a width of 4097, "missing" comes with
        // status 404 and "blank" has no address to load from. The doubled app is delivered twice.
        Receive([
            App("twice"),
            App("garbage"),
            App("huge"),
            App("missing"),
            new() { appBundleId = "blank" },
            App("twice"),
            App("..%2Frefused"),
        ]);
        Assert.Equal(["twice twice ..%2Frefused"], Settle());
        // Both copies of "twice" share one cache file. The app whose identifier begins with two
        // dots is shown, but nothing is stored for it.
        Assert.Equal(
            ["twice.tavc"],
            folder.GetFiles("*.tavc", SearchOption.AllDirectories).Select(file => file.Name)
        );
    }

    [Fact]
    public void The_next_start_uses_the_stored_block_and_fetches_only_what_no_longer_decodes()
    {
        Start();
        Receive([App("a"), App("b")]);
        Settle();
        // Puts three bytes that are no picture in the place of the stored icon, while the first
        // game and its cacher still exist.
        TavBaseCacher.Instance.WriteToCache(TavCrossPromotion3.ModuleKey, "b", [1, 2, 3]);

        Start();
        Receive([App("a"), App("b")]);
        // A block that cannot be read must neither replace the good one nor cause a delivery of
        // its own.
        TavBaseEventAggregator.GetEvent<OnCP3ReceiveDataEvent>().Publish("{ \"iconDatas\": 7 }");
        Assert.Equal(["a b"], Settle());
        // Start has cleared the list of connections, so this is the second run alone: "a" came
        // from the cache, and only the spoilt "b" was fetched again.
        Assert.Equal("/b", Assert.Single(network.Connections).Address.AbsolutePath);
    }

    [Fact]
    public void Cache_reads_of_an_abandoned_pass_do_not_count_for_the_new_one()
    {
        Start();
        Receive([App("old")]);
        Settle();

        // The launch begins a pass with the stored block of "old", and the next block arrives
        // before any tick has passed. Reads that belong to the first pass must not complete the
        // second one or deliver "old".
        Start();
        Receive([App("new")]);
        Assert.Equal(["new"], Settle());
    }

    /// <summary>
    /// With false nothing is delivered in the first session, with true one delivery comes. The null
    /// that other tests leave in place does not hold the icons back either.
    /// </summary>
    [Theory]
    [InlineData("false", 0)]
    [InlineData("true", 1)]
    public void The_remote_setting_counts_only_in_the_first_session(string setting, int expected)
    {
        Start(setting);
        Receive([App("a")]);
        Assert.Equal(expected, Settle().Count);

        // The same folder makes this a later session, in which the setting no longer matters. No
        // block is published, so "a" comes from the stored one.
        Start(setting);
        Assert.Equal(["a"], Settle());
    }

    /// <summary>
    /// The placeholder is replaced only at the very end of the address and only in this exact case.
    /// Where the identifier is disabled, "none" takes its place.
    /// </summary>
    [Theory]
    [InlineData("?a&idfa=input_value", true, "?a&idfa=42")]
    [InlineData("?a&idfa=input_value", false, "?a&idfa=none")]
    [InlineData("?a&IDFA=INPUT_VALUE", true, "?a&IDFA=INPUT_VALUE")]
    [InlineData("?a&idfa=input_value&b", true, "?a&idfa=input_value&b")]
    public void The_advertising_identifier_is_given_only_where_it_is_enabled_and_asked_for(
        string url,
        bool enabled,
        string expected
    )
    {
        game = new(
            JsonSerializer.Serialize(
                new
                {
                    deviceInformationData = new
                    {
                        advertisingIdentifier = "42",
                        advertisingIdentifierEnabled = enabled,
                    },
                }
            )
        );
        Assert.Equal(expected, CP3AnalyticsHelper.TryToAppendIDFA(url));
    }

    private static CP3IconData App(string id, string feature = "None") =>
        new()
        {
            appBundleId = id,
            featureType = feature,
            iconDownloadUrl = "http://127.0.0.1/" + id,
        };

    /// <summary>
    /// The 404 answer carries a good picture, so that only the status can be the reason to leave it
    /// out.
    /// </summary>
    private static void Serve(ScriptedConnection asked) =>
        asked.Answer(
            asked.Address.AbsolutePath switch
            {
                "/garbage" => [1, 2, 3],
                "/huge" => PictureFiles.Png(4097, 1),
                _ => PictureFiles.Png(4, 4),
            },
            asked.Address.AbsolutePath == "/missing" ? 404 : 200
        );

    private static void Receive(CP3IconData[] apps, int atMost = 10, bool randomize = false)
    {
        // The braces after panelConfigData set values on the object that CP3Data has made itself;
        // they do not create a new one.
        var block = new CP3Data
        {
            iconDatas = apps,
            panelConfigData = { numberOfIconsToShow = atMost, randomizeIcons = randomize },
        };
        TavBaseEventAggregator
            .GetEvent<OnCP3ReceiveDataEvent>()
            .Publish(JsonSerializer.Serialize(block));
    }

    /// <summary>Also starts anew, with what the last run has stored.</summary>
    private void Start(string remoteSetting = "null")
    {
        // The old game must be gone before the next one opens the same folder. The lists are
        // cleared so that assertions see the new run alone.
        game?.Dispose();
        deliveries.Clear();
        network.Connections.Clear();
        game = new(
            $$"""
            {
              "buildInformationData": { "bundleIdentifier": "{{OwnId}}" },
              "crossPromotion3InformationData": { "CP3FirstSessionNotShowKillSwitch": {{remoteSetting}} }
            }
            """,
            new()
            {
                Network = network,
                DataFolder = folder.FullName,
                SharedFolder = folder.FullName,
            }
        );
        TavBaseAppGroupManager.Instance.Initialize();
        CP3PlatformHelperManager.Instance.Initialize();
        manager = new();
        // Subscribed before Initialize and the launch, so that no delivery can be missed.
        manager.OnDataLoaded += icons =>
            deliveries.Add(string.Join(' ', icons.Keys.Select(app => app.appBundleId)));
        manager.Initialize();
        manager.HandleModuleLaunched();
    }

    private List<string> Settle()
    {
        game!.RunUntil(() => !manager.IsAProcessOnGoing(), "the icons");
        // The extra ticks give a surplus delivery time to show up. The list returned is the live
        // one, which the next Start empties.
        game.Tick(10);
        return deliveries;
    }
}
