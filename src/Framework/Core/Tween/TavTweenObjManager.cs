using Saucepan.Engine.Objects;

namespace Tav.Base.Tweening;

/// <summary>Plays an object's motions one after another. Switching the object off drops them all.</summary>
public sealed class TavTweenObjManager : Behaviour
{
    // The first is the one that runs.
    private readonly List<TavTweenMotionParams> tweenMotionStack = [];

    // Not searched for on the object: a finished motion stays there until the end of the tick.
    private TavTweenMotion? running;

    public bool IsRunning => running != null;

    /// <summary>If nothing runs, its first step is made inside this call. On an inactive object it waits.</summary>
    public void RunMotion(TavTweenMotionParams motionParams)
    {
        tweenMotionStack.Add(motionParams);
        RunStack();
    }

    /// <summary>Leaves the object where it is; the next motion begins from there.</summary>
    public void StopCurrent(bool fireOnFinishedEvent)
    {
        if (tweenMotionStack.Count == 0)
            return;
        var stopped = TakeCurrent();
        if (fireOnFinishedEvent)
            stopped.onMotionFinished?.Invoke();
        RunStack();
    }

    /// <summary>Only the running motion's callback may be called.</summary>
    public void StopAll(bool fireOnFinishedEvent)
    {
        if (tweenMotionStack.Count > 1)
            tweenMotionStack.RemoveRange(1, tweenMotionStack.Count - 1);
        StopCurrent(fireOnFinishedEvent);
    }

    protected override void OnEnable() => RunStack();

    protected override void OnDisable() => StopAll(false);

    private void RunStack()
    {
        if (tweenMotionStack.Count == 0 || IsRunning || !IsActiveAndEnabled)
            return;
        var param = tweenMotionStack[0];
        running = SceneObject.Add<TavTweenMotion>(
            param.motionType switch
            {
                TavTweenMotionType.SCALE => new TavTweenScaleMotion(),
                TavTweenMotionType.ROTATE => new TavTweenRotateMotion(),
                TavTweenMotionType.SHAKE => new TavTweenShakeMotion(),
                _ => new TavTweenMoveMotion(),
            }
        );
        running.Run(param, OnMotionFinished);
    }

    private void OnMotionFinished() => StopCurrent(fireOnFinishedEvent: true);

    private TavTweenMotionParams TakeCurrent()
    {
        running?.Stop();
        running?.Destroy();
        running = null;
        var current = tweenMotionStack[0];
        tweenMotionStack.RemoveAt(0);
        return current;
    }
}
