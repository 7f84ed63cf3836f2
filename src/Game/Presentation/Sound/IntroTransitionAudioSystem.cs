using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Streams;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>The title brings music and the sounds of the street, which stay behind when the kitchen opens.</summary>
public sealed class IntroTransitionAudioSystem : SystemBehaviour
{
    private const string Street = "introScene/sfx";

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>The path of the scene with which the kitchen opens.</summary>
    [Persistent]
    public string OpenKitchen { get; set; } = "";

    protected override void OnEnable()
    {
        StreamSystem
            .IntroAudioStream.DebounceTicks(5)
            .Where(static intro => !intro.HasPlayedIntro)
            .Subscribe(_ =>
            {
                Request("music/idle", PlayType.Play);
                Request(Street, PlayType.Play);
            })
            .AddTo(Disposer);
        StreamSystem
            .LoadSceneStream.Where(load => load.SceneName == OpenKitchen)
            .Subscribe(_ => Request(Street, PlayType.Stop))
            .AddTo(Disposer);
    }

    private void Request(string name, PlayType type) =>
        EventSystem.PlaySound(name, type, duringFade: true);
}
