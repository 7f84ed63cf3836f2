/*
 * Registers the game's tunes, screen effects and looping morning ambience with a SoundEvents,
 * along with two volume presets. Register goes through the tunes and the screen sounds in turn,
 * and each entry pairs a name with a function instead of a finished sound. The Tune, Effect and
 * Loop helpers wrap that function in another that also performs or masters the result, so
 * synthesis waits until the entry's function is called. The private methods at the end are the
 * longer recipes, built by layering strokes at fixed seconds.
 */
using Saucepan.Content.Sounds.Music;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.SoundEntries;
using static Saucepan.Content.Sounds.Synthesis.Instruments;
using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds;

/// <summary>
/// The music and the sounds that belong to no one feature. A feature's own sounds lie beside it, like those of
/// <c>Dining/Cleaning</c>.
/// </summary>
public static class SoundTable
{
    public static void Register(SoundEvents sounds)
    {
        Music(sounds);
        Screen(sounds);
        // While a dish is being made the music steps back behind the work of the hands.
        sounds.AddPreset(new("characters", Music: 1, Effects: 1));
        sounds.AddPreset(new("stations", Music: 0.8f, Effects: 1));
    }

    private static void Music(SoundEvents sounds)
    {
        sounds.Tune("music/idle", DiningTune.Write);
        sounds.Tune("music/cooking", CookingTune.Write);
        // Added directly because Morning already returns a mastered stereo clip, while Loop would
        // take a single Wave and master it to mono.
        sounds.Add(new("introScene/sfx", Morning) { Loops = true });
    }

    private static void Screen(SoundEvents sounds)
    {
        sounds.Effect(
            "uiClick",
            () => Noises.Knock(520).Add(Liquids.Bubble(4.5f), 0.01, 0.5f),
            spread: 0.06f
        );
        Panel("inventory/open", () => Slide(up: true));
        Panel("inventory/close", () => Slide(up: false));
        Panel("toolBox/open", () => Slide(up: true).Add(Noises.Clink(1150), 0.16, 0.2f));
        Panel("toolBox/close", () => Slide(up: false).Add(Noises.Knock(170), 0.2, 0.7f));
        sounds.Effect(
            "menu/book/open",
            () => Noises.Swish(0.5f, 300, 1400),
            spread: 0.08f,
            loudness: Master.Aside
        );
        // The sweep runs downwards, and the knock at 0.3 falls just before the swish ends at 0.32,
        // like a cover dropping shut.
        sounds.Effect(
            "menu/book/close",
            () => new Wave(0.6).Add(Noises.Swish(0.32f, 1200, 400)).Add(Noises.Knock(190), 0.3),
            spread: 0.08f,
            loudness: Master.Aside
        );
        sounds.Effect("menu/pick", () => Notes(Marimba, 659, 988));
        sounds.Effect(
            "menu/characterPop/open",
            () =>
                new Wave(0.3)
                    .Add(Liquids.Bubble(9, rise: 0.3f))
                    .Add(Liquids.Bubble(6, rise: 0.3f), 0.06, 0.8f),
            spread: 0.1f,
            loudness: Master.Aside
        );
        // The food hops onto the worktop, a dozen in a second.
        sounds.Effect("title/land", () => Noises.Knock(380), spread: 0.2f, Master.Aside - 6);
        // The makers' little sign comes up on the title.
        sounds.Effect(
            "moku/Logo/crossPromoButton",
            () => Notes(Kalimba, 784, 1047).Times(0.5f).Add(Liquids.Bubble(8, rise: 0.3f)),
            loudness: Master.Aside
        );
        sounds.Effect("recipeItem/unlock", Unlocking);
        sounds.Loop("coins", Coins, Master.Effect);
        sounds.Effect("success", Fanfare, loudness: Master.Reward);

        // Softer than other effects: panels come and go by themselves, several at once, and often beside another sound.
        void Panel(string name, Func<Wave> make) =>
            sounds.Effect(name, make, spread: 0.08f, Master.Effect - 3);
    }

    private static Wave Slide(bool up) =>
        new Wave(0.5)
            .Add(up ? Noises.Swish(0.26f, 350, 1500) : Noises.Swish(0.26f, 1500, 350))
            .Add(Noises.Knock(up ? 420 : 300), 0.2, 0.2f);

    // A loop, because nobody knows beforehand how long the coins fly.
    private static Wave Coins()
    {
        float[] ring = [1568, 1760, 2093, 1976, 2349, 1760, 2093, 2637];
        // Eight notes 0.1 apart fill exactly 0.8 seconds, so the step from the last note back to
        // the first is as long as the others. Change the number of notes and this length must
        // change too.
        var wave = new Wave(0.8);
        // Kalimba ignores the length it is given and makes 2 seconds, more than two rounds of the
        // loop, so Fade shortens each note. AddRound carries what still rings over to the
        // beginning.
        for (var i = 0; i < ring.Length; i++)
            wave.AddRound(
                Kalimba(ring[i], 0.1f).Shape(Fade(0.12f, 0.001f)),
                i * 0.1,
                i % 2 == 0 ? 1 : 0.7f
            );
        return wave;
    }

    // A lock rattles, springs open, and something nice comes out.
    private static Wave Unlocking()
    {
        var wave = new Wave(2.2);
        // Six clinks from 0.05 to 0.55 seconds, growing from 0.12 to 0.27 in volume, then a short
        // pause before the lock springs open at 0.75.
        for (var i = 0; i < 6; i++)
            wave.Add(Noises.Clink(i % 2 == 0 ? 1500 : 1720), 0.05 + i * 0.1, 0.12f + i * 0.03f);
        wave.Add(Noises.Knock(640), 0.75, 0.8f).Add(Noises.Clink(2100), 0.76, 0.4f);
        float[] stars = [1047, 1319, 1568, 2093];
        for (var i = 0; i < stars.Length; i++)
            wave.Add(Kalimba(stars[i], 0.3f), 0.82 + i * 0.07);
        // The last star starts at 1.03 and its wave is 2 seconds long, so it is still ringing and
        // needs a longer fade than the 0.01 seconds Effect adds.
        return wave.Soft(outSeconds: 0.4f);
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
        // A C major chord under the last note of the tune; its 0.62 has to move along with that
        // note.
        foreach (var pitch in new[] { 262f, 330, 392 })
            wave.Add(Guitar(pitch, 1.2f), 0.62, 0.3f);
        return wave.Soft(outSeconds: 0.4f);
    }

    // Birds and a far street in front of the restaurant.
    private static SoundClip Morning()
    {
        const double length = 12;
        var air = Wave.Noise(length + 1, 9).LowPass(420).HighPass(90).Times(0.5f).Loop(1);
        // Each side needs a wave of its own, since the birds are added to them at different
        // volumes.
        var left = new Wave(length).Add(air);
        var right = new Wave(length).Add(air);
        // The fixed seed gives the same birds each time. One draw more or less changes all that
        // are drawn after it.
        var random = new Random(5);
        foreach (var at in new[] { 0.8, 2.1, 2.5, 5.2, 6.9, 7.2, 9.8 })
        {
            var pitch = 2100 + 900 * random.NextSingle();
            var side = random.NextSingle();
            // The bound is drawn anew at each check: two chirps are certain, a third comes in two
            // cases of three, and a fourth after it in one of three.
            for (var i = 0; i < 2 + random.Next(3); i++)
            {
                // In 0.11 seconds the sine runs through about half a turn, so a chirp at 2100
                // climbs to 3990 and falls nearly back.
                var chirp = Wave.Tone(
                        0.11,
                        t => pitch * (1 + 0.9f * MathF.Sin(t * 28)),
                        Held(0.05f, 0.015f, 0.04f)
                    )
                    .Soft();
                // Side runs from 0, left, to 1, right: at 0.25 the volumes are 0.0375 and 0.0125.
                left.AddRound(chirp, at + i * 0.14, 0.05f * (1 - side));
                right.AddRound(chirp, at + i * 0.14, 0.05f * side);
            }
        }
        return Master.Stereo(left, right, Master.Music - 5, isLong: true);
    }
}
