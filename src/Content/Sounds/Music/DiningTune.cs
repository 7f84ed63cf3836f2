/*
 * Holds the chords and melodies of the dining room's music and puts them together into a Score.
 * Chord lines and melodies are eight bars of four beats, and a melody fits only the chords it was
 * written over. Write opens six sections in turn and lays tune, accompaniment and drums upon each.
 * Stroll, Skip, SecondVoice and Fills share the Verse; the other melodies have a chord line of
 * their own.
 */
using static Saucepan.Content.Sounds.Synthesis.Drums;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Sounds.Music;

/// <summary>
/// The dining room: an easy stroll in C. The tune, an answer to it, the tune skipping along with a second voice, a look
/// out of the window, a quiet moment, and the tune once more, whistled.
/// </summary>
public static class DiningTune
{
    /// <summary>
    /// A7 brings a C# that is foreign to C, so the melodies over the sixth bar use C# as well. The
    /// seventh bar is halved between Dm7 and G7.
    /// </summary>
    private const string Verse = "C6 Am7 Dm7 G7 Em7 A7 Dm7,G7 C6";

    /// <summary>
    /// The second note comes half a beat early in the odd bars up to the fifth, which gives the
    /// stroll its sway. Rests end bars two, four and eight; Fills relies on the first two.
    /// </summary>
    private const string Stroll = """
        G5:.5 E5:1 G5:.5 A5:1 G5:1 | E5:1.5 D5:.5 C5:1 -:1 |
        F5:.5 D5:1 F5:.5 A5:1 F5:1 | D5:1.5 C5:.5 B4:1 -:1 |
        G5:.5 E5:1 G5:.5 B5:1 G5:1 | A5:1.5 G5:.5 E5:1 C#5:1 |
        D5:.5 F5:.5 A5:1 G5:.5 F5:.5 D5:1 | E5:1.5 D5:.5 C5:1 -:1
        """;

    /// <summary>
    /// Same chords as Stroll, but in running eighths. The F# in bar five is no chord tone; it only
    /// leads up to G.
    /// </summary>
    private const string Skip = """
        E5:.5 F5:.5 G5:1 C6:.5 B5:.5 A5:1 | A5:.5 G5:.5 E5:1 C5:1 -:1 |
        D5:.5 E5:.5 F5:1 A5:.5 G5:.5 F5:1 | F5:.5 E5:.5 D5:1 B4:1 -:1 |
        E5:.5 F#5:.5 G5:1 B5:.5 A5:.5 G5:1 | G5:.5 A5:.5 C#6:1 A5:1 G5:1 |
        F5:.5 A5:.5 D6:1 B5:.5 A5:.5 G5:1 | G5:.5 E5:.5 C5:1 -:2
        """;

    /// <summary>
    /// Starts away from C and comes home to it in the last bar, so the Verse can follow.
    /// </summary>
    private const string Reply = "F6 Em7 Dm7 G7 F6 Em7 Dm7,G7 C6";

    private const string Answer = """
        A5:1.5 G5:.5 F5:1 A5:1 | G5:1.5 E5:.5 B4:2 | F5:1.5 E5:.5 D5:1 F5:1 | B4:.5 D5:.5 G5:1 F5:1 D5:1 |
        A5:1.5 C6:.5 A5:1 F5:1 | G5:1.5 B5:.5 G5:1 E5:1 | F5:.5 A5:.5 D6:1 B5:.5 A5:.5 G5:1 | E5:3 -:1
        """;

    /// <summary>
    /// A plus sign strikes two notes together. They fall one beat and two and a half beats into the
    /// bar, and are taken from its chord: A and C for F6, F and B for G7. Bar seven changes pair
    /// halfway, as its chords do.
    /// </summary>
    private const string Nodding = """
        -:1 A4+C5:.5 -:1 A4+C5:.5 -:1 | -:1 G4+B4:.5 -:1 G4+B4:.5 -:1 |
        -:1 F4+A4:.5 -:1 F4+A4:.5 -:1 | -:1 F4+B4:.5 -:1 F4+B4:.5 -:1 |
        -:1 A4+C5:.5 -:1 A4+C5:.5 -:1 | -:1 G4+B4:.5 -:1 G4+B4:.5 -:1 |
        -:1 F4+A4:.5 -:1 F4+B4:.5 -:1 | -:1 G4+C5:.5 -:.5 E5:.5 G5:.5 C6:1
        """;

    private const string Window = "F6 Fm6 Em7 A7 D7 D7 Dm7 G7";

    /// <summary>
    /// The bars start on A, G#, G: a half tone lower each time, following F6, Fm6 and Em7. G# is
    /// the minor third of Fm6. F# over D7 gives way to F over Dm7 in bar seven.
    /// </summary>
    private const string Looking = """
        A5:1.5 C6:.5 A5:1 F5:1 | G#5:1.5 C6:.5 G#5:1 F5:1 |
        G5:1.5 B5:.5 G5:1 E5:1 | C#5:1 E5:1 G5:1 A5:1 |
        F#5:1.5 A5:.5 C6:1 A5:1 | F#5:1 E5:1 D5:2 |
        F5:1 A5:1 C6:1 A5:1 | B5:1.5 A5:.5 G5:1 -:1
        """;

    /// <summary>
    /// Goes under Skip and keeps to long notes, with C# over A7 and a step from F to B where bar
    /// seven turns to G7.
    /// </summary>
    private const string SecondVoice = """
        G4:3 A4:1 | G4:2 E4:2 | F4:3 G4:1 | F4:2 D4:2 |
        B4:2 G4:2 | C#5:2 A4:1 G4:1 | F4:2 B4:2 | G4:2.5 -:1.5
        """;

    private const string Quiet = "C6 F6 C6 F6 Am7 D7 Dm7 G7";

    private const string Thinking = """
        G4:3 E4:1 | A4:3 -:1 | G4:2 C5:2 | A4:3 -:1 |
        C5:2 A4:1 E4:1 | F#4:2 A4:2 | F4:2 A4:2 | B4:2 G4:1 -:1
        """;

    /// <summary>
    /// Waits two beats in the first seven bars, until Thinking's note is well under way. The last
    /// bar turns this round and climbs from G to D, leading back into the Verse.
    /// </summary>
    private const string Drops = """
        -:2 E6:.5 G6:.5 -:1 | -:2 C6:.5 F6:.5 -:1 | -:2 G6:.5 E6:.5 -:1 | -:2 D6:.5 C6:.5 -:1 |
        -:2 E6:.5 C6:.5 -:1 | -:2 F#6:.5 D6:.5 -:1 | -:2 F6:.5 A5:.5 -:1 | G5:.5 A5:.5 B5:.5 D6:.5 -:2
        """;

    /// <summary>
    /// Two notes in the one-beat rests of Stroll's second and fourth bars, and a falling figure
    /// beneath its last note.
    /// </summary>
    private const string Fills = """
        -:4 | -:3 C5:.5 E5:.5 | -:4 | -:3 G4:.5 B4:.5 |
        -:4 | -:4 | -:4 | -:2 G5:.5 E5:.5 C5:.5 -:.5
        """;

    public static Score Write()
    {
        // The second number is the loudness and side the place between the two ears. Both hold for
        // the whole tune, while force below changes a single part.
        var marimba = new Musician(Marimba, 0.34f, side: 0.12f);
        var kalimba = new Musician(Kalimba, 0.23f, side: 0.35f);
        var bells = new Musician(Glockenspiel, 0.17f, side: -0.2f);
        var ocarina = new Musician(Ocarina, 0.125f, side: 0.25f);
        var clarinet = new Musician(Clarinet, 0.11f, side: -0.3f);
        var guitar = new Musician(Guitar, 0.14f, side: -0.45f);
        var bass = new Musician(Bass, 0.115f);
        var cajon = new Musician(Cajon, 0.15f);
        var brush = new Musician(Brush, 0.24f, side: -0.2f);
        var shaker = new Musician(Shaker, 0.24f, side: 0.5f);
        // Full is three bars of light and then a busier one, so in a section of eight bars that
        // one comes as the fourth and the eighth.
        const string light = "X....x..";
        const string full = "X....x.. X....x.. X....x.. X..x.xx.";
        // Six sections of eight bars are 192 beats, about 115 seconds. Drums grow until the second
        // Verse, shrink to the brush in Window and are gone in Quiet, so that the last Verse comes
        // back full.
        return new Score(beatsPerMinute: 100, swing: 0.12f)
            .Section(Verse)
            .Play(marimba, Stroll)
            .Play(bells, Stroll, force: 0.7f)
            .Strum(guitar, "o..xo..x")
            .Bass(bass, "1...5...")
            .Beat(shaker, ".xXx")
            .Beat(cajon, light)
            .Section(Reply)
            .Play(ocarina, Answer)
            .Play(bells, Answer, force: 0.7f)
            .Play(marimba, Nodding, force: 0.7f)
            .Strum(guitar, "o......x")
            .Bass(bass, "1..35.5a")
            .Beat(shaker, ".xXx")
            .Beat(brush, "..x...x.")
            .Beat(cajon, full)
            .Section(Verse)
            .Play(marimba, Skip)
            .Play(bells, Skip)
            .Play(clarinet, SecondVoice)
            .Strum(guitar, "..x...x.")
            .Bass(bass, "1.3.5.a.")
            .Beat(shaker, ".xXx")
            .Beat(brush, "..x...x.")
            .Beat(cajon, full)
            .Section(Window)
            .Play(kalimba, Looking)
            .Play(bells, Looking, force: 0.7f)
            .Strum(guitar, "1.2.3.2.")
            .Bass(bass, "1.....5.")
            .Beat(brush, "..x...x.")
            .Section(Quiet)
            .Play(clarinet, Thinking)
            .Play(kalimba, Drops, force: 0.7f)
            .Play(bells, Drops, force: 0.7f)
            .Strum(guitar, "1.2.3.2.")
            .Bass(bass, "1.......")
            .Section(Verse)
            .Play(ocarina, Stroll)
            .Play(bells, Stroll)
            .Play(marimba, Fills, force: 0.8f)
            .Strum(guitar, "o..xo..x")
            .Bass(bass, "1..35.5a")
            .Beat(shaker, ".xXx")
            .Beat(brush, "..x...x.")
            .Beat(cajon, full);
    }
}
