/*
 * Checks how the backend's answer is parsed and handed out: blocks go to their events as JSON
 * text, the game data goes into the runtime data, and an end event closes the round. Listen
 * subscribes before the answer is given and writes each arrival into told, so its order can be
 * compared. The events are delivered during ticks, so a test has to tick after parsing.
 */
using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Base.Data;
using Tav.Base.EventAggregator;
using Tav.Base.ModulesDataServices;

namespace Saucepan.Framework.Tests.Backend;

public sealed class FanOutTests
{
    private readonly List<string> told = [];

    private static GameInformationData Game => TavBase.Instance.RuntimeCoreData.gameInformationData;

    [Fact]
    public void Blocks_parsed_on_another_thread_arrive_on_the_main_thread_in_their_order()
    {
        using var world = new World();
        Listen();
        TavModulesDataServices.ParseAndSendToModules(
            """
            {
              "customGameData": { }, "parentsLockData": "text", "myCenterData": null, "updaterData": { "a": [1, 2] },
              "gameData": {
                "countryCode": "cn", "region": "china", "storeURL": "s", "reviewMode": true,
                "regionsEndpoints": [{ "region": "global", "url": "g" }, 7, { "region": "China", "url": "c" }]
              }
            }
            """
        );
        // Parsing runs elsewhere, and what it yields is delivered by ticks on this thread, so
        // waiting without ticking would reach the time limit.
        SpinWait.SpinUntil(
            () =>
            {
                world.Tick();
                return told.Contains("all");
            },
            TimeSpan.FromSeconds(30)
        );

        // The order is fixed and not that of the text, where custom comes first and updater last
        // of these. The null block raises no event, and the plain string keeps its JSON quotes.
        Assert.Equal(["""updater {"a":[1,2]}""", "lock \"text\"", "custom {}", "all"], told);
        Assert.Equal(
            (TavBaseCountryCode.CN, "s", true, "{}"),
            (Game.countryCode, Game.storeURL, Game.reviewMode, Game.customGameData)
        );
        // "china" finds the endpoint named "China", so case doesn't matter, and the 7 in the list
        // is skipped.
        Assert.Equal("c", TavBaseUIS.GetRegionBasedUrl());
        Assert.Empty(TavBaseUIS.GetForcedRegionUrl(TavBaseRegion.Global));
        Assert.Contains("\n  \"gameData\"", TavModulesDataServices.LatestBackendData);
    }

    [Theory]
    [InlineData(
        """{"countryCode":2,"region":1,"regionsEndpoints":{},"storeURL":5,"reviewMode":"true"}""",
        false
    )]
    [InlineData(
        """{"countryCode":"2","region":"Global,China","regionsEndpoints":[{}],"storeURL":"\ud800"}""",
        false
    )]
    [InlineData("[]", true)]
    [InlineData("null", true)]
    public void Game_data_of_the_wrong_form_takes_its_defaults_and_costs_no_other_block(
        string gameData,
        bool isUntouched
    )
    {
        // The shipped values show the difference between game data that is ignored and game data
        // that is read but unusable.
        using var game = new FrameworkGame(
            """{"gameInformationData":{"countryCode":5,"storeURL":"shipped"}}"""
        );
        Listen();
        TavModulesDataServices.ParseAndSendToModules(
            $$"""{"gameData":{{gameData}},"updaterData":1}"""
        );
        game.Tick(2);

        Assert.Equal(["updater 1", "all"], told);
        // An array or null leaves the shipped values alone. An object replaces them even when its
        // fields are wrong: 2, "2" and "Global,China" aren't taken as enum names, and half a
        // surrogate pair gives an empty URL.
        Assert.Equal(
            isUntouched ? (TavBaseCountryCode.US, "shipped") : (TavBaseCountryCode.Unknown, ""),
            (Game.countryCode, Game.storeURL)
        );
        Assert.Equal(
            (TavBaseRegion.Unknown, 0, false),
            (Game.region, Game.regionsEndpoints.Count, Game.reviewMode)
        );
    }

    [Theory]
    [InlineData("{")]
    [InlineData("[]")]
    public void The_end_is_told_even_of_an_answer_that_is_no_object(string answer)
    {
        using var game = new FrameworkGame();
        Listen();
        TavModulesDataServices.ParseAndSendToModules(answer);
        game.Tick(2);
        // Modules that wait for the end event go on even if nothing could be read.
        Assert.Equal(["all"], told);
    }

    private void Listen()
    {
        Block<OnUpdaterReceiveDataEvent>("updater");
        Block<OnMyCenterDataReceivedEvent>("center");
        Block<OnParentsLockDataEvent>("lock");
        Block<OnCustomGameReceiveDataEvent>("custom");
        TavBaseEventAggregator.GetEvent<OnAllDataReceivedEvent>().Subscribe(() => told.Add("all"));

        // Arrivals are told apart by whether the thread has a current world; one from a pool
        // thread would show up as "another thread" and break the comparison.
        void Block<TEvent>(string name)
            where TEvent : TavBaseEventBase<string>, new() =>
            TavBaseEventAggregator
                .GetEvent<TEvent>()
                .Subscribe(json =>
                    told.Add(World.HasCurrent ? $"{name} {json}" : "another thread")
                );
    }
}
