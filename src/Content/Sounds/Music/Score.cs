using System.Globalization;

namespace Saucepan.Content.Sounds.Music;

/// <summary>
/// A piece of music on paper. It is written section by section: first the harmony, one chord a bar or two joined by a
/// comma, then what everybody plays to it. It runs in a circle.
/// </summary>
/// <param name="swing">How much later the second half of each beat comes, as a share of the beat.</param>
public sealed class Score(float beatsPerMinute, float swing = 0)
{
    private const int BarBeats = 4;

    private readonly List<Note> notes = [];
    private readonly List<(double Beat, Chord Chord)> harmony = [];
    private int firstChord;
    private double start;

    public double BeatSeconds { get; } = 60 / beatsPerMinute;

    public float Swing { get; } = swing;

    public double Beats { get; private set; }

    public IReadOnlyList<Note> Notes => notes;

    public Score Section(string bars)
    {
        (firstChord, start) = (harmony.Count, Beats);
        foreach (var bar in bars.Split(' '))
        {
            var chords = bar.Split(',');
            foreach (var chord in chords)
            {
                harmony.Add((Beats, Chord.Read(chord)));
                Beats += (double)BarBeats / chords.Length;
            }
        }
        return this;
    }

    public Chord ChordAt(double beat) => harmony.FindLast(change => change.Beat <= beat).Chord;

    /// <summary>
    /// A tune: notes with their lengths in beats, "C5:1.5 E5:.5", a dash for silence, "C4+E4:2" for two at once. It must
    /// fill the section, bar by bar.
    /// </summary>
    public Score Play(Musician musician, string tune, float force = 1)
    {
        var beat = start;
        var bars = tune.Split('|');
        for (var bar = 0; bar < bars.Length; bar++)
        {
            foreach (
                var word in bars[bar].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            )
            {
                var cut = word.IndexOf(':');
                var length = double.Parse(word[(cut + 1)..], CultureInfo.InvariantCulture);
                if (word[0] != '-')
                    foreach (var name in word[..cut].Split('+'))
                        notes.Add(new(musician, beat, length, Pitch.Read(name), force));
                beat += length;
            }
            if (beat != start + (bar + 1) * BarBeats)
                throw new FormatException($"Bar {bar + 1} has a wrong length: {bars[bar].Trim()}");
        }
        return beat == Beats
            ? this
            : throw new FormatException($"{bars.Length} bars don't fill it");
    }

    /// <summary>
    /// The chords, by a pattern of eighths for each bar: 'x' is a short stroke across the strings, 'o' rings on, and a
    /// number plucks one string, 1 being the lowest.
    /// </summary>
    public Score Strum(Musician musician, string pattern)
    {
        foreach (var (beat, chord, _, step, length) in Steps(pattern))
        {
            var grip = chord.Grip();
            // Until the hand changes its grip.
            var ring = Math.Min(1.5, 2 - beat % 2);
            if (char.IsAsciiDigit(step))
            {
                notes.Add(new(musician, beat, ring, grip[step - '1']));
                continue;
            }
            // The hand goes down on the beat, and lightly up between.
            var isDown = beat % 1 == 0;
            for (var i = 0; i < grip.Length; i++)
                notes.Add(
                    new(
                        musician,
                        beat,
                        step == 'x' ? 0.35 : length,
                        grip[isDown ? i : ^(i + 1)],
                        isDown ? 1 : 0.8f,
                        Late: i * 0.011f
                    )
                );
        }
        return this;
    }

    /// <summary>
    /// The bass, by a pattern of eighths for each bar: '1', '3' and '5' are tones of the chord, and 'a' leads over to the
    /// next one.
    /// </summary>
    public Score Bass(Musician musician, string pattern)
    {
        foreach (var (beat, chord, next, step, length) in Steps(pattern))
            notes.Add(
                new(
                    musician,
                    beat,
                    length * 0.92,
                    step == 'a' ? chord.LeadTo(next) : chord.Bass((step - '1') / 2)
                )
            );
        return this;
    }

    /// <summary>A rhythm in eighths, over and over: 'x' strikes, 'X' strikes harder.</summary>
    public Score Beat(Musician drummer, string pattern)
    {
        pattern = pattern.Replace(" ", "");
        for (var i = 0; start + i * 0.5 < Beats; i++)
            if (pattern[i % pattern.Length] is ('x' or 'X') and var step)
                notes.Add(
                    new(drummer, start + i * 0.5, 0.5, Pitch: i * 7 % 3, step == 'X' ? 1 : 0.6f)
                );
        return this;
    }

    /// <summary>
    /// Lays a bar's pattern over the section's chords; one that has half a bar gets the pattern's beginning and end.
    /// </summary>
    private IEnumerable<(double Beat, Chord Chord, Chord Next, char Step, double Length)> Steps(
        string pattern
    )
    {
        for (var i = firstChord; i < harmony.Count; i++)
        {
            var (beat, chord) = harmony[i];
            var end = i + 1 < harmony.Count ? harmony[i + 1].Beat : Beats;
            // After the last section comes the first again.
            var next = harmony[(i + 1) % harmony.Count].Chord;
            var steps = end - beat == BarBeats ? pattern : pattern[..2] + pattern[^2..];
            for (var at = 0; at < steps.Length; at++)
            {
                if (steps[at] == '.')
                    continue;
                var rest = steps[(at + 1)..].TakeWhile(static step => step == '.').Count();
                yield return (beat + at * 0.5, chord, next, steps[at], (1 + rest) * 0.5);
            }
        }
    }
}
