using Saucepan.Engine.Values;
using Saucepan.Game.Cutting;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Intro;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Viewpoints;
using Tav.Base.GameSettings;
using static Saucepan.Game.Flow.Loading.SettingsDataChangedEvent;

namespace Saucepan.Game.Flow.Streams;

/// <summary>
/// The hub through which features follow the game without knowing who moves it. Late listeners hear the last event of
/// each kind first, so that a system whose scene comes later knows where things stand. Each read of a stream builds
/// one: ask once, when you are enabled.
/// </summary>
public sealed class StreamSystem : SystemBehaviour
{
    private readonly LastSeen<StageNavigationEvent> currentStageNavigationEvent = new();
    private readonly LastSeen<UtilitiesAndModulesLaunchedEvent> currentUtilitiesAndModulesEvent =
        new();
    private readonly LastSeen<SettingsDataChangedEvent> currentSettingsDataEvent = new();
    private readonly LastSeen<LoadSceneEvent> currentLoadSceneEvent = new();
    private readonly LastSeen<IntroAudioEvent> currentIntroAudioEvent = new();
    private readonly LastSeen<StarAwardEvent> currentStarAwardEvent = new();
    private readonly LastSeen<CookerUnitChangedEvent> currentCookerUnitChangedEvent = new();
    private readonly LastSeen<BBQToolChangedEvent> currentBBQToolChangedEvent = new();
    private readonly LastSeen<OvenToolChangedEvent> currentOvenToolChangedEvent = new();
    private readonly LastSeen<KnifeChangedEvent> currentKnifeChangedEvent = new();
    private SettingsDataChangedEvent? currentMusicSettingsEvent;
    private SettingsDataChangedEvent? currentSFXSettingsEvent;
    private SettingsDataChangedEvent? currentCustomSettingsEvent;
    private Group foodOrders = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigators { get; set; } = null!;

    /// <summary>The camera rests where the dish is served.</summary>
    public bool FoodReady { get; private set; }

    /// <summary>Half-way through the camera's move after an order, when the screen may be covered.</summary>
    public EntityReactiveProperty RecipeStartedAndFaded { get; } = new();

    /// <summary>The same for a dish on its way to the table.</summary>
    public EntityReactiveProperty RecipeCompletedAndFaded { get; } = new();

    /// <summary>The same for a recipe that was given up.</summary>
    public EntityReactiveProperty RecipeRestartedAndFaded { get; } = new();

    public Observable<EnablerPreferenceChangedEvent> FoodMenuOpened { get; private set; } = null!;

    /// <summary>The table is reached with nothing to cook; told once, however many events say so.</summary>
    public Observable<StageNavigationEvent> FeedingCompleted { get; private set; } = null!;

    public Observable<StageNavigationEvent> ProgressionStream =>
        currentStageNavigationEvent.Replay();

    public Observable<UtilitiesAndModulesLaunchedEvent> UtilitiesAndModulesStream =>
        currentUtilitiesAndModulesEvent.Replay().Where(static launched => launched.Launched);

    /// <summary>Music and sound as they were at the start, vegetarian mode as it is, and the last change of any.</summary>
    public Observable<SettingsDataChangedEvent> SettingsDataStream =>
        currentSettingsDataEvent
            .Replay()
            .Prepend(
                Present(
                    currentMusicSettingsEvent,
                    currentSFXSettingsEvent,
                    currentCustomSettingsEvent
                )
            );

    public Observable<SettingsDataChangedEvent> VeggieModeStream =>
        currentSettingsDataEvent
            .Live.Where(static changed => changed.Type == SettingsType.Vegetarian)
            .Prepend(Present(currentCustomSettingsEvent));

    public Observable<LoadSceneEvent> LoadSceneStream => currentLoadSceneEvent.Replay();

    public Observable<IntroAudioEvent> IntroAudioStream => currentIntroAudioEvent.Replay();

    public Observable<StarAwardEvent> StarAwardStream => currentStarAwardEvent.Replay();

    public Observable<CookerUnitChangedEvent> CookerUnitStream =>
        currentCookerUnitChangedEvent.Replay();

    public Observable<BBQToolChangedEvent> BBQToolStream => currentBBQToolChangedEvent.Replay();

    public Observable<OvenToolChangedEvent> OvenToolStream => currentOvenToolChangedEvent.Replay();

    public Observable<KnifeChangedEvent> KnifeChangingStream => currentKnifeChangedEvent.Replay();

    public Observable<IEntity> CameraReady => Cameras.OnAdd();

    public Observable<CameraTarget> CameraTargetStream =>
        FollowRigs(static rig => rig.CameraTarget).Where(static target => target != null)!;

    public Observable<CameraState> CameraStateStream => FollowRigs(static rig => rig.State);

    /// <summary>The rig itself, at every change of its target or state.</summary>
    public Observable<CameraComponent> CameraStream =>
        FollowRigs(static rig =>
            Observable.Merge(rig.CameraTarget.Select(_ => rig), rig.State.Select(_ => rig))
        );

    /// <summary>Each recipe whose position changes from now on.</summary>
    public Observable<IEntity> StageStream =>
        StageNavigators.Follow(static recipe =>
            recipe.Require<StageNavigationComponent>().CurrentStage.Skip(1).Select(_ => recipe)
        );

    /// <summary>Whose turn it is to order.</summary>
    public Observable<IEntity> CustomerStream =>
        foodOrders
            .Follow(static slot => slot.Require<FoodOrderComponent>().Customer)
            .Where(static customer => customer != null)!;

    protected override void OnInitialize()
    {
        FoodMenuOpened = EventSystem
            .OnEvent<EnablerPreferenceChangedEvent>()
            .Where(static e => e.Tells(EnablableType.FoodMenu, AnimatorCommands.Maximizing));
        FeedingCompleted = EventSystem
            .OnEvent<StageNavigationEvent>()
            .Where(static e =>
                e.CameraTargetTag == CameraTargetTag.Table && e.State.Step == Step.None
            )
            .ThrottleFirstFrame(5);
        foodOrders = CreateGroup(typeof(FoodOrderComponent));
    }

    protected override void OnEnable()
    {
        currentStageNavigationEvent.Follow(this);
        currentUtilitiesAndModulesEvent.Follow(this);
        currentSettingsDataEvent.Follow(this);
        currentSettingsDataEvent
            .Live.Where(static changed => changed.Type == SettingsType.Vegetarian)
            .Subscribe(changed => currentCustomSettingsEvent = changed)
            .AddTo(Disposer);
        currentLoadSceneEvent.Follow(this);
        currentIntroAudioEvent.Follow(this);
        currentStarAwardEvent.Follow(this);
        currentCookerUnitChangedEvent.Follow(this);
        currentBBQToolChangedEvent.Follow(this);
        currentOvenToolChangedEvent.Follow(this);
        currentKnifeChangedEvent.Follow(this);
        currentStageNavigationEvent
            .Live.Subscribe(e => FoodReady = e.RestsAt(CameraTargetTag.Feeding))
            .AddTo(Disposer);
        var signals = new RecipeSignals(this);
        signals.Begin();
        // The camera goes when the restaurant is left.
        Cameras.OnRemove().Subscribe(_ => ForgetVisit(signals)).AddTo(Disposer);
        TellSettings();
    }

    /// <summary>The systems of the next visit must not be greeted with this one's step, tools and destroyed objects.</summary>
    private void ForgetVisit(RecipeSignals signals)
    {
        signals.Reset();
        currentStageNavigationEvent.Forget();
        currentStarAwardEvent.Forget();
        currentCookerUnitChangedEvent.Forget();
        currentBBQToolChangedEvent.Forget();
        currentOvenToolChangedEvent.Forget();
        currentKnifeChangedEvent.Forget();
        FoodReady = false;
    }

    private Observable<T> FollowRigs<T>(Func<CameraComponent, Observable<T>> stream) =>
        Cameras.Follow(camera => stream(camera.Require<CameraComponent>()));

    private void TellSettings()
    {
        var switches = TavGameSettingsProxyManager.Instance;
        currentMusicSettingsEvent = new(
            SettingsType.Music,
            switches.GetSettingState(TavGameSettingsProxySetting.Music)
        );
        currentSFXSettingsEvent = new(
            SettingsType.SFX,
            switches.GetSettingState(TavGameSettingsProxySetting.SFX)
        );
        currentCustomSettingsEvent = new(
            SettingsType.Vegetarian,
            World.Settings.GetInt(ParentalSettings.VeggieModeKey) == 1
        );
        EventSystem.Publish(currentMusicSettingsEvent);
        EventSystem.Publish(currentSFXSettingsEvent);
        EventSystem.Publish(currentCustomSettingsEvent);
    }

    private static SettingsDataChangedEvent[] Present(params SettingsDataChangedEvent?[] events) =>
        events.OfType<SettingsDataChangedEvent>().ToArray();

    /// <summary>The last event of a type, and the type's stream.</summary>
    private sealed class LastSeen<T>
        where T : class
    {
        private T? last;

        public Signal<T> Live { get; private set; } = new();

        public void Follow(StreamSystem hub)
        {
            Live = hub.EventSystem.OnEvent<T>();
            Live.Subscribe(message => last = message).AddTo(hub.Disposer);
        }

        public void Forget() => last = null;

        public Observable<T> Replay() => last is { } seen ? Live.Prepend(seen) : Live;
    }
}
