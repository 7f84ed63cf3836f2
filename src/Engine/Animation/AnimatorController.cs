namespace Saucepan.Engine.Animation;

/// <summary>
/// What an animator can do, as data: parameters, and layers of states. One controller serves any number of animators.
/// <code>
/// var door = new AnimatorController("Door");
/// var isOpen = door.Bool("IsOpen");
/// var layer = door.Layer("Base Layer");
/// var closed = layer.State("Closed");
/// var open = layer.State("Open", swing);
/// closed.To(open, isOpen.IsOn);
/// open.To(closed, isOpen.IsOff).Blending(0.3f);
/// </code>
/// </summary>
public sealed class AnimatorController(string name)
{
    private readonly List<Parameter> parameters = [];
    private readonly List<AnimatorLayer> layers = [];

    public string Name { get; } = name;

    public IReadOnlyList<Parameter> Parameters => parameters;

    public IReadOnlyList<AnimatorLayer> Layers => layers;

    public Parameter Bool(string name, bool initial = false) =>
        Add(name, ParameterKind.Bool, initial ? 1 : 0);

    public Parameter Int(string name, int initial = 0) => Add(name, ParameterKind.Int, initial);

    public Parameter Float(string name, float initial = 0) =>
        Add(name, ParameterKind.Float, initial);

    public Parameter Trigger(string name) => Add(name, ParameterKind.Trigger, 0);

    /// <summary>
    /// Later layers cover earlier ones where their clips move something; adding ones come on top of what is there.
    /// </summary>
    public AnimatorLayer Layer(string name, float weight = 1, bool adds = false)
    {
        var layer = new AnimatorLayer(name, weight, adds);
        layers.Add(layer);
        return layer;
    }

    internal int IndexOf(int hash)
    {
        for (var i = 0; i < parameters.Count; i++)
            if (parameters[i].Hash == hash)
                return i;
        return -1;
    }

    private Parameter Add(string name, ParameterKind kind, float initial)
    {
        var parameter = new Parameter(name, kind, initial, parameters.Count);
        parameters.Add(parameter);
        return parameter;
    }
}
