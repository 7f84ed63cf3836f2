using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.FridgeContents;

internal static class FridgeSounds
{
    private const string Hum = "fridge/hum";

    public static void Register(SoundEvents sounds)
    {
        sounds.Effect(
            "fridge/ingredients/pick",
            () =>
                new Wave(.25)
                    .Add(Liquids.Bubble(6.5f, rise: .6f))
                    .Add(Noises.Knock(380), 0, .3f)
                    .Soft(),
            spread: .12f
        );
        sounds.Effect(
            "fridge/ingredients/place",
            () =>
                new Wave(.3)
                    .Add(Liquids.Bubble(10, rise: .15f))
                    .Add(Noises.Knock(210), 0, .5f)
                    .LowPass(1800)
                    .Soft(),
            spread: .08f,
            Master.Effect - 4
        );
        // The seal lets go with a smack, and the bottles clink as the door stops.
        sounds.Effect(
            "fridge/door/open",
            () =>
                Bottles(1.2, at: .46)
                    .Add(Noises.Swish(.14f, 500, 2200), 0, .6f)
                    .Add(Noises.Knock(150), .07)
                    .Add(Noises.Swish(.5f, 1500, 600, seed: 2), .12, .25f)
                    .Soft(),
            spread: .03f
        );
        sounds.Effect(
            "fridge/door/close",
            () =>
                Bottles(.8, at: .06)
                    .Add(Noises.Swish(.08f, 1400, 400), 0, .4f)
                    .Add(Noises.Knock(105), .04, 1.2f)
                    .Soft(),
            spread: .03f
        );
        sounds.Loop(Hum, MakeHum, Master.Bed - 8);
    }

    /// <summary>A template that hums while a copy of it exists.</summary>
    public static SceneObject MakeHumming()
    {
        var humming = new SceneObject("FridgeHum");
        humming.Add(new LoopingSoundComponent { EventName = Hum });
        return humming;
    }

    private static Wave Bottles(double seconds, double at) =>
        new Wave(seconds)
            .Add(Noises.Clink(1870), at, .22f)
            .Add(Noises.Clink(2490), at + .07, .16f)
            .Add(Noises.Clink(2100), at + .19, .1f);

    /// <summary>Every tone fits into the loop a whole number of times. The higher ones are for small loudspeakers.</summary>
    private static Wave MakeHum() =>
        Wave.Of(
            2,
            static time =>
            {
                var turn = MathF.Tau * time;
                return MathF.Sin(98 * turn)
                    + .6f * MathF.Sin(196 * turn)
                    + .2f * MathF.Sin(196.5f * turn)
                    + .2f * MathF.Sin(294 * turn)
                    + .08f * MathF.Sin(392 * turn);
            }
        );
}
