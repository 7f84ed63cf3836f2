/*
 * Turns each call into one motion description and hands it to the TavTweenObjManager on the same
 * scene object. Short overloads fill in what the caller left out, first a linear ease and then the
 * default duration, and pass on to the longest overload of their kind, which ends in Queue. Queue
 * attaches the manager when the object has none yet, while the stop methods only look for an
 * existing one. Targets, durations and magnitudes are passed on as given, without a check here.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using static Tav.Base.Tweening.TavTweenEaseType;
using static Tav.Base.Tweening.TavTweenMotionSpace;
using static Tav.Base.Tweening.TavTweenMotionTransformType;
using static Tav.Base.Tweening.TavTweenMotionType;

namespace Tav.Base.Tweening;

/// <summary>Queues motions for an object; they run one after another. Without an ease they are linear.</summary>
public static partial class TavTweenTransform
{
    /// <summary>Seconds, where none are given.</summary>
    public const float DEFAULT_DURATION = 1;

    /// <summary>
    /// Passes through two overloads: LinearNone is added here and DEFAULT_DURATION in the next, so
    /// the motion takes one second at an even pace.
    /// </summary>
    public static void TavMove(
        this Transform transform,
        Vector3 target,
        Action? onMotionFinished
    ) => transform.TavMove(target, LinearNone, onMotionFinished);

    /// <summary>
    /// The caller chooses the ease but not the time; for another duration, the overload that takes
    /// it before the ease is needed.
    /// </summary>
    public static void TavMove(
        this Transform transform,
        Vector3 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavMove(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To a position in the world.</summary>
    public static void TavMove(
        this Transform transform,
        Vector3 target,
        float duration,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => Queue(transform, new(MOVE, GLOBAL, GENERAL, target, duration, easeType, onMotionFinished));

    /// <summary>
    /// Follows the same chain as TavMove and differs only at its end, where the motion is marked
    /// LOCAL instead of GLOBAL.
    /// </summary>
    public static void TavMoveLocal(
        this Transform transform,
        Vector3 target,
        Action? onMotionFinished
    ) => transform.TavMoveLocal(target, LinearNone, onMotionFinished);

    /// <summary>
    /// The target is read relative to the parent, so the same vector leads to another place than
    /// TavMove does when the parent is moved or turned.
    /// </summary>
    public static void TavMoveLocal(
        this Transform transform,
        Vector3 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavMoveLocal(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To a local position.</summary>
    public static void TavMoveLocal(
        this Transform transform,
        Vector3 target,
        float duration,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => Queue(transform, new(MOVE, LOCAL, GENERAL, target, duration, easeType, onMotionFinished));

    /// <summary>
    /// Falls back to the linear ease. Scale motions carry no space, so there is no world
    /// counterpart as there is for moves.
    /// </summary>
    public static void TavScale(
        this Transform transform,
        Vector3 target,
        Action? onMotionFinished
    ) => transform.TavScale(target, LinearNone, onMotionFinished);

    public static void TavScale(
        this Transform transform,
        Vector3 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavScale(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To a local scale.</summary>
    public static void TavScale(
        this Transform transform,
        Vector3 target,
        float duration,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) =>
        Queue(
            transform,
            new(
                SCALE,
                TavTweenMotionSpace.NONE,
                GENERAL,
                target,
                duration,
                easeType,
                onMotionFinished
            )
        );

    public static void TavRotate(
        this Transform transform,
        Vector3 target,
        Action? onMotionFinished
    ) => transform.TavRotate(target, LinearNone, onMotionFinished);

    /// <summary>
    /// Adds the duration only; the angles go on unchanged to the overload that builds the ROTATE
    /// motion.
    /// </summary>
    public static void TavRotate(
        this Transform transform,
        Vector3 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavRotate(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To local Euler angles, in degrees.</summary>
    public static void TavRotate(
        this Transform transform,
        Vector3 target,
        float duration,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) =>
        Queue(
            transform,
            new(
                ROTATE,
                TavTweenMotionSpace.NONE,
                GENERAL,
                target,
                duration,
                easeType,
                onMotionFinished
            )
        );

    /// <summary>
    /// The only number here is the magnitude, not the duration: an argument of 3 shakes with
    /// magnitude 3 for one second.
    /// </summary>
    public static void TavShake(
        this Transform transform,
        Axis axis,
        float magnitude,
        Action? onMotionFinished
    ) => transform.TavShake(axis, DEFAULT_DURATION, magnitude, onMotionFinished);

    /// <summary>
    /// Duration stands before magnitude and both are floats, so swapping them compiles without a
    /// warning. A shake has no destination, hence the default target; its direction and size travel
    /// in the two extra arguments, and the ease is fixed to linear.
    /// </summary>
    public static void TavShake(
        this Transform transform,
        Axis axis,
        float duration,
        float magnitude,
        Action? onMotionFinished
    ) =>
        Queue(
            transform,
            new(
                SHAKE,
                LOCAL,
                GENERAL,
                default,
                duration,
                LinearNone,
                onMotionFinished,
                axis,
                magnitude
            )
        );

    /// <summary>For a transform or a rectangle. No callback is called.</summary>
    public static void StopAll(Component transform) =>
        transform.Get<TavTweenObjManager>()?.StopAll(false);

    /// <summary>
    /// Does nothing on an object without a manager, and adds none. It passes the same false as
    /// StopAll does.
    /// </summary>
    public static void StopCurrent(Component transform) =>
        transform.Get<TavTweenObjManager>()?.StopCurrent(false);

    /// <summary>
    /// Looks for a manager before adding one, so that the motions of an object share one queue.
    /// Adding one on each call would spread them over several managers, and they would no longer
    /// wait for each other. Taking a Component lets other components than a Transform be passed.
    /// </summary>
    private static void Queue(Component transform, TavTweenMotionParams motion) =>
        (
            transform.Get<TavTweenObjManager>() ?? transform.SceneObject.Add<TavTweenObjManager>()
        ).RunMotion(motion);
}
