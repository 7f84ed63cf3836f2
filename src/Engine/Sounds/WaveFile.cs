namespace Saucepan.Engine.Sounds;

/// <summary>Writes sound so that other programs can play and measure it, as it comes.</summary>
public sealed class WaveFile : IDisposable
{
    private const int Channels = 2;
    private const int Bytes = 2;
    private const int HeadSize = 44;

    private readonly BinaryWriter writer;

    public WaveFile(string path)
    {
        writer = new BinaryWriter(File.Create(path));
        WriteHead();
    }

    /// <param name="stereo">Left and right one after the other, from −1 to 1.</param>
    public void Write(ReadOnlySpan<float> stereo)
    {
        foreach (var sample in stereo)
            writer.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    /// <summary>Only now the file can say how long it is.</summary>
    public void Dispose()
    {
        writer.Seek(0, SeekOrigin.Begin);
        WriteHead();
        writer.Dispose();
    }

    private void WriteHead()
    {
        var size = (int)Math.Max(0, writer.BaseStream.Length - HeadSize);
        writer.Write("RIFF"u8);
        writer.Write(HeadSize - 8 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)Channels);
        writer.Write(SoundClip.Rate);
        writer.Write(SoundClip.Rate * Channels * Bytes);
        writer.Write((short)(Channels * Bytes));
        writer.Write((short)(Bytes * 8));
        writer.Write("data"u8);
        writer.Write(size);
    }
}
