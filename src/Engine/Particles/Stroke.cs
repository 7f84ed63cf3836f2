using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Particles;

/// <summary>A drop of sauce, drawn out along its tail to a line with round ends.</summary>
/// <param name="Normal">Away from what it lies on. A stroke in the air has none.</param>
/// <param name="Depth">How far below it the ground may lie without showing.</param>
public readonly record struct Stroke(
    Vector3 Start,
    Vector3 Tail,
    Vector3 Normal,
    float Radius,
    float Depth,
    Color Color,
    bool HasHerbs = false
);
