using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Animation;

/// <summary>
/// Moves the joints of a model as its controller says, and tells what it does. Whatever the game asks for happens when
/// animators have their turn in the tick. Without a controller every call is harmless. Parameters outlast
/// deactivation; every activation begins with the first states.
/// </summary>
public sealed class Animator : Component
{
    [Persistent]
    private readonly List<Joint> joints = [];

    private LayerRun[] layers = [];

    public Animator() => Poser = new(this);

    /// <summary>A new one comes with its own parameters and begins afresh.</summary>
    [Persistent]
    public AnimatorController? Controller
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Values = value == null ? [] : [.. value.Parameters.Select(static p => p.Initial)];
            if (IsActiveAndEnabled)
                Restart();
        }
    }

    [Persistent]
    internal float[] Values { get; private set; } = [];

    [Persistent]
    /// <summary>1 is the pace at which the clips were made.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether clips carry the whole object along, and not only its joints.</summary>
    [Persistent]
    public bool Travels { get; set; }

    public int LayerCount => layers.Length;

    internal int JointCount => joints.Count;

    internal Poser Poser { get; }

    /// <summary>The number that stands for a name of a parameter or state. Equal names, equal numbers.</summary>
    public static int Hash(string name)
    {
        // FNV-1a: the same in every run, which saved and recorded hashes need.
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    public void SetBool(int parameter, bool value) => SetFloat(parameter, value ? 1 : 0);

    public void SetInt(int parameter, int value) => SetFloat(parameter, value);

    /// <summary>Stays set until a transition uses it.</summary>
    public void SetTrigger(int parameter) => SetFloat(parameter, 1);

    /// <summary>Harmless if the controller has no such parameter.</summary>
    public void SetFloat(int parameter, float value)
    {
        if (Controller?.IndexOf(parameter) is >= 0 and var index)
            Values[index] = value;
    }

    public bool GetBool(int parameter) => GetFloat(parameter) != 0;

    public int GetInt(int parameter) => (int)GetFloat(parameter);

    public float GetFloat(int parameter) =>
        Controller?.IndexOf(parameter) is >= 0 and var index ? Values[index] : 0;

    /// <summary>
    /// Goes to a state, found by bare name, path or full path: on this layer, or on the first one that has it. A state
    /// that runs already keeps its time unless one is given (0 is the clip's beginning, 1 its end).
    /// </summary>
    public void Play(int state, int layer = -1, float? normalizedTime = null) =>
        CrossFade(state, 0, layer, normalizedTime);

    /// <summary>Like <see cref="Play"/>, melting from one pose into the other.</summary>
    public void CrossFade(int state, float seconds, int layer = -1, float? normalizedTime = null)
    {
        for (var i = 0; i < layers.Length; i++)
            if ((layer < 0 || layer == i) && layers[i].Layer.Find(state) is { } found)
            {
                layers[i].Ask(found, normalizedTime, seconds);
                return;
            }
    }

    /// <summary>−1 if there is none of that name.</summary>
    public int LayerIndex(string name)
    {
        // Rules ask every tick, so no lambda.
        for (var i = 0; i < layers.Length; i++)
            if (layers[i].Layer.Name == name)
                return i;
        return -1;
    }

    public float GetLayerWeight(int layer) => Run(layer)?.Weight ?? 0;

    public void SetLayerWeight(int layer, float weight)
    {
        if (Run(layer) is { } run)
            run.Weight = Math.Clamp(weight, 0, 1);
    }

    /// <summary>The state that was entered last. All zero before the first tick.</summary>
    public StateInfo CurrentState(int layer) => Run(layer)?.Info ?? default;

    /// <summary>While one pose still melts into another: the state it melts into.</summary>
    public StateInfo NextState(int layer) =>
        Run(layer) is { IsBlending: true } run ? run.Info : default;

    public bool IsInTransition(int layer) => Run(layer) is { IsBlending: true };

    protected override void OnEnable()
    {
        Restart();
        World.Animators.Add(this);
    }

    protected override void OnDisable()
    {
        World.Animators.Remove(this);
        Silence();
    }

    internal void Decide()
    {
        foreach (var layer in layers)
            layer.Decide(Values);
    }

    internal void Tell()
    {
        foreach (var layer in layers)
            layer.Tell();
    }

    internal void Pose()
    {
        foreach (var layer in layers)
            layer.Pose();
        ShowPose();
        foreach (var layer in layers)
            layer.TellPosed();
    }

    internal void Call(ClipEvent called)
    {
        var components = SceneObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            try
            {
                (components[i] as IClipListener)?.OnClipEvent(called);
            }
            catch (Exception fault)
            {
                Log.Fault(components[i], fault);
            }
        }
    }

    internal int IndexOfJoint(string name, Channel channel)
    {
        var index = 0;
        while (index < joints.Count && joints[index].Name != name)
            index++;
        if (index == joints.Count)
            joints.Add(Joint.Find(SceneObject, name));
        joints[index].Use(channel);
        return index;
    }

    private LayerRun? Run(int layer) => layer >= 0 && layer < layers.Length ? layers[layer] : null;

    private void Restart()
    {
        Silence();
        layers = Controller is { } controller
            ? [.. controller.Layers.Select((layer, i) => new LayerRun(this, layer, i))]
            : [];
        // Nobody should see a flash of the model at rest.
        foreach (var layer in layers)
            layer.PoseFirst(Values);
        ShowPose();
    }

    private void Silence()
    {
        foreach (var layer in layers)
            layer.End();
    }

    private void ShowPose()
    {
        for (var i = 0; i < joints.Count; i++)
        {
            var body = new JointPose();
            foreach (var layer in layers)
                layer.Cover(i, ref body);
            joints[i].Show(body);
        }
    }
}
