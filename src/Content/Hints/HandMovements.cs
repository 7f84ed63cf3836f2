using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Hints;

/// <summary>
/// The animators of the hints' hands. On the first layer a hand is "Hinting" or "Disabling", as enablers tell it. On
/// the second it keeps out of the way while the child is busy, and for a moment longer.
/// </summary>
internal static class HandMovements
{
    public const float DashLength = 40;
    public const float TapSeconds = 1.2f;
    public const float RoundSeconds = 2 * TapSeconds;
    public const int PatienceLayer = 1;

    public static readonly int Hinting = Animator.Hash(nameof(Hinting)),
        Ready = Animator.Hash(nameof(Ready)),
        IsBusy = Animator.Hash(nameof(IsBusy)),
        Kind = Animator.Hash(nameof(Kind)),
        WayX = Animator.Hash(nameof(WayX)),
        WayY = Animator.Hash(nameof(WayY)),
        Radius = Animator.Hash(nameof(Radius)),
        Size = Animator.Hash(nameof(Size));

    /// <summary>For a knife, a knob or a button that has just become the next thing.</summary>
    public static readonly AnimatorController Prompt = Make(pauseSeconds: .3f);

    /// <summary>For work that a stage waits for.</summary>
    public static readonly AnimatorController Required = Make(pauseSeconds: 2);

    /// <summary>For work that the child may leave out: shown twice, and then the way on has its turn.</summary>
    public static readonly AnimatorController Optional = Make(pauseSeconds: 2, rounds: 2);

    /// <summary>Nobody tells it anything: it comes when its thing has waited for a while.</summary>
    public static readonly AnimatorController Inviting = Make(pauseSeconds: 4, isTold: false);

    /// <summary>Nobody tells it either, and the pauses in which it has its turn are short.</summary>
    public static readonly AnimatorController Recurring = Make(pauseSeconds: 1, isTold: false);

    /// <summary>Only for a finger that is down and holds still. All others keep out of its way.</summary>
    public static readonly AnimatorController Holding = Make(pauseSeconds: 1.5f, isTold: false);

    private static AnimatorController Make(float pauseSeconds, int rounds = 0, bool isTold = true)
    {
        var hand = new AnimatorController("Hint hand");
        var isBusy = hand.Bool(nameof(IsBusy));
        hand.Int(nameof(Kind));
        hand.Float(nameof(WayX));
        hand.Float(nameof(WayY));
        hand.Float(nameof(Radius));
        hand.Float(nameof(Size));

        var layer = hand.Layer("Base Layer");
        var hidden = layer.State("Disabling", new Clip("Hide", .2f).Scale("Finger", (0, 0, 0, 1)));
        var hinting = layer.State(
            nameof(Hinting),
            new Clip("Show", RoundSeconds, loops: true).Pose(Show)
        );
        if (rounds > 0)
            hinting.To(hidden).After(rounds).Blending(0);
        if (!isTold)
            layer.Begin(hinting);

        var patience = hand.Layer("Patience");
        var ready = patience.State(nameof(Ready));
        var away = patience.State("Away");
        var pausing = patience.State("Pausing", new Clip("Pause", pauseSeconds));
        ready.To(away, isBusy.IsOn).Blending(0);
        away.To(pausing, isBusy.IsOff).Blending(0);
        pausing.To(away, isBusy.IsOn).Blending(0);
        pausing.To(ready).Blending(0);
        return hand;
    }

    private static void Show(Poser p)
    {
        var kind = (GestureKind)p[nameof(Kind)];
        if (kind == GestureKind.Tap)
            ShowTap(p, p.Share * 2 % 1);
        else
            ShowDrag(p, kind, new(p[nameof(WayX)], p[nameof(WayY)]));
    }

    private static void ShowTap(Poser p, float share)
    {
        var pressed = Hold(share, 0, .7f, .27f);
        var ring = Rise(share, .25f, .6f) * (1 - Rise(share, .62f, .7f));
        // Short of the middle, so that a small button is still seen.
        p.Move("Hand", 0, -16 - 26 * (1 - pressed), 0);
        Scale(p, "Finger", p[nameof(Size)] * (1.12f - .2f * pressed));
        Scale(p, "Ring", ring);
        Scale(p, "Dashes", 0);
    }

    private static void ShowDrag(Poser p, GestureKind kind, Vector2 way)
    {
        const float leaves = 2.3f;
        var arrives = kind == GestureKind.Drag ? 1.3f : 1;
        var place = way * (Rise(p.Time, .4f, arrives) - .5f);
        var turns = p.Time - arrives;
        var flourish = kind switch
        {
            GestureKind.Shake => new(0, 45 * Swing(turns, 3)),
            GestureKind.Stir => p[nameof(Radius)]
                * new Vector2(Swing(turns), .7f * Swing(turns, ahead: .25f)),
            _ => Vector2.Zero,
        };
        place += flourish * Hold(p.Time, arrives, leaves, .2f);
        var size = Hold(p.Time, 0, leaves, .2f);
        p.Move("Finger", place.X, place.Y, 0);
        Scale(p, "Finger", p[nameof(Size)] * size * (1.12f - .2f * Rise(p.Time, .2f, .38f)));
        Scale(p, "Ring", 0);
        // The way shoots out to its end, and is drawn in there. If it got thinner instead, it would look like a stray hair.
        var (from, to) = (Rise(p.Time, leaves - .2f, leaves), Rise(p.Time, 0, .2f));
        var middle = way * ((from + to) / 2 - .5f);
        p.Move("Dashes", middle.X, middle.Y, 0);
        p.Turn("Dashes", 0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 90);
        p.Scale("Dashes", 1, (to - from) * way.Length() / DashLength, 1);
    }

    private static void Scale(Poser p, string joint, float size) => p.Scale(joint, size, size, 1);
}
