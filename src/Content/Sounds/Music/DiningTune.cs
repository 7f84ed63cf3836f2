using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Sounds.Music;

/// <summary>The dining room: an easy stroll in C, with a verse, its answer, a look out of the window, and home.</summary>
public static class DiningTune
{
    private const string Verse = "C Am7 Dm7 G7 C Am7 F,G7 C";
    private const string Window = "F Fm C A7 D7 D7 G7 G7";

    private const string Stroll = """
        E5:1 G5:.5 E5:.5 C5:1 -:.5 D5:.5 | E5:1.5 D5:.5 C5:1 A4:1 |
        F5:1 A5:.5 F5:.5 D5:1 -:.5 E5:.5 | F5:1.5 E5:.5 D5:1 B4:1 |
        E5:1 G5:.5 E5:.5 C6:1 -:.5 B5:.5 | A5:1.5 G5:.5 E5:2 |
        F5:.5 G5:.5 A5:.5 F5:.5 D5:.5 E5:.5 F5:.5 D5:.5 | C5:2 -:2 |
        """;

    private const string Answer = """
        G5:1.5 E5:.5 G5:1 C6:1 | B5:.5 A5:.5 E5:1 A5:2 |
        A5:1.5 F5:.5 A5:1 D6:1 | C6:.5 B5:.5 G5:1 B5:2 |
        C6:1 B5:.5 C6:.5 G5:1 E5:1 | A5:.5 B5:.5 C6:1 A5:2 |
        A5:1 C6:1 B5:1 D6:1 | C6:3 -:1 |
        """;

    private const string Looking = """
        A5:1.5 C6:.5 A5:1 F5:1 | G#5:1.5 C6:.5 G#5:1 F5:1 |
        G5:1.5 C6:.5 G5:1 E5:1 | C#5:1 E5:1 G5:1 E5:1 |
        F#5:1.5 A5:.5 F#5:1 D5:1 | F#5:.5 A5:.5 C6:1 A5:1 F#5:1 |
        G5:1 B5:1 D6:1.5 B5:.5 | G5:2 -:1 F5:.5 D5:.5 |
        """;

    public static SoundClip Make()
    {
        var harmony = $"{Verse} {Verse} {Window} {Verse}";
        return new Tune(beatsPerMinute: 100, beats: 128, swing: 0.12f)
            .Play(Guitar, Band.Strum(harmony, "x.xx.x.x"), 0.13f, side: -0.5f)
            .Play(Bass, Band.Bass(harmony, walking: false), 0.42f)
            .Play(Marimba, Stroll, 0.34f, side: 0.15f)
            .Play(Ocarina, Answer, 0.16f, side: 0.3f, fromBeat: 32)
            .Play(
                Marimba,
                "C5+E5:4 -:4 D5+F5:4 -:4 C5+E5:4 -:4 C5+F5:2 B4+F5:2 C5+E5:4",
                0.16f,
                fromBeat: 32
            )
            .Play(Kalimba, Looking, 0.26f, side: 0.25f, fromBeat: 64)
            .Play(Marimba, Stroll, 0.3f, side: 0.15f, fromBeat: 96)
            .Play(Ocarina, "-:12 G5:3 -:1 -:8 A5:2 B5:2 G5:3 -:1", 0.1f, side: 0.35f, fromBeat: 96)
            .Beat(Drums.Shaker(true), ".x.x", 0.5, 0.15f, side: 0.5f)
            .Beat(Drums.Shaker(false), "x.x.", 0.5, 0.1f, side: 0.5f)
            .Beat(Drums.Brush(), "..x...x.", 0.5, 0.14f, side: -0.2f)
            .Beat(Drums.Cajon(), "X....x..", 0.5, 0.2f)
            .Finish(Master.Music);
    }
}
