namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>Hands at work: knives, wood, plates, cloth. The shared strokes behind what cooking sounds like.</summary>
public static class Noises
{
    /// <summary>A knife through food onto the board.</summary>
    /// <param name="crispness">0 is a soft cheese, 1 a fresh carrot.</param>
    /// <param name="size">1 is what fits into a hand.</param>
    public static Wave Cut(float crispness, float size = 1, int seed = 1)
    {
        var random = new Random(seed);
        var cut = new Wave(0.35);
        // Crisp food doesn't part, it breaks: cell by cell, and all at once in the end.
        var bite = 0.05f + 0.03f * size;
        for (var crack = 0; crack < 4 + 14 * crispness; crack++)
        {
            var at = bite * MathF.Sqrt(random.NextSingle());
            cut.Add(
                Wave.Struck(
                    0.03,
                    new((900 + 2100 * random.NextSingle()) / MathF.Sqrt(size), 0.0015f),
                    new(420 / size, 0.006f, 0.5f)
                ),
                at,
                crispness * (0.2f + 0.5f * at / bite)
            );
        }
        var slide = Wave.Noise(bite, seed)
            .HighPass(500)
            .LowPass(1500 + 2000 * crispness)
            .Shape(t => MathF.Sin(MathF.PI * MathF.Min(1, t / bite)));
        return cut.Add(slide, volume: 0.35f).Add(Knock(210 / MathF.Sqrt(size)), bite, 0.8f).Soft();
    }

    /// <summary>Something lands on wood.</summary>
    public static Wave Knock(float frequency) =>
        Wave.Struck(
                0.3,
                new(frequency, 0.035f),
                new(frequency * 1.6f, 0.02f, 0.35f),
                new(frequency * 2.7f, 0.012f, 0.3f),
                new(frequency * 5.1f, 0.005f, 0.15f)
            )
            .Soft(0.001f);

    /// <summary>A plate or bowl is touched: short, with a hint of glaze.</summary>
    public static Wave Clink(float frequency) =>
        Wave.Struck(
                0.5,
                new(frequency, 0.07f),
                new(frequency * 1.006f, 0.09f, 0.5f),
                new(frequency * 2.32f, 0.045f, 0.3f),
                new(frequency * 4.1f, 0.018f, 0.1f),
                new(frequency / 4, 0.03f, 0.4f)
            )
            .Soft(0.001f);

    /// <summary>A loop of cloth or sponge going to and fro over something wet.</summary>
    public static Wave Wipe(double seconds, int seed = 1)
    {
        var strokes = MathF.Round((float)seconds * 2.5f) / (float)seconds;
        return Wave.Noise(seconds + 0.2, seed)
            .HighPass(600)
            .LowPass(t => 1500 + 700 * MathF.Sin(t * MathF.Tau * strokes))
            .Loop(0.2)
            .Shape(t => 0.55f + 0.45f * MathF.Sin(t * MathF.Tau * strokes));
    }

    /// <summary>Air moved by a panel or a page.</summary>
    public static Wave Swish(float seconds, float from, float to, int seed = 1) =>
        Wave.Noise(seconds, seed)
            .LowPass(t => from + (to - from) * t / seconds)
            .HighPass(250)
            .Shape(t => MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(t / seconds, 0, 1)), 1.5f))
            .Soft();
}
