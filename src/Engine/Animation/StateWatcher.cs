namespace Saucepan.Engine.Animation;

/// <summary>
/// Stands on a state or a machine of a controller and is told what happens there, in the animator phase. Each animator
/// has a copy of its own, so a watcher may remember things.
/// </summary>
public abstract class StateWatcher
{
    public virtual void OnEnter(Animator animator, in StateInfo state, int layer) { }

    /// <summary>Every tick from the first one in the state to the last.</summary>
    public virtual void OnUpdate(Animator animator, in StateInfo state, int layer) { }

    /// <summary>Every tick, when the clip may carry the whole object.</summary>
    public virtual void OnMove(Animator animator, in StateInfo state, int layer) { }

    /// <summary>Every tick, once the joints have their pose and may be corrected.</summary>
    public virtual void OnPosed(Animator animator, in StateInfo state, int layer) { }

    public virtual void OnExit(Animator animator, in StateInfo state, int layer) { }

    /// <summary>The first of a machine's states is about to be entered.</summary>
    public virtual void OnMachineEnter(Animator animator, int pathHash) { }

    public virtual void OnMachineExit(Animator animator, int pathHash) { }

    internal StateWatcher Copy() => (StateWatcher)MemberwiseClone();
}
