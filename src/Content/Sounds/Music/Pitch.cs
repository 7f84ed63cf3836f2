namespace Saucepan.Content.Sounds.Music;

/// <summary>Notes as numbers: half tones, of which C4 is the sixtieth.</summary>
public static class Pitch
{
    private const string Names = "C D EF G A B";

    /// <summary>"F#4", "Bb2".</summary>
    public static int Read(ReadOnlySpan<char> name)
    {
        var (step, length) = ReadStep(name);
        return 12 * (name[length] - '0' + 1) + step;
    }

    /// <summary>A name without its octave, and how many letters it takes.</summary>
    public static (int Step, int Length) ReadStep(ReadOnlySpan<char> name)
    {
        var step = Names.IndexOf(name[0]);
        return name.Length < 2 ? (step, 1)
            : name[1] == '#' ? (step + 1, 2)
            : name[1] == 'b' ? (step - 1, 2)
            : (step, 1);
    }

    public static float Frequency(int pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12f);
}
