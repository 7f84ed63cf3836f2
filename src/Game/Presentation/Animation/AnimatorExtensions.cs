using Saucepan.Engine.Animation;

namespace Saucepan.Game.Presentation.Animation;

public static class AnimatorExtensions
{
    public static void Select(this Animator animator) =>
        animator.Play(SelectableFoodStates.Selecting, layer: 2, normalizedTime: 0);

    public static void Deselect(this Animator animator) =>
        animator.Play(SelectableFoodStates.Unselecting, layer: 2, normalizedTime: 0);

    public static void Enable(this Animator animator) =>
        animator.Play(AnimatorStates.Enabled, layer: 1, normalizedTime: 0);

    public static void Disable(this Animator animator) =>
        animator.Play(AnimatorStates.Disabled, layer: 1, normalizedTime: 0);

    public static StateInfo GetCurrentAnimatorStateInfo(this Animator animator, string layer) =>
        animator.CurrentState(animator.LayerIndex(layer));

    public static StateInfo GetNextAnimatorStateInfo(this Animator animator, string layer) =>
        animator.NextState(animator.LayerIndex(layer));

    public static bool IsInTransition(this Animator animator, string layer) =>
        animator.IsInTransition(animator.LayerIndex(layer));

    /// <summary>The full path of the layer's current state, as its number.</summary>
    public static int State(this Animator animator, string layer) =>
        animator.GetCurrentAnimatorStateInfo(layer).FullPathHash;

    /// <summary>−1 while the animator can't run, so that it equals no state.</summary>
    public static int State(this Animator? animator, int layer) =>
        animator is { IsGone: false, SceneObject.ActiveInHierarchy: true, Controller: not null }
            ? animator.CurrentState(layer).FullPathHash
            : -1;

    public static int NextState(this Animator animator, string layer) =>
        animator.GetNextAnimatorStateInfo(layer).FullPathHash;

    public static int NextState(this Animator animator, int layer) =>
        animator.NextState(layer).FullPathHash;

    public static bool HasParameter(this Animator animator, string name) =>
        animator.HasParameter(Animator.Hash(name));

    public static bool HasParameter(this Animator animator, int hash)
    {
        if (animator.Controller is { } controller)
            foreach (var parameter in controller.Parameters)
                if (parameter.Hash == hash)
                    return true;
        return false;
    }

    /// <summary>Gives the target the values that this animator has; triggers stay as they are.</summary>
    public static Animator MapParameters(this Animator current, Animator target) =>
        target.MapParametersToAnimator(current.MapAnimatorToParameters([]));

    /// <summary>Adds what every parameter is now, in the controller's order.</summary>
    public static List<AnimatorParameter> MapAnimatorToParameters(
        this Animator animator,
        List<AnimatorParameter> list
    )
    {
        foreach (var parameter in animator.Controller?.Parameters ?? [])
            list.Add(new(animator, parameter.Hash));
        return list;
    }

    public static Animator MapParametersToAnimator(
        this Animator animator,
        IEnumerable<AnimatorParameter> parameters
    )
    {
        foreach (var parameter in parameters)
            parameter.WriteTo(animator);
        return animator;
    }
}
