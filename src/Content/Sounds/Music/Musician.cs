using Saucepan.Content.Sounds.Synthesis;

namespace Saucepan.Content.Sounds.Music;

/// <summary>Somebody in the band, with an instrument and a place in the room.</summary>
public sealed class Musician
{
    private readonly Func<int, float, float, Wave> make;
    private readonly Dictionary<(int, float, float), Wave> made = [];

    /// <param name="side">From −1, left, to 1, right.</param>
    public Musician(Instrument instrument, float volume, float side = 0)
        : this(
            (pitch, seconds, force) => instrument(Pitch.Frequency(pitch), seconds, force),
            volume,
            side,
            isDrummer: false
        ) { }

    /// <summary>For a drummer a note's pitch says which of several takes is meant.</summary>
    public Musician(Drum drum, float volume, float side = 0)
        : this((take, _, _) => drum(take), volume, side, isDrummer: true) { }

    private Musician(
        Func<int, float, float, Wave> make,
        float volume,
        float side,
        bool isDrummer
    ) => (this.make, Volume, Side, IsDrummer) = (make, volume, side, isDrummer);

    public float Volume { get; }

    public float Side { get; }

    public bool IsDrummer { get; }

    /// <summary>The sound of a note. Most come up again and again.</summary>
    internal Wave Sound(Note note, double beatSeconds)
    {
        var seconds = (float)(note.Beats * beatSeconds);
        // Few shades of force, or hardly any note would be like another.
        var force = MathF.Round(note.Force * 4) / 4;
        if (!made.TryGetValue((note.Pitch, seconds, force), out var sound))
            made[(note.Pitch, seconds, force)] = sound = make(note.Pitch, seconds, force);
        return sound;
    }
}
