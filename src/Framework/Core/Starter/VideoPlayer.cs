using System.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;

namespace Tav.Starter2.Core;

/// <summary>Plays a <see cref="VideoClip"/>. Picture and sound follow from <see cref="Time"/> alone.</summary>
public class VideoPlayer : Component, IUpdated
{
    // After a longer stall of the window the sound has run ahead of the picture, and is set back.
    private const double StallSeconds = 0.3;

    private VideoClip? film;
    private Task<SoundClip?>? preparing;
    private SceneObject? stage;
    private Action<float>? pose;
    private long frame;
    private long lastTimestamp;

    public event Action? EndReached;

    public event Action<string>? ErrorReceived;

    /// <summary>A picture came too late to be shown. Our films wait for a slow machine instead.</summary>
    public event Action? FrameDropped;

    /// <summary>The path of a <see cref="VideoClip"/>.</summary>
    public string clip { get; set; } = "";

    public Camera TargetCamera { get; set; } = null!;

    /// <summary>None: the film is silent.</summary>
    public AudioSource? AudioSource { get; set; }

    public bool IsPrepared => pose != null;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the beginning. Setting it jumps there; what lies between is neither seen nor heard.</summary>
    public double Time
    {
        get => (double)frame / Clock.TicksPerSecond;
        set
        {
            frame = Clock.FramesIn(Math.Clamp(value, 0, film?.Seconds ?? 0));
            pose?.Invoke((float)Time);
            if (IsPlaying)
                AudioSource?.Play(Time);
        }
    }

    /// <summary>Has the clip's models and sound made; in a later tick it <see cref="IsPrepared"/>, or there is an error.</summary>
    public void Prepare()
    {
        film = World.Resources.Load<VideoClip>(clip);
        if (film == null)
            ErrorReceived?.Invoke($"There is no film \"{clip}\"");
        else
            preparing = Task.Run(film.Prepare);
    }

    public void Play()
    {
        if (!IsPrepared || IsPlaying)
            return;
        IsPlaying = true;
        lastTimestamp = Stopwatch.GetTimestamp();
        AudioSource?.Play(Time);
    }

    public void Pause()
    {
        IsPlaying = false;
        AudioSource?.Stop();
    }

    public void Stop()
    {
        Pause();
        Time = 0;
    }

    void IUpdated.OnUpdate()
    {
        try
        {
            if (preparing != null && (preparing.IsCompleted || World.Options.LoadsInStep))
                Build(preparing);
            else if (IsPlaying)
                Advance();
            else
                // The window may have another shape by now.
                pose?.Invoke((float)Time);
        }
        catch (Exception fault)
        {
            Unload();
            ErrorReceived?.Invoke(fault.Message);
            return;
        }
        if (!IsPlaying || Time < film!.Seconds)
            return;
        Pause();
        EndReached?.Invoke();
    }

    protected override void OnDisable() => Unload();

    protected void TellFrameDropped() => FrameDropped?.Invoke();

    private void Build(Task<SoundClip?> prepared)
    {
        preparing = null;
        var soundtrack = prepared.GetAwaiter().GetResult();
        AudioSource?.Clip = soundtrack;
        stage = new("Film", SceneObject);
        pose = film!.Build(stage, TargetCamera);
        pose((float)Time);
    }

    private void Advance()
    {
        frame++;
        pose!((float)Time);
        if (
            !World.Options.LoadsInStep
            && Stopwatch.GetElapsedTime(lastTimestamp).TotalSeconds > StallSeconds
        )
            AudioSource?.Play(Time);
        lastTimestamp = Stopwatch.GetTimestamp();
    }

    private void Unload()
    {
        Pause();
        stage?.Destroy();
        (stage, pose, preparing) = (null, null, null);
    }
}
