/*
 * Builds the waves of a meal, from munching to a kettle, out of the guest's throat, filtered noise
 * and bubbles. AtTable pairs them with names and loudness, and GuestVoice.Register walks that list
 * to enter them beside the spoken calls, so a noise missing from the list is not registered there.
 * Noises made with Say or Laugh follow the guest's pace and range; those that call the throat
 * directly keep their own pitches and, save for Munch, their own length. Parts are laid into a
 * wave by their start in seconds, so a change of one length may call for a change of the starts
 * after it.
 */
using Saucepan.Content.Sounds.Synthesis;
using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Sounds.Guests;

// The noises of a meal. Their sizes follow the throat's, so that every guest has its own.
internal sealed partial class Calls
{
    /// <summary>Each with the name by which clips call it, and its loudness.</summary>
    public (string Name, Func<Wave> Make, float Loudness)[] AtTable =>
        [
            ("munch", Munch, Master.Voice - 3),
            ("slurp", Slurp, Master.Voice - 2),
            ("gulp", Gulp, Master.Voice - 1),
            ("burp", Burp, Master.Voice),
            ("kiss", Kiss, Master.Voice - 1),
            ("chatter", Chatter, Master.Voice - 1),
            ("sigh", Sigh, Master.Murmur),
            (
                "count",
                () => Say((.14f, 2, 3, Mouth.Closed, Mouth.Round)).Add(Noises.Clink(2300), 0, .2f),
                Master.Murmur
            ),
            ("kettle", Kettle, Master.Voice - 3),
            (
                "yelp",
                () =>
                    Say(
                        (.3f, 2, 13, Mouth.Round, Mouth.Open),
                        (.6f, 13, 8, Mouth.Open, Mouth.Open)
                    ),
                Master.Voice
            ),
            ("pant", () => Breaths(6, .17f, 6), Master.Voice - 1),
            ("gasp", () => Breaths(5, .34f, -2), Master.Voice - 1),
            ("sneeze", Sneeze, Master.Voice),
            ("pucker", Pucker, Master.Voice - 1),
            ("boing", Boing, Master.Voice - 1),
        ];

    /// <summary>
    /// The crunch lies between two and seven times the throat's ease, so 440 to 1540 for an ease of
    /// 220. The closing mouth starts .03 later and lasts .162 s at pace .7 or .198 s at 1.3, which
    /// still ends inside the .3 s.
    /// </summary>
    private Wave Munch() =>
        new Wave(.3)
            .Add(
                Wave.Noise(.14, 3)
                    .LowPass(throat.Ease * 7)
                    .HighPass(throat.Ease * 2)
                    .Shape(Fade(.035f))
                    .Full()
            )
            .Add(
                throat.Say(.12f + .06f * pace, t => -2 - 3 * t, Mouth.Open, Mouth.Closed).Full(),
                .03,
                .6f
            );

    private Wave Slurp()
    {
        // The breath sweeps from two to six times the ease, and the bubbles go on top of it.
        var wave = new Wave(.5).Add(
            Noises.Swish(.4f, throat.Ease * 2, throat.Ease * 6).Full(),
            0,
            .4f
        );
        // Bubble sizes shrink from 7 to 3.5 times the head's, and the last one starts at .315 s,
        // well before the wave ends.
        for (var i = 0; i < 8; i++)
            wave.Add(
                Liquids.Bubble(throat.HeadSize * (7 - .5f * i), rise: .3f).Full(),
                i * .045,
                .5f
            );
        return wave.Soft();
    }

    /// <summary>
    /// The factor starts at 1.5 and dips to .8 where the sine peaks: with an ease of 220 the tone
    /// goes from 300 down to 160. The bubble follows at .12, before the tone of .16 s is over.
    /// </summary>
    private Wave Gulp() =>
        new Wave(.35)
            .Add(
                Wave.Tone(
                        .16,
                        t => (throat.Ease / 2 + 90) * (1.5f - MathF.Sin(t * 20) * .7f),
                        Held(.08f, .01f, .07f)
                    )
                    .Soft()
                    .Full()
            )
            .Add(Liquids.Bubble(14 * throat.HeadSize, rise: .4f).Full(), .12, .7f);

    /// <summary>
    /// The shape swings between 0 and 1, so the voice is cut off again and again and rattles.
    /// Pucker's swings between .5 and 1 and only trembles.
    /// </summary>
    private Wave Burp() =>
        throat
            .Say(.55f, t => -7 + 3 * MathF.Sin(t * 3.6f), Mouth.Round, Mouth.Open)
            .Shape(t => .5f + .5f * MathF.Sin(t * 210));

    /// <summary>
    /// The smack stays at .14 s, while Say starts the open syllable at .14 * pace + .01: .15 s at
    /// pace 1, but .192 s at 1.3.
    /// </summary>
    private Wave Kiss() =>
        new Wave(.7)
            .Add(
                Say((.14f, 3, 5, Mouth.Closed, Mouth.Closed), (.24f, 9, 7, Mouth.Round, Mouth.Open))
                    .Full()
            )
            .Add(Liquids.Bubble(2.5f, rise: .5f).Full(), .14);

    /// <summary>
    /// The remainder gives tops of 3, 5.5 and 8, three times over, before Laugh applies the range.
    /// </summary>
    private Wave Chatter() => Laugh(9, .17f, i => 3 + i % 3 * 2.5f, Mouth.Smiling);

    /// <summary>
    /// The voice stretches with the pace, but the breath over it stays .8 s long.
    /// </summary>
    private Wave Sigh() =>
        Say((.8f, 4, -4, Mouth.Open, Mouth.Round))
            .Full()
            .Add(Noises.Swish(.8f, 1300, 500).Full(), 0, .3f);

    /// <summary>A whistle that climbs until the steam comes.</summary>
    private static Wave Kettle() =>
        new Wave(2.4)
            .Add(
                Wave.Tone(
                        1.5,
                        t => 600 + 1100 * MathF.Min(1, t * t * 2) + 25 * MathF.Sin(t * 60),
                        Held(1.1f, .5f, .35f)
                    )
                    .Soft()
                    .Full()
            )
            .Add(Noises.Swish(1.7f, 3600, 1600).Full(), .65, .6f);

    /// <summary>Hoo-ha, hoo-ha.</summary>
    private Wave Breaths(int times, float seconds, float pitch)
    {
        // The .2 leaves room behind the last breath. Six of .17 s make a wave of 1.22 s.
        var wave = new Wave(times * seconds + .2);
        for (var i = 0; i < times; i++)
        {
            // Even turns are the round "hoo", three half tones above the open "ha": a pitch of 6
            // gives 9, 6, 9, 6 and so on.
            var (mouth, step) = i % 2 == 0 ? (Mouth.Round, pitch + 3) : (Mouth.Open, pitch);
            // The voice comes .02 after its breath and is over before the next turn, as .85 of the
            // turn plus .02 is less than a whole one at the lengths used here.
            wave.Add(Noises.Swish(seconds * .8f, 1700, 900, seed: i).Full(), i * seconds, .45f)
                .Add(
                    throat.Say(seconds * .85f, t => step - 2 * t, mouth, Mouth.Open).Full(),
                    i * seconds + .02
                );
        }
        return wave;
    }

    /// <summary>Three rising breaths and the blast, timed to the clip whatever the guest's pace.</summary>
    private Wave Sneeze()
    {
        var wave = new Wave(2.5);
        // They sound from .05 to .35, .5 to .88 and 1.15 to 1.65, so the last is just over when
        // the blast comes at 1.68.
        foreach (var (at, seconds, pitch) in new[] { (.05, .3f, 1), (.5, .38f, 4), (1.15, .5f, 7) })
            wave.Add(
                throat.Say(seconds, t => pitch + 4 * t, Mouth.Open, Mouth.Open).Full(),
                at,
                .45f
            );
        // Noise first, the knock .04 later, then the voice falling from 13 towards -2. It ends at
        // 2.26, inside the 2.5 s.
        return wave.Add(
                Wave.Noise(.4, 5).HighPass(1500).LowPass(5000).Shape(Fade(.11f)).Full(),
                1.68
            )
            .Add(Noises.Knock(110).Full(), 1.72, .7f)
            .Add(throat.Say(.5f, t => 13 - 15 * t, Mouth.Smiling, Mouth.Round).Full(), 1.76);
    }

    /// <summary>A squeezed, trembling "ooo", twice tighter.</summary>
    private Wave Pucker() =>
        throat
            .Say(
                1.5f,
                t => 2 + 9 * t + (t > .4f ? 3 : 0) + MathF.Sin(t * 100),
                Mouth.Round,
                Mouth.Smiling
            )
            .Shape(t => .75f + .25f * MathF.Sin(t * 75));

    /// <summary>
    /// Only a third of the ease counts, on top of a fixed 160, which draws the guests together:
    /// eases of 147 and 587 give about 209 and 356.
    /// </summary>
    private Wave Boing() =>
        Wave.Tone(.6, t => (160 + throat.Ease / 3) * (1 + t + .3f * MathF.Sin(t * 57)), Fade(.2f))
            .Soft();
}
