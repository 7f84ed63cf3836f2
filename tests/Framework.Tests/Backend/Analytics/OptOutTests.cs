/*
 * Checks how an adapter opts the player out: which answers count as success, what may be sent
 * where, and what is recorded afterwards. OptOut starts the request and collects the outcome as
 * true or false; Answer lets the request go out, replies in the server's place and runs the game
 * until an outcome is there. The settings keep the opt-out, and the last test begins with such
 * settings in place.
 */
using Tav.Analytics.Core.Platforms;
using Tav.Base;
using static Tav.Analytics.TavAnalyticsPlayerPrefs;

namespace Saucepan.Framework.Tests.Backend.Analytics;

public sealed class OptOutTests
{
    [Theory]
    [InlineData("""{"code":0}""", 200, true)]
    [InlineData("""{"code":3}""", 200, false)]
    [InlineData("{}", 500, false)]
    [InlineData("", 200, false)]
    [InlineData("<html>", 200, false)]
    [InlineData("""{"code":0,"half of a pair \ud83c":""}""", 200, false)]
    [InlineData(null, 0, false)]
    public void Only_a_whole_answer_with_code_0_erases(string? body, int status, bool isErased)
    {
        // Code 0 isn't enough by itself: the answer with half a surrogate pair has it too and
        // still fails. With null nobody replies, and the failure has to come within the 60 seconds
        // that Answer waits.
        using var run = new CountingGame();
        var results = OptOut(run.Analytics.AppsFlyer);
        Answer(run, body, status, results);
        Assert.Equal([isErased], results);
        Assert.Equal(isErased, run.World.Settings.Has(AppsFlyerOptOutKey));
        run.Analytics.AppsFlyer.LogEvent("Later");
        // A failed erasure leaves the adapter recording, so the later event is there. After a
        // success the file still exists, without events.
        Assert.Equal(isErased ? 0 : 1, run.Recorded("AppsFlyer").Count);
    }

    [Theory]
    [InlineData("http://us.invalid", false)]
    [InlineData("http://127.0.0.1:8080", true)]
    public void The_erasure_s_token_leaves_the_computer_only_over_https(string backend, bool isSent)
    {
        using var run = new CountingGame(backend: backend);
        var results = OptOut(run.Analytics.AppsFlyer);
        run.Game.RunFor(0.1);
        Assert.Equal(isSent, run.Network.Connections.Count == 1);
        // The computer's own address may be asked without encryption, and its outcome is still
        // open here. For the other host the failure comes without any connection.
        Assert.Equal(isSent ? [] : [false], results);
    }

    [Theory]
    [InlineData("""{"status":{"optOut":true}}""", 200, true)]
    [InlineData("""{"status":{"optOut":true}}""", 500, false)]
    [InlineData("{}", 200, false)]
    [InlineData("[", 200, false)]
    public void Without_a_web_view_the_status_is_asked_on_the_return_from_the_browser(
        string body,
        int status,
        bool isOptedOut
    )
    {
        using var run = new CountingGame();
        new FakePhone().Install(PhoneSystem.IOS);
        var results = OptOut(run.Analytics.EngineAnalytics);
        run.Game.RunFor(1);
        // The player would be in the browser now, so there is nothing to ask yet. Pausing and
        // resuming below stands for the way there and back.
        Assert.Empty(run.Network.Connections);
        run.World.Pause(true);
        run.World.Pause(false);
        Answer(run, body, status, results);
        // The "a&b" of the configuration must arrive as a%26b, or it would end the appid parameter
        // early.
        Assert.Matches(
            @"^/player/opt_out\?appid=a%26b&userid=\w{32}&deviceid=\w{32}$",
            run.Network.Connections.Single().Address.PathAndQuery
        );
        Assert.Equal([isOptedOut], results);
    }

    [Fact]
    public void What_starts_after_a_complete_opt_out_records_nothing_and_is_opted_out_without_a_page()
    {
        using var run = new CountingGame(prepare: world =>
        {
            // Analytics is off and one erasure is already done before the modules launch, so they
            // have to finish the rest by themselves.
            world.Settings.Set(AnalyticsEnabledKey, 0);
            world.Settings.Set(AppsFlyerOptOutKey, 1);
        });
        Assert.Equal(1, run.World.Settings.GetInt(EngineAnalyticsOptOutKey));
        // One connection means that the erasure already noted in the settings isn't requested
        // again.
        var erasure = Assert.Single(run.Network.Connections);
        Assert.Equal("https://us.invalid/ns/gdpr-erasure/mixpanel", erasure.Address.ToString());
        // Logged while the erasure is still unanswered; the missing folder at the end shows that
        // it wasn't written.
        run.Analytics.Mixpanel.LogEvent("Meanwhile");
        erasure.Answer("{}");
        run.Game.RunFor(0.2);
        Assert.Equal(1, run.World.Settings.GetInt(MixpanelOptOutKey));
        Assert.False(Directory.Exists(Path.Combine(run.Folder, "analytics")));
    }

    private static List<bool> OptOut(IOptOutable adapter)
    {
        // The handlers are attached before the call because a refusal can come while OptOut is
        // still running.
        var results = new List<bool>();
        adapter.OnOptOutSucceed += _ => results.Add(true);
        adapter.OnOptOutFailed += _ => results.Add(false);
        adapter.OptOut();
        return results;
    }

    /// <summary>Without a body the server stays silent.</summary>
    private static void Answer(CountingGame run, string? body, int status, List<bool> results)
    {
        run.Game.RunFor(0.1);
        if (body != null)
            run.Network.Connections.Single().Answer(body, status);
        run.Game.RunUntil(() => results.Count > 0, "the result", 60);
    }
}
