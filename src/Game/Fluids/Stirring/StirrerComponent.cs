using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Fluids.Stirring;

/// <summary>A spoon or spatula that pushes what it meets.</summary>
public sealed class StirrerComponent : ComponentBehaviour
{
    [Persistent]
    public float Force = 0.1f;

    [Persistent]
    public TransformReactiveProperty Origin { get; } = new();

    /// <summary>What it pushes.</summary>
    [Persistent]
    public int LayerMask = -1;

    /// <summary>On only while it is used.</summary>
    [Persistent]
    public Collider? Collider;
}

public sealed record StirrerDraggedEvent;
