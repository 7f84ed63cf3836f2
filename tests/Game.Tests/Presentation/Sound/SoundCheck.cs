/*
 * Sets up the restaurant that the sound tests share and records each sound it posts. The setup
 * registers the known sounds and the mixer presets first and then adds the systems that react to
 * events. The constructor ticks once and only then begins to fill Heard, so a test starts with an
 * empty list. Publish, Tick and RunFor pass straight on to the restaurant; publishing alone
 * doesn't advance time.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Presentation.Sound;

/// <summary>A restaurant with all its sound systems, and a list of what they had played: "coins Play".</summary>
internal sealed class SoundCheck : IDisposable
{
    /// <summary>
    /// A name missing here is never heard, so a test for a new sound needs an entry in this list.
    /// </summary>
    private static readonly string[] Names =
    [
        "music/idle",
        "music/cooking",
        "introScene/sfx",
        "coins",
        "menu/pick",
        "success",
        "cleaning/pick/plate",
        "cleaning/apply/plate",
        "cleaning/apply/sponge",
        "lid",
    ];

    private readonly Restaurant restaurant = new(static kernel =>
    {
        var sounds = kernel.World.Sounds;
        // The content of a sound is created on demand. Nothing in these tests should ask for it,
        // and the exception shows if something does.
        foreach (var name in Names)
            sounds.Add(new(name, () => throw new InvalidOperationException("Nobody listens")));
        sounds.AddPreset(new(DynamicMixers.Characters, Music: 1, Effects: 1));
        sounds.AddPreset(new(DynamicMixers.Stations, Music: 1, Effects: 1));
        kernel.Add<StreamSystem>();
        kernel.Add(
            new SceneLoadingSystem
            {
                CanvasRoot = new SceneObject("Cover", kernel).Add<CanvasGroup>(),
            }
        );
        kernel.Add<AudioSystem>();
        kernel.Add<AudioListenerSystem>();
        kernel.Add<VolumeAudioSystem>();
        // MusicTests loads a scene by this very name to end the intro noise, so the two must stay
        // equal.
        kernel.Add(new IntroTransitionAudioSystem { OpenKitchen = "Kitchen" });
        kernel.Add<CameraTransitionAudioSystem>();
        kernel.Add<CharacterAudioSystem>();
        kernel.Add<FoodMenuAudioSystem>();
        kernel.Add<SuccessEventAudioSystem>();
        kernel.Add<CoinAudioSystem>();
        kernel.Add<CleaningAudioSystem>();
        kernel.Add<PlayAudioWhenDisableSystem>();
    });

    public SoundCheck()
    {
        // Whatever the systems post while starting up passes before the subscription and stays out
        // of Heard.
        restaurant.Tick();
        // The parameter is added only if there is one: "coins Play", but "lid Play" followed by
        // the guest for a sound with a place.
        World.Sounds.Posted += (name, action, parameter) =>
            Heard.Add($"{name} {action}{(parameter == null ? "" : " " + parameter)}");
    }

    public List<string> Heard { get; } = [];

    public World World => restaurant.World;

    public Restaurant Restaurant => restaurant;

    public StreamSystem Streams => restaurant.Resolve<StreamSystem>();

    /// <summary>Any recipe; what it is makes no difference to the ear.</summary>
    public IEntity Recipe
    {
        // Each read adds another recipe and returns the newest. A test that needs the same one
        // twice must keep it in a variable.
        get
        {
            restaurant.AddRecipe(RecipeType.Wok);
            return restaurant.Resolve<StageNavigationEntities>().Entities[^1];
        }
    }

    public void Publish<T>(T message) => restaurant.Events.Publish(message);

    public void Tick(int times = 1) => restaurant.Tick(times);

    public void RunFor(double seconds) => restaurant.RunFor(seconds);

    public void Dispose() => restaurant.Dispose();
}
