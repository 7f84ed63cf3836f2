/*
 * Registers the sounds of coins and stars under the names by which they are played. Each is
 * synthesised from a recipe of waves: Ring makes the coin's metal, Run plays a row of notes, and
 * Fanfare mixes a whole small tune. Times are in seconds and pitches in hertz. The names must
 * match what the playing code asks for, and loudness is set relative to the Master levels.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Dining.Rewards;

internal static class RewardSounds
{
    /// <summary>
    /// Shared with Coin, which plays it on landing.
    /// </summary>
    public const string Clink = "coin/land";

    public static void Register(SoundEvents sounds)
    {
        // Quiet, because up to nine land together.
        sounds.Effect(
            Clink,
            () => new Wave(.5).Add(Ring(2350)).Add(Ring(2500), .09, .45f).Add(Ring(2560), .15, .2f),
            spread: .14f,
            Master.Aside - 4
        );
        sounds.Effect(
            "starXP",
            () => Run(Kalimba, .09, 784, 988, 1175, 1568),
            loudness: Master.Reward - 2
        );
        // The last of the eight notes starts at .91 seconds, so the swish of 1.1 lies under the
        // whole climb.
        sounds.Effect(
            "award/fly",
            () =>
                Run(Glockenspiel, .13, 523, 587, 659, 784, 880, 1047, 1175, 1319)
                    .Add(Noises.Swish(1.1f, 500, 2600), 0, .5f)
        );
        // At .02 seconds apart, the three notes are heard as one bright chord, with a knock for
        // the impact.
        sounds.Effect(
            "award/hit",
            () => Run(Glockenspiel, .02, 1047, 1319, 1568).Add(Noises.Knock(260), 0, 1.5f),
            loudness: Master.Reward
        );
        // The sine makes the swish throb about six times a second, between .2 and full volume,
        // like something whirling past.
        sounds.Effect(
            "award/spin",
            () => Noises.Swish(1, 300, 1800).Shape(t => .6f + .4f * MathF.Sin(t * 38))
        );
        sounds.Effect("award/fanfare", Fanfare, loudness: Master.Reward);
    }

    /// <summary>
    /// The upper tones are not whole multiples of the pitch, which makes it sound like metal and
    /// not like a string. For 2350 they lie near 3737 and 5405, and they are weaker and die sooner.
    /// </summary>
    private static Wave Ring(float pitch) =>
        Wave.Struck(
            .3,
            new(pitch, .07f),
            new(pitch * 1.59f, .05f, .5f),
            new(pitch * 2.3f, .02f, .25f)
        );

    /// <summary>
    /// The extra second leaves room for the last note to ring. Eight notes at .13 give 2.04
    /// seconds, with the last starting at .91. The soft ending keeps the cut from clicking.
    /// </summary>
    private static Wave Run(Instrument instrument, double step, params float[] pitches)
    {
        var wave = new Wave(pitches.Length * step + 1);
        for (var i = 0; i < pitches.Length; i++)
            wave.Add(instrument(pitches[i], .3f), i * step);
        return wave.Soft(outSeconds: .3f);
    }

    /// <summary>Ta-ta-ta taa, ta-taaa: reeds in sixths, bells on top, and a drum.</summary>
    private static Wave Fanfare()
    {
        (double At, float Seconds, float High, float Low)[] tune =
        [
            (0, .16f, 523, 330),
            (.14, .16f, 523, 330),
            (.28, .16f, 523, 330),
            (.42, .36f, 784, 494),
            (.84, .16f, 659, 392),
            (.98, .16f, 784, 494),
            (1.12, .9f, 1047, 659),
        ];
        // The last note starts at 1.12 and is held for .9, so about a second remains for it to
        // fade.
        var wave = new Wave(3.0);
        foreach (var (i, (at, seconds, high, low)) in tune.Index())
            wave.Add(Clarinet(high, seconds), at)
                .Add(Clarinet(low, seconds), at, .6f)
                .Add(Glockenspiel(high, seconds), at, .35f)
                .Add(Drums.Cajon(i), at, .4f);
        // A C major chord under the long final note. Its 1.12 repeats the start of the tune's last
        // entry, so the two must be moved together.
        foreach (var pitch in new[] { 131f, 262, 330, 392 })
            wave.Add(Guitar(pitch, 1.4f), 1.12, .4f);
        return wave.Soft(outSeconds: .4f);
    }
}
