using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Particles;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Animation;

/// <summary>
/// What the clips of its object's animator may call: effects, sounds, and events for the rest of the game.
/// </summary>
public sealed class AnimationEvents : ComponentBehaviour, IClipListener
{
    [Persistent]
    public List<ParticleEvent> ParticleEvents { get; set; } = [];

    [Persistent]
    public string AudioPrefix { get; set; } = "";

    [Persistent]
    public string AudioSuffix { get; set; } = "";

    public void PlayParticles(string name) => ParticleEvents.Play(name);

    public void StopParticles(string name) => ParticleEvents.Stop(name);

    public void PlayAudio(ClipEvent called) =>
        EventSystem?.Publish(AudioBehaviour.Request(this, called, AudioPrefix, AudioSuffix));

    public void PublishEvent(ClipEvent called) => AnimationEventBehaviour.Publish(this, called);

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        switch (called.Function)
        {
            case nameof(PlayParticles):
                PlayParticles(called.Text);
                break;
            case nameof(StopParticles):
                StopParticles(called.Text);
                break;
            case nameof(PlayAudio):
                PlayAudio(called);
                break;
            case nameof(PublishEvent):
                PublishEvent(called);
                break;
        }
    }
}

/// <summary>Only passes on what clips call out.</summary>
public sealed class AnimationEventBehaviour : ComponentBehaviour, IClipListener
{
    public void PublishEvent(ClipEvent called) => Publish(this, called);

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == nameof(PublishEvent))
            PublishEvent(called);
    }

    internal static void Publish(ComponentBehaviour caller, ClipEvent called) =>
        caller.EventSystem?.Publish(
            new AnimationEventProxy { Animator = caller.Get<Animator>(), AnimationEvent = called }
        );
}
