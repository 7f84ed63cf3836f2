namespace Saucepan.Engine.Animation;

/// <summary>A state or a machine of states: something that can be entered and left.</summary>
public abstract class StateNode
{
    private readonly List<Transition> ways = [];
    private readonly List<StateWatcher> watchers = [];

    private protected StateNode(string name, StateMachine? machine)
    {
        Name = name;
        Machine = machine;
        FullPath = machine == null ? name : $"{machine.FullPath}.{name}";
        FullPathHash = Animator.Hash(FullPath);
    }

    public string Name { get; }

    /// <summary>"Base Layer.Reactions.Laugh"</summary>
    public string FullPath { get; }

    internal int FullPathHash { get; }

    /// <summary>The machine it stands in; none for a layer.</summary>
    internal StateMachine? Machine { get; }

    internal List<Transition> Ways => ways;

    internal List<StateWatcher> Watchers => watchers;

    /// <summary>
    /// Goes to another state, or into a machine, as soon as all conditions hold; without conditions at the end of the
    /// clip. The first way that is open is taken. From a machine, it says where to go when its states are left by
    /// <see cref="Leave"/>.
    /// </summary>
    public Transition To(StateNode target, params Condition[] when) => Add(target, when);

    /// <summary>Leaves the machine around it, which says where to go from there.</summary>
    public Transition Leave(params Condition[] when) => Add(null, when);

    public StateNode Watch(StateWatcher watcher)
    {
        watchers.Add(watcher);
        return this;
    }

    private Transition Add(StateNode? target, Condition[] when)
    {
        var way = new Transition(target, when);
        ways.Add(way);
        return way;
    }
}

/// <summary>Something an animator does until a transition, or the game, leads it elsewhere.</summary>
public sealed class State : StateNode
{
    internal State(string name, StateMachine machine, Clip? clip)
        : base(name, machine)
    {
        Clip = clip;
        NameHash = Animator.Hash(name);
        PathHash = Animator.Hash(FullPath[(FullPath.IndexOf('.') + 1)..]);
    }

    /// <summary>None: everything stands as modelled.</summary>
    public Clip? Clip { get; }

    public float Speed { get; set; } = 1;

    /// <summary>Multiplies the speed.</summary>
    public Parameter? SpeedFrom { get; set; }

    public string Tag { get; set; } = "";

    internal int NameHash { get; }

    internal int PathHash { get; }

    internal float Length => Clip is { Seconds: > 0 } clip ? clip.Seconds : 1;

    internal float SpeedMultiplier(float[] values) =>
        SpeedFrom is { } parameter ? values[parameter.Index] : 1;

    internal StateInfo Describe(double seconds, float[] values) =>
        new(
            NameHash,
            PathHash,
            FullPathHash,
            (float)(seconds / Length),
            (float)(Length / Math.Max(1e-6, Math.Abs(Speed * SpeedMultiplier(values)))),
            Speed,
            SpeedMultiplier(values),
            Tag == "" ? 0 : Animator.Hash(Tag),
            Clip is { Loops: true }
        );
}
