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

    public Wave Shape(Func<float, float> loudness)
    {
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] *= loudness(i / (float)Rate);
        return this;
    }

    /// <summary>Brings the highest peak to 1, so that sounds made in different ways can be mixed by volume.</summary>
    public Wave Full()
    {
        var peak = Samples.Max(MathF.Abs);
        return peak == 0 ? this : Times(1 / peak);
    }

    public Wave Times(float volume) => Shape(_ => volume);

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

    /// <summary>Rings at one frequency, like a bowl that is struck with the sound.</summary>
    public Wave Ring(float frequency, float seconds)
    {
        var decay = MathF.Exp(-1 / (seconds * Rate));
        var a = 2 * decay * MathF.Cos(MathF.Tau * frequency / Rate);
        var b = -decay * decay;
        var gain = 1 - decay;
        float last = 0,
            before = 0;
        for (var i = 0; i < Samples.Length; i++)
        {
            var now = Samples[i] * gain + a * last + b * before;
            (before, last) = (last, now);
            Samples[i] = now;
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
        var place = (int)(at * Rate) % Samples.Length;
        foreach (var sample in other.Samples)
        {
            Samples[place] += sample * volume;
            if (++place == Samples.Length)
                place = 0;
        }
        return this;
    }

    /// <summary>Softens first and last moment, so that neither clicks.</summary>
    public Wave Soft(float inSeconds = 0.002f, float outSeconds = 0.02f)
    {
        var total = (float)Seconds;
        return Shape(t => MathF.Min(1, MathF.Min(t / inSeconds, (total - t) / outSeconds)));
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
