using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Interaction.Edges;

/// <summary>
/// A round rim of thin boxes: one upright edge, swept around the object. The object holds nothing but these boxes.
/// </summary>
public sealed class EdgeColliderComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<int> Subdivisions { get; } = new(24);

    /// <summary>How thick the wall is.</summary>
    [Persistent]
    public ReactiveValue<float> Depth { get; } = new(0.005f);

    /// <summary>Makes the boxes wider than needed.</summary>
    [Persistent]
    public ReactiveValue<float> Overlap { get; } = new();

    [Persistent]
    public ReactiveValue<Vector3> BottomPoint { get; } = new();

    [Persistent]
    public ReactiveValue<Vector3> TopPoint { get; } = new();

    [Persistent]
    public EdgeColliderGroup? Group;

    [Persistent]
    public SurfaceMaterial? PhysicMaterial;
}

/// <summary>Rims that belong together.</summary>
public sealed class EdgeColliderGroup : ComponentBehaviour
{
    public readonly ReactiveCollection<EdgeColliderComponent> collection = [];
}
