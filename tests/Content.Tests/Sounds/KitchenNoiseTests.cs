using Saucepan.Content.Sounds.Synthesis;

namespace Saucepan.Content.Tests.Sounds;

/// <summary>Nobody listens to a test, but what one would hear can be measured: how high a sound lies, and how even.</summary>
public class KitchenNoiseTests
{
    [Fact]
    public void Every_noise_lies_where_the_ear_expects_it()
    {
        Assert.True(Height(Liquids.Sizzle(2, 0.5f)) > 2500);
        Assert.InRange(Height(Liquids.Boil(2, 0.5f)), 200, 900);
        // Sauce glugs, water splashes.
        Assert.True(Height(Liquids.Pour(2, thickness: 1)) < Height(Liquids.Pour(2, 0)) / 2);
        // Crisp food cracks, soft food gives way.
        Assert.True(Height(Noises.Cut(crispness: 1)) > 1.5f * Height(Noises.Cut(0)));
        Assert.True(Height(Noises.Knock(200)) < 400);
    }

    /// <summary>How many times a second the curve goes up through its middle: a plain measure of pitch.</summary>
    private static float Height(Wave wave)
    {
        // Weighed by loudness, so that a quiet rest doesn't count.
        double steps = 0,
            size = 0;
        for (var i = 1; i < wave.Samples.Length; i++)
        {
            steps += Math.Pow(wave.Samples[i] - wave.Samples[i - 1], 2);
            size += Math.Pow(wave.Samples[i], 2);
        }
        return (float)(Math.Sqrt(steps / size) * Wave.Rate / Math.Tau);
    }
}
