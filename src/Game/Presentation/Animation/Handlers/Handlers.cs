using Saucepan.Engine.Animation;

namespace Saucepan.Game.Presentation.Animation.Handlers;

public sealed class OnStateEnterHandler : StateMachineHandler
{
    public override void OnEnter(Animator animator, in StateInfo state, int layer) =>
        Run(animator, state, layer, AnimatorState.Enter);
}

public sealed class OnStateExitHandler : StateMachineHandler
{
    public override void OnExit(Animator animator, in StateInfo state, int layer) =>
        Run(animator, state, layer, AnimatorState.Exit);
}

public sealed class OnStateUpdateHandler : StateMachineHandler
{
    public override void OnUpdate(Animator animator, in StateInfo state, int layer) =>
        Run(animator, state, layer, AnimatorState.Update);
}

public sealed class OnStateMoveHandler : StateMachineHandler
{
    public override void OnMove(Animator animator, in StateInfo state, int layer) =>
        Run(animator, state, layer, AnimatorState.Move);
}

public sealed class OnStateIKHandler : StateMachineHandler
{
    public override void OnPosed(Animator animator, in StateInfo state, int layer) =>
        Run(animator, state, layer, AnimatorState.IK);
}

/// <summary>Once each time the clip gets past a point, after it was seen before it.</summary>
public sealed class OnStateNormalizedTimeHandler : StateMachineHandler
{
    private bool emit;

    /// <summary>0 is the clip's beginning, which is never passed; 1 its end.</summary>
    public float NormalizedTime { get; init; }

    /// <summary>In every round instead of once a visit.</summary>
    public bool IsLooped { get; init; }

    public override void OnUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (!Counts(animator, layer))
            return;
        var time = IsLooped ? state.NormalizedTime % 1 : state.NormalizedTime;
        if (!emit)
            emit = time < NormalizedTime;
        else if (time >= NormalizedTime)
        {
            emit = false;
            Run(animator, state, layer, AnimatorState.NormalizedTime);
        }
    }
}

public sealed class OnStateMachineEnterHandler : StateMachineHandler
{
    public override void OnMachineEnter(Animator animator, int pathHash) =>
        Run(animator, pathHash, AnimatorState.Enter);
}

public sealed class OnStateMachineExitHandler : StateMachineHandler
{
    public override void OnMachineExit(Animator animator, int pathHash) =>
        Run(animator, pathHash, AnimatorState.Exit);
}
