using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Animation;

/// <summary>
/// Tells watchers what happens in one layer. A fault of one of them is logged and stops neither the others nor the
/// state. It falls silent in the middle if somebody switches the animator off or gives it another controller.
/// </summary>
internal sealed class Notices(Animator animator, int layer)
{
    private readonly Dictionary<StateNode, StateWatcher[]> own = [];

    private delegate void Notice(
        StateWatcher watcher,
        Notices teller,
        StateNode node,
        in StateInfo info
    );

    public bool AreOver { get; set; }

    public void Update(State state, in StateInfo info)
    {
        Tell(state, info, static (w, t, _, in i) => w.OnUpdate(t.Animator, i, t.Layer));
        Tell(state, info, static (w, t, _, in i) => w.OnMove(t.Animator, i, t.Layer));
    }

    public void Posed(State state, in StateInfo info) =>
        Tell(state, info, static (w, t, _, in i) => w.OnPosed(t.Animator, i, t.Layer));

    /// <summary>The state itself first, then the machines around it that don't hold the next one.</summary>
    public void Exit(State? state, State next, in StateInfo info)
    {
        if (state == null)
            return;
        Tell(state, info, static (w, t, _, in i) => w.OnExit(t.Animator, i, t.Layer));
        for (var machine = state.Machine; machine != null; machine = machine.Machine)
            if (!machine.Holds(next))
                Tell(
                    machine,
                    default,
                    static (w, t, m, in _) => w.OnMachineExit(t.Animator, m.FullPathHash)
                );
    }

    /// <summary>The outermost new machine first, the state itself last.</summary>
    public void Enter(State? before, State state, in StateInfo info)
    {
        EnterMachines(state.Machine, before);
        Tell(state, info, static (w, t, _, in i) => w.OnEnter(t.Animator, i, t.Layer));
    }

    private Animator Animator => animator;

    private int Layer => layer;

    private void EnterMachines(StateMachine? machine, State? before)
    {
        if (machine == null || (before != null && machine.Holds(before)))
            return;
        EnterMachines(machine.Machine, before);
        Tell(
            machine,
            default,
            static (w, t, m, in _) => w.OnMachineEnter(t.Animator, m.FullPathHash)
        );
    }

    private void Tell(StateNode node, in StateInfo info, Notice notice)
    {
        foreach (var watcher in WatchersOf(node))
        {
            if (AreOver)
                return;
            try
            {
                notice(watcher, this, node, info);
            }
            catch (Exception fault)
            {
                Log.Fault(watcher, fault);
            }
        }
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
