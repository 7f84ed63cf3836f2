using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>
/// The one way from a request to a sound. What was asked for during a tick is played at its end, each name once: twenty
/// pieces that land together make one sound.
/// </summary>
public sealed class AudioSystem : SystemBehaviour
{
    private static readonly Dictionary<PlayType, SoundAction> EventActionMap = new()
    {
        [PlayType.None] = SoundAction.Play,
        [PlayType.Play] = SoundAction.Play,
        [PlayType.Stop] = SoundAction.Stop,
        [PlayType.FadeIn] = SoundAction.FadeIn,
        [PlayType.FadeOut] = SoundAction.FadeOut,
    };

    private readonly List<AudioEvent> requests = [];
    private readonly Dictionary<string, AudioEvent> BufferedAudio = [];
    private readonly Signal<AudioEvent> delayed = new();

    [Inject]
    public SceneLoadingSystem SceneLoadingSystem { get; set; } = null!;

    private SoundEvents AudioEventManager => World.Sounds;

    protected override void OnEnable()
    {
        // Made once, because some sounds are asked for in every tick.
        Action play = PlayRequests;
        EventSystem
            .OnEvent<AudioEvent>()
            .Where(MayBeHeard)
            .Subscribe(request =>
            {
                if (requests.Count == 0)
                    World.EndOfFrame.Post(play);
                requests.Add(request);
            })
            .AddTo(Disposer);
        Disposable.Create(requests.Clear).AddTo(Disposer);
        delayed
            .SelectMany(static request =>
                Observable.Timer(TimeSpan.FromSeconds(request.Options.Delay)).Select(_ => request)
            )
            .Subscribe(Post)
            .AddTo(Disposer);
    }

    /// <summary>While the screen is covered, only what wants to be heard then, and what brings silence.</summary>
    private bool MayBeHeard(AudioEvent request) =>
        SceneLoadingSystem.FadingState.Value == FadeState.FadedIn
        || request.Options.PlayDuringFade
        || request.Options.PlayType is PlayType.Stop or PlayType.FadeOut;

    private void PlayRequests()
    {
        BufferedAudio.Clear();
        // Backwards: of several requests for one sound the last one counts.
        for (var i = requests.Count - 1; i >= 0; i--)
            BufferedAudio.TryAdd(requests[i].EventName, requests[i]);
        requests.Clear();
        foreach (var request in BufferedAudio.Values)
            if (request.Options.Delay > 0)
                delayed.Publish(request);
            else
                Post(request);
    }

    private void Post(AudioEvent request)
    {
        var action = EventActionMap[request.Options.PlayType];
        if (request.Options.Is3D)
            AudioEventManager.Post(request.EventName, action, request.Target);
        else
            AudioEventManager.Post(request.EventName, action);
    }
}
