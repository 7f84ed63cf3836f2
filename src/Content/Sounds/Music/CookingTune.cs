/*
 * Holds the chords and melodies of the cooking music and puts them together into a Score. Chord
 * lines name one chord a bar; melodies give a note or a rest with its beats, and bar lines between
 * them. Chord lines and melodies here are eight bars of four beats, and a melody only suits the
 * chords it was written over. Write opens a section with its chords and then lays the parts upon
 * it.
 */
using static Saucepan.Content.Sounds.Synthesis.Drums;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Sounds.Music;

/// <summary>
/// The stove is on: a brisk hop in G that pushes busy hands along without hurrying them. It says little and leaves room,
/// because it is heard for longest.
/// </summary>
public static class CookingTune
{
    /// <summary>
    /// The comma shares the seventh bar between two chords, two beats each. The melodies turn with
    /// it: Hop has C, B, A over Am7, then F#, A, D over D7. Chord.Read knows only plain, 6, 7, m6
    /// and m7 kinds and throws at others, such as "Am".
    /// </summary>
    private const string Verse = "G G C D7 G Em7 Am7,D7 G";

    /// <summary>
    /// The even bars fall silent for their last two beats, which is the room that Echo fills.
    /// </summary>
    private const string Hop = """
        D5:.5 E5:.5 G5:1 B5:.5 A5:.5 G5:1 | D5:.5 E5:.5 G5:1 -:2 |
        E5:.5 G5:.5 C6:1 C6:.5 A5:.5 G5:1 | A5:1 F#5:1 -:2 |
        D5:.5 E5:.5 G5:1 B5:.5 A5:.5 G5:1 | E5:.5 G5:.5 B5:1 -:2 |
        C6:.5 B5:.5 A5:1 F#5:.5 A5:.5 D5:1 | G5:1.5 -:2.5
        """;

    /// <summary>
    /// Another tune over the same chords as Hop, so the two can change places above Verse.
    /// </summary>
    private const string HopBack = """
        G5:1 B5:.5 A5:.5 G5:.5 E5:.5 D5:1 | -:1 D5:.5 E5:.5 G5:1 -:1 |
        C6:1 A5:.5 C6:.5 G5:1 E5:1 | F#5:.5 A5:.5 C6:1 -:2 |
        B5:1 D6:.5 B5:.5 G5:.5 A5:.5 B5:1 | G5:.5 E5:.5 B4:1 -:2 |
        A5:.5 C6:.5 E6:1 D6:.5 C6:.5 A5:1 | G5:1.5 -:2.5
        """;

    /// <summary>
    /// Enters on the third beat of the even bars, when Hop has stopped. Notes moved to an earlier
    /// beat would run into the tune.
    /// </summary>
    private const string Echo = """
        -:4 | -:2 B5:.5 D6:.5 B5:1 | -:4 | -:2 A5:.5 C6:.5 A5:1 |
        -:4 | -:2 G5:.5 B5:.5 G5:1 | -:4 | -:2 D6:.5 B5:.5 G5:1
        """;

    /// <summary>
    /// The third bar is A7, with a C#, but the seventh is Am7, with a C. Hum touches C only in the
    /// seventh, so these bars cannot be swapped.
    /// </summary>
    private const string Bridge = "C G A7 D7 C G Am7 D7";

    private const string Hum = """
        E5:2 G5:1 E5:1 | D5:3 -:1 | E5:2 G5:1 E5:1 | F#5:3 -:1 |
        G5:2 E5:1 C5:1 | B4:2 D5:1 G5:1 | E5:1 G5:1 A5:1 C6:1 | A5:2 -:2
        """;

    /// <summary>
    /// Falls on the third beat of the even bars, while Hum holds a long note or rests.
    /// </summary>
    private const string Sparks = """
        -:4 | -:2 D6:.5 G6:.5 -:1 | -:4 | -:2 D6:.5 A5:.5 -:1 | -:4 | -:2 D6:.5 B5:.5 -:1 | -:4 | -:2 F#6:.5 D6:.5 -:1
        """;

    private const string Busy = "Em7 A7 Em7 A7 C G Am7 D7";

    /// <summary>
    /// C# in bars two and four belongs to A7; the plain C in bar seven belongs to Am7.
    /// </summary>
    private const string Stirring = """
        E4:.5 G4:.5 B4:.5 -:.5 D5:.5 B4:.5 G4:1 | A4:.5 C#5:.5 E5:.5 -:.5 G5:.5 E5:.5 C#5:1 |
        E4:.5 G4:.5 B4:.5 -:.5 D5:.5 B4:.5 G4:1 | A4:.5 C#5:.5 E5:1 -:2 |
        G4:.5 C5:.5 E5:.5 -:.5 G5:.5 E5:.5 C5:1 | D5:.5 B4:.5 G4:1 -:2 |
        A4:.5 C5:.5 E5:.5 -:.5 G5:.5 E5:.5 C5:1 | D5:.5 F#5:.5 A5:1 C6:.5 A5:.5 F#5:1
        """;

    /// <summary>
    /// Chords stay for two bars, half as fast as in most of the other sections, so the music calms
    /// down without a change of tempo.
    /// </summary>
    private const string Simmering = "Em7 Em7 C6 C6 Am7 Am7 D7 D7";

    /// <summary>
    /// For six bars a falling figure is answered by a rising one, with two beats of rest between
    /// them.
    /// </summary>
    private const string Bubbles = """
        B5:.5 G5:.5 E5:1 -:2 | -:2 G5:.5 B5:.5 E6:1 | C6:.5 A5:.5 E5:1 -:2 | -:2 E5:.5 G5:.5 C6:1 |
        C6:.5 A5:.5 E5:1 -:2 | -:2 A5:.5 C6:.5 E6:1 | D6:.5 C6:.5 A5:1 F#5:.5 A5:.5 C6:1 | D6:1.5 -:2.5
        """;

    /// <summary>
    /// E belongs to Em7, C6 and Am7 alike, so one note serves six bars. D7 has no E, hence the D,
    /// F#, A at the end.
    /// </summary>
    private const string Lid = """
        -:4 | E4:1 -:3 | -:4 | E4:1 -:3 | -:4 | E4:1 -:3 | -:4 | D4:.5 F#4:.5 A4:1 -:2
        """;

    /// <summary>
    /// Long notes below HopBack's quick ones. In bar seven E goes with Am7 and F# with D7.
    /// </summary>
    private const string SecondVoice = """
        B4:3 D5:1 | B4:2 G4:2 | C5:3 E5:1 | D5:2 C5:2 |
        B4:3 D5:1 | B4:2 G4:2 | E4:2 F#4:2 | G4:2.5 -:1.5
        """;

    public static Score Write()
    {
        // Musicians are made once and shared by the sections, so a loudness or side changed here
        // changes the whole tune. Single parts are held back with force instead.
        var marimba = new Musician(Marimba, 0.32f, side: 0.1f);
        var kalimba = new Musician(Kalimba, 0.18f, side: 0.4f);
        var bells = new Musician(Glockenspiel, 0.17f, side: -0.2f);
        var ocarina = new Musician(Ocarina, 0.125f, side: 0.25f);
        var clarinet = new Musician(Clarinet, 0.11f, side: -0.3f);
        var guitar = new Musician(Guitar, 0.14f, side: -0.45f);
        var bass = new Musician(Bass, 0.115f);
        var cajon = new Musician(Cajon, 0.15f);
        var tap = new Musician(Tap, 0.36f, side: -0.2f);
        var spoons = new Musician(Spoons, 0.28f, side: 0.5f);
        var shaker = new Musician(Shaker, 0.24f, side: 0.4f);
        // One sign is an eighth: steady fills one bar, clatter two and ending four. Ending thus
        // fits twice into a section, with its busier bar as the fourth and the eighth.
        const string steady = "X...x...";
        const string ending = "X...x... X...x... X...x... X..x.xx.";
        const string clatter = "...x..x. ...x.xx.";
        // Eight sections of eight bars are 256 beats, about 130 seconds at this tempo. Parts
        // belong to the section opened before them. The first verse is thin, and the cajon is
        // silent in the first Bridge and in Simmering, so that its return is felt.
        return new Score(beatsPerMinute: 118, swing: 0.05f)
            .Section(Verse)
            .Play(marimba, Hop)
            .Play(bells, Hop, force: 0.7f)
            .Strum(guitar, "..x...x.")
            .Bass(bass, "1...5...")
            .Beat(cajon, steady)
            .Beat(shaker, "xxXx")
            .Section(Verse)
            .Play(marimba, Hop)
            .Play(kalimba, Echo)
            .Play(bells, Echo)
            .Strum(guitar, "..x...xx")
            .Bass(bass, "1.3.5.a.")
            .Beat(cajon, ending)
            .Beat(tap, "..x...x.")
            .Beat(shaker, "xxXx")
            .Section(Bridge)
            .Play(ocarina, Hum)
            .Play(bells, Sparks)
            .Strum(guitar, "1.2.3.2.")
            .Bass(bass, "1.....5.")
            .Beat(tap, "..x...x.")
            .Beat(spoons, clatter)
            .Section(Verse)
            .Play(marimba, HopBack)
            .Play(bells, HopBack)
            .Play(clarinet, SecondVoice)
            .Strum(guitar, "..x...x.")
            .Bass(bass, "1.3.5.a.")
            .Beat(cajon, ending)
            .Beat(tap, "..x...x.")
            .Beat(shaker, "xxXx")
            .Section(Simmering)
            .Play(kalimba, Bubbles)
            .Play(bells, Bubbles, force: 0.7f)
            .Play(marimba, Lid, force: 0.7f)
            .Strum(guitar, "......x.")
            .Bass(bass, "1.....1.")
            .Beat(spoons, clatter)
            .Section(Busy)
            .Play(clarinet, Stirring)
            .Strum(guitar, "..x...x.")
            .Bass(bass, "1...5...")
            .Beat(cajon, steady)
            .Beat(shaker, "xxXx")
            .Section(Bridge)
            .Play(marimba, Hum)
            .Play(bells, Hum)
            .Play(kalimba, Sparks, force: 0.7f)
            .Strum(guitar, "1.2.3.2.")
            .Bass(bass, "1..35.5a")
            .Beat(cajon, ending)
            .Beat(shaker, "xxXx")
            .Section(Verse)
            .Play(ocarina, Hop)
            .Play(bells, Hop)
            .Play(marimba, Echo, force: 0.8f)
            .Strum(guitar, "..x...xx")
            .Bass(bass, "1.3.5.a.")
            .Beat(cajon, ending)
            .Beat(tap, "..x...x.")
            .Beat(shaker, "xxXx");
    }
}
