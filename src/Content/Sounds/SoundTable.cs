using Saucepan.Content.Sounds.Music;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.Synthesis.Instruments;
using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds;

/// <summary>
/// Every sound of the game by name. A new one is a line here: what makes it, how loud, and whether it goes on until it
/// is stopped.
/// </summary>
public static class SoundTable
{
    public static void Register(SoundEvents sounds)
    {
        Music(sounds);
        Screen(sounds);
        Cleaning(sounds);

        // While a dish is being made the music steps back behind the work of the hands.
        sounds.AddPreset(new("characters", Music: 1, Effects: 1));
        sounds.AddPreset(new("stations", Music: 0.8f, Effects: 1));
    }

    private static void Music(SoundEvents sounds)
    {
        sounds.Add(new("music/idle", DiningTune.Make) { Bus = SoundBus.Music, Loops = true });
        sounds.Add(new("music/cooking", CookingTune.Make) { Bus = SoundBus.Music, Loops = true });
        sounds.Add(new("introScene/sfx", Morning) { Loops = true });
    }

    private static void Screen(SoundEvents sounds)
    {
        Effect(
            sounds,
            "uiClick",
            () => Kitchen.Knock(520).Add(Kitchen.Bubble(700), 0.01, 0.5f),
            spread: 0.02f
        );
        Effect(sounds, "inventory/open", () => Slide(up: true));
        Effect(sounds, "inventory/close", () => Slide(up: false));
        Effect(sounds, "toolBox/open", () => Slide(up: true).Add(Kitchen.Clink(1150), 0.16, 0.2f));
        Effect(sounds, "toolBox/close", () => Slide(up: false).Add(Kitchen.Knock(170), 0.2, 0.7f));
        Effect(sounds, "menu/pick", () => Notes(Marimba, 0.07, 659, 988));
        Effect(
            sounds,
            "menu/characterPop/open",
            () => Kitchen.Bubble(380).Add(Kitchen.Bubble(560), 0.05, 0.8f)
        );
        Loop(sounds, "coins", Coins, Master.Effect);
        sounds.Add(new("success", () => Master.Mono(Fanfare(), Master.Reward)) { Voices = 1 });
    }

    private static void Cleaning(SoundEvents sounds)
    {
        Effect(sounds, "cleaning/pick/plate", () => Kitchen.Clink(980), spread: 0.03f);
        Effect(
            sounds,
            "cleaning/apply/plate",
            () => Kitchen.Clink(1240).Add(Notes(Kalimba, 0.08, 1319, 1760), 0.05, 0.4f)
        );
        Loop(
            sounds,
            "cleaning/apply/sponge",
            () => Kitchen.Wipe(2).Add(Kitchen.Bubbles(2, 14, 0.6f), volume: 0.2f)
        );
    }

    /// <summary>A sound that is over by itself.</summary>
    private static void Effect(
        SoundEvents sounds,
        string name,
        Func<Wave> make,
        float spread = 0
    ) => sounds.Add(new(name, () => Master.Mono(make(), Master.Effect)) { PitchSpread = spread });

    private static void Loop(
        SoundEvents sounds,
        string name,
        Func<Wave> make,
        float loudness = Master.Bed
    ) => sounds.Add(new(name, () => Master.Mono(make(), loudness)) { Loops = true });

    private static Wave Notes(Instrument instrument, double apart, params float[] frequencies)
    {
        var wave = new Wave(frequencies.Length * apart + 0.9);
        for (var i = 0; i < frequencies.Length; i++)
            wave.Add(instrument(frequencies[i], 0.3f), i * apart);
        return wave.Soft();
    }

    private static Wave Slide(bool up) =>
        new Wave(0.5)
            .Add(up ? Kitchen.Swish(0.26f, 500, 2200) : Kitchen.Swish(0.26f, 2200, 500))
            .Add(Kitchen.Knock(up ? 420 : 300), 0.2, 0.35f);

    // A loop, because nobody knows beforehand how long the coins fly.
    private static Wave Coins()
    {
        float[] ring = [1568, 1760, 2093, 1976, 2349, 1760, 2093, 2637];
        var wave = new Wave(0.8);
        for (var i = 0; i < ring.Length; i++)
            wave.AddRound(
                Kalimba(ring[i], 0.1f).Shape(Fade(0.12f, 0.001f)),
                i * 0.1,
                i % 2 == 0 ? 1 : 0.7f
            );
        return wave;
    }

    private static Wave Fanfare()
    {
        var wave = new Wave(2.6);
        (float Pitch, double At)[] tune =
        [
            (523, 0),
            (659, 0.11),
            (784, 0.22),
            (1047, 0.36),
            (784, 0.5),
            (1047, 0.62),
        ];
        foreach (var (pitch, at) in tune)
            wave.Add(Marimba(pitch, 0.3f), at).Add(Kalimba(pitch * 2, 0.3f), at, 0.35f);
        foreach (var pitch in new[] { 262f, 330, 392 })
            wave.Add(Guitar(pitch, 1.2f), 0.62, 0.3f);
        return wave.Soft(outSeconds: 0.4f);
    }

    // Birds and a far street in front of the restaurant.
    private static SoundClip Morning()
    {
        const double length = 12;
        var air = Wave.Noise(length + 1, 9).LowPass(420).HighPass(90).Times(0.5f).Loop(1);
        var left = new Wave(length).Add(air);
        var right = new Wave(length).Add(air);
        var random = new Random(5);
        foreach (var at in new[] { 0.8, 2.1, 2.5, 5.2, 6.9, 7.2, 9.8 })
        {
            var pitch = 2100 + 900 * random.NextSingle();
            var side = random.NextSingle();
            for (var i = 0; i < 2 + random.Next(3); i++)
            {
                var chirp = Wave.Tone(
                        0.11,
                        t => pitch * (1 + 0.9f * MathF.Sin(t * 28)),
                        Strokes.Held(0.05f, 0.015f, 0.04f)
                    )
                    .Soft();
                left.AddRound(chirp, at + i * 0.14, 0.05f * (1 - side));
                right.AddRound(chirp, at + i * 0.14, 0.05f * side);
            }
        }
        return Master.Stereo(left, right, Master.Bed);
    }
}
