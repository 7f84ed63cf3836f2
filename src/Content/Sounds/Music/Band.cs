using System.Globalization;

namespace Saucepan.Content.Sounds.Music;

/// <summary>Writes the parts that follow from the harmony, one chord name a bar (or two, joined by a comma).</summary>
internal static class Band
{
    private static readonly string[] Names =
    [
        "C",
        "C#",
        "D",
        "D#",
        "E",
        "F",
        "F#",
        "G",
        "G#",
        "A",
        "A#",
        "B",
    ];

    /// <summary>Strings struck where the pattern says, in eighths: "..x...x." is an off-beat.</summary>
    public static string Strum(string bars, string pattern)
    {
        var part = new List<string>();
        foreach (var (chord, eighths) in Chords(bars))
        foreach (var step in pattern[..eighths])
            part.Add(step == 'x' ? Voicing(chord) + ":.5" : "-:.5");
        return string.Join(' ', part);
    }

    /// <summary>The thumb: root and fifth, with a step towards the next root.</summary>
    public static string Bass(string bars, bool walking)
    {
        var part = new List<string>();
        foreach (var (chord, eighths) in Chords(bars))
        {
            var (root, minor, _) = Read(chord);
            var third = root + (minor ? 3 : 4);
            var fifth = root + 7 > 19 ? root - 5 : root + 7;
            int[] notes = walking ? [root, third, fifth, third] : [root, fifth];
            var beats = eighths / 2.0 / (eighths == 8 ? notes.Length : notes.Length / 2.0);
            for (var i = 0; i < (eighths == 8 ? notes.Length : notes.Length / 2); i++)
                part.Add($"{Name(notes[i], 2)}:{beats.ToString(CultureInfo.InvariantCulture)}");
        }
        return string.Join(' ', part);
    }

    private static IEnumerable<(string Chord, int Eighths)> Chords(string bars)
    {
        foreach (var bar in bars.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var chords = bar.Split(',');
            foreach (var chord in chords)
                yield return (chord, 8 / chords.Length);
        }
    }

    // Close around the middle of the strings, whatever the root.
    private static string Voicing(string chord)
    {
        var (root, minor, seventh) = Read(chord);
        int[] steps = seventh ? [4, 10, 7] : [0, 4, 7];
        var notes = steps.Select(step => (root + (step == 4 && minor ? 3 : step)) % 12).Order();
        return string.Join('+', notes.Select(note => Name(note < 5 ? note + 12 : note, 3)));
    }

    private static string Name(int note, int octave) => $"{Names[note % 12]}{octave + note / 12}";

    private static (int Root, bool Minor, bool Seventh) Read(string chord)
    {
        var length = chord.Length > 1 && chord[1] == '#' ? 2 : 1;
        var kind = chord[length..];
        return (Array.IndexOf(Names, chord[..length]), kind.StartsWith('m'), kind.EndsWith('7'));
    }
}
