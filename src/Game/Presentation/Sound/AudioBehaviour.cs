using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Sound;

/// <summary>Lets the clips of its object's animator play sounds.</summary>
public sealed class AudioBehaviour : ComponentBehaviour, IClipListener
{
    [Persistent]
    public string AudioPrefix { get; set; } = "";

    [Persistent]
    public string AudioSuffix { get; set; } = "";

    public void PlayAudio(ClipEvent called) =>
        EventSystem?.Publish(Request(this, called, AudioPrefix, AudioSuffix));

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
