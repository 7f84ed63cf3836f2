using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Cutting;

internal static class CuttingSounds
{
    public static void Register(SoundEvents sounds)
    {
        sounds.Effect("cuttingBoard/ChefsKnife", Snick, spread: .12f);
        sounds.Effect(
            "cuttingBoard/Cleaver",
            () => Noises.Cut(1, size: 1.3f, seed: 4).Add(Juice(3), .02, .3f),
            spread: .1f
        );
        // The cleaver meets the board whether it has cut or not.
        sounds.Effect(
            "cuttingBoard/thud",
            () =>
                new Wave(.4)
                    .Add(Noises.Knock(125))
                    .Add(Drums.Cajon(2), 0, .6f)
                    .Add(Noises.Knock(340), 0, .45f)
                    .Soft(),
            spread: .08f
        );
        sounds.Effect("cuttingBoard/None", () => Noises.Cut(.4f), spread: .1f);
        sounds.Effect(
            "cuttingBoard/Slicer",
            () => Strokes(3, seed => Noises.Swish(.14f, 5200, 1900, seed)),
            spread: .06f
        );
        sounds.Effect(
            "cuttingBoard/Grater",
            () => Strokes(3, seed => Rasp(.16, 70, seed)),
            spread: .06f
        );
        sounds.Effect("cuttingBoard/machine", Rattle, spread: .04f);
        foreach (var name in (string[])["cuttingBoard/BreadKnife", "preparationBoard/cut/Bread"])
            sounds.Effect(
                name,
                () => Strokes(2, seed => Rasp(.2, 42, seed)).Add(Noises.Knock(200), .36, .5f),
                spread: .07f
            );
        foreach (var name in (string[])["cuttingBoard/PizzaKnife", "preparationBoard/cut/Pizza"])
            sounds.Effect(
                name,
                () => Strokes(4, seed => Noises.Cut(.8f, .7f, seed)).Add(Rasp(.5, 26, 9), 0, .3f),
                spread: .07f
            );
        sounds.Effect(
            "preparationBoard/cut/Lettuce",
            () => new Wave(.4).Add(Rasp(.2, 95, 2), 0, .5f).Add(Noises.Cut(1, .5f, 7), .08).Soft(),
            spread: .14f
        );

        sounds.Effect("cuttingBoard/pickTool", Steel, spread: .05f, Master.Aside + 2);
        sounds.Effect(
            "cuttingBoard/ingredients/dropIn",
            () =>
                new Wave(.35)
                    .Add(Noises.Knock(165).LowPass(900))
                    .Add(Noises.Knock(190).LowPass(700), .11, .3f)
                    .Soft(),
            spread: .15f,
            Master.Aside + 2
        );
        sounds.Effect(
            "cuttingBoard/ingredients/dropOut",
            () => Noises.Swish(.12f, 500, 1300),
            spread: .2f,
            Master.Aside - 6
        );
    }

    /// <summary>The edge hisses in, the skin gives way, and it is wet inside.</summary>
    private static Wave Snick() =>
        new Wave(.4)
            .Add(Noises.Swish(.07f, 7000, 2500).Full(), 0, .45f)
            .Add(Noises.Cut(.65f, .8f, seed: 2).Full(), .01)
            .Add(Juice(1), .04, .5f)
            .Soft();

    private static Wave Juice(int seed)
    {
        var random = new Random(seed);
        var juice = new Wave(.3);
        for (var drop = 0; drop < 7; drop++)
            juice.Add(
                Liquids.Bubble(1.8f + 3 * random.NextSingle(), rise: .3f),
                .02 * drop + .015 * random.NextDouble(),
                1 - drop / 8f
            );
        return juice.Full();
    }

    /// <summary>A blade slides out of its slot and rings.</summary>
    private static Wave Steel() =>
        new Wave(.8)
            .Add(Noises.Swish(.18f, 2500, 8000).HighPass(1800).Full(), 0, .5f)
            .Add(
                Wave.Struck(
                        .65,
                        new(2350, .16f),
                        new(2364, .2f, .6f),
                        new(3720, .1f, .4f),
                        new(5480, .06f, .2f)
                    )
                    .Full(),
                .12,
                .7f
            )
            .Soft(outSeconds: .15f);

    /// <summary>Food plops into the funnel, the crank clatters, and five slices swish out.</summary>
    private static Wave Rattle()
    {
        var rattle = new Wave(1.5).Add(Noises.Knock(150).Full());
        for (var tooth = 1; tooth < 16; tooth++)
            rattle.Add(Noises.Knock(tooth % 2 == 0 ? 420 : 560).Full(), tooth * .08, .4f);
        for (var slice = 0; slice < 5; slice++)
            rattle.Add(Noises.Swish(.11f, 5200, 1900, slice + 1).Full(), .15 + slice * .13, .5f);
        return rattle.Soft();
    }

    private static Wave Rasp(double seconds, float teethPerSecond, int seed) =>
        Wave.Noise(seconds, seed)
            .HighPass(700)
            .LowPass(3800)
            .Shape(t => (1 - t * teethPerSecond % 1) * MathF.Sin(MathF.PI * t / (float)seconds))
            .Full();

    /// <summary>So many strokes in half a second.</summary>
    private static Wave Strokes(int count, Func<int, Wave> stroke)
    {
        var all = new Wave(.65);
        for (var i = 0; i < count; i++)
            all.Add(stroke(i + 1).Full(), .5 * i / count);
        return all.Soft();
    }
}
