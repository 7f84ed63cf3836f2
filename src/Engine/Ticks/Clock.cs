namespace Saucepan.Engine.Ticks;

/// <summary>The only time that rules know. It moves by a thirtieth of a second with each tick and never otherwise.</summary>
public sealed class Clock
{
    public const int TicksPerSecond = 30;

    /// <summary>Seconds from one tick to the next.</summary>
    public const float Delta = 1f / TicksPerSecond;

    /// <summary>Ticks since the program started.</summary>
    public long Frame { get; private set; }

    public double Seconds => (double)Frame / TicksPerSecond;

    /// <summary>
    /// How many ticks a duration takes. Tweens and timers both count with it, so that equal lengths end together.
    /// </summary>
    public static int FramesIn(double seconds) =>
        (int)Math.Ceiling(seconds * TicksPerSecond - 1e-4);

    internal void Advance() => Frame++;
}
