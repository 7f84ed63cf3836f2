/*
 * Makes the waves of frying, gas, hissing and struck iron out of filtered noise, bubbles and
 * decaying tones, and enters heat sounds that grow with a parameter. Layered does the entering: it
 * asks its make function for levels 0, 1 and 2, and Frying and Seconds take such a level. The
 * others are recipes for single noises or for gas that loops. Randomness comes from seeds passed
 * in, so the same arguments choose the same drops and taps.
 */
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds;

/// <summary>Fire, hot fat and iron: what the sounds of stove, oven and barbecue are made of.</summary>
internal static class HeatNoises
{
    /// <summary>A calm loop, joined at the second and third level by livelier ones.</summary>
    /// <param name="secondFrom">The parameter's value from which the second is heard; the third comes 1 higher.</param>
    public static void Layered(
        SoundEvents sounds,
        string name,
        string parameter,
        float loudness,
        Func<int, Wave> make,
        float secondFrom = 1
    )
    {
        // Level 0 has no threshold of its own. Making the wave is left to the lambda, so make does
        // not run during this call.
        sounds.Add(
            new(name, () => Master.Mono(make(0), loudness, isLong: true))
            {
                Loops = true,
                Release = .6f,
                Layers = [Layer(1), Layer(2)],
            }
        );

        // With secondFrom at 3, level 1 is heard from 3 and level 2 from 4. They are 1 and 3
        // louder than the base.
        SoundLayer Layer(int level) =>
            new(
                parameter,
                secondFrom + level - 1,
                new(
                    $"{name}/{level}",
                    () => Master.Mono(make(level), loudness + 2 * level - 1, isLong: true)
                )
                {
                    // A layer has to loop by itself, since its length differs from the base's.
                    Loops = true,
                }
            );
    }

    /// <summary>Layers of unequal length never repeat together.</summary>
    public static double Seconds(int level) => 3.1 - .4 * level;

    public static Wave Frying(int level, int seed)
    {
        // The strength grows with the square of the level: 0, .7, 2.8. The drops grow evenly, 2,
        // 11, 20, and get louder from .3 to 1.
        var sizzle = Liquids.Sizzle(Seconds(level), level * level * .7f, seed + level);
        var random = new Random(seed + level);
        // Drops that burst: hardly any in gentle oil.
        for (var i = 0; i < 2 + 9 * level; i++)
            sizzle.AddRound(
                Liquids.Bubble(1.2f + 2 * random.NextSingle(), .4f),
                random.NextDouble() * sizzle.Seconds,
                .3f + .35f * level
            );
        return sizzle;
    }

    /// <summary>
    /// Made half a second longer than asked, the same half second that Loop is given.
    /// </summary>
    public static Wave Gas(double seconds, int seed, float brightness) =>
        Wave.Noise(seconds + .5, seed).HighPass(70).LowPass(brightness).Loop(.5);

    /// <summary>
    /// Returns a recipe, not a wave: nothing is made until it is called, and it may be called
    /// again.
    /// </summary>
    public static Func<Wave> Hiss(int seed) =>
        () =>
            Liquids
                .Sizzle(1.3, 3, seed)
                .Add(Wave.Noise(1.3, seed).HighPass(2500).LowPass(8000), 0, .6f)
                .Shape(Strokes.Fade(.38f, .012f))
                .Add(Noises.Knock(170), 0, .25f)
                .Soft(outSeconds: .2f);

    /// <summary>
    /// The ring of iron lies 2.3 times above the knock and is kept faint, so that the knock rules.
    /// </summary>
    public static Wave Thud(float frequency) =>
        new Wave(.4).Add(Noises.Knock(frequency)).Add(Metal(frequency * 2.3f), 0, .12f).Soft();

    /// <summary>
    /// The overtones are no whole multiples of the frequency, which makes it clang instead of sing.
    /// The higher they are, the sooner they die and the fainter they start.
    /// </summary>
    public static Wave Metal(float frequency) =>
        Wave.Struck(
                .6,
                new(frequency, .09f),
                new(frequency * 1.58f, .07f, .6f),
                new(frequency * 2.9f, .04f, .4f),
                new(frequency * 4.4f, .02f, .2f)
            )
            .Soft(.001f);

    public static Wave Rattle(float frequency, int seed)
    {
        var (wave, random) = (new Wave(.45), new Random(seed));
        // Taps start within the first .35 s and last .04, so they end before the wave's .45. The
        // random numbers are drawn in the order pitch, time, loudness; another order changes the
        // sound for the same seed.
        for (var i = 0; i < 26; i++)
            wave.Add(
                Wave.Struck(.04, new Mode(frequency * (.7f + .8f * random.NextSingle()), .003f)),
                .35 * random.NextDouble(),
                .3f + random.NextSingle()
            );
        return wave.Soft();
    }

    /// <summary>
    /// A short rise, then a fall over the last 60 hundredths of the wave, whatever its length.
    /// </summary>
    public static Wave Swell(Wave wave) => wave.Soft(.08f, (float)wave.Seconds * .6f);
}
