/*
 * Plays the motion described by its persistent properties on the RectTransform of its own object.
 * RunTest maps testType to one of the TavTweenTransform extension methods, without a callback. The
 * two stop methods pass this behaviour on to the same class.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.Tweening;

/// <summary>Tries a motion out on its screen element, for a developer or a button.</summary>
public sealed class TavTweenRectTransformTesting : Behaviour
{
    [Persistent]
    public TavTweenMotionType testType { get; set; } = TavTweenMotionType.MOVE;

    [Persistent]
    public Space testSpaceType { get; set; } = Space.Self;

    [Persistent]
    public Vector3 testValue { get; set; }

    [Persistent]
    public float testDuration { get; set; } = 1;

    /// <summary>
    /// The farthest that a shake may go to either side, not the full width.
    /// </summary>
    [Persistent]
    public float testMagnitudeForShake { get; set; } = 10;

    [Persistent]
    public TavTweenEaseType easeType { get; set; }

    public void RunTest()
    {
        // The object must have a RectTransform; the exclamation mark only silences the compiler
        // and checks nothing.
        var rect = Get<RectTransform>()!;
        // Moves and sizes drop testValue's Z; a rotation uses all three angles.
        var flat = new Vector2(testValue.X, testValue.Y);
        // NONE matches no case, so nothing is started.
        switch (testType)
        {
            // The guarded case has to stand before the plain MOVE, which takes the remaining
            // spaces.
            case TavTweenMotionType.MOVE when testSpaceType == Space.Self:
                rect.TavMoveLocal(flat, testDuration, easeType, null);
                break;
            case TavTweenMotionType.MOVE:
                rect.TavMove(new(flat, 0), testDuration, easeType, null);
                break;
            case TavTweenMotionType.SCALE:
                rect.TavScale(flat, testDuration, easeType, null);
                break;
            case TavTweenMotionType.ROTATE:
                rect.TavRotate(testValue, testDuration, easeType, null);
                break;
            case TavTweenMotionType.SHAKE:
                rect.TavShake(Axis.Horizontal, testDuration, easeType, testMagnitudeForShake, null);
                break;
        }
    }

    public void StopCurrent() => TavTweenTransform.StopCurrent(this);

    public void StopAll() => TavTweenTransform.StopAll(this);
}
