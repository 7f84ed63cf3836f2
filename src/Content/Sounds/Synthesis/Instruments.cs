using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>One note of an instrument: frequency in hertz and length in seconds.</summary>
public delegate Wave Instrument(float frequency, float seconds);

/// <summary>The kitchen band. All of them sound as if made of wood, felt and breath.</summary>
public static class Instruments
{
    /// <summary>A soft mallet on a wooden bar: the bar, its hollow octave, a short knock.</summary>
    public static Wave Marimba(float frequency, float seconds)
    {
        var ring = 0.45f * MathF.Pow(262 / frequency, 0.4f);
        return Wave.Tone(ring * 5, _ => frequency, Fade(ring))
            .Add(Wave.Tone(ring, _ => frequency * 3.93f, Fade(ring * 0.18f)), volume: 0.22f)
            .Add(Wave.Tone(ring, _ => frequency * 9.2f, Fade(0.012f)), volume: 0.07f)
            .Soft()
            .Full();
    }

    /// <summary>A small metal tongue on a wooden box, for sparkles high up.</summary>
    public static Wave Kalimba(float frequency, float seconds) =>
        Wave.Tone(2.2, _ => frequency, Fade(0.5f, 0.002f))
            .Add(Wave.Tone(0.4, _ => frequency * 2.0f, Fade(0.12f)), volume: 0.16f)
            .Add(Wave.Tone(0.2, _ => frequency * 5.4f, Fade(0.02f)), volume: 0.1f)
            .Soft()
            .Full();

    /// <summary>A nylon string plucked with the thumb, a third of the way along it.</summary>
    public static Wave Guitar(float frequency, float seconds)
    {
        var wave = new Wave(seconds + 0.25);
        for (var n = 1; n <= 7; n++)
        {
            var strength = MathF.Abs(MathF.Sin(n * MathF.PI * 0.3f)) / MathF.Pow(n, 1.25f);
            // Stiff strings ring a little sharp higher up.
            var pitch = frequency * n * (1 + 0.00012f * n * n);
            wave.Add(
                Wave.Tone(wave.Seconds, _ => pitch, Fade(0.9f / (0.6f + 0.4f * n), 0.002f)),
                volume: strength
            );
        }
        return wave.Shape(t => t < seconds ? 1 : MathF.Exp(-(t - seconds) * 20))
            .Soft(0.001f, 0.04f)
            .Full();
    }

    /// <summary>A big string, plucked and damped: the bass.</summary>
    public static Wave Bass(float frequency, float seconds)
    {
        var body = Wave.Tone(
            seconds + 0.12,
            t => frequency * (1 + 0.01f * MathF.Exp(-t * 40)),
            Bow(seconds)
        );
        return body.Add(Wave.Tone(seconds, _ => frequency * 2, Fade(0.16f)), volume: 0.35f)
            .Add(Wave.Tone(seconds, _ => frequency * 3, Fade(0.07f)), volume: 0.14f)
            .Soft(0.004f, 0.05f)
            .Full();

        static Func<float, float> Bow(float seconds) =>
            t =>
                MathF.Min(1, t / 0.006f)
                * MathF.Exp(-t / 0.55f)
                * Math.Clamp((seconds + 0.1f - t) / 0.1f, 0, 1);
    }

    /// <summary>A little clay flute: nearly a pure tone, with breath and a late, shallow tremble.</summary>
    public static Wave Ocarina(float frequency, float seconds)
    {
        var tremble = (float t) =>
            1 + 0.006f * Math.Clamp((t - 0.18f) * 4, 0, 1) * MathF.Sin(t * MathF.Tau * 5.2f);
        var slide = (float t) => 1 - 0.02f * MathF.Exp(-t * 60);
        var loudness = Held(seconds * 0.92f, 0.035f, 0.09f);
        return Wave.Tone(seconds + 0.12, t => frequency * tremble(t) * slide(t), loudness)
            .Add(
                Wave.Tone(seconds + 0.12, t => frequency * 2 * tremble(t), loudness),
                volume: 0.09f
            )
            .Add(
                Wave.Noise(seconds + 0.12, (int)frequency)
                    .HighPass(frequency)
                    .LowPass(frequency * 2.5f)
                    .Shape(loudness),
                volume: 0.05f
            )
            .Soft()
            .Full();
    }
}
