using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>Rhythm from the kitchen drawer.</summary>
public static class Drums
{
    /// <summary>A box struck with the palm.</summary>
    public static Wave Cajon() =>
        Wave.Tone(0.35, t => 62 + 70 * MathF.Exp(-t * 45), Fade(0.1f))
            .Add(Wave.Noise(0.05, 3).LowPass(900).Shape(Fade(0.01f)), volume: 0.4f)
            .Soft()
            .Full();

    /// <summary>Brushes on a tin lid.</summary>
    public static Wave Brush() =>
        Wave.Noise(0.22, 4)
            .HighPass(1400)
            .LowPass(5200)
            .Shape(Fade(0.05f, 0.008f))
            .Times(0.9f)
            .Soft()
            .Full();

    /// <summary>Rice in a jar.</summary>
    public static Wave Shaker(bool strong) =>
        Wave.Noise(0.12, strong ? 5 : 6)
            .HighPass(3800)
            .LowPass(8500)
            .Shape(Fade(strong ? 0.03f : 0.018f, 0.012f))
            .Soft()
            .Full();

    /// <summary>Two wooden spoons.</summary>
    public static Wave Spoons(float pitch = 1) =>
        Wave.Tone(0.12, _ => 880 * pitch, Fade(0.018f, 0.001f))
            .Add(Wave.Tone(0.12, _ => 1330 * pitch, Fade(0.011f, 0.001f)), volume: 0.5f)
            .Soft(0.0008f)
            .Full();
}
