using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tweens;

/// <summary>
/// Something that takes a while and then is over: a value on its way, a movement, a <see cref="Sequence"/> of these.
/// It first moves in the tick after it was played, and ends in the same tick as a timer of its length.
/// </summary>
public abstract class Tween : IDisposable
{
    /// <summary>Less than this is no time; it makes up for lengths that floats can't hold exactly.</summary>
    private protected const double Slack = 1e-4 / Clock.TicksPerSecond;

    private readonly TweenLine line = World.Current.Tweens;
    private Sequence? sequence;
    private bool plays;
    private bool started;
    private bool rushes;

    private protected Tween()
    {
        if (line.PlaysByItself)
            Play();
    }

    /// <summary>Seconds from start to end, without the delay.</summary>
    public abstract double Duration { get; }

    /// <summary>Seconds before the start.</summary>
    public double Delay { get; internal set; }

    /// <summary>A step of a sequence plays and pauses with the whole sequence.</summary>
    public bool IsPlaying => sequence?.IsPlaying ?? plays;

    /// <summary>It has reached its end.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>It has reached its end or was killed, and never runs again unless it is restarted.</summary>
    public bool IsOver { get; private set; }

    internal Action? Started { get; set; }
    internal Action? Stepped { get; set; }
    internal Action? Completed { get; set; }
    internal Action? Ended { get; set; }
    internal Component? Owner { get; set; }

    /// <summary>Where it stands, in seconds; the delay counts.</summary>
    internal double Time { get; private set; }

    internal double Length => Delay + Duration;

    internal long PlayedFrame { get; private set; }

    internal bool IsInLine { get; set; }

    /// <summary>Moved by the line; steps are moved by their sequence.</summary>
    internal bool RunsByItself => plays;

    /// <summary>Paused or over: whatever is left of this tick is not for it.</summary>
    private protected bool IsHeld => IsOver || !(IsPlaying || Rushes);

    private bool Rushes => rushes || sequence is { Rushes: true };

    /// <summary>Goes on from where it stands; a step plays its whole sequence.</summary>
    public void Play()
    {
        if (sequence != null)
            sequence.Play();
        else if (!plays && !IsOver)
        {
            plays = true;
            PlayedFrame = World.Current.Clock.Frame;
            line.Add(this);
        }
    }

    /// <summary>Holds it where it stands; in a start callback, at its very beginning.</summary>
    public void Pause()
    {
        if (sequence != null)
            sequence.Pause();
        else
            plays = false;
    }

    /// <summary>Ends it at once, from wherever this is called: where it stands, or at its end if asked to complete.</summary>
    public void Kill(bool complete = false)
    {
        if (!complete || IsComplete)
        {
            End();
            return;
        }
        // One of its own callbacks asks again: it is on its way.
        if (rushes)
            return;
        rushes = true;
        try
        {
            AdvanceTo(Length);
        }
        finally
        {
            End();
        }
    }

    void IDisposable.Dispose() => Kill();

    internal void Enter(Sequence outer)
    {
        if (sequence != null || started)
            throw new InvalidOperationException("A tween that runs already can't join a sequence");
        plays = false;
        sequence = outer;
    }

    /// <summary>Goes on to this time, as far as callbacks let it.</summary>
    internal void AdvanceTo(double target)
    {
        if (Owner is { IsGone: true })
            End();
        if (IsOver)
            return;
        if (!started)
        {
            if (target < Delay - Slack)
            {
                Time = target;
                return;
            }
            started = true;
            Time = Delay;
            Begin();
            Started?.Invoke();
            if (IsHeld)
                return;
        }
        Time = Delay + Run(Math.Clamp(target - Delay, 0, Duration));
        if (IsOver)
            return;
        Stepped?.Invoke();
        if (IsHeld || Time < Length - Slack)
            return;
        IsComplete = true;
        try
        {
            Completed?.Invoke();
        }
        finally
        {
            End();
        }
    }

    /// <summary>Makes it a paused tween that has never run.</summary>
    private protected void Rewind()
    {
        plays = started = IsComplete = IsOver = false;
        Time = 0;
    }

    /// <summary>Takes note of where things stand at the start.</summary>
    private protected virtual void Begin() { }

    /// <summary>Moves to this many seconds after the start. Gives the time reached: less if a callback held it.</summary>
    private protected abstract double Run(double seconds);

    private protected virtual void End()
    {
        if (IsOver)
            return;
        IsOver = true;
        plays = false;
        Ended?.Invoke();
    }
}
