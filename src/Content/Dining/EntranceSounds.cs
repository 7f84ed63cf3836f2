using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Dining;

internal static class EntranceSounds
{
    /// <summary>From the start of a closing sound to its bump.</summary>
    public const float SwingSeconds = .4f;

    public static void Register(SoundEvents sounds)
    {
        // The leaf meets the bell on its way, when the stars of the last bite have been heard.
        sounds.Effect(
            "door/open",
            () =>
                new Wave(2.0)
                    .Add(Noises.Knock(430), 0, .4f)
                    .Add(Hinge(330, 470), .02, .16f)
                    .Add(Bell(), .35),
            spread: .03f
        );
        sounds.Effect("door/close", () => Shut(430, 150), spread: .06f, Master.Aside + 3);
        sounds.Effect(
            "window/open",
            () => new Wave(.6).Add(Noises.Clink(1500), 0, .4f).Add(Hinge(640, 900), .06, .5f),
            spread: .05f,
            Master.Aside
        );
        sounds.Effect("window/close", () => Shut(850, 420), spread: .05f, Master.Aside);
    }

    /// <summary>The little bell over a shop's door, swinging out.</summary>
    private static Wave Bell()
    {
        var wave = new Wave(1.6);
        for (var i = 0; i < 4; i++)
        {
            var pitch = i % 2 == 0 ? 1568 : 1319;
            var stroke = Wave.Struck(1, new(pitch, .22f), new(pitch * 2.4f, .09f, .3f));
            wave.Add(stroke, i * .13 + i * i * .012, MathF.Pow(.62f, i));
        }
        return wave.Soft(outSeconds: .3f);
    }

    /// <summary>A friendly squeak: a gliding tone that sticks and slips.</summary>
    private static Wave Hinge(float from, float to) =>
        Wave.Tone(SwingSeconds, t => float.Lerp(from, to, t / SwingSeconds), Held(.28f, .08f, .1f))
            .Shape(t => .6f + .4f * MathF.Sin(t * 240))
            .Soft();

    private static Wave Shut(float hinge, float wood) =>
        new Wave(.8)
            .Add(Hinge(hinge, hinge * .75f), 0, .2f)
            .Add(Noises.Knock(wood), SwingSeconds)
            .Add(Noises.Clink(1250), SwingSeconds + .02, .15f);
}
