using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>
/// A sound being made: one channel of numbers around 0. Everything here is built from these few strokes, so that all
/// sounds of the game are of one kind: soft, woody, round.
/// </summary>
public sealed class Wave(int length)
{
    public const int Rate = SoundClip.Rate;

    public readonly float[] Samples = new float[length];

    public Wave(double seconds)
        : this((int)(seconds * Rate)) { }

    public double Seconds => (double)Samples.Length / Rate;

    /// <summary>Fills a wave from a function of the time in seconds.</summary>
    public static Wave Of(double seconds, Func<float, float> at)
    {
        var wave = new Wave(seconds);
        for (var i = 0; i < wave.Samples.Length; i++)
            wave.Samples[i] = at(i / (float)Rate);
        return wave;
    }

    /// <summary>Even hiss. The same seed gives the same hiss.</summary>
    public static Wave Noise(double seconds, int seed)
    {
        var random = new Random(seed);
        return Of(seconds, _ => random.NextSingle() * 2 - 1);
    }

    /// <summary>A tone whose pitch and loudness follow the time.</summary>
    public static Wave Tone(
        double seconds,
        Func<float, float> frequency,
        Func<float, float> loudness
    )
    {
        var phase = 0f;
        return Of(
            seconds,
            t =>
            {
                phase += frequency(t) / Rate;
                phase -= MathF.Floor(phase);
                return MathF.Sin(phase * MathF.Tau) * loudness(t);
            }
        );
    }

    /// <summary>
    /// What a struck or plucked thing rings with: pure tones that each die away in their own time. Wood, strings, cups
    /// and pans differ in nothing else.
    /// </summary>
    public static Wave Struck(double seconds, params ReadOnlySpan<Mode> modes)
    {
        var wave = new Wave(seconds);
        foreach (var (frequency, ring, volume) in modes)
        {
            // Above, it would only hiss.
            if (frequency > Rate / 4f)
                continue;
            var angle = Math.Tau * frequency / Rate;
            var decay = Math.Exp(-1 / (ring * Rate));
            var (turn, shrink) = (2 * decay * Math.Cos(angle), decay * decay);
            double before = 0,
                now = volume * Math.Sin(angle);
            // Until it has fallen by 80 dB.
            var length = Math.Min(wave.Samples.Length, (int)(ring * 9.2f * Rate));
            for (var i = 0; i < length; i++)
            {
                wave.Samples[i] += (float)before;
                (before, now) = (now, turn * now - shrink * before);
            }
        }
        return wave;
    }

    public Wave Shape(Func<float, float> loudness)
    {
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] *= loudness(i / (float)Rate);
        return this;
    }

    /// <summary>Brings the highest peak to 1, so that sounds made in different ways can be mixed by volume.</summary>
    public Wave Full()
    {
        var peak = 0f;
        foreach (var sample in Samples)
            peak = MathF.Max(peak, MathF.Abs(sample));
        return peak == 0 ? this : Times(1 / peak);
    }

    public Wave Times(float volume)
    {
        foreach (ref var sample in Samples.AsSpan())
            sample *= volume;
        return this;
    }

    /// <summary>Takes away what is higher: two gentle poles, 12 dB an octave.</summary>
    public Wave LowPass(float frequency) => LowPass(_ => frequency);

    public Wave LowPass(Func<float, float> frequency)
    {
        float first = 0,
            second = 0;
        for (var i = 0; i < Samples.Length; i++)
        {
            var share = 1 - MathF.Exp(-MathF.Tau * frequency(i / (float)Rate) / Rate);
            first += (Samples[i] - first) * share;
            second += (first - second) * share;
            Samples[i] = second;
        }
        return this;
    }

    /// <summary>Takes away what is lower.</summary>
    public Wave HighPass(float frequency)
    {
        var share = 1 - MathF.Exp(-MathF.Tau * frequency / Rate);
        var low = 0f;
        for (var i = 0; i < Samples.Length; i++)
        {
            low += (Samples[i] - low) * share;
            Samples[i] -= low;
        }
        return this;
    }

    /// <summary>Adds another sound, starting at a second of this one; what sticks out is cut off.</summary>
    public Wave Add(Wave other, double at = 0, float volume = 1)
    {
        var start = (int)(at * Rate);
        for (var i = 0; i < other.Samples.Length && start + i < Samples.Length; i++)
            if (start + i >= 0)
                Samples[start + i] += other.Samples[i] * volume;
        return this;
    }

    /// <summary>Adds a sound whose end runs on at the beginning, for loops without a seam.</summary>
    public Wave AddRound(Wave other, double at, float volume = 1)
    {
        var length = Samples.Length;
        var place = ((int)(at * Rate) % length + length) % length;
        for (var from = 0; from < other.Samples.Length; place = 0)
        {
            var count = Math.Min(other.Samples.Length - from, length - place);
            Mix(other.Samples.AsSpan(from, count), Samples.AsSpan(place, count), volume);
            from += count;
        }
        return this;
    }

    // Thousands of notes make a tune: eight samples at once.
    private static void Mix(ReadOnlySpan<float> from, Span<float> to, float volume)
    {
        var i = 0;
        for (; i <= to.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(to[i..]) + new Vector<float>(from[i..]) * volume).CopyTo(to[i..]);
        for (; i < to.Length; i++)
            to[i] += from[i] * volume;
    }

    /// <summary>Softens first and last moment, so that neither clicks.</summary>
    public Wave Soft(float inSeconds = 0.002f, float outSeconds = 0.02f)
    {
        var (begins, ends) = ((int)(inSeconds * Rate), (int)(outSeconds * Rate));
        for (var i = 0; i < Math.Min(begins, Samples.Length); i++)
            Samples[i] *= (float)i / begins;
        for (var i = 0; i < Math.Min(ends, Samples.Length); i++)
            Samples[^(i + 1)] *= (float)i / ends;
        return this;
    }

    /// <summary>Blends the end into the beginning: a stretch of hiss or bubbling becomes a loop.</summary>
    public Wave Loop(double blendSeconds)
    {
        var blend = (int)(blendSeconds * Rate);
        var loop = new Wave(Samples.Length - blend);
        Array.Copy(Samples, loop.Samples, loop.Samples.Length);
        for (var i = 0; i < blend; i++)
        {
            // Equal power: noise keeps its loudness through the blend.
            var angle = MathF.PI / 2 * i / blend;
            loop.Samples[i] =
                Samples[i] * MathF.Sin(angle) + Samples[loop.Samples.Length + i] * MathF.Cos(angle);
        }
        return loop;
    }
}

/// <summary>One tone of a ringing thing: hertz, seconds until a third is left, and how loud it begins.</summary>
public readonly record struct Mode(float Frequency, float Ring, float Volume = 1);
