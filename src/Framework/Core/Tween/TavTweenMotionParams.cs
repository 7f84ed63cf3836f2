using Saucepan.Engine.Ui;

namespace Tav.Base.Tweening;

public enum TavTweenMotionType
{
    NONE,
    MOVE,
    SCALE,
    ROTATE,
    SHAKE,
}

public enum TavTweenMotionSpace
{
    NONE,
    LOCAL,
    GLOBAL,
}

/// <summary>RECT changes an element's anchored position or size, GENERAL the plain transform.</summary>
public enum TavTweenMotionTransformType
{
    NONE,
    RECT,
    GENERAL,
}

/// <summary>One motion in an object's queue. Axis and magnitude are for shakes.</summary>
public readonly record struct TavTweenMotionParams(
    TavTweenMotionType motionType,
    TavTweenMotionSpace motionSpace,
    TavTweenMotionTransformType transformType,
    Vector3 targetVector,
    float duration,
    TavTweenEaseType easeType,
    Action? onMotionFinished,
    Axis axis = Axis.Horizontal,
    float magnitude = 0
);
