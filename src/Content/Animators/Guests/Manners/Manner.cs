using Saucepan.Content.Sounds.Guests;
using Saucepan.Engine.Animation;
using static Saucepan.Content.Animators.Guests.Poses;
using static Saucepan.Content.Animators.Rhythm;

namespace Saucepan.Content.Animators.Guests.Manners;

/// <summary>
/// How somebody walks, knocks, waits and answers a tap. This one is plain; each guest has its own. The walk covers the
/// posture; all other clips are added to it.
/// </summary>
/// <param name="speed">Metres a second.</param>
internal class Manner(Temper temper, float speed)
{
    public static readonly Manner Pim = new PimManner(),
        Tumbo = new TumboManner(),
        Lulo = new LuloManner(),
        Quessa = new QuessaManner();

    public Temper Temper => temper;

    public float Speed => speed;

    public virtual Clip Walk() =>
        Stride(.64f, lift: .05f)
            .Pose(p =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * p.Share);
                p.Move("Hips", .014f * sin, .018f * MathF.Abs(sin), 0);
                p.Turn("Body", 5, -7 * cos, -4 * sin);
                SwingArms(p, .07f * cos);
            });

    /// <summary>One round with its pause; it loops until the door opens.</summary>
    public virtual Clip Knock() =>
        Knocks(3, .5f, .8f, 1.1f)
            .Pose(p =>
                Reach(p, Right, -.06f, .24f, .13f + .07f * Beats(p, .3f, .5f, .8f, 1.1f), 1)
            );

    /// <summary>What it does on its chair when nothing has happened for a while.</summary>
    public virtual Clip Wait() => Gestures.Yawn(temper);

    /// <summary>Three, played by turns.</summary>
    public virtual Clip[] Answers() =>
        [Gestures.Wave(temper), Gestures.Laugh(temper), Gestures.Yawn(temper)];

    /// <summary>Its own touch to a face at the fridge.</summary>
    /// <param name="mood">From −1, disgust, to 1, delight.</param>
    public virtual void Flourish(Poser p, float mood) { }

    /// <summary>Two steps a round, as long as the speed needs: a foot that carries stays with the floor.</summary>
    protected Clip Stride(float seconds, float lift, float carries = .5f)
    {
        var reach = speed * seconds * carries / 2;
        return new Clip("Walk", seconds, loops: true)
            .Pose(p =>
            {
                Foot(p, "LeftFoot", p.Share);
                Foot(p, "RightFoot", (p.Share + .5f) % 1);
            })
            .Says(.01f, "step")
            .Says(seconds / 2, "step");

        void Foot(Poser p, string foot, float share)
        {
            var up = MathF.Sin(MathF.PI * MathF.Max(0, share - carries) / (1 - carries));
            var ahead = share < carries ? 1 - 2 * share / carries : 2 * Rise(share, carries, 1) - 1;
            p.Move(foot, 0, lift * up, reach * ahead);
            p.Turn(foot, -30 * up * ahead, 0, 0);
        }
    }

    /// <summary>A looping clip with a sound and a puff at each of these moments.</summary>
    protected static Clip Knocks(float seconds, params float[] moments)
    {
        var clip = new Clip("Knock", seconds, loops: true);
        foreach (var moment in moments)
            clip.Says(moment, "knock", GuestVoice.FromTheDoor)
                .Event(moment, "PlayParticles", "Knock");
        return clip;
    }

    /// <summary>1 at each of these moments, and 0 between them.</summary>
    protected static float Beats(Poser p, float length, params ReadOnlySpan<float> moments)
    {
        var sum = 0f;
        foreach (var moment in moments)
            sum += Bump(p.Time, moment - length / 2, moment + length / 2);
        return sum;
    }

    protected static void SwingArms(Poser p, float far)
    {
        p.Move("LeftHand", 0, 5 * far * far, -far);
        p.Move("RightHand", 0, 5 * far * far, far);
    }
}
