namespace Saucepan.Engine.Sounds;

/// <summary>Writes sound so that other programs can play and measure it.</summary>
public static class WaveFile
{
    /// <param name="stereo">Left and right one after the other, from −1 to 1.</param>
    public static void Write(string path, ReadOnlySpan<float> stereo)
    {
        const int channels = 2;
        const int bytes = 2;
        var size = stereo.Length * bytes;
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(SoundClip.Rate);
        writer.Write(SoundClip.Rate * channels * bytes);
        writer.Write((short)(channels * bytes));
        writer.Write((short)(bytes * 8));
        writer.Write("data"u8);
        writer.Write(size);
        foreach (var sample in stereo)
            writer.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}
