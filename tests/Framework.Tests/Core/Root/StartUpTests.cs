/*
 * Checks how the TavBase root starts, when it appears relative to the first scene, whom its launch
 * event reaches and when the backend is asked. Making the root writes one log line after another,
 * which serves as the record of the order. Scene order is observed by Witness, a component that
 * notes whether the root exists when it is enabled and when it starts. The remaining tests
 * subscribe first, launch, and compare what was told.
 */
using Saucepan.Engine.Objects;
using Tav.Base;
using Tav.Base.EventAggregator;

namespace Saucepan.Framework.Tests.Core.Root;

public sealed class StartUpTests
{
    [Fact]
    public void The_services_come_up_in_seventeen_steps()
    {
        using var game = new FrameworkGame(
            "{\"baseInformationData\": { \"forceTestModeOn\": true }}"
        );
        // Reading Instance for the first time makes the root and runs its whole initialisation.
        _ = TavBase.Instance;

        string[] steps =
        [
            "TavBase: Initializing!",
            "TavBaseConsoleCommands: Initializing!",
            "TavBaseData: Reading runtime core data.",
            // Listening to the test mode comes before its start, which already tells whether it is on.
            "TavBaseTestMode: Initializing!",
            "TavBase: Test mode is enabled.",
            "TavBaseAppGroupManager: Shared folder path is null. App is not part of the group: group.com.moku.games",
            "TavBaseConnectionManager: Initializing!",
            "TavDeepLinker: Initializing!",
            "TavBaseLegalAgreementManager: Initializing!",
            "TavBaseStarterProxyManager: Selected Starter Proxy: TavStarterProxy",
            "TavGameSettingsProxyManager: Selected settings proxy: TavGameSettingsProxy",
            // The push relay is silent without a proxy.
            "TavBaseLanguageManager: Loading language files for module with key TavBase",
            "TavParentsLockManager: Trying to initialize",
            // The fetcher's listeners are silent; the modules' proxies come last.
            "TavBaseModuleProxyManager: Removing module proxy for TavAnalytics. Module is disabled or its key is duplicated.",
            "TavBase: Initialization complete.",
        ];
        // Lines that are not among the steps are dropped and repeats count at their first place.
        // What is left must match in order, so a missing or moved step fails.
        Assert.Equal(steps, game.Lines.Distinct().Where(steps.Contains));
    }

    /// <summary>
    /// The root has to arrive between the enabling and the starting of the scene's objects, so that
    /// OnStart can already rely on it. Opening a second scene must not make another root, hence the
    /// single "Initializing!" line.
    /// </summary>
    [Fact]
    public void The_root_comes_up_with_the_first_scene_before_anything_in_it_starts()
    {
        using var game = new FrameworkGame();
        var seen = new List<string>();
        game.World.Scenes.Register(
            new("First", scene => scene.Add("Witness").Add(new Witness { Seen = seen }))
        );
        // Has to come before the first scene opens, because it only arranges for the root to be
        // made then.
        TavBase.ComeUpWithFirstScene();
        game.Open("First");
        game.Open("Kitchen");

        Assert.Equal(["enabled without root", "started with root"], seen);
        Assert.Single(game.Lines, "TavBase: Initializing!");
    }

    /// <summary>
    /// The handler of the destroyed object is still subscribed when the launch comes. The framework
    /// has to pass over it and still call the one that lives.
    /// </summary>
    [Fact]
    public void Handlers_of_destroyed_objects_are_not_called()
    {
        using var game = new FrameworkGame();
        var seen = new List<string>();
        var gone = game.World.Scenes.Persistent.Add("Gone").Add(new Witness { Seen = seen });
        var here = game.World.Scenes.Persistent.Add("Here").Add(new Witness { Seen = seen });
        TavBase.Instance.OnUtilitiesAndModulesLaunched += gone.OnLaunched;
        TavBase.Instance.OnUtilitiesAndModulesLaunched += here.OnLaunched;
        gone.SceneObject.DestroyNow();
        // Both witnesses have already noted that they were enabled; only the launch is of
        // interest.
        seen.Clear();

        TavBase.Instance.LaunchUtilitiesAndModules();
        Assert.Equal(["Here launched"], seen);
    }

    [Theory]
    [InlineData(true, new[] { "not allowed" })]
    // The connection manager hears of the failure first, and asks again at once.
    [InlineData(false, new[] { "started", "started", "failed -1" })]
    public void The_backend_is_asked_once_the_modules_are_there_if_traffic_is_allowed(
        bool killed,
        string[] expected
    )
    {
        // The flag is written out by hand because C# would format it as "True", which is not valid
        // JSON.
        using var game = new FrameworkGame(
            $"{{\"baseInformationData\": {{ \"killOutgoingTraffic\": {(killed ? "true" : "false")} }} }}",
            FrameworkGame.PlayableOffline
        );
        var told = new List<string>();
        Event<OnDataFetchNotAllowedEvent>().Subscribe(() => told.Add("not allowed"));
        Event<OnDataFetchStartedEvent>().Subscribe(() => told.Add("started"));
        Event<OnDataFetchFailureEvent>().Subscribe(code => told.Add("failed " + code));

        // The subscriptions above must stand before this call. One tick then shows both attempts,
        // but only the first one's failure.
        TavBase.Instance.LaunchUtilitiesAndModules();
        game.Tick();
        Assert.Equal(expected, told);
    }

    private static TEvent Event<TEvent>()
        where TEvent : class, new() => TavBaseEventAggregator.GetEvent<TEvent>();

    /// <summary>
    /// Writes down what it sees into a list that the test shares with it, so the entries of several
    /// witnesses keep their common order.
    /// </summary>
    private sealed class Witness : Behaviour
    {
        public List<string> Seen { get; init; } = [];

        public void OnLaunched() => Seen.Add(Name + " launched");

        protected override void OnEnable() => Seen.Add("enabled " + Root());

        protected override void OnStart() => Seen.Add("started " + Root());

        /// <summary>
        /// Looks among the persistent objects, where the root lives, so the answer does not depend
        /// on which scene is open.
        /// </summary>
        private string Root() =>
            World.Scenes.Persistent.Find("TavBase") == null ? "without root" : "with root";
    }
}
