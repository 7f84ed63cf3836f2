using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;

namespace Saucepan.Engine.Animation;

/// <summary>Where one animator stands in one layer of its controller.</summary>
internal sealed class LayerRun(Animator animator, AnimatorLayer layer, int index)
{
    private const double Tick = 1.0 / Clock.TicksPerSecond;

    /// <summary>Less than this is no time; it makes up for lengths that floats can't hold exactly.</summary>
    private const double Slack = 1e-4 * Tick;

    private readonly Notices notices = new(animator, index);
    private Step? asked;
    private Step? decided;
    private double seconds;
    private double secondsBefore;

    private BodyPose pose = new();
    private BodyPose oldPose = new();
    private State? fading;
    private double fadingSeconds;
    private double blend;
    private double blended;

    public AnimatorLayer Layer => layer;

    public float Weight { get; set; } = layer.Weight;

    public State? Current { get; private set; }

    /// <summary>The picture still melts from one state into the next. The state itself has changed already.</summary>
    public bool IsBlending => blended < blend - Slack;

    public StateInfo Info => Current?.Describe(seconds, animator.Values) ?? default;

    /// <summary>
    /// Asks for a state; it is entered when animators have their turn. One that runs already keeps its time, unless a
    /// time is asked for.
    /// </summary>
    public void Ask(State state, float? share, float blendSeconds) =>
        asked =
            state == Current && share == null
                ? null
                : new(state, (share ?? 0) * state.Length, blendSeconds, IsJump: state == Current);

    /// <summary>Time goes on. Finds the one change of state that this tick may bring.</summary>
    public void Decide(float[] values)
    {
        secondsBefore = seconds;
        if (Current != null)
            seconds += Tick * animator.Speed * Current.Speed * Current.SpeedMultiplier(values);
        blended += Tick;
        fadingSeconds += Tick;
        decided = asked ?? (Current == null ? First(values) : WayFrom(Current, values));
        asked = null;
    }

    /// <summary>Tells what happened in this tick, and enters the state that was decided on.</summary>
    public void Tell()
    {
        if (Current is { } state)
        {
            Travel(state);
            CallEvents(state, secondsBefore, seconds);
            notices.Update(state, Info);
        }
        if (notices.AreOver || decided is not { } step)
            return;
        decided = null;
        StartBlend(step.Blend);
        var before = Current;
        if (!step.IsJump)
        {
            notices.Exit(before, step.State, Info);
            if (notices.AreOver)
                return;
        }
        Current = step.State;
        seconds = step.Seconds;
        if (!step.IsJump)
            notices.Enter(before, Current, Info);
        CallEvents(Current, seconds - 2 * Slack, seconds);
        notices.Update(Current, Info);
    }

    /// <summary>No watcher is called from now on.</summary>
    public void End() => notices.AreOver = true;

    /// <summary>Works out how this layer wants the joints.</summary>
    public void Pose()
    {
        var poser = animator.Poser;
        pose.Clear();
        if (Weight > 0 && Current?.Clip is { } clip)
            poser.Show(clip, seconds, pose);
        if (!IsBlending)
            return;
        if (fading?.Clip is { } old)
        {
            oldPose.Clear();
            poser.Show(old, fadingSeconds, oldPose);
        }
        var share = Ease.InOutSine.At((float)(blended / blend));
        for (var i = 0; i < animator.JointCount; i++)
            pose[i] = JointPose.Between(oldPose[i], pose[i], share);
    }

    /// <summary>Before the first tick: how the first state begins.</summary>
    public void PoseFirst(float[] values)
    {
        pose.Clear();
        if (Weight > 0 && layer.FirstState(values)?.Clip is { } clip)
            animator.Poser.Show(clip, 0, pose);
    }

    /// <summary>Puts this layer's pose for a joint onto what the layers below made of it.</summary>
    public void Cover(int joint, ref JointPose body) =>
        body.Cover(pose[joint], index == 0 ? 1 : Weight, layer.Adds);

    public void TellPosed()
    {
        if (Current is { } state)
            notices.Posed(state, Info);
    }

    private Step? First(float[] values) =>
        layer.FirstState(values) is { } first ? new(first, 0, 0, IsJump: false) : null;

    private Step? WayFrom(State state, float[] values)
    {
        for (var machine = state.Machine; machine != null; machine = machine.Machine)
            foreach (var way in machine.Interruptions)
                if (IsOpen(way, state, values) && (way.HasTrigger || !way.LeadsTo(state)))
                    return Take(way, state, values);
        foreach (var way in state.Ways)
            if (IsOpen(way, state, values))
                return Take(way, state, values);
        return null;
    }

    private bool IsOpen(Transition way, State state, float[] values) =>
        seconds >= way.Share * state.Length - Slack && way.IsOpen(values);

    private static Step? Take(Transition way, State from, float[] values)
    {
        way.UseTriggers(values);
        var target = way.Target ?? from.Machine!.WayOut(values);
        return (target as State ?? (target as StateMachine)?.FirstState(values)) is { } state
            ? new(state, 0, way.Blend, IsJump: false)
            : null;
    }

    private void StartBlend(float length)
    {
        // A state left in the middle of a blend stays as it looked; any other keeps moving while it fades.
        fading = IsBlending ? null : Current;
        fadingSeconds = seconds;
        (pose, oldPose) = (oldPose, pose);
        blend = Current == null ? 0 : length;
        blended = Tick;
    }

    private void CallEvents(State state, double after, double until)
    {
        if (state.Clip is not { Events.Count: > 0 } clip)
            return;
        (after, until) = (after + Slack, until + Slack);
        var first = clip.Loops ? (int)(after / clip.Seconds) : 0;
        var last = clip.Loops ? (int)(until / clip.Seconds) : 0;
        for (var round = first; round <= last; round++)
            foreach (var called in clip.Events)
                if (
                    round * clip.Seconds + called.Time is var at
                    && at > after
                    && at <= until
                    && !notices.AreOver
                )
                    animator.Call(called);
    }

    private void Travel(State state)
    {
        if (!animator.Travels || state.Clip is not { Journey: not null } clip)
            return;
        var poser = animator.Poser;
        var way = poser.PlaceOnWay(clip, seconds) - poser.PlaceOnWay(clip, secondsBefore);
        // A new round starts where the last one ended.
        if (clip.Loops && (int)(seconds / clip.Seconds) > (int)(secondsBefore / clip.Seconds))
            way += poser.PlaceOnWay(clip, clip.Seconds * (1 - 1e-6)) - poser.PlaceOnWay(clip, 0);
        animator.Transform.LocalPosition += Vector3.Transform(
            way,
            animator.Transform.LocalRotation
        );
    }

    private readonly record struct Step(State State, double Seconds, float Blend, bool IsJump);
}
