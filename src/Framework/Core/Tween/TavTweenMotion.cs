using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Tav.Base.Tweening;

/// <summary>Changes one property of its object once a tick, and reports one tick after the last change.</summary>
public abstract class TavTweenMotion : Behaviour
{
    private Routine? loop;

    protected TavTweenMotionParams Param { get; private set; }

    /// <summary>None unless the motion is about the element's rectangle.</summary>
    protected RectTransform? TargetRectTransform { get; private set; }

    /// <summary>The property that it changes.</summary>
    protected abstract Vector3 Value { get; set; }

    public void Run(TavTweenMotionParams param, Action onMotionFinished)
    {
        Param = param;
        TargetRectTransform =
            param.transformType == TavTweenMotionTransformType.RECT ? Get<RectTransform>() : null;
        loop = StartRoutine(MotionLoop(onMotionFinished));
    }

    public void Stop() => loop?.Stop();

    /// <summary>The value in the tick in which the progress goes from <paramref name="before"/> to <paramref name="progress"/>.</summary>
    protected virtual Vector3 Step(Vector3 start, float before, float progress) =>
        start + (Param.targetVector - start) * Eased(progress);

    protected virtual void Finish(Vector3 start) { }

    protected float Eased(float progress) =>
        TavTweenEasing.GetEasingFactor(Param.easeType, progress, 0, 1, 1);

    private IEnumerator MotionLoop(Action onMotionFinished)
    {
        var start = Value;
        for (var progress = 0f; progress < 1; )
        {
            var before = progress;
            progress =
                Param.duration > 0 ? MathF.Min(1, progress + Clock.Delta / Param.duration) : 1;
            Value = Step(start, before, progress);
            yield return null;
        }
        Finish(start);
        onMotionFinished();
    }
}

public class TavTweenMoveMotion : TavTweenMotion
{
    protected override Vector3 Value
    {
        get =>
            Param.motionSpace != TavTweenMotionSpace.LOCAL ? Transform.Position
            : TargetRectTransform is { } rect ? new(rect.AnchoredPosition, 0)
            : Transform.LocalPosition;
        set
        {
            if (Param.motionSpace != TavTweenMotionSpace.LOCAL)
                Transform.Position = value;
            else if (TargetRectTransform is { } rect)
                rect.AnchoredPosition = new(value.X, value.Y);
            else
                Transform.LocalPosition = value;
        }
    }
}

/// <summary>Of a rectangle it changes the size, not the scale.</summary>
public sealed class TavTweenScaleMotion : TavTweenMotion
{
    protected override Vector3 Value
    {
        get => TargetRectTransform is { } rect ? new(rect.SizeDelta, 0) : Transform.LocalScale;
        set
        {
            if (TargetRectTransform is { } rect)
                rect.SizeDelta = new(value.X, value.Y);
            else
                Transform.LocalScale = value;
        }
    }
}

/// <summary>Angle by angle, also where that is the long way round.</summary>
public sealed class TavTweenRotateMotion : TavTweenMotion
{
    protected override Vector3 Value
    {
        get => Transform.LocalEulerAngles;
        set => Transform.LocalEulerAngles = value;
    }
}

/// <summary>Jumps about its place along one axis, further and further, calms down, and ends where it began.</summary>
public sealed class TavTweenShakeMotion : TavTweenMoveMotion
{
    protected override Vector3 Step(Vector3 start, float before, float progress)
    {
        var damping = Math.Clamp(progress / Param.duration * 4 - 3, 0, 1);
        var amplitude = Eased(before) * (1 - damping) * Param.magnitude;
        var way = Param.axis == Axis.Horizontal ? Vector3.UnitX : Vector3.UnitY;
        return start + way * (2 * World.Looks.NextSingle() - 1) * amplitude;
    }

    protected override void Finish(Vector3 start) => Value = start;
}
