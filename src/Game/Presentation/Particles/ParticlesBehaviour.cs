using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

namespace Saucepan.Game.Presentation.Particles;

/// <summary>Particle systems that are started and stopped together, under one name.</summary>
[Persistent]
public sealed class ParticleEvent
{
    [Persistent]
    public string ParticleName { get; set; } = "";

    [Persistent]
    public List<ParticleSystem> ParticleSystems { get; set; } = [];
}

public static class ParticleEventExtensions
{
    /// <summary>From the start, also where they play already.</summary>
    public static void Play(this List<ParticleEvent> events, string name)
    {
        foreach (var system in events.Find(e => e.ParticleName == name)?.ParticleSystems ?? [])
        {
            system.SceneObject.SetActive(true);
            system.Stop();
            system.Play();
        }
    }

    public static void Stop(this List<ParticleEvent> events, string name)
    {
        foreach (var system in events.Find(e => e.ParticleName == name)?.ParticleSystems ?? [])
            system.Stop();
    }
}

/// <summary>Lets clips and rules start and stop its object's effects by name.</summary>
public sealed class ParticlesBehaviour : ComponentBehaviour, IClipListener
{
    [Persistent]
    public List<ParticleEvent> ParticleEvents { get; set; } = [];

    public void PlayParticles(string name) => ParticleEvents.Play(name);

    public void StopParticles(string name) => ParticleEvents.Stop(name);

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        if (called.Function == nameof(PlayParticles))
            PlayParticles(called.Text);
        else if (called.Function == nameof(StopParticles))
            StopParticles(called.Text);
    }
}
