using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>One stroke. Each take sounds a little different, as no two strokes of a hand are alike.</summary>
public delegate Wave Drum(int take);

/// <summary>Rhythm from the kitchen drawer.</summary>
public static class Drums
{
    /// <summary>A box struck with the palm.</summary>
    public static Wave Cajon(int take) =>
        Wave.Tone(0.4, t => 64 + 45 * MathF.Exp(-t * 50), Fade(0.09f, 0.004f))
            .Add(Wave.Struck(0.2, new Mode(190, 0.03f)), volume: 0.2f)
            .Add(Wave.Noise(0.05, 30 + take).LowPass(700).Shape(Fade(0.01f)), volume: 0.6f)
            .Soft()
            .Full();

    /// <summary>The same box, tapped at its edge with the fingers.</summary>
    public static Wave Tap(int take) =>
        Wave.Struck(0.2, new(330, 0.02f), new(610 + take * 15, 0.012f, 0.5f))
            .Add(
                Wave.Noise(0.1, 40 + take).HighPass(900).LowPass(3500).Shape(Fade(0.014f)),
                volume: 0.9f
            )
            .Soft()
            .Full();

    /// <summary>A brush on a tin lid.</summary>
    public static Wave Brush(int take) =>
        Wave.Noise(0.22, 50 + take)
            .HighPass(1400)
            .LowPass(4800)
            .Shape(Fade(0.045f, 0.008f))
            .Soft()
            .Full();

    /// <summary>Rice in a jar.</summary>
    public static Wave Shaker(int take) =>
        Wave.Noise(0.12, 60 + take)
            .HighPass(3500)
            .LowPass(6000)
            .Shape(Fade(0.02f, 0.014f))
            .Soft()
            .Full();

    /// <summary>Two wooden spoons.</summary>
    public static Wave Spoons(int take) =>
        Wave.Struck(0.15, new(870 + take * 9, 0.016f), new(1330 + take * 14, 0.01f, 0.5f))
            .Soft(0.0008f)
            .Full();
}
