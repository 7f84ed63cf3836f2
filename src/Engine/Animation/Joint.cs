using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Animation;

/// <summary>
/// A transform that clips move, and how it stands at rest. It is copied with the animator: a copy made in the middle
/// of a movement must not take that for its rest.
/// </summary>
[Persistent]
internal sealed class Joint
{
    /// <summary>Two layers that both shrink something must not turn it inside out.</summary>
    private static readonly Vector3 Smallest = new(.001f);

    /// <summary>None: the model has no joint of that name, and nothing moves.</summary>
    [Persistent]
    private Transform? target;

    /// <summary>A screen element rests relative to its anchor, which moves when the window is resized.</summary>
    [Persistent]
    private RectTransform? rect;

    [Persistent]
    private Pose rest;

    [Persistent]
    private bool moves;

    [Persistent]
    private bool turns;

    [Persistent]
    private bool scales;

    [Persistent]
    public string Name { get; private set; } = "";

    private Vector3 Anchor => new(rect?.AnchorPlace ?? default, 0);

    public static Joint Find(SceneObject owner, string name)
    {
        var found =
            name == "" ? owner
            : name.Contains('/') ? owner.Find(name)
            : owner.FindDeep(name);
        return new()
        {
            Name = name,
            target = found?.Transform,
            rect = found?.Get<RectTransform>(),
        };
    }

    /// <summary>Only the channels that some clip used are ever written; the others belong to the game.</summary>
    public void Use(Channel channel)
    {
        if (target == null)
            return;
        if (channel == Channel.Move && !moves)
            (moves, rest) = (true, rest with { Position = target.LocalPosition - Anchor });
        else if (channel == Channel.Turn && !turns)
            (turns, rest) = (true, rest with { Rotation = target.LocalRotation });
        else if (channel == Channel.Scale && !scales)
            (scales, rest) = (true, rest with { Scale = target.LocalScale });
    }

    public void Show(in JointPose pose)
    {
        if (target == null || target.IsGone)
            return;
        if (moves)
            target.LocalPosition = Anchor + rest.Position + pose.Move.Value;
        if (turns)
            target.LocalRotation = rest.Rotation * Turn.Euler(pose.Turn.Value);
        if (scales)
            target.LocalScale = rest.Scale * Vector3.Max(Vector3.One + pose.Growth.Value, Smallest);
    }
}
