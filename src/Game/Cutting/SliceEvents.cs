using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Cutting;

/// <summary>One stroke of a knife. Screen points carry their distance from the camera as third part.</summary>
public sealed class SliceData
{
    /// <summary>The cutting triangle in the world: the camera, and below the stroke's ends on its far plane.</summary>
    public Vector3[] Vertices { get; init; } = [];

    public Vector3 Start { get; init; }

    public Vector3 End { get; init; }

    /// <summary>The stroke is done; before that it is only a preview.</summary>
    public bool Release { get; init; }

    public Camera? Camera { get; init; }

    /// <summary>Through the three <see cref="Vertices"/>.</summary>
    public Plane Plane { get; init; }

    public KnifeType KnifeType { get; init; }
}

/// <summary>A cut goes on; 1 when it is done.</summary>
public sealed class SliceProgressEvent(Transform? target, float progress, SliceData? data)
{
    public float Progress { get; } = Math.Clamp(progress, 0, 1);

    public Transform? Target { get; } = target;

    public SliceData? Data { get; } = data;
}
