using System.Globalization;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>
/// A piece of music that runs in a circle: what still rings at its end is heard at its beginning, so the loop has no
/// seam. Parts are written as notes with lengths in beats: "C5:1 E5:.5 -:.5", a dash for silence, "C4+E4+G4:2" for
/// chords.
/// </summary>
public sealed class Tune
{
    private readonly double beatSeconds;
    private readonly float swing;
    private readonly Wave left;
    private readonly Wave right;

    /// <param name="swing">How late the second half of each beat comes, as a share of the beat.</param>
    public Tune(float beatsPerMinute, int beats, float swing = 0)
    {
        beatSeconds = 60 / beatsPerMinute;
        this.swing = swing;
        left = new Wave(beats * beatSeconds);
        right = new Wave(beats * beatSeconds);
    }

    /// <param name="side">From −1, left, to 1, right.</param>
    public Tune Play(
        Instrument instrument,
        string notes,
        float volume,
        float side = 0,
        double fromBeat = 0
    )
    {
        var beat = fromBeat;
        var made = new Dictionary<(float, float), Wave>();
        foreach (var word in notes.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|")
                continue;
            var cut = word.IndexOf(':');
            var length = double.Parse(word[(cut + 1)..], CultureInfo.InvariantCulture);
            if (word[0] != '-')
            {
                var names = word[..cut].Split('+');
                for (var i = 0; i < names.Length; i++)
                {
                    var key = (Pitch(names[i]), (float)(length * beatSeconds));
                    if (!made.TryGetValue(key, out var note))
                        made[key] = note = instrument(key.Item1, key.Item2);
                    // A thumb reaches the strings one after the other.
                    Place(note, Time(beat) + i * 0.012, volume * Accent(beat), side);
                }
            }
            beat += length;
        }
        return this;
    }

    /// <summary>A rhythm: 'x' strikes, 'X' strikes harder, anything else rests. It repeats to the end.</summary>
    public Tune Beat(Wave drum, string steps, double stepBeats, float volume, float side = 0)
    {
        steps = steps.Replace(" ", "");
        var total = (int)Math.Round(left.Seconds / beatSeconds / stepBeats);
        for (var i = 0; i < total; i++)
        {
            var step = steps[i % steps.Length];
            if (step is 'x' or 'X')
                Place(drum, Time(i * stepBeats), step == 'X' ? volume : volume * 0.6f, side);
        }
        return this;
    }

    /// <summary>The finished loop, in a small wooden room, at a given loudness.</summary>
    public SoundClip Finish(float loudness)
    {
        Room(left, 0);
        Room(right, 1);
        return Master.Stereo(left, right, loudness);
    }

    private static float Pitch(string name)
    {
        var steps = "C D EF G A B".IndexOf(name[0]);
        var at = 1;
        if (name[at] == '#')
            (steps, at) = (steps + 1, at + 1);
        else if (name[at] == 'b')
            (steps, at) = (steps - 1, at + 1);
        var octave = name[at] - '0';
        return 440 * MathF.Pow(2, (steps - 9) / 12f + octave - 4);
    }

    // Players lean on the first beat of the bar.
    private static float Accent(double beat) =>
        beat % 4 < 0.01 ? 1.1f
        : beat % 1 < 0.01 ? 1
        : 0.88f;

    private double Time(double beat)
    {
        var whole = Math.Floor(beat);
        var part = beat - whole;
        var late = part < 0.5 ? part * (1 + 2 * swing) : part + swing * 2 * (1 - part);
        return (whole + late) * beatSeconds;
    }

    private void Place(Wave sound, double at, float volume, float side)
    {
        left.AddRound(sound, at, volume * MathF.Min(1, 1 - side * 0.6f));
        right.AddRound(sound, at, volume * MathF.Min(1, 1 + side * 0.6f));
    }

    private static void Room(Wave wave, int ear)
    {
        double[][] walls =
        [
            [0.0137, 0.0213, 0.0331, 0.0457, 0.0619, 0.0811],
            [0.0151, 0.0199, 0.0347, 0.0433, 0.0641, 0.0787],
        ];
        var dry = new Wave(wave.Samples.Length);
        wave.Samples.CopyTo(dry.Samples, 0);
        dry.LowPass(3200).HighPass(180);
        var volume = 0.2f;
        foreach (var distance in walls[ear])
        {
            wave.AddRound(dry, distance, volume);
            volume *= 0.8f;
        }
    }
}
