namespace Saucepan.Engine.Animation;

/// <summary>
/// The hand that bends the model. A clip's pose function gets it every tick and says how far joints are from their
/// rest; several words about one joint add up.
/// </summary>
public sealed class Poser
{
    private readonly Animator animator;
    private BodyPose pose = new();

    internal Poser(Animator animator) => this.animator = animator;

    /// <summary>Seconds since the clip, or its present round, began.</summary>
    public float Time { get; private set; }

    /// <summary>How much of the clip is over, from 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>A parameter of the animator; whole numbers, and 0 or 1, for the other kinds.</summary>
    public float this[string parameter] => animator.GetFloat(Animator.Hash(parameter));

    /// <summary>Metres within the joint's parent.</summary>
    public void Move(string joint, float x, float y, float z) =>
        Add(joint, Channel.Move, new(x, y, z));

    /// <summary>Degrees about the joint's own axes.</summary>
    public void Turn(string joint, float x, float y, float z) =>
        Add(joint, Channel.Turn, new(x, y, z));

    /// <summary>Factors along the joint's own axes.</summary>
    public void Scale(string joint, float x, float y, float z) =>
        Add(joint, Channel.Scale, new(x, y, z));

    internal void Add(string joint, Channel channel, Vector3 value) =>
        pose[animator.IndexOfJoint(joint, channel)].Add(channel, value);

    internal void Show(Clip clip, double seconds, BodyPose into)
    {
        pose = into;
        GoTo(clip, seconds);
        clip.Show(this);
    }

    internal Vector3 PlaceOnWay(Clip clip, double seconds)
    {
        GoTo(clip, seconds);
        return clip.Journey!(this);
    }

    private void GoTo(Clip clip, double seconds)
    {
        Time = clip.Loops
            ? (float)(seconds % clip.Seconds)
            : Math.Min((float)seconds, clip.Seconds);
        Share = clip.Seconds > 0 ? Time / clip.Seconds : 1;
    }
}
