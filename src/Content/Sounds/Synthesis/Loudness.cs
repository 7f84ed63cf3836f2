using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>
/// How loud a sound seems to people, in LUFS, after ITU-R BS.1770: highs count more, lows less, and silent stretches
/// not at all.
/// </summary>
public static class Loudness
{
    public static float Of(ReadOnlySpan<float> stereo)
    {
        var heard = new float[2][];
        for (var ear = 0; ear < 2; ear++)
            heard[ear] = Weigh(stereo, ear);
        var block = Math.Min((int)(0.4 * SoundClip.Rate), heard[0].Length);
        var powers = new List<double>();
        for (var start = 0; start + block <= heard[0].Length; start += Math.Max(1, block / 4))
        {
            double sum = 0;
            for (var i = start; i < start + block; i++)
                sum += heard[0][i] * heard[0][i] + heard[1][i] * heard[1][i];
            powers.Add(sum / block);
        }
        var loud = powers.Where(power => Lufs(power) > -70).ToArray();
        if (loud.Length == 0)
            return float.NegativeInfinity;
        var gate = Lufs(loud.Average()) - 10;
        return (float)Lufs(loud.Where(power => Lufs(power) > gate).Average());
    }

    private static double Lufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-20);

    private static float[] Weigh(ReadOnlySpan<float> stereo, int ear)
    {
        var heard = new float[stereo.Length / 2];
        for (var i = 0; i < heard.Length; i++)
            heard[i] = stereo[i * 2 + ear];
        // A shelf that lifts the highs by 4 dB, then a cut of the lowest lows; both for 44,100 moments a second.
        Filter(heard, 1.5308412, -2.6509799, 1.1690791, -1.6636551, 0.7125954);
        Filter(heard, 1, -2, 1, -1.9891696, 0.9891990);
        return heard;
    }

    private static void Filter(
        float[] samples,
        double b0,
        double b1,
        double b2,
        double a1,
        double a2
    )
    {
        double x1 = 0,
            x2 = 0,
            y1 = 0,
            y2 = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            double x = samples[i];
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            samples[i] = (float)y;
        }
    }
}

/// <summary>The last step of every sound: two channels at the loudness its kind has in the game.</summary>
public static class Master
{
    /// <summary>Music lies under everything else.</summary>
    public const float Music = -20;

    /// <summary>Touches, drops, buttons: clearly heard, never startling.</summary>
    public const float Effect = -18;

    /// <summary>Rare moments of joy.</summary>
    public const float Reward = -15;

    /// <summary>What goes on for long: sizzling, bubbling, the street.</summary>
    public const float Bed = -26;

    public static SoundClip Mono(Wave wave, float loudness) => Stereo(wave, wave, loudness);

    public static SoundClip Stereo(Wave left, Wave right, float loudness)
    {
        var stereo = new float[left.Samples.Length * 2];
        for (var i = 0; i < left.Samples.Length; i++)
            (stereo[i * 2], stereo[i * 2 + 1]) = (left.Samples[i], right.Samples[i]);
        var gain = MathF.Pow(10, (loudness - Loudness.Of(stereo)) / 20);
        // Short knocks have high peaks for their loudness; those keep a little room instead.
        var peak = stereo.Max(MathF.Abs);
        gain = MathF.Min(gain, 0.7f / peak);
        for (var i = 0; i < stereo.Length; i++)
            stereo[i] *= gain;
        return new SoundClip(stereo);
    }
}
