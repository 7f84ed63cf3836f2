using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Presentation.Viewpoints;

/// <summary>A viewpoint: where the camera stands, what it sees from there, and how it gets there.</summary>
public sealed class CameraTarget : ComponentBehaviour
{
    /// <summary>The pose that the rig takes.</summary>
    [Persistent]
    public Transform? TargetTransform;

    /// <summary>The layers that the camera sees here.</summary>
    [Persistent]
    public int layerMask = -1;

    /// <summary>How far the camera slides along its own view axis.</summary>
    [Persistent]
    public float Zoom;

    [Persistent]
    public float FarClipPlane = 10;

    [Persistent]
    public CameraTargetTag Type;

    [Persistent]
    public CameraSequence? SequenceDelegate;

    [Persistent]
    public SequenceOptions SequenceOptions = new();

    [Persistent]
    public List<CameraTargetOverride> Overrides = [];
}

/// <summary>Another way to get to a viewpoint when the camera comes from a certain one.</summary>
[Persistent]
public sealed class CameraTargetOverride
{
    [Persistent]
    public CameraTarget? Target;

    [Persistent]
    public CameraSequence? Delegate;

    [Persistent]
    public SequenceOptions Options = new();
}

public sealed class CameraTargetReactiveProperty(CameraTarget? initial)
    : ReactiveValue<CameraTarget?>(initial)
{
    public CameraTargetReactiveProperty()
        : this(null) { }
}

/// <summary>Says that a panel, tool or other object belongs to one viewpoint.</summary>
public sealed class CameraTagComponent : ComponentBehaviour
{
    [Persistent]
    public CameraTargetTag Tag;
}
