using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Sounds;

/// <summary>
/// Plays one clip at a time, apart from the sound table and whatever the volume settings say. Its end is counted in
/// ticks, so it is the same with and without loudspeakers.
/// </summary>
public sealed class AudioSource : Component
{
    private SoundEntry? playing;
    private long endFrame;

    [Persistent]
    public SoundClip? Clip { get; set; }

    public bool IsPlaying => playing != null && World.Clock.Frame < endFrame;

    /// <summary>Stops what it plays and begins the clip, at its start or further in.</summary>
    public void Play(double fromSeconds = 0)
    {
        Stop();
        if (Clip == null || !IsActiveAndEnabled)
            return;
        playing = new(Name, Clip) { Bus = SoundBus.Direct };
        endFrame = World.Clock.Frame + Clock.FramesIn(Clip.Seconds - fromSeconds);
        World.Sounds.StartAt(playing, fromSeconds);
    }

    public void Stop()
    {
        if (playing != null)
            World.Sounds.End(playing, 0);
        playing = null;
    }

    protected override void OnDisable() => Stop();
}
