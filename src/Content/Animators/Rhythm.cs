using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Animators;

/// <summary>Shapes that movements take over time.</summary>
internal static class Rhythm
{
    /// <summary>From 0 to 1 between two moments, gently at both ends.</summary>
    public static float Rise(float time, float from, float to) => Shape.Soft(from, to, time);

    /// <summary>From 0 to 1 and back between two moments.</summary>
    public static float Bump(float time, float from, float to) =>
        time <= from || time >= to
            ? 0
            : .5f - .5f * MathF.Cos(MathF.Tau * (time - from) / (to - from));

    /// <summary>Up to 1 after the first moment and down to 0 by the second; each takes as long as the edge.</summary>
    public static float Hold(float time, float from, float to, float edge) =>
        Rise(time, from, from + edge) * (1 - Rise(time, to - edge, to));

    /// <summary>To and fro between -1 and 1, that many times in a round.</summary>
    public static float Swing(float share, float times = 1, float ahead = 0) =>
        MathF.Sin(MathF.Tau * (share * times + ahead));

    /// <summary>A swing that begins and ends softly: it belongs between two moments.</summary>
    public static float Shake(float time, float from, float to, float times) =>
        Bump(time, from, to) * Swing((time - from) / (to - from), times);
}
