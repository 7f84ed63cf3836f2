using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Ui.Toggles;

/// <summary>Where an object belongs when it is made, and where it stood when it was put away.</summary>
public sealed class TransformDataComponent : ComponentBehaviour
{
    /// <summary>In the world.</summary>
    [Persistent]
    public Vector3 DefaultPosition;

    /// <summary>In the world, in degrees.</summary>
    [Persistent]
    public Vector3 DefaultRotation;

    [Persistent]
    public Vector3 DefaultScale;

    [Persistent]
    public TransformReactiveProperty Parent { get; } = new();

    [Persistent]
    public Vector3 LocalPosition;

    [Persistent]
    public Quaternion LocalRotation;

    [Persistent]
    public Vector3 LocalScale;
}
