using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds.Music;

/// <summary>
/// A score as people play it: never quite together, leaning on the first beat, swelling through each phrase. What still
/// rings at the end is heard at the beginning, so the loop has no seam.
/// </summary>
public static class Performance
{
    // Good musicians are this close to each other, in seconds.
    private const float Looseness = 0.007f;

    public static SoundClip Play(Score score)
    {
        var left = new Wave(score.Beats * score.BeatSeconds);
        var right = new Wave(score.Beats * score.BeatSeconds);
        var random = new Random(1);
        foreach (var note in score.Notes)
        {
            var played = note with { Force = note.Force * Accent(note) };
            var at =
                Seconds(score, note.Beat) + note.Late + Looseness * (random.NextSingle() * 2 - 1);
            var volume =
                note.Musician.Volume * played.Force * (0.94f + 0.12f * random.NextSingle());
            var sound = note.Musician.Sound(played, score.BeatSeconds);
            left.AddRound(sound, at, volume * MathF.Min(1, 1 - note.Musician.Side * 0.6f));
            right.AddRound(sound, at, volume * MathF.Min(1, 1 + note.Musician.Side * 0.6f));
        }
        Room.Sound(left, right);
        return Master.Stereo(left, right, Master.Music, isLong: true);
    }

    private static float Accent(Note note)
    {
        var beat =
            note.Beat % 4 == 0 ? 1.08f
            : note.Beat % 1 == 0 ? 1
            : 0.88f;
        // Four bars are a phrase, strongest a little past its middle.
        var phrase =
            0.92f + 0.14f * MathF.Sin(MathF.PI * MathF.Pow((float)(note.Beat % 16 / 16), 1.3f));
        return beat * phrase;
    }

    private static double Seconds(Score score, double beat)
    {
        var whole = Math.Floor(beat);
        var part = beat - whole;
        var late = part < 0.5 ? part * (1 + 2 * score.Swing) : part + score.Swing * 2 * (1 - part);
        return (whole + late) * score.BeatSeconds;
    }
}
