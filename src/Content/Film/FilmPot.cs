/*
 * Moves the pot, its lid and its face through the film. The constructor makes one pot and looks up
 * its pieces by name; after that Pose is called with the film's time and sets body, lid and face
 * from that time alone. Each value is written whole and never added to the last one, so the time
 * may jump, and the three steps do not depend on their order. The lid and the face are children of
 * the pot, so their poses come on top of the body's.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using static Saucepan.Content.Film.FilmMotion;
using static Saucepan.Content.Film.FilmTimes;

namespace Saucepan.Content.Film;

/// <summary>The film's hero: it hops in, looks about, gulps, holds its breath, and jumps after its lid.</summary>
internal sealed class FilmPot
{
    /// <summary>Degrees; it looks where it goes, then at each side's vegetables, at last up after its lid.</summary>
    private static readonly Curve Facing = Curve.Through(
        (1.3f, 32),
        (1.55f, 0),
        (1.7f, -26),
        (1.85f, -26),
        (2.02f, 24),
        (2.2f, 24),
        (2.45f, -16),
        (2.9f, -8),
        (3.15f, 14),
        (3.55f, -14),
        (3.95f, 12),
        (4.3f, -10),
        (4.55f, 8),
        (4.8f, 0)
    );

    /// <summary>
    /// Negative angles open the lid. It swings past its resting angle of −106 to −118 and back,
    /// lifts to −120 before it falls shut, and bounces once by 9 degrees. LidOpens + .5 has to stay
    /// before LidShuts − .3, or the keys are out of order.
    /// </summary>
    private static readonly Curve LidAngle = Curve.Through(
        (LidOpens, 0),
        (LidOpens + .18f, -118),
        (LidOpens + .34f, -96),
        (LidOpens + .5f, -106),
        (LidShuts - .3f, -106),
        (LidShuts - .16f, -120),
        (LidShuts, 0),
        (LidShuts + .08f, -9),
        (LidShuts + .16f, 0)
    );

    private readonly SceneObject pot;
    private readonly Transform lid;
    private readonly Vector3 hinge;
    private readonly SceneObject[] eyes;
    private readonly SceneObject[] mouths;
    private readonly Transform cheeks;

    public FilmPot(SceneObject stage)
    {
        pot = FilmPotModel.Pot.Make();
        pot.SetParent(stage);
        lid = pot.Find("Lid")!.Transform;
        // The lid's place when closed. PoseLid adds its offsets to this and not to the current
        // position, which would make the lid drift.
        hinge = lid.LocalPosition;
        eyes = [pot.Find("Eyes")!, pot.Find("HappyEyes")!, pot.Find("SqueezedEyes")!];
        // The names must match the pieces in FilmPotModel, and the order in both arrays must match
        // Look, whose number is used as the index.
        mouths = [pot.Find("Smile")!, pot.Find("OpenMouth")!, pot.Find("TightMouth")!];
        cheeks = pot.Find("Cheeks")!.Transform;
    }

    // In the order of the pieces in eyes and mouths.
    private enum Look
    {
        Calm,
        Glad,
        Strained,
    }

    /// <summary>0 to 1 while the lid rattles.</summary>
    private static float Pressure(float time) => time < Pop ? Share(time, Rattle, Pop) : 0;

    public void Pose(float time, float narrowness)
    {
        // FilmLogo shows the sign .22 s before it lands, so the pot goes .02 s after the sign has
        // appeared.
        pot.SetActive(time < LogoLands - .2f);
        PoseBody(time, narrowness);
        PoseLid(time);
        PoseFace(time);
    }

    private void PoseBody(float time, float narrowness)
    {
        var (height, squash, lean) = (0f, 0f, 0f);
        // The landings are summed up, as one's wobble may still run during the next hop. The
        // flight starts .09 s into the hop, so the pot stays down for a moment. The lean goes from
        // 14 towards −14 degrees and is multiplied by the flight, so that the pot stands upright
        // on the ground.
        foreach (var landing in PotLandings)
        {
            var flight = Arc(time, landing - Hop + .09f, landing);
            height += .13f * flight;
            squash += .22f * Wobble(time, landing) - .08f * flight;
            lean += flight * (14 - 28 * Share(time, landing - Hop, landing));
        }
        foreach (var splash in Splashes)
            squash += .1f * Wobble(time, splash);
        squash +=
            .16f * Wobble(time, LidShuts) - .14f * Wobble(time, LidOpens) - .3f * Wobble(time, Pop);
        var rise = Share(time, TakeOff, TakeOff + .3f);
        // Crouches over .14 s, then stretches at once as it leaves: Squashed(.32) is 1.16 wide and
        // .68 high, Squashed(−.3) is .85 wide and 1.3 high.
        squash += time < TakeOff ? .32f * Share(time, TakeOff - .14f, TakeOff) : -.3f;

        var pressure = Pressure(time);
        // Goes evenly from 1 to 0 between the start of the first hop and the last landing, so
        // PotLandings must not be empty and must be in order. At 0 the pot is at the stage's
        // origin, where FilmEffects expects it. A narrow picture starts it nearer, at −.66 instead
        // of −.92.
        var way = 1 - Share(time, PotLandings[0] - Hop, PotLandings[^1]);
        pot.Transform.LocalPosition = new(
            -way * float.Lerp(.92f, .66f, narrowness),
            height + 1.3f * rise + .012f * pressure * MathF.Abs(MathF.Sin(time * 44)),
            -.28f * way
        );
        pot.Transform.LocalEulerAngles = new(
            -14 * Arc(time, Pop, TakeOff + .1f),
            Facing.At(time),
            lean + 5 * pressure * MathF.Sin(time * 44)
        );
        pot.Transform.LocalScale =
            Squashed(squash + .1f * pressure) * (1 + .14f * pressure * pressure);
    }

    private void PoseLid(float time)
    {
        var lift = 0f;
        // It comes down a moment after the pot.
        foreach (var landing in PotLandings)
            lift += .04f * Arc(time, landing - .2f, landing + .05f);
        var pressure = Pressure(time);
        // Sin of 37 × time, without its sign, makes nearly 12 jumps a second against the pot's 14,
        // so the lid rattles on the pot and not along with it.
        lift += .034f * pressure * MathF.Abs(MathF.Sin(time * 37));
        var flight = Share(time, Pop, Pop + .5f);
        lid.LocalPosition = hinge + new Vector3(-.3f * flight, lift + 1.3f * flight, 0);
        lid.LocalEulerAngles = new(
            LidAngle.At(time) - 110 * flight,
            0,
            9 * pressure * MathF.Sin(time * 31) + 120 * flight
        );
    }

    private void PoseFace(float time)
    {
        var isGulping = false;
        foreach (var splash in Splashes)
            isGulping |= time >= splash && time < splash + .2f;
        // The mouth tightens at Rattle but the eyes only .2 s later, which leaves time for the
        // wide look below. Bounds used in these patterns must be constants.
        var isStrained = time is >= Rattle + .2f and < Pop;
        var isContent = time is >= LidShuts - .35f and < Rattle || time >= TakeOff - .1f;
        Show(
            eyes,
            isStrained ? Look.Strained
                : isGulping || isContent ? Look.Glad
                : Look.Calm
        );
        // && binds first: the mouth is open before 1.5 s and from Pop on whatever else happens,
        // and while the lid is up only between gulps.
        var isOpen =
            time is < 1.5f or >= Pop || time is > LidOpens and < LidShuts - .35f && !isGulping;
        Show(
            mouths,
            time is >= Rattle and < Pop ? Look.Strained
                : isOpen ? Look.Glad
                : Look.Calm
        );

        // The blink falls within the quick turn from −26 to 24 degrees in Facing, and at its
        // middle the eyes have a tenth of their height.
        var blink = Arc(time, 1.86f, 2.02f);
        var surprise = Arc(time, Pop - .1f, TakeOff) + Arc(time, Rattle - .1f, Rattle + .3f);
        eyes[(int)Look.Calm].Transform.LocalScale = new(1, 1 - .9f * blink + .3f * surprise, 1);
        // The eyes go a fifth further than the pot turns. Their pivot lies on the pot's axis, so
        // they slide along the wall.
        eyes[(int)Look.Calm].Transform.LocalEulerAngles = new(0, Facing.At(time) * .2f, 0);
        cheeks.LocalScale = new(1, 1 + .6f * Pressure(time), 1);
    }

    private static void Show(SceneObject[] pieces, Look look)
    {
        for (var i = 0; i < pieces.Length; i++)
            pieces[i].SetActive(i == (int)look);
    }
}
