namespace Saucepan.Engine.Animation;

/// <summary>
/// Tells watchers what happens in one layer. It falls silent in the middle if one of them switches the animator off or
/// gives it another controller.
/// </summary>
internal sealed class Notices(Animator animator, int layer)
{
    private readonly Dictionary<StateNode, StateWatcher[]> own = [];

    public bool AreOver { get; set; }

    public void Update(State state, in StateInfo info)
    {
        foreach (var watcher in WatchersOf(state))
            if (!AreOver)
                watcher.OnUpdate(animator, info, layer);
        foreach (var watcher in WatchersOf(state))
            if (!AreOver)
                watcher.OnMove(animator, info, layer);
    }

    public void Posed(State state, in StateInfo info)
    {
        foreach (var watcher in WatchersOf(state))
            if (!AreOver)
                watcher.OnPosed(animator, info, layer);
    }

    /// <summary>The state itself first, then the machines around it that don't hold the next one.</summary>
    public void Exit(State? state, State next, in StateInfo info)
    {
        if (state == null)
            return;
        foreach (var watcher in WatchersOf(state))
            if (!AreOver)
                watcher.OnExit(animator, info, layer);
        for (var machine = state.Machine; machine != null; machine = machine.Machine)
            if (!machine.Holds(next))
                foreach (var watcher in WatchersOf(machine))
                    if (!AreOver)
                        watcher.OnMachineExit(animator, machine.FullPathHash);
    }

    /// <summary>The outermost new machine first, the state itself last.</summary>
    public void Enter(State? before, State state, in StateInfo info)
    {
        EnterMachines(state.Machine, before);
        foreach (var watcher in WatchersOf(state))
            if (!AreOver)
                watcher.OnEnter(animator, info, layer);
    }

    private void EnterMachines(StateMachine? machine, State? before)
    {
        if (machine == null || (before != null && machine.Holds(before)))
            return;
        EnterMachines(machine.Machine, before);
        foreach (var watcher in WatchersOf(machine))
            if (!AreOver)
                watcher.OnMachineEnter(animator, machine.FullPathHash);
    }

    private StateWatcher[] WatchersOf(StateNode node)
    {
        if (node.Watchers.Count == 0)
            return [];
        if (!own.TryGetValue(node, out var copies))
            own[node] = copies = [.. node.Watchers.Select(static watcher => watcher.Copy())];
        return copies;
    }
}
