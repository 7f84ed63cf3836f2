using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>One note of an instrument.</summary>
/// <param name="frequency">Hertz.</param>
/// <param name="seconds">How long it is held; what rings on comes on top.</param>
/// <param name="force">1 is a friendly touch. A harder one is not only louder but brighter.</param>
public delegate Wave Instrument(float frequency, float seconds, float force = 1);

/// <summary>The kitchen band. Wood, felt and breath, and a little steel.</summary>
public static class Instruments
{
    /// <summary>A soft mallet on a wooden bar over a tube.</summary>
    public static Wave Marimba(float frequency, float seconds, float force = 1)
    {
        var ring = 0.34f * MathF.Pow(262 / frequency, 0.5f);
        return Wave.Struck(
                ring * 6,
                new(frequency, ring),
                new(frequency * 3.93f, ring * 0.2f, 0.2f * force * force),
                new(frequency * 9.2f, 0.012f, 0.06f * force * force),
                // The frame knocks along.
                new(170, 0.018f, 0.12f * force)
            )
            .Soft()
            .Full();
    }

    /// <summary>A small metal tongue on a wooden box, for sparkles high up.</summary>
    public static Wave Kalimba(float frequency, float seconds, float force = 1) =>
        Wave.Struck(
                2,
                new(frequency, 0.4f),
                new(frequency * 2, 0.12f, 0.14f),
                new(frequency * 5.4f, 0.02f, 0.09f * force * force),
                new(240, 0.02f, 0.14f * force)
            )
            .Soft()
            .Full();

    /// <summary>Small steel bars, which sound an octave above the written note: the shine on top of a tune.</summary>
    public static Wave Glockenspiel(float frequency, float seconds, float force = 1) =>
        Wave.Struck(
                1.6,
                new(frequency * 2, 0.3f),
                new(frequency * 4, 0.24f, 0.9f),
                new(frequency * 5.52f, 0.07f, 0.35f * force),
                new(frequency * 8, 0.05f, 0.2f * force)
            )
            .Soft(0.001f)
            .Full();

    /// <summary>A nylon string plucked with the thumb, a third of the way along it.</summary>
    public static Wave Guitar(float frequency, float seconds, float force = 1)
    {
        Span<Mode> modes = stackalloc Mode[17];
        for (var n = 1; n <= 8; n++)
        {
            var volume =
                MathF.Abs(MathF.Sin(n * MathF.PI * 0.3f)) * MathF.Pow(n, -1.5f + 0.5f * force);
            // Stiff strings ring a little sharp higher up.
            var pitch = frequency * n * (1 + 0.0001f * n * n);
            // A string swings in two directions; one dies quickly, the other sings on.
            modes[n * 2 - 2] = new(pitch, 0.22f / n, volume * 0.6f);
            modes[n * 2 - 1] = new(pitch + 0.3f, 1.1f / (0.5f + 0.5f * n), volume * 0.4f);
        }
        modes[16] = new(105, 0.03f, 0.25f * force);
        return Damped(Wave.Struck(seconds + 0.25, modes), seconds, 0.05f).Soft(0.002f).Full();
    }

    /// <summary>A big string, plucked with the side of the finger and damped: the bass.</summary>
    public static Wave Bass(float frequency, float seconds, float force = 1) =>
        Damped(
                Wave.Struck(
                    seconds + 0.2,
                    new(frequency, 0.75f),
                    new(frequency * 2, 0.4f, 0.5f),
                    new(frequency * 3, 0.22f, 0.24f * force),
                    new(frequency * 4, 0.13f, 0.1f * force),
                    new(frequency * 5, 0.08f, 0.05f * force),
                    new(130, 0.025f, 0.2f * force)
                ),
                seconds,
                0.04f
            )
            .Soft(0.005f)
            .Full();

    /// <summary>A little clay flute: nearly a pure tone, with breath and a late, shallow tremble.</summary>
    public static Wave Ocarina(float frequency, float seconds, float force = 1)
    {
        var loudness = Blown(seconds, 0.035f, 0.09f);
        return Wave.Tone(seconds + 0.12, Pitch, loudness)
            .Add(Wave.Tone(seconds + 0.12, t => 2 * Pitch(t), loudness), volume: 0.08f * force)
            .Add(
                Wave.Noise(seconds + 0.12, (int)frequency)
                    .HighPass(frequency)
                    .LowPass(frequency * 2.5f)
                    .Shape(loudness),
                volume: 0.05f
            )
            .Soft()
            .Full();

        float Pitch(float t) =>
            frequency
            * (1 - 0.015f * MathF.Exp(-t * 60))
            * (1 + 0.005f * Math.Clamp((t - 0.25f) * 4, 0, 1) * MathF.Sin(t * MathF.Tau * 5));
    }

    /// <summary>A wooden reed pipe in its low, dark register, for the second voice.</summary>
    public static Wave Clarinet(float frequency, float seconds, float force = 1)
    {
        var loudness = Blown(seconds, 0.06f, 0.1f);
        var wave = new Wave(seconds + 0.12);
        var phase = 0f;
        for (var i = 0; i < wave.Samples.Length; i++)
        {
            // A pipe closed at one end: the odd tones, and hardly anything of the even ones.
            var tremble = 0.003f * MathF.Sin(i * 4.5f * MathF.Tau / Wave.Rate);
            phase = (phase + (1 + tremble) * frequency * MathF.Tau / Wave.Rate) % MathF.Tau;
            wave.Samples[i] =
                MathF.Sin(phase)
                + 0.04f * MathF.Sin(2 * phase)
                + 0.26f * force * MathF.Sin(3 * phase)
                + 0.09f * force * MathF.Sin(5 * phase);
        }
        return wave.LowPass(2200).Shape(loudness).Soft().Full();
    }

    private static Wave Damped(Wave note, float seconds, float release)
    {
        for (var i = (int)(seconds * Wave.Rate); i < note.Samples.Length; i++)
            note.Samples[i] *= MathF.Exp((seconds - i / (float)Wave.Rate) / release);
        return note;
    }

    // Breath takes a moment, leans in and lets go.
    private static Func<float, float> Blown(float seconds, float attack, float release)
    {
        var held = Held(seconds * 0.94f, attack, release);
        return t => held(t) * (1 - 0.25f * Math.Clamp(t / Math.Max(0.4f, seconds), 0, 1));
    }
}
