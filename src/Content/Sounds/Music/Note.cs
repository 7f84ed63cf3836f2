namespace Saucepan.Content.Sounds.Music;

/// <summary>One note of a score.</summary>
/// <param name="Force">1 is a friendly touch.</param>
/// <param name="Late">Seconds behind the beat.</param>
public readonly record struct Note(
    Musician Musician,
    double Beat,
    double Beats,
    int Pitch,
    float Force = 1,
    float Late = 0
);
