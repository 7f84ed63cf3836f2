/*
 * Extension methods that describe a motion of a screen element and pass it to Queue. The short
 * overloads fill in LinearNone and DEFAULT_DURATION and end in the longest one of their family,
 * which builds the TavTweenMotionParams. The type, space and transform type chosen there decide
 * which motion class runs and which property it writes. Apart from shakes, a target is the final
 * value, not an offset from the present one.
 */
using Saucepan.Engine.Ui;
using static Tav.Base.Tweening.TavTweenEaseType;
using static Tav.Base.Tweening.TavTweenMotionSpace;
using static Tav.Base.Tweening.TavTweenMotionTransformType;
using static Tav.Base.Tweening.TavTweenMotionType;

namespace Tav.Base.Tweening;

public static partial class TavTweenTransform
{
    /// <summary>
    /// LinearNone as the second argument selects the overload with an ease, which in turn adds the
    /// duration.
    /// </summary>
    public static void TavMove(
        this RectTransform transform,
        Vector3 target,
        Action? onMotionFinished
    ) => transform.TavMove(target, LinearNone, onMotionFinished);

    /// <summary>
    /// The GLOBAL in the longest overload makes TavTweenMoveMotion write Transform.Position, Z
    /// included, whatever the transform type is.
    /// </summary>
    public static void TavMove(
        this RectTransform transform,
        Vector3 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavMove(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To a position in the world.</summary>
    public static void TavMove(
        this RectTransform transform,
        Vector3 target,
        float duration,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => Queue(transform, new(MOVE, GLOBAL, GENERAL, target, duration, easeType, onMotionFinished));

    /// <summary>
    /// The start is not taken at this call: MotionLoop reads it when the motion begins, so a move
    /// queued behind another sets out from where that one left the element.
    /// </summary>
    public static void TavMoveLocal(
        this RectTransform transform,
        Vector2 target,
        Action? onMotionFinished
    ) => transform.TavMoveLocal(target, LinearNone, onMotionFinished);

    /// <summary>
    /// The longest overload needs both LOCAL and RECT. Without LOCAL the motion would write the
    /// world position, and without RECT the plain LocalPosition instead of the anchored one.
    /// </summary>
    public static void TavMoveLocal(
        this RectTransform transform,
        Vector2 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavMoveLocal(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To an anchored position.</summary>
    public static void TavMoveLocal(
        this RectTransform transform,
        Vector2 target,
        float duration,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) =>
        Queue(
            transform,
            new(MOVE, LOCAL, RECT, new(target, 0), duration, easeType, onMotionFinished)
        );

    /// <summary>
    /// The target is a SizeDelta and not a factor, so (1, 1) does not mean the present size.
    /// </summary>
    public static void TavScale(
        this RectTransform transform,
        Vector2 target,
        Action? onMotionFinished
    ) => transform.TavScale(target, LinearNone, onMotionFinished);

    /// <summary>
    /// RECT is what selects the size; with GENERAL the same motion would change LocalScale. From
    /// (100, 50) to (200, 50) a linear motion is at (150, 50) halfway. The space is NONE because
    /// TavTweenScaleMotion does not read it.
    /// </summary>
    public static void TavScale(
        this RectTransform transform,
        Vector2 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavScale(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To a size; the scale stays as it is.</summary>
    public static void TavScale(
        this RectTransform transform,
        Vector2 target,
        float duration,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) =>
        Queue(
            transform,
            new(
                SCALE,
                TavTweenMotionSpace.NONE,
                RECT,
                new(target, 0),
                duration,
                easeType,
                onMotionFinished
            )
        );

    /// <summary>
    /// Each angle is interpolated as a plain number, so going from 350 to 10 passes through 180
    /// halfway instead of crossing 0.
    /// </summary>
    public static void TavRotate(
        this RectTransform transform,
        Vector3 target,
        Action? onMotionFinished
    ) => transform.TavRotate(target, LinearNone, onMotionFinished);

    /// <summary>
    /// TavTweenRotateMotion writes LocalEulerAngles without looking at the space or the rectangle,
    /// so NONE and RECT in the longest overload do not alter the result.
    /// </summary>
    public static void TavRotate(
        this RectTransform transform,
        Vector3 target,
        TavTweenEaseType easeType,
        Action? onMotionFinished
    ) => transform.TavRotate(target, DEFAULT_DURATION, easeType, onMotionFinished);

    /// <summary>To local Euler angles, in degrees.</summary>
    public static void TavRotate(
        this RectTransform transform,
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
                RECT,
                target,
                duration,
                easeType,
                onMotionFinished
            )
        );

    /// <summary>
    /// Unlike the other families this one has no overload with an ease but no duration. The
    /// magnitude limits the jump to either side, and the limit grows with the progress: for a
    /// magnitude of 10 and a duration of 1 it is 5 halfway. No target is passed on, since
    /// TavTweenShakeMotion works around the starting place and returns to it.
    /// </summary>
    public static void TavShake(
        this RectTransform transform,
        Axis axis,
        float magnitude,
        Action? onMotionFinished
    ) => transform.TavShake(axis, DEFAULT_DURATION, LinearNone, magnitude, onMotionFinished);

    /// <summary>A shake is always linear, whatever ease is given.</summary>
    public static void TavShake(
        this RectTransform transform,
        Axis axis,
        float duration,
        TavTweenEaseType easeType,
        float magnitude,
        Action? onMotionFinished
    ) =>
        Queue(
            transform,
            new(
                SHAKE,
                LOCAL,
                RECT,
                default,
                duration,
                LinearNone,
                onMotionFinished,
                axis,
                magnitude
            )
        );
}
