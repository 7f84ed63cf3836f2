namespace Saucepan.Engine.Sounds;

/// <summary>Recorded sound: stereo, 16 bits, as the loudspeakers want it.</summary>
public sealed class SoundClip
{
    public const int Rate = 44100;

    private readonly short[] samples;

    /// <summary>Takes left and right one after the other, from −1 to 1.</summary>
    public SoundClip(ReadOnlySpan<float> stereo)
    {
        samples = new short[stereo.Length];
        for (var i = 0; i < stereo.Length; i++)
            samples[i] = (short)(Math.Clamp(stereo[i], -1, 1) * short.MaxValue);
    }

    /// <summary>How many moments it has, each with a left and a right part.</summary>
    public int Length => samples.Length / 2;

    public double Seconds => (double)Length / Rate;

    internal (float Left, float Right) At(int index) =>
        (
            samples[index * 2] / (float)short.MaxValue,
            samples[index * 2 + 1] / (float)short.MaxValue
        );

    public float[] ToSamples() =>
        Array.ConvertAll(samples, static sample => sample / (float)short.MaxValue);
}
