/*
 * Checks the order in which module proxies are initialised and launched, and how they pass the
 * screen between them. Each test starts a FrameworkGame, registers its own modules before the
 * first initialisation, drives TavBase, and then reads the outcome from the game's log lines or
 * from events. Keys turns the log into a list of module keys, so order and number can be compared
 * directly. The two nested screen modules keep the instance that the framework made of them, so a
 * test can move them from outside.
 */
using Saucepan.Engine.Objects;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.CrossPromotion3;

namespace Saucepan.Framework.Tests.Core.Proxies;

public sealed class ProxyManagerTests
{
    /// <summary>All six modules that the framework has.</summary>
    private const string AllModules = """
        {
          "myCenterInformationData": { "enabled": true },
          "analyticsInformationData": { "enabled": true },
          "crossPromotion3InformationData": { "enabled": true },
          "gameSettingsInformationData": { "enabled": true },
          "permissionInformationData": { "enabled": true },
          "updaterInformationData": { "enabled": true }
        }
        """;

    /// <summary>
    /// The order comes from the framework and not from the configuration: AllModules names
    /// crossPromotion3 third, yet it is initialised sixth. GameModule is registered before the
    /// scene opens and still comes last.
    /// </summary>
    [Fact]
    public void Modules_come_up_in_their_order_the_game_s_last()
    {
        using var game = GameWithAllModules();
        TavBaseReflectionHelper.Register<GameModule>();
        game.Open("TavStarter");
        TavBase.TryAutoInitializeModules();

        Assert.Equal(
            [
                "TavMyCenter",
                "TavAnalytics",
                "TavUpdater",
                "TavPermissions",
                "TavGameSettings",
                "TavCrosspromotion3",
                "Game",
            ],
            Keys(game, "Initializing module with key ")
        );
    }

    /// <summary>
    /// Only the updater has a section here, so it alone is initialised, and the proxy of a module
    /// without a section is removed with a line in the log.
    /// </summary>
    [Fact]
    public void A_module_that_the_build_lacks_is_left_out()
    {
        using var game = new FrameworkGame("{\"updaterInformationData\": { \"enabled\": true } }");
        game.Open("TavStarter");
        TavBase.TryAutoInitializeModules();

        Assert.Equal(["TavUpdater"], Keys(game, "Initialized module with key "));
        Assert.Contains(
            game.Lines,
            line => line.Contains("Removing module proxy for TavAnalytics")
        );
    }

    /// <summary>
    /// Kitchen is no scene of the start, so the attempt made there initialises nothing.
    /// TryAutoInitializeModules is not called again after that; opening TavStarter is enough to
    /// bring up the six modules.
    /// </summary>
    [Fact]
    public void Modules_wait_for_a_scene_of_the_start()
    {
        using var game = GameWithAllModules();
        game.Open("Kitchen");
        TavBase.TryAutoInitializeModules();
        Assert.Empty(Keys(game, "Initialized module with key "));

        game.Open("TavStarter");
        // Center and settings read their catalogues first.
        game.Tick(5);
        Assert.Equal(6, Keys(game, "Initialized module with key ").Count);
    }

    [Fact]
    public void A_launch_initialises_first_and_may_be_repeated()
    {
        // Modules that launch without templates; the title's plays launch the others twice.
        using var game = new FrameworkGame(
            """{ "analyticsInformationData": { "enabled": true }, "updaterInformationData": { "enabled": true } }""",
            FrameworkGame.PlayableOffline
        );
        // Nothing initialises by itself in this scene, so the launch below has to do it.
        game.Open("Kitchen");
        var launched = 0;
        TavBase.Instance.OnUtilitiesAndModulesLaunched += () => launched++;

        TavBase.Instance.LaunchUtilitiesAndModules();
        // The first launch ends some frames later, once the analytics have read their catalogue.
        // The second finds the modules ready and reports before the call returns, which is why no
        // tick stands between it and the assertions.
        game.RunUntil(() => launched == 1, "the analytics' catalogue");
        TavBase.Instance.LaunchUtilitiesAndModules();

        Assert.Equal(2, launched);
        // Two modules are initialised once each, but launched in both rounds: 2 initialisations
        // and 2 x 2 = 4 launches.
        Assert.Equal(2, Keys(game, "Initialized module with key ").Count);
        Assert.Equal(4, Keys(game, "Launched module with key ").Count);
    }

    /// <summary>
    /// The handler must be added before the launch, as it is called within
    /// LaunchUtilitiesAndModules and not in a later tick.
    /// </summary>
    [Fact]
    public void Without_modules_the_game_is_launched_at_once()
    {
        using var game = new FrameworkGame();
        var launched = false;
        TavBase.Instance.OnUtilitiesAndModulesLaunched += () => launched = true;
        TavBase.Instance.LaunchUtilitiesAndModules();
        Assert.True(launched);
    }

    /// <summary>
    /// First yields when Second asks, so Second is granted. Second does not override
    /// TryMoveModuleToBackground and refuses, so First is denied. When Second leaves, the framework
    /// brings First back through TryMoveModuleToScreen. The list has no "False" entry: when the
    /// screen changes hands, listeners hear of the new holder and not of the one that left.
    /// </summary>
    [Fact]
    public void A_screen_makes_room_for_another_and_comes_back_when_that_is_done()
    {
        using var game = new FrameworkGame();
        TavBaseReflectionHelper.Register<FirstScreen>();
        TavBaseReflectionHelper.Register<SecondScreen>();
        // The launch makes the two modules; before it, their static made fields are null and Show
        // would fail.
        TavBase.Instance.LaunchUtilitiesAndModules();
        var told = new List<string>();
        TavBase.Instance.OnIsOnScreen += (key, on) => told.Add($"{key} {on}");
        Event<OnModuleScreenGrantedEvent>().Subscribe(key => told.Add(key + " granted"));
        Event<OnModuleScreenDeniedEvent>().Subscribe(key => told.Add(key + " denied"));

        FirstScreen.Show(true);
        Assert.True(TavBase.IsOnScreen);
        Event<OnModuleScreenRequestEvent>().Publish("Second");
        SecondScreen.Show(true);
        // The second one never yields.
        Event<OnModuleScreenRequestEvent>().Publish("First");
        SecondScreen.Show(false);

        Assert.Equal(
            ["First True", "Second granted", "Second True", "First denied", "First True"],
            told
        );
        Assert.True(FirstScreen.IsShown);
    }

    /// <summary>The other games' panel is made as soon as its module initialises.</summary>
    private static FrameworkGame GameWithAllModules()
    {
        // The panel's factory has to be registered before modules initialise. The caller owns the
        // game and disposes it.
        var game = new FrameworkGame(AllModules);
        game.World.Resources.Register(
            nameof(CP3Panel),
            () => new SceneObject("Panel").Add<CP3Panel>().SceneObject
        );
        return game;
    }

    private static TEvent Event<TEvent>()
        where TEvent : class, new() => TavBaseEventAggregator.GetEvent<TEvent>();

    /// <summary>
    /// Gives the text after the given words for each line that holds them exactly once, in the
    /// order of the log. Repeated keys stay in, so the count can tell how often something happened.
    /// </summary>
    private static List<string> Keys(FrameworkGame game, string before) =>
        [
            .. game
                .Lines.Select(line => line.Split(before))
                .Where(parts => parts.Length == 2)
                .Select(parts => parts[1]),
        ];

    /// <summary>Gives its screen up when asked.</summary>
    private sealed class FirstScreen : GameModule
    {
        /// <summary>
        /// Set by the constructor, one for each thread, so tests that run on different threads do
        /// not take each other's instance. Show must therefore run on the thread that made the
        /// module.
        /// </summary>
        [ThreadStatic]
        private static FirstScreen? made;

        public FirstScreen() => made = this;

        public override string ModuleKey { get; set; } = "First";

        public static bool IsShown => made!.isModuleOnScreen;

        public static void Show(bool on) => made!.Set(on);

        /// <summary>
        /// Returning true grants the screen to the one who asks. The background flag is set before
        /// the screen is given up.
        /// </summary>
        public override bool TryMoveModuleToBackground()
        {
            isModuleInBackground = true;
            SetProxyOffScreen();
            return true;
        }

        public override bool TryMoveModuleToScreen()
        {
            isModuleInBackground = false;
            SetProxyOnScreen();
            return true;
        }

        private void Set(bool on)
        {
            if (on)
                SetProxyOnScreen();
            else
                SetProxyOffScreen();
        }
    }

    /// <summary>
    /// Keeps the inherited answer to a request for its screen, which is a refusal; this is what
    /// leads to "First denied".
    /// </summary>
    private sealed class SecondScreen : GameModule
    {
        [ThreadStatic]
        private static SecondScreen? made;

        public SecondScreen() => made = this;

        public override string ModuleKey { get; set; } = "Second";

        public static void Show(bool on)
        {
            if (on)
                made!.SetProxyOnScreen();
            else
                made!.SetProxyOffScreen();
        }
    }
}
