using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;

namespace Saucepan.Game.Presentation.Animation.Handlers;

/// <summary>
/// Stands on a state, or a machine of states, and runs its actions at one moment of that state's life. Each animator
/// has a handler of its own; the actions are shared by all.
/// </summary>
public abstract class StateMachineHandler : StateWatcher
{
    /// <summary>Run in this order.</summary>
    public List<StateMachineAction> Actions { get; init; } = [];

    /// <summary>Otherwise a layer that counts for nothing does nothing.</summary>
    public bool IgnoreWeight { get; init; }

    private protected void Run(
        Animator animator,
        in StateInfo state,
        int layer,
        AnimatorState moment
    )
    {
        if (Counts(animator, layer))
            Run(new(animator, state, layer, state.FullPathHash, moment));
    }

    private protected void Run(Animator animator, int pathHash, AnimatorState moment) =>
        Run(new(animator, default, 0, pathHash, moment));

    private protected bool Counts(Animator animator, int layer) =>
        layer < 1 || IgnoreWeight || animator.GetLayerWeight(layer) > 0;

    private void Run(StateMachineActionObject step)
    {
        foreach (var action in Actions)
            action.Execute(step);
    }
}
