/*
 * Checks the tracker that waits five seconds for modules to report that they are initialised.
 * Silent modules are registered before the launch, time is run to just before and just after the
 * limit, and the log is searched for the complaint and the analytics event. The counterpart uses a
 * module that does report and expects neither complaint nor leftover tracker.
 */
using Tav.Analytics;
using Tav.Base;

namespace Saucepan.Framework.Tests.Core.Proxies;

public sealed class WatchdogTests
{
    /// <summary>
    /// The ola section keeps SilentModule, whose key is TavOla, from being removed as disabled.
    /// </summary>
    private const string TestMode = """
        {
          "baseInformationData": { "forceTestModeOn": true },
          "olaInformationData": { "enabled": true }
        }
        """;

    /// <summary>
    /// When both kinds are silent, the framework's module is named before the game's, and the event
    /// carries one combined kind.
    /// </summary>
    [Theory]
    [InlineData(true, false, "1 failed to initialize within 5 seconds:\nTavOla\n", "Framework")]
    [InlineData(false, true, "1 failed to initialize within 5 seconds:\nSilentGame\n", "Game")]
    [InlineData(
        true,
        true,
        "2 failed to initialize within 5 seconds:\nTavOla\nSilentGame\n",
        "FrameworkAndGame"
    )]
    public void A_module_that_never_reports_is_named_after_five_seconds(
        bool framework,
        bool own,
        string complaint,
        string kind
    )
    {
        using var game = new FrameworkGame(TestMode);
        if (framework)
            TavBaseReflectionHelper.Register<SilentModule>();
        if (own)
            TavBaseReflectionHelper.Register<SilentGameModule>();
        TavBase.Instance.LaunchUtilitiesAndModules();
        TavAnalytics.Instance.EngineAnalytics.Initialize();

        // 4.9 and then 0.2 seconds put the checks at 4.9 and 5.1, on either side of the limit.
        game.RunFor(4.9);
        Assert.DoesNotContain(game.Lines, line => line.Contains("failed to initialize"));
        game.RunFor(0.2);
        Assert.Contains("TavBaseModuleProxyTracker: " + complaint, game.Lines);
        Assert.Contains(
            game.Lines,
            line =>
                line.Contains("TavBase_ModuleProxyInitializationFailed")
                && line.EndsWith($"ProxyType = {kind} ")
        );
    }

    [Fact]
    public void Nobody_complains_when_all_have_reported()
    {
        using var game = new FrameworkGame(options: FrameworkGame.PlayableOffline);
        TavBaseReflectionHelper.Register<GameModule>();
        TavBase.Instance.LaunchUtilitiesAndModules();
        // Six seconds go past the limit, so a late complaint would show up.
        game.RunFor(6);

        Assert.Contains("TavBaseModuleProxyTracker: All modules initialized.", game.Lines);
        Assert.DoesNotContain(game.Lines, line => line.Contains("failed to initialize"));
        // The tracker's object is gone once its work is done.
        Assert.Null(game.World.Scenes.Persistent.Find("TavBaseModuleProxyTracker"));
    }
}
