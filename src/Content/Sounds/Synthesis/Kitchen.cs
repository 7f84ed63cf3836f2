using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>What cooking sounds like: the shared strokes behind knives, pans, pots and jugs.</summary>
public static class Kitchen
{
    /// <summary>A knife through something crisp onto a board. Softer food: less crispness.</summary>
    public static Wave Cut(float crispness, float size = 1, int seed = 1)
    {
        var bite = Wave.Noise(0.09, seed)
            .HighPass(700 / size)
            .LowPass(1800 + 3200 * crispness)
            .Shape(Fade(0.014f + 0.01f * size, 0.004f));
        return new Wave(0.3)
            .Add(bite, volume: 0.5f + crispness)
            .Add(Knock(190 / size), 0.035, 0.8f)
            .Soft();
    }

    /// <summary>Something lands on wood.</summary>
    public static Wave Knock(float frequency) =>
        Wave.Tone(0.25, t => frequency * (1 + 0.25f * MathF.Exp(-t * 70)), Fade(0.035f, 0.0015f))
            .Add(Wave.Tone(0.12, _ => frequency * 2.7f, Fade(0.014f, 0.001f)), volume: 0.4f)
            .Soft(0.001f);

    /// <summary>A plate or bowl is touched: short, with a hint of glaze.</summary>
    public static Wave Clink(float frequency) =>
        Wave.Tone(0.5, _ => frequency, Fade(0.08f, 0.001f))
            .Add(Wave.Tone(0.4, _ => frequency * 2.32f, Fade(0.05f, 0.001f)), volume: 0.35f)
            .Add(Wave.Tone(0.2, _ => frequency * 4.1f, Fade(0.02f, 0.001f)), volume: 0.12f)
            .Add(Knock(frequency / 4), volume: 0.4f)
            .Soft(0.001f);

    /// <summary>A loop of hot fat: hiss with many small cracks.</summary>
    public static Wave Sizzle(double seconds, float liveliness, int seed = 1)
    {
        var random = new Random(seed);
        var hiss = Wave.Noise(seconds + 0.5, seed).HighPass(1500).LowPass(6000).Times(0.35f);
        for (var t = 0.0; t < hiss.Seconds; t += random.NextDouble() * 0.05 / liveliness)
        {
            var crack = Wave.Noise(0.012, random.Next())
                .Ring(1200 + random.NextSingle() * 2600, 0.002f)
                .Shape(Fade(0.003f, 0.0005f));
            hiss.Add(crack, t, 1.5f * random.NextSingle());
        }
        return hiss.Loop(0.5);
    }

    /// <summary>A loop of round bubbles that rise and pop; larger ones are lower.</summary>
    public static Wave Bubbles(double seconds, float perSecond, float size, int seed = 1)
    {
        var random = new Random(seed);
        var pot = new Wave(seconds);
        for (var t = 0.0; t < seconds; t += -Math.Log(1 - random.NextDouble()) / perSecond)
            pot.AddRound(
                Bubble((260 + 420 * random.NextSingle()) / size),
                t,
                0.3f + 0.7f * random.NextSingle()
            );
        return pot;
    }

    /// <summary>One bubble: a small tone that slides up as it opens.</summary>
    public static Wave Bubble(float frequency) =>
        Wave.Tone(0.12, t => frequency * (1 + 3.5f * t), Fade(0.025f, 0.006f)).Soft(0.004f);

    /// <summary>A loop of something poured; thick sauces glug lower and slower than water.</summary>
    public static Wave Pour(double seconds, float thickness, int seed = 1)
    {
        var stream = Wave.Noise(seconds + 0.5, seed)
            .HighPass(500)
            .LowPass(2600 - 1700 * thickness)
            .Times(0.4f * (1 - 0.6f * thickness))
            .Loop(0.5);
        return stream.Add(
            Bubbles(seconds, 38 - 26 * thickness, 0.8f + thickness, seed),
            volume: 0.8f
        );
    }

    /// <summary>Cloth or sponge over something wet.</summary>
    public static Wave Wipe(double seconds, int seed = 1) =>
        Wave.Noise(seconds + 0.2, seed)
            .HighPass(600)
            .LowPass(t => 1400 + 900 * MathF.Sin(t * MathF.Tau * 2.5f))
            .Shape(t => 0.6f + 0.4f * MathF.Sin(t * MathF.Tau * 2.5f))
            .Loop(0.2);

    /// <summary>Air moved by a panel or a page.</summary>
    public static Wave Swish(float seconds, float from, float to, int seed = 1) =>
        Wave.Noise(seconds, seed)
            .LowPass(t => from + (to - from) * t / seconds)
            .HighPass(250)
            .Shape(t => MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(t / seconds, 0, 1)), 1.5f))
            .Soft();
}
