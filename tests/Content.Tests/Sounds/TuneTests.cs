/*
 * Checks the scores of two tunes for harmony, and their played sound for its balance of lows and
 * highs. The table hands each test a name for its message and a function, so each run writes a
 * score of its own. Two tests read only the notes and leave out the drummers; the last plays the
 * score and filters the result.
 */
using Saucepan.Content.Sounds.Music;
using Saucepan.Content.Sounds.Synthesis;

namespace Saucepan.Content.Tests.Sounds;

public class TuneTests
{
    public static readonly TheoryData<string, Func<Score>> Tunes = new()
    {
        { "dining", DiningTune.Write },
        { "cooking", CookingTune.Write },
    };

    /// <summary>Between the strong beats a tune may wander; on them everybody has to agree.</summary>
    [Theory]
    [MemberData(nameof(Tunes))]
    public void On_strong_beats_everybody_plays_the_chord(string name, Func<Score> write)
    {
        var score = write();
        // Only the start of a note counts: one that begins at beat 1.5 and sounds on over beat 2
        // is let through.
        var wrong = score
            .Notes.Where(note => !note.Musician.IsDrummer && note.Beat % 2 == 0)
            .Where(note => !score.ChordAt(note.Beat).Has(note.Pitch));
        Assert.True(!wrong.Any(), $"{name}: {string.Join(", ", wrong.Select(Place))}");
    }

    [Theory]
    [MemberData(nameof(Tunes))]
    public void No_two_notes_rub_against_each_other_for_a_beat(string name, Func<Score> write)
    {
        var notes = write().Notes.Where(note => !note.Musician.IsDrummer).ToArray();
        // Pairs a note with those that begin while it sounds. Pitches 60 and 61 rub, and so do 60
        // and 71, or 60 and 73 an octave further.
        var rubbing =
            from first in notes
            from second in notes
            where second.Beat >= first.Beat && second.Beat < first.Beat + first.Beats
            where Math.Abs(first.Pitch - second.Pitch) % 12 is 1 or 11
            where Math.Min(End(first), End(second)) - second.Beat >= 0.9
            select $"{Place(first)} and {Place(second)}";
        Assert.True(!rubbing.Any(), $"{name}: {string.Join(", ", rubbing)}");
    }

    /// <summary>A laptop plays nothing below 200 Hz, and without highs the rest sounds dull.</summary>
    [Theory]
    [MemberData(nameof(Tunes))]
    public void Small_loudspeakers_get_most_of_it_and_some_sparkle(string name, Func<Score> write)
    {
        var stereo = Performance.Play(write()).ToSamples();
        var (lows, highs) = (
            Share(wave => wave.LowPass(200)),
            Share(wave => wave.HighPass(2000).HighPass(2000))
        );
        Assert.True(lows < .2f && highs > .02f, $"{name}: {lows:P1} lows, {highs:P1} highs");

        float Share(Func<Wave, Wave> filter)
        {
            // Left and right samples take turns, so the even ones give the left side, which is
            // measured alone.
            var left = new Wave(stereo.Length / 2);
            for (var i = 0; i < left.Samples.Length; i++)
                left.Samples[i] = stereo[2 * i];
            var whole = left.Samples.Sum(sample => sample * sample);
            return filter(left).Samples.Sum(sample => sample * sample) / whole;
        }
    }

    private static double End(Note note) => note.Beat + note.Beats;

    /// <summary>
    /// Counts from one, as musicians do: beat 5 is bar 2 at 2.
    /// </summary>
    private static string Place(Note note) =>
        $"{note.Pitch} in bar {(int)note.Beat / 4 + 1} at {note.Beat % 4 + 1}";
}
