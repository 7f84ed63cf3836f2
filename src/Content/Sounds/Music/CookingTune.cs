using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Sounds.Music;

/// <summary>The stove is on: a brisk hop in G that pushes busy hands along without hurrying them.</summary>
public static class CookingTune
{
    private const string Verse = "G C G D7 Em C Am7,D7 G";
    private const string Bridge = "C D7 G Em Am7 D7 C,D7 D7";

    private const string Hop = """
        D5:.5 G5:.5 B5:.5 G5:.5 A5:.5 G5:.5 E5:1 | E5:.5 G5:.5 C6:.5 G5:.5 B5:.5 A5:.5 G5:1 |
        D5:.5 G5:.5 B5:.5 D6:.5 B5:1 G5:1 | A5:.5 B5:.5 A5:.5 F#5:.5 D5:1 -:1 |
        E5:.5 G5:.5 B5:.5 G5:.5 E6:.5 D6:.5 B5:1 | C6:.5 B5:.5 C6:.5 E5:.5 G5:1 E5:1 |
        C6:.5 B5:.5 A5:.5 G5:.5 F#5:.5 G5:.5 A5:.5 F#5:.5 | G5:1 -:.5 D5:.5 G5:1 -:1 |
        """;

    private const string Hum = """
        E5:2 G5:1 C6:1 | B5:1.5 A5:.5 F#5:2 | G5:2 B5:1 D6:1 | B5:1.5 G5:.5 E5:2 |
        C6:2 A5:1 E5:1 | F#5:1.5 G5:.5 A5:2 | G5:1 E5:1 F#5:1 A5:1 | D6:3 -:1 |
        """;

    private const string Clatter = """
        -:1 D6:.5 B5:.5 -:2 | -:1 E6:.5 C6:.5 -:2 | -:1 D6:.5 B5:.5 -:2 | -:1 C6:.5 A5:.5 F#5:1 -:1 |
        -:1 E6:.5 B5:.5 -:2 | -:1 E6:.5 C6:.5 -:2 | -:4 | G5:.5 B5:.5 D6:.5 B5:.5 G6:1 -:1 |
        """;

    public static SoundClip Make()
    {
        var harmony = $"{Verse} {Verse} {Bridge} {Verse}";
        return new Tune(beatsPerMinute: 122, beats: 128)
            .Play(Guitar, Band.Strum(harmony, ".x.x.x.x"), 0.14f, side: -0.45f)
            .Play(Bass, Band.Bass(harmony, walking: true), 0.4f)
            .Play(Marimba, Hop, 0.32f, side: 0.1f)
            .Play(Marimba, Hop, 0.26f, side: 0.1f, fromBeat: 32)
            .Play(Kalimba, Clatter, 0.15f, side: 0.45f, fromBeat: 32)
            .Play(Ocarina, Hum, 0.16f, side: 0.25f, fromBeat: 64)
            .Play(Marimba, Hop, 0.3f, side: 0.1f, fromBeat: 96)
            .Play(Kalimba, Clatter, 0.12f, side: 0.45f, fromBeat: 96)
            .Beat(Drums.Cajon(), "X...x...", 0.5, 0.24f)
            .Beat(Drums.Brush(), "..x...x.", 0.5, 0.18f, side: -0.2f)
            .Beat(Drums.Spoons(), "...x..x. ...x.xx.", 0.5, 0.08f, side: 0.55f)
            .Beat(Drums.Shaker(false), "xxXx", 0.5, 0.1f, side: 0.4f)
            .Finish(Master.Music);
    }
}
