namespace Saucepan.Engine.Animation;

/// <summary>States that belong together; the first one is entered unless a way in says otherwise.</summary>
public class StateMachine : StateNode
{
    private readonly List<StateNode> nodes = [];
    private readonly List<Transition> entries = [];
    private readonly List<Transition> interruptions = [];

    private protected StateMachine(string name, StateMachine? machine)
        : base(name, machine) { }

    /// <summary>Where to go from any state inside, checked before the states' own ways.</summary>
    internal List<Transition> Interruptions => interruptions;

    public State State(string name, Clip? clip = null)
    {
        var state = new State(name, this, clip);
        nodes.Add(state);
        return state;
    }

    public StateMachine Nested(string name)
    {
        var machine = new StateMachine(name, this);
        nodes.Add(machine);
        return machine;
    }

    /// <summary>Whoever enters the machine while the conditions hold begins there.</summary>
    public void Begin(StateNode at, params Condition[] when) => entries.Add(new(at, when));

    /// <summary>Leads from any state inside to the target, unless it is there already.</summary>
    public Transition FromAny(StateNode target, params Condition[] when)
    {
        var way = new Transition(target, when);
        interruptions.Add(way);
        return way;
    }

    internal State? FirstState(float[] values)
    {
        StateNode? first = nodes.Count > 0 ? nodes[0] : null;
        foreach (var entry in entries)
            if (entry.IsOpen(values))
            {
                first = entry.Target;
                break;
            }
        return first is StateMachine inner ? inner.FirstState(values) : first as State;
    }

    /// <summary>Where a state goes that leaves the machine; without a way, to the beginning of what lies around it.</summary>
    internal StateNode? WayOut(float[] values)
    {
        foreach (var way in Ways)
            if (way.IsOpen(values))
            {
                way.UseTriggers(values);
                return way.Target ?? Machine?.WayOut(values);
            }
        return Machine ?? this;
    }

    internal bool Holds(State state)
    {
        for (var at = state.Machine; at != null; at = at.Machine)
            if (at == this)
                return true;
        return false;
    }

    internal State? Find(int hash)
    {
        foreach (var node in nodes)
        {
            if (
                node is State state
                && (hash == state.FullPathHash || hash == state.PathHash || hash == state.NameHash)
            )
                return state;
            if (node is StateMachine inner && inner.Find(hash) is { } found)
                return found;
        }
        return null;
    }
}

/// <summary>A machine that runs beside the others and moves joints of its own, or covers theirs.</summary>
public sealed class AnimatorLayer : StateMachine
{
    internal AnimatorLayer(string name, float weight, bool adds)
        : base(name, null)
    {
        Weight = weight;
        Adds = adds;
    }

    /// <summary>How much it counts, from 0 to 1, until the game changes it. The first layer always counts fully.</summary>
    public float Weight { get; }

    internal bool Adds { get; }
}
