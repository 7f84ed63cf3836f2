using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>
/// Water, sauce and hot fat. What one hears of a liquid is the air in it: every bubble rings, and a pot or a jug is
/// thousands of them.
/// </summary>
public static class Liquids
{
    /// <summary>One bubble, by its radius in millimetres: small ones are high and short. It slides up as it opens.</summary>
    public static Wave Bubble(float radius, float rise = 0.1f)
    {
        var frequency = 3000 / radius;
        var decay = 130 / radius + 227 * MathF.Pow(radius, -1.5f);
        return Wave.Tone(
                7 / decay,
                t => frequency * (1 + rise * decay * t),
                Fade(1 / decay, 0.4f / frequency)
            )
            .Soft(0.0005f, 0.003f);
    }

    /// <summary>A loop of a pot that simmers or boils.</summary>
    /// <param name="liveliness">0 is a bubble now and then, 1 a rolling boil.</param>
    public static Wave Boil(double seconds, float liveliness, int seed = 1)
    {
        var pot = new Wave(seconds);
        Fill(pot, 8 + 70 * liveliness, smallest: 3.5f, largest: 13, seed);
        var steam = Wave.Noise(seconds + 0.5, seed).HighPass(300).LowPass(1800).Loop(0.5);
        return pot.Add(steam, volume: 0.02f + 0.06f * liveliness);
    }

    /// <summary>A loop of something poured.</summary>
    /// <param name="thickness">0 is water; 1 a sauce that glugs.</param>
    public static Wave Pour(double seconds, float thickness, int seed = 1)
    {
        var stream = new Wave(seconds);
        Fill(
            stream,
            perSecond: 220 - 200 * thickness,
            smallest: 0.8f + 4 * thickness,
            largest: 5 + 11 * thickness,
            seed
        );
        var splash = Wave.Noise(seconds + 0.5, seed)
            .HighPass(500)
            .LowPass(4500 - 3500 * thickness)
            .Loop(0.5);
        return stream.Add(splash, volume: 0.12f * (1 - 0.8f * thickness));
    }

    /// <summary>A loop of food in hot fat: a soft hiss that never stands still, full of small cracks.</summary>
    public static Wave Sizzle(double seconds, float liveliness, int seed = 1)
    {
        var random = new Random(seed);
        // The hiss swells and sinks as water meets the fat; whole waves fit into the loop.
        var hiss = Wave.Noise(seconds + 0.5, seed)
            .HighPass(1800)
            .LowPass(6500)
            .Loop(0.5)
            .Shape(t =>
                0.22f
                + 0.05f
                    * MathF.Sin(MathF.Tau * MathF.Round(3 * (float)seconds) * t / (float)seconds)
                + 0.04f
                    * MathF.Sin(MathF.Tau * MathF.Round(7 * (float)seconds) * t / (float)seconds)
            );
        for (var t = 0.0; t < seconds; t += Wait(random, 30 + 90 * liveliness))
        {
            var size = MathF.Pow(random.NextSingle(), 4);
            hiss.AddRound(
                Wave.Struck(0.02, new Mode(4200 - 2800 * size, 0.0005f + 0.001f * size)),
                t,
                0.25f + 0.9f * size
            );
        }
        return hiss;
    }

    private static void Fill(Wave loop, float perSecond, float smallest, float largest, int seed)
    {
        var random = new Random(seed);
        for (var t = 0.0; t < loop.Seconds; t += Wait(random, perSecond))
        {
            // Many small ones to each large one.
            var radius =
                smallest * MathF.Pow(largest / smallest, MathF.Pow(random.NextSingle(), 1.6f));
            loop.AddRound(
                Bubble(radius, 0.05f + 0.2f * random.NextSingle()),
                t,
                (0.15f + 0.85f * random.NextSingle()) * MathF.Sqrt(radius / largest)
            );
        }
    }

    // Bubbles don't know of each other.
    private static double Wait(Random random, float perSecond) =>
        -Math.Log(1 - random.NextDouble()) / perSecond;
}
