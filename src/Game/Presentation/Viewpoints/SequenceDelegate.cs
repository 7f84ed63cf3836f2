using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>
/// An authored way to bring something from where it is to the pose that another entity holds: the camera to a
/// viewpoint, the light to its place, a movable to its target.
/// </summary>
public abstract class SequenceDelegate
{
    /// <summary>Named in warnings.</summary>
    public string Name { get; init; } = "";

    /// <summary>
    /// The movement, started already with its delay; the caller may still add what follows it. None when one of the
    /// entities lacks what the movement needs.
    /// </summary>
    /// <param name="parentSequence">Killing it later may end the new one too.</param>
    /// <param name="sequenceTarget">What moves.</param>
    /// <param name="sequenceData">What holds the destination.</param>
    public abstract Sequence? GetSequence(
        SystemBehaviour system,
        Sequence? parentSequence,
        IEntity sequenceTarget,
        IEntity sequenceData,
        SequenceOptions options
    );

    /// <summary>A component that the movement can't do without; its absence is complained about.</summary>
    private protected T? Need<T>(IEntity entity, string complaint, string where = "")
        where T : class
    {
        var found = entity.GetComponent<T>();
        if (found == null)
            Log.Warning($"{complaint} {Name}{where}");
        return found;
    }
}

public abstract class CameraSequence : SequenceDelegate;

[Persistent]
public sealed class SequenceOptions
{
    [Persistent]
    public float Duration;

    [Persistent]
    public float Delay;

    /// <summary>Authored, but every sequence keeps to its own ease.</summary>
    [Persistent]
    public Ease EaseType;

    /// <summary>A move to here that is cut short by a newer target is run to its end first.</summary>
    [Persistent]
    public bool CompleteOnKill;

    /// <summary>Half-way through: a fading transition covers the screen then.</summary>
    public double HalfWay => Delay + Duration * 0.5;
}
