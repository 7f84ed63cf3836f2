using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>How loud a sound seems to people, in LUFS, after ITU-R BS.1770: highs count more, and lows less.</summary>
public static class Loudness
{
    /// <summary>On the whole; silent stretches don't count.</summary>
    public static float Of(ReadOnlySpan<float> stereo)
    {
        var loud = PowersOf(stereo).Where(power => Lufs(power) > -70).ToArray();
        if (loud.Length == 0)
            return float.NegativeInfinity;
        var gate = Lufs(loud.Average()) - 10;
        return (float)Lufs(loud.Where(power => Lufs(power) > gate).Average());
    }

    /// <summary>During its loudest 0.4 seconds: what startles, however quietly it dies away.</summary>
    public static float LoudestOf(ReadOnlySpan<float> stereo) =>
        (float)Lufs(PowersOf(stereo).Max());

    /// <summary>Of blocks of 0.4 seconds that overlap by three quarters; a shorter sound is one block.</summary>
    private static List<double> PowersOf(ReadOnlySpan<float> stereo)
    {
        var (left, right) = (Weigh(stereo, 0), Weigh(stereo, 1));
        var quarter = Math.Max(1, Math.Min((int)(0.4 * SoundClip.Rate), left.Length) / 4);
        var quarters = new double[left.Length / quarter];
        for (var i = 0; i < quarters.Length * quarter; i++)
            quarters[i / quarter] += left[i] * left[i] + right[i] * right[i];
        var powers = new List<double>();
        for (var i = 0; i + 4 <= quarters.Length; i++)
            powers.Add(
                (quarters[i] + quarters[i + 1] + quarters[i + 2] + quarters[i + 3]) / (4 * quarter)
            );
        return powers;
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
