using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Animators;

/// <summary>The menu opens and closes by turning its left half, and chatters when it wants to be opened.</summary>
internal static class MenuBookAnimator
{
    /// <summary>Degrees: the front cover lies on the pages.</summary>
    private const float Shut = 180;

    public static readonly AnimatorController Controller = Make();

    private static AnimatorController Make()
    {
        var book = new AnimatorController("MenuBook");
        var layer = book.Layer(FoodMenuLayerStrings.BaseLayer);
        var closed = layer.State("IdleClosed", Cover("Closed", 1, (0, Shut))).Told();
        var opening = layer
            .State(
                "Opening",
                Cover("Open", 1.1f, (0, Shut), (.28f, Shut + 3), (.85f, -7), (1, 2), (1.1f, 0))
                    .Event(.35f, nameof(AudioBehaviour.PlayAudio), "open")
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
        closing.To(closed);

        // The commands of the game are states of the same names, which lead on at once.
        var still = Cover("Still", 0, (0, Shut));
        layer.State("Interactable", still).To(closed).After(0);
        layer.State("Maximizing", still).To(opening).After(0);
        layer.State("Minimizing").To(closing).After(0);
        layer.State("Hinting", Chatter()).To(closed);
        return book;
    }

    private static Clip Cover(
        string name,
        float seconds,
        params (float Time, float Degrees)[] keys
    ) =>
        new Clip(name, seconds)
            .Turn("Left", [.. keys.Select(k => (k.Time, 0f, k.Degrees, 0f))])
            .Scale("Tabs", [.. keys.Select(k => (k.Time, Spread(k.Degrees), 1f, 1f))]);

    /// <summary>The tabs come out as the pages spread; a closed book keeps them inside.</summary>
    private static float Spread(float degrees) => Math.Clamp(1 - degrees / Shut, .05f, 1);

    /// <summary>It lifts its cover like a mouth: open me!</summary>
    private static Clip Chatter() =>
        new Clip("Chatter", 1.3f).Pose(p =>
        {
            var talk = MathF.Abs(Rhythm.Shake(p.Share, 0, 1, 2));
            p.Turn("Left", 0, Shut - 26 * talk, 0);
            p.Scale("Tabs", Spread(Shut), 1, 1);
            p.Scale("Book", 1 + .03f * talk, 1 + .03f * talk, 1);
        });
}
