using Saucepan.Content.Recipes.Pasta;
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Dish.Condiments;
using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Condiments;

/// <summary>Pouring and sprinkling, and the warnings of too much.</summary>
internal static class CondimentSounds
{
    private static readonly Throat Taster = new(330, .8f);

    public static void Register(SoundEvents sounds)
    {
        var things = CondimentCatalog
            .Savoury.Things.Concat(CondimentCatalog.Sweet.Things)
            .Concat(PastaSauces.All.Select(static sauce => sauce.Bottle));
        // One round each, so that nothing goes on if a vessel vanishes in the air.
        foreach (var (i, vessel) in things.OfType<PourVessel>().Index())
            sounds.Effect(
                vessel.Sound,
                () => Pouring(vessel.Style, i),
                spread: .06f,
                Master.Effect - 3
            );
        foreach (
            var type in Enum.GetValues<ContainerType>()
                .Where(static type => type != ContainerType.None)
        )
            sounds.Effect(
                $"preparationBoard/apply/{type}",
                () => Applying(type),
                spread: .05f,
                Master.Effect - 2
            );
        sounds.Effect("warnings/Spicy", Fire);
        sounds.Effect("warnings/Pepper", Sneeze);
        sounds.Effect("warnings/Sour", Pucker);
        sounds.Effect("warnings/Salty", Cough);
    }

    public static Wave Pouring(PourStyle style, int seed)
    {
        var wave = new Wave(PourAnimator.Round + .1);
        switch (style)
        {
            case PourStyle.Shake:
                var tone = 5200 - seed * 900;
                wave.Add(Patter(.16f, 50, tone, seed), .04)
                    .Add(Patter(.16f, 50, tone * .85f, seed + 9), .29, .8f);
                break;
            case PourStyle.Twist:
                for (var i = 0; i < 11; i++)
                    wave.Add(Patter(.04f, 5, 1500, i), i * .043)
                        .Add(Noises.Knock(620 + i % 3 * 90), i * .043, .2f);
                break;
            case PourStyle.Squeeze:
                var flutter = 150 + seed * 14;
                wave.Add(
                        Wave.Noise(.55, seed)
                            .LowPass(t => 700 + 1500 * t)
                            .HighPass(220)
                            .Full()
                            .Shape(t => .55f + .45f * MathF.Sin(t * flutter + t * t * 90))
                            .Shape(Held(.4f, .05f, .12f))
                    )
                    .Add(Liquids.Bubble(7 + seed % 3, rise: .5f), .02, .5f)
                    .Add(Liquids.Bubble(5, rise: .5f), .33, .3f);
                break;
            default:
                wave.Add(Liquids.Bubble(13, rise: .45f), .02)
                    .Add(Liquids.Bubble(10.5f, rise: .45f), .27)
                    .Add(Liquids.Pour(.55, .8f).Full().Soft(.05f, .1f), 0, .25f);
                break;
        }
        return wave.Soft();
    }

    private static Wave Applying(ContainerType type) =>
        type switch
        {
            ContainerType.Salt
            or ContainerType.Pepper
            or ContainerType.ChiliPowder
            or ContainerType.Glass => Patter(1, 110, 4200, (int)type),
            ContainerType.TinyGlass or ContainerType.Cheese => Patter(1, 170, 1700, (int)type),
            ContainerType.Sprinkles => Patter(.4f, 36, 3600, 1)
                .Add(Instruments.Kalimba(2093, .2f), .05, .25f)
                .Soft(),
            ContainerType.FruitLoops => new Wave(.4)
                .Add(Noises.Knock(880))
                .Add(Noises.Knock(1040), .06, .7f)
                .Add(Liquids.Bubble(5), .12)
                .Soft(),
            ContainerType.Organic or ContainerType.Marshmallows => Plop(
                type == ContainerType.Organic ? 7 : 10
            ),
            ContainerType.CheeseStick
            or ContainerType.FlagStick
            or ContainerType.OliveStick
            or ContainerType.VegetableSticks => new Wave(.3)
                .Add(Noises.Cut(.4f, .5f))
                .Add(Noises.Knock(700), .03, .4f)
                .Soft(),
            ContainerType.Stirrer or ContainerType.Umbrella or ContainerType.Sparkler => new Wave(
                .5
            )
                .Add(Noises.Clink(1300 + (int)type / 4f))
                .Add(Liquids.Bubble(6), .05, .6f)
                .Soft(),
            ContainerType.Rice => new Wave(.45)
                .Add(Wave.Noise(.15, 2).LowPass(520).Full().Shape(Fade(.035f, .004f)), .1)
                .Add(Noises.Knock(125), .1, .6f)
                .Add(Patter(.15f, 14, 1200, 3), .12, .15f)
                .Soft(),
            _ => Plop(14),
        };

    private static Wave Plop(float size) =>
        new Wave(.3)
            .Add(Liquids.Bubble(size, rise: .4f))
            .Add(Noises.Knock(2200 / size), 0, .4f)
            .Soft();

    /// <summary>Many tiny ticks that thin out.</summary>
    private static Wave Patter(float seconds, int ticks, float pitch, int seed)
    {
        var chance = new Random(seed);
        var wave = new Wave(seconds + .03);
        for (var i = 0; i < ticks; i++)
        {
            var at = MathF.Pow(chance.NextSingle(), 1.5f);
            var tick = Wave.Noise(.02, seed + i)
                .HighPass(pitch * .6f)
                .LowPass(pitch * 1.4f)
                .Shape(Fade(.004f, .0005f));
            wave.Add(tick, at * seconds, (1 - at * .7f) * (.4f + .6f * chance.NextSingle()));
        }
        return wave.Full().Soft();
    }

    /// <summary>A flame leaps up, hisses, and ends in a kettle's whistle.</summary>
    private static Wave Fire() =>
        new Wave(1.4)
            .Add(Noises.Swish(.5f, 200, 1800).Full())
            .Add(Liquids.Sizzle(1.1, 1).Full().Shape(Held(.7f, .1f, .35f)), .2, .7f)
            .Add(
                Wave.Tone(
                    .7,
                    static t => 1100 + 900 * t + 30 * MathF.Sin(t * 60),
                    Held(.45f, .2f, .2f)
                ),
                .55,
                .2f
            )
            .Soft();

    private static Wave Sneeze() =>
        new Wave(1.45)
            .Add(Taster.Say(.22f, static t => 3 * t, Mouth.Open, Mouth.Open).Full(), 0, .45f)
            .Add(Taster.Say(.34f, static t => 3 + 6 * t, Mouth.Open, Mouth.Open).Full(), .34, .6f)
            .Add(
                Wave.Noise(.2, 3).HighPass(2200).LowPass(6000).Full().Shape(Fade(.07f, .008f)),
                .85
            )
            .Add(
                Taster.Say(.36f, static t => 12 - 13 * t, Mouth.Smiling, Mouth.Round).Full(),
                .94,
                .9f
            )
            .Soft();

    /// <summary>The lips draw together with a shiver, and part with a smack.</summary>
    private static Wave Pucker() =>
        new Wave(1.2)
            .Add(
                Taster
                    .Say(
                        .75f,
                        static t => 2 + 11 * t + 1.2f * MathF.Sin(t * 50),
                        Mouth.Smiling,
                        Mouth.Round
                    )
                    .Full()
            )
            .Add(Wave.Tone(.14, static t => 1400 + 9000 * t, Held(.08f, .02f, .04f)), .72, .25f)
            .Add(Liquids.Bubble(4, rise: .6f).Full(), .92, .9f)
            .Soft();

    private static Wave Cough()
    {
        var wave = new Wave(1.1);
        double[] times = [0, .24, .62];
        foreach (var (i, at) in times.Index())
            wave.Add(
                    Wave.Noise(.22, i).HighPass(500).LowPass(1900).Full().Shape(Fade(.06f, .006f)),
                    at
                )
                .Add(
                    Taster.Say(.15f, t => -2 - i - 5 * t, Mouth.Open, Mouth.Closed).Full(),
                    at + .02,
                    .5f
                );
        return wave.Soft();
    }
}
