using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Fluids.Water;

/// <summary>
/// Water in a container, on the object of its mesh. That has its surface at height 0, and its bottom as its lowest ring.
/// </summary>
public sealed class WaterComponent : ComponentBehaviour
{
    /// <summary>In the units of <see cref="WaterVolume"/>.</summary>
    [Persistent]
    public readonly ReactiveValue<float> Volume = new();

    /// <summary>Its tilt in degrees.</summary>
    [Persistent]
    public readonly ReactiveValue<float> DipAngle = new();

    /// <summary>The lowest point of the container's inner rim, in the world.</summary>
    [Persistent]
    public readonly ReactiveValue<Vector3> FlowPoint = new();

    /// <summary>The surface reaches the <see cref="FlowPoint"/>.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsFlowing = new();

    /// <summary>The highest ring of its mesh is the rim.</summary>
    [Persistent]
    public Transform? Container;

    /// <summary>The surface follows volume and tilt, and water runs over the rim.</summary>
    [Persistent]
    public bool ShapeChangeAvailable;

    /// <summary>The height of its highest vertex in the world, without the waves.</summary>
    [Persistent]
    public float LevelHeight;

    /// <summary>Seconds between two steps of waves and spin. It also sets how fast water runs off.</summary>
    [Persistent]
    public float CalculateInterval = 0.1f;

    /// <summary>Degrees a step, like <see cref="RotateSpeed"/>.</summary>
    [Persistent]
    public float MaxRotateSpeed = 4;

    [Persistent]
    public readonly ReactiveValue<float> RotateSpeed = new();

    [Persistent]
    public float RotateDrag = 1;

    /// <summary>Waves spread from so many centres, each as far as <see cref="WaveRadius"/>.</summary>
    [Persistent]
    public int WavePointNum = 5;

    [Persistent]
    public float WaveRadius = 0.05f;

    [Persistent]
    public readonly ReactiveValue<float> WaveHeight = new();

    [Persistent]
    public float WaveSpeed;

    // At full temperature.
    [Persistent]
    public float MaxWaveHeight = 0.025f;

    [Persistent]
    public float MaxWaveSpeed = 4;
}
