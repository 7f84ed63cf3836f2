using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Animators;

/// <summary>The menu opens and closes by turning its left half, and grows, shines and hops while it wants to be opened.</summary>
internal static class MenuBookAnimator
{
    /// <summary>Degrees: the front cover lies on the pages.</summary>
    private const float Shut = 180;

    /// <summary>How much larger it is while it beckons.</summary>
    private const float Proud = 1.5f;

    public static readonly AnimatorController Controller = Make();

    private static AnimatorController Make()
    {
        var book = new AnimatorController("MenuBook");
        var layer = book.Layer(FoodMenuLayerStrings.BaseLayer);
        var closed = layer.State("IdleClosed", Beckon("Beckon", 2.4f, loops: true)).Told();
        var opening = layer
            .State(
                "Opening",
                // It opens at the very end, because the pages are empty until the clip is over.
                Cover("Open", 1.1f, (0, Shut), (.55f, Shut), (.76f, Shut - 24), (1.1f, 0))
                    .Scale("Foot", (0, Proud, Proud, Proud), (.7f, 1, 1, 1))
                    .Event(.7f, nameof(AudioBehaviour.PlayAudio), "open")
            )
            .Told();
        var open = layer.State("IdleOpen", Cover("Opened", 1, (0, 0))).Told();
        var closing = layer
            .State(
                "Closing",
                Cover("Close", .7f, (0, 0), (.12f, -4), (.5f, Shut), (.58f, Shut - 9), (.7f, Shut))
                    .Event(.2f, nameof(AudioBehaviour.PlayAudio), "close")
            )
            .Told();
        layer.State("NotInteractable", Cover("Rest", .6f, (0, Shut)));
        opening.To(open);
        closing.To(closed).Blending(.8f);

        // The commands of the game are states of the same names, which lead on at once.
        var still = Cover("Still", 0, (0, Shut));
        layer.State("Interactable", still).Told().To(closed).After(0).Blending(.3f);
        layer.State("Maximizing", Beckon("Tapped", 0)).To(opening).After(0);
        layer.State("Minimizing", Cover("Still open", 0, (0, 0))).To(closing).After(0);
        layer.State("Hinting", Beckon("Hint", 2.4f)).To(closed);
        return book;
    }

    private static Clip Cover(
        string name,
        float seconds,
        params (float Time, float Degrees)[] keys
    ) =>
        new Clip(name, seconds)
            .Turn("Left", [.. keys.Select(k => (k.Time, 0f, k.Degrees, 0f))])
            .Scale("Rays", (0, 0, 0, 0))
            .Scale("Tabs", [.. keys.Select(k => (k.Time, Spread(k.Degrees), 1f, 1f))]);

    /// <summary>The tabs come out as the pages spread; a closed book keeps them inside.</summary>
    private static float Spread(float degrees) => Math.Clamp(1 - degrees / Shut, .002f, 1);

    /// <summary>Two hops, and then it lifts its cover like a mouth: open me!</summary>
    private static Clip Beckon(string name, float seconds, bool loops = false) =>
        new Clip(name, seconds, loops).Pose(p =>
        {
            var time = p.Time;
            var air = Rhythm.Bump(time, .15f, .6f) + .6f * Rhythm.Bump(time, .6f, 1);
            var squash =
                .1f * Rhythm.Bump(time, 0, .25f)
                + .06f * Rhythm.Bump(time, .9f, 1.15f)
                - .05f * air;
            var talk = MathF.Abs(Rhythm.Shake(time, 1.1f, 2.1f, 1.5f));
            var shine = .95f + .07f * Rhythm.Swing(time / 2.4f, 3);
            p.Move("Foot", 0, .06f * air, 0);
            p.Turn("Foot", 0, 0, 9 * Rhythm.Shake(time, .1f, 1.1f, 1));
            p.Scale("Foot", Proud * (1 + squash), Proud * (1 - squash), Proud);
            p.Turn("Left", 0, Shut - 38 * talk, 0);
            p.Scale("Tabs", Spread(Shut), 1, 1);
            p.Scale("Rays", shine, shine, 1);
        });
}
