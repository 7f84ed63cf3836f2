using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>Lets the clips of its object's animator play sounds.</summary>
public sealed class AudioBehaviour : ComponentBehaviour, IClipListener
{
    /// <summary>A clip that loops asks for the same sound in every round.</summary>
    private (ClipEvent Called, AudioEvent Request)? last;

    [Persistent]
    public string AudioPrefix { get; init; } = "";

    [Persistent]
    public string AudioSuffix { get; init; } = "";

    public void PlayAudio(ClipEvent called)
    {
        if (last?.Called != called)
            last = (called, Request(this, called, AudioPrefix, AudioSuffix));
        EventSystem?.Publish(last.Value.Request);
    }

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == nameof(PlayAudio))
            PlayAudio(called);
    }

    /// <summary>The sound that a clip event names, with the options it brings.</summary>
    internal static AudioEvent Request(
        Component caller,
        ClipEvent called,
        string prefix,
        string suffix
    ) =>
        new()
        {
            EventName = prefix + called.Text + suffix,
            Options = called.Thing is AudioOptionsProxy proxy ? proxy.AudioOptions : default,
            Target = caller.Get<Animator>(),
        };
}
