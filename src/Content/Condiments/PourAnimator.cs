using Saucepan.Content.Animators;
using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Content.Condiments;

internal enum PourStyle
{
    Shake,

    /// <summary>A mill stays nearly upright, and its piece "Head" turns.</summary>
    Twist,
    Squeeze,

    /// <summary>Squeezed over a glass.</summary>
    Drizzle,
    Glug,

    /// <summary>In bursts, each of which is a pour of its own.</summary>
    Spray,
}

/// <summary>A carried vessel grows as it is lifted, tips while "IsPouring" is set, and pours in its own way.</summary>
internal static class PourAnimator
{
    /// <summary>Joints; both have their pivot at the opening.</summary>
    public const string Spout = "Spout",
        Body = "Body";

    public const float TipSeconds = .2f;

    /// <summary>Seconds of one round of pouring.</summary>
    public const float Round = .5f;

    /// <summary>After so many rounds a shaker or mill begins again, and so seasons once more.</summary>
    private const int ShakenRounds = 4;

    private const float Lifted = 1.1f;

    /// <param name="opening">Its height above the vessel's middle.</param>
    public static AnimatorController Make(PourStyle style, float opening, string sound)
    {
        var controller = new AnimatorController("Vessel");
        var isPouring = controller.Bool("IsPouring");
        var layer = controller.Layer("Base Layer");
        var tipped = new Action<Poser>(poser =>
        {
            poser.Move(Spout, 0, -opening, 0);
            poser.Turn(Spout, 0, 0, TipDegrees(style));
        });
        var idle = layer
            .State("Idle", Held("Idle", .1f).Scale(Body, (0, .9f, .9f, .9f), (.1f, 1, 1.1f, 1)))
            .Told();
        var selected = layer
            .State(
                "Selected",
                Held("Selected", 1.6f, loops: true)
                    .Pose(static poser => poser.Turn(Spout, 0, 0, 4 * Wave(poser, 1)))
            )
            .Told();
        var start = layer.State("Start", Held("Start", TipSeconds).Pose(tipped)).Told();
        var loop = layer.State(
            "Loop",
            Held("Loop", Round, loops: true)
                .Pose(tipped)
                .Pose(Pouring(style))
                .Event(0, nameof(AudioBehaviour.PlayAudio), sound)
        );
        // With the first grains, so that a short shake counts.
        loop.Watch(
            new OnStateNormalizedTimeHandler
            {
                NormalizedTime = .2f,
                IsLooped = true,
                Actions = [new PublishState()],
            }
        );
        loop.Watch(
            new OnStateExitHandler
            {
                Actions = [new PlayAudio { EventName = sound, Options = new(PlayType.Stop) }],
            }
        );

        idle.To(selected).Blending(.1f);
        selected.To(start, isPouring.IsOn).Blending(TipSeconds);
        start.To(selected, isPouring.IsOff).Blending(.15f);
        start.To(loop).Blending(0);
        loop.To(selected, isPouring.IsOff).Blending(.15f);
        if (style == PourStyle.Spray)
            loop.To(selected).After(2).Blending(.15f);
        else if (style is PourStyle.Shake or PourStyle.Twist)
            loop.To(start).After(ShakenRounds).Blending(0);
        return controller;
    }

    /// <summary>Over a glass, things are held nearly level: any steeper, their end would leave the close view of it.</summary>
    private static float TipDegrees(PourStyle style) =>
        style switch
        {
            PourStyle.Twist => -22,
            PourStyle.Drizzle => 88,
            PourStyle.Spray => 100,
            _ => 132,
        };

    private static Clip Held(string name, float seconds, bool loops = false) =>
        new Clip(name, seconds, loops).Pose(static poser =>
            poser.Scale(Spout, Lifted, Lifted, Lifted)
        );

    private static Action<Poser> Pouring(PourStyle style) =>
        style switch
        {
            PourStyle.Shake => Shake,
            PourStyle.Twist => Twist,
            PourStyle.Squeeze or PourStyle.Drizzle or PourStyle.Spray => Squeeze,
            _ => Glug,
        };

    private static void Shake(Poser poser)
    {
        var jerk = Wave(poser, 2);
        poser.Move(Spout, -.008f * jerk, -.014f * jerk, 0);
        poser.Turn(Spout, 0, 0, 9 * jerk);
    }

    private static void Twist(Poser poser)
    {
        poser.Turn("Head", 0, 360 * poser.Share, 0);
        poser.Turn(Spout, 0, 0, 3 * Wave(poser, 1));
    }

    private static void Squeeze(Poser poser)
    {
        var press = float.SinPi(poser.Share);
        poser.Scale(Body, 1 - .26f * press, 1 + .08f * press, 1 + .08f * press);
    }

    private static void Glug(Poser poser)
    {
        var gulp = Wave(poser, 2);
        poser.Turn(Spout, 0, 0, 8 * Wave(poser, 1));
        poser.Scale(Body, 1 + .05f * gulp, 1 - .04f * gulp, 1 + .05f * gulp);
    }

    /// <summary>From -1 to 1, so many times in a round.</summary>
    private static float Wave(Poser poser, int times) => float.SinPi(2 * times * poser.Share);
}
