using Saucepan.Engine.Objects;

namespace Tav.Starter2.Core;

/// <summary>
/// Plays a film. The program has no decoder for films, so preparing one ends in an error at once; whoever brings a
/// decoder overrides that.
/// </summary>
public class VideoPlayer : Component
{
    public event Action? EndReached;

    public event Action<string>? ErrorReceived;

    /// <summary>A picture came too late to be shown.</summary>
    public event Action? FrameDropped;

    public string clip { get; set; } = "";

    public bool IsPrepared { get; protected set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the beginning.</summary>
    public double Time { get; set; }

    public virtual void Prepare() => TellError($"\"{clip}\" is a film, and there is no decoder");

    public void Play() => IsPlaying = true;

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        IsPlaying = false;
        Time = 0;
    }

    protected void TellEnd() => EndReached?.Invoke();

    protected void TellError(string message) => ErrorReceived?.Invoke(message);

    protected void TellFrameDropped() => FrameDropped?.Invoke();
}
