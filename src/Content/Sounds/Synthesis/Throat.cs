using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>How a mouth is shaped: where it rings, in hertz for a grown-up's head.</summary>
/// <param name="Second">How loud the upper ring is; a closed mouth lets hardly anything of it out.</param>
public readonly record struct Mouth(float Low, float High, float Second)
{
    public static readonly Mouth Closed = new(260, 1000, 0.04f);
    public static readonly Mouth Round = new(340, 800, 0.3f);
    public static readonly Mouth Open = new(680, 1150, 0.5f);
    public static readonly Mouth Smiling = new(300, 2100, 0.16f);
}

/// <summary>
/// A small animal's voice. It knows no words. The ease is the pitch, in hertz, that costs it nothing; a small head rings
/// higher.
/// </summary>
public sealed record Throat(float Ease, float HeadSize, float Tremble = 0)
{
    /// <summary>A sound without words, from one shape of the mouth to another.</summary>
    /// <param name="steps">Half tones above the ease, over the time from 0 to 1.</param>
    public Wave Say(float seconds, Func<float, float> steps, Mouth from, Mouth to)
    {
        var loudness = Held(seconds - 0.08f, 0.05f, 0.08f);
        // The same breath through both mouths; one gives way to the other.
        return Ring(seconds, steps, from)
            .Shape(t => 1 - t / seconds)
            .Add(Ring(seconds, steps, to).Shape(t => t / seconds))
            .Shape(loudness)
            .Soft();
    }

    private Wave Ring(float seconds, Func<float, float> steps, Mouth mouth)
    {
        Span<float> volumes = stackalloc float[Math.Clamp((int)(3600 / Ease), 3, 16)];
        for (var n = 1; n <= volumes.Length; n++)
            volumes[n - 1] =
                MathF.Pow(n, -1.1f)
                * (
                    0.03f
                    + Near(n * Ease, mouth.Low / HeadSize, 140)
                    + mouth.Second * Near(n * Ease, mouth.High / HeadSize, 220)
                );
        var wave = new Wave(seconds);
        var phase = 0f;
        for (var i = 0; i < wave.Samples.Length; i++)
        {
            var t = i / (float)Wave.Rate;
            var pitch =
                steps(t / seconds)
                + 0.15f * MathF.Sin(t * 31)
                + Tremble * MathF.Sin(t * MathF.Tau * 8.5f);
            phase = (phase + Ease * MathF.Pow(2, pitch / 12) / Wave.Rate) % 1;
            // Each overtone from the two before it.
            var (sine, cosine) = MathF.SinCos(phase * MathF.Tau);
            float before = 0,
                now = sine,
                sum = 0;
            foreach (var volume in volumes)
            {
                sum += volume * now;
                (before, now) = (now, 2 * cosine * now - before);
            }
            wave.Samples[i] = sum;
        }
        return wave;
    }

    private static float Near(float frequency, float place, float width) =>
        1 / (1 + MathF.Pow((frequency - place) / width, 2));
}
