using Saucepan.Engine.Sounds;
using Saucepan.Game.Dining.Rewards;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>
/// The dining room has its music and the kitchen another, and each its own balance of sounds. It lives in the
/// restaurant's scene, so that the kitchen's music ends with the visit.
/// </summary>
public sealed class CameraTransitionAudioSystem : SystemBehaviour
{
    private const string DiningMusic = "music/idle";
    private const string CookingMusic = "music/cooking";

    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.8);

    // Only one tune can be on its way: who turns back during the pause must not hear both.
    private readonly SerialDisposable nextMusic = new();
    private bool isDiningMusicStopped;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The preset added last; none until the first tick.</summary>
    public string CurrentMixer { get; private set; } = "";

    private SoundEvents AudioEventManager => World.Sounds;

    protected override void OnEnable()
    {
        NextTick(() => AddPreset(DynamicMixers.Characters));
        StreamSystem
            .StarAwardStream.Subscribe(award =>
            {
                if (award.Progress == AwardProgress.UIExplosion)
                    Request(DiningMusic, PlayType.FadeOut);
                else if (award.Progress == AwardProgress.BackToTable)
                    Request(DiningMusic, PlayType.Play);
            })
            .AddTo(Disposer);
        Observable
            .Merge(StreamSystem.RecipeCompletedAndFaded, StreamSystem.RecipeRestartedAndFaded)
            .Where(static recipe => recipe != null)
            .Subscribe(_ => Switch(DynamicMixers.Characters, CookingMusic, DiningMusic))
            .AddTo(Disposer);
        StreamSystem
            .RecipeStartedAndFaded.Where(static recipe => recipe != null)
            .Subscribe(_ => Switch(DynamicMixers.Stations, DiningMusic, CookingMusic))
            .AddTo(Disposer);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (EcsApplication.IsQuitting)
            return;
        nextMusic.Disposable = null;
        Request(CookingMusic, PlayType.Stop);
        Mix(SoundAction.ResetDynamicMixer);
        Mix(SoundAction.RemovePreset, DynamicMixers.Stations);
        Mix(SoundAction.RemovePreset, DynamicMixers.Characters);
        // The title starts it only once in a run.
        if (isDiningMusicStopped)
            Request(DiningMusic, PlayType.Play);
    }

    private void Switch(string mixer, string from, string to)
    {
        if (CurrentMixer == mixer)
            return;
        Request(from, PlayType.Stop);
        Mix(SoundAction.ResetDynamicMixer);
        Mix(
            SoundAction.RemovePreset,
            mixer == DynamicMixers.Characters ? DynamicMixers.Stations : DynamicMixers.Characters
        );
        AddPreset(mixer);
        nextMusic.Disposable = Observable.Timer(Pause).Subscribe(_ => Request(to, PlayType.Play));
    }

    private void AddPreset(string mixer)
    {
        Mix(SoundAction.AddPreset, mixer);
        CurrentMixer = mixer;
    }

    private void Mix(SoundAction action, string? preset = null) =>
        AudioEventManager.Post(SoundEvents.DynamicMixer, action, preset);

    private void Request(string music, PlayType type)
    {
        if (music == DiningMusic)
            isDiningMusicStopped = type != PlayType.Play;
        EventSystem.PlaySound(music, type, duringFade: true);
    }
}
