namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>How loudness runs over time.</summary>
public static class Strokes
{
    /// <summary>A touch that dies away: at <paramref name="seconds"/> a third is left.</summary>
    public static Func<float, float> Fade(float seconds, float attack = 0.003f) =>
        t => MathF.Min(1, t / attack) * MathF.Exp(-t / seconds);

    /// <summary>Swells, stays, and goes.</summary>
    public static Func<float, float> Held(float seconds, float attack, float release) =>
        t => Math.Clamp(t / attack, 0, 1) * Math.Clamp((seconds + release - t) / release, 0, 1);
}
