/*
 * Starts one motion picked through persistent properties, using the extension methods of
 * TavTweenTransform on its own Transform. RunTest reads the properties when it is called, so a
 * later change affects only the next run, and each run queues a further motion.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Tav.Base.Tweening;

/// <summary>
/// Matters for MOVEMENT only; the other kinds of test don't read it.
/// </summary>
public enum Space
{
    World,
    Self,
}

/// <summary>Tries a motion out on its object, for a developer or a button.</summary>
public sealed class TavTweenTransformTesting : Behaviour
{
    public enum TestType
    {
        MOVEMENT,
        SCALE,
        ROTATION,
        SHAKE,
    }

    [Persistent]
    public TestType testType { get; set; }

    [Persistent]
    public Space testSpaceType { get; set; } = Space.Self;

    /// <summary>
    /// A position, a scale or Euler angles in degrees, depending on testType. SHAKE ignores it.
    /// </summary>
    [Persistent]
    public Vector3 testValue { get; set; }

    [Persistent]
    public float testDuration { get; set; } = 1;

    [Persistent]
    public float testMagnitudeForShake { get; set; } = 1;

    [Persistent]
    public TavTweenEaseType easeType { get; set; }

    public void RunTest()
    {
        switch (testType)
        {
            // This guarded case has to stand before the plain MOVEMENT case, which takes what is
            // left.
            case TestType.MOVEMENT when testSpaceType == Space.Self:
                Transform.TavMoveLocal(testValue, testDuration, easeType, null);
                break;
            case TestType.MOVEMENT:
                Transform.TavMove(testValue, testDuration, easeType, null);
                break;
            case TestType.SCALE:
                Transform.TavScale(testValue, testDuration, easeType, null);
                break;
            case TestType.ROTATION:
                Transform.TavRotate(testValue, testDuration, easeType, null);
                break;
            case TestType.SHAKE:
                // The axis is fixed, and easeType has no effect on a shake.
                Transform.TavShake(Axis.Horizontal, testDuration, testMagnitudeForShake, null);
                break;
        }
    }
}
