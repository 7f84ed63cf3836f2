namespace Saucepan.Engine.Animation;

/// <summary>
/// A movement of named joints. Every value is an offset from how the model stands at rest, so one clip serves a small
/// bird and a big bear. A joint is found by its name anywhere below the animator, by its path if it has slashes, and
/// "" is the animator's own object.
/// </summary>
public sealed class Clip(string name, float seconds, bool loops = false)
{
    private readonly List<Track> tracks = [];
    private readonly List<Action<Poser>> poses = [];
    private readonly List<ClipEvent> events = [];

    public string Name { get; } = name;

    public float Seconds { get; } = seconds;

    public bool Loops { get; } = loops && seconds > 0;

    /// <summary>In the order of their times.</summary>
    internal List<ClipEvent> Events => events;

    /// <summary>Where the whole body has got to, for animators that let the movement carry them.</summary>
    internal Func<Poser, Vector3>? Journey { get; private set; }

    /// <summary>Metres within the joint's parent, at these seconds.</summary>
    public Clip Move(string joint, params (float Time, float X, float Y, float Z)[] keys) =>
        Add(joint, Channel.Move, keys);

    /// <summary>Degrees about the joint's own axes, at these seconds.</summary>
    public Clip Turn(string joint, params (float Time, float X, float Y, float Z)[] keys) =>
        Add(joint, Channel.Turn, keys);

    /// <summary>Factors along the joint's own axes, at these seconds.</summary>
    public Clip Scale(string joint, params (float Time, float X, float Y, float Z)[] keys) =>
        Add(joint, Channel.Scale, keys);

    /// <summary>A pose worked out anew every tick, on top of the keys.</summary>
    public Clip Pose(Action<Poser> pose)
    {
        poses.Add(pose);
        return this;
    }

    /// <summary>How far the clip carries its owner, in metres along the owner's own axes.</summary>
    public Clip Travel(params (float Time, float X, float Y, float Z)[] keys)
    {
        var track = new Track("", Channel.Move, keys);
        return Travel(poser => track.At(poser.Time));
    }

    public Clip Travel(Func<Poser, Vector3> journey)
    {
        Journey = journey;
        return this;
    }

    /// <summary>Calls a function by name on the components of the animator's object.</summary>
    public Clip Event(
        float time,
        string function,
        string text = "",
        float number = 0,
        object? thing = null
    )
    {
        var at = events.FindIndex(other => other.Time > time);
        events.Insert(at < 0 ? events.Count : at, new(time, function, text, number, thing));
        return this;
    }

    internal void Show(Poser poser)
    {
        foreach (var track in tracks)
            track.Show(poser);
        foreach (var pose in poses)
            pose(poser);
    }

    private Clip Add(string joint, Channel channel, (float, float, float, float)[] keys)
    {
        tracks.Add(new(joint, channel, keys));
        return this;
    }
}

/// <summary>
/// A clip got to the point where it calls <see cref="Function"/>; the other members are what it hands over.
/// </summary>
public sealed record ClipEvent(
    float Time,
    string Function,
    string Text,
    float Number,
    object? Thing
);

/// <summary>A component whose functions clips may call by name.</summary>
public interface IClipListener
{
    void OnClipEvent(ClipEvent called);
}
