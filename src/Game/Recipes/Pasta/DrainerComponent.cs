using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Recipes.Pasta;

public enum DrainerType
{
    /// <summary>Only this kind can be tipped.</summary>
    From = 0,
    To = 1,
}

/// <summary>A vessel that the child tips out at the sink.</summary>
public sealed class DrainerComponent : ComponentBehaviour
{
    [Persistent]
    public Transform? RotationTarget;

    /// <summary>The share of the whole tilt for each pixel to the right or down.</summary>
    [Persistent]
    public float RotationSpeed = 0.01f;

    [Persistent]
    public DrainerType Type;

    // Degrees about the x axis of the target's parent: at rest, and fully tilted.
    [Persistent]
    public float MinAngle;

    [Persistent]
    public float MaxAngle;

    /// <summary>The child holds it. Being told false turns it back, also if it was false before.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsDraining = new();

    /// <summary>Inactive while it drains.</summary>
    [Persistent]
    public Transform? TopCollider;

    /// <summary>Fully tilted, it rises to the top and pushes out what is left.</summary>
    [Persistent]
    public Transform? BottomCollider;

    [Persistent]
    public ParticleSystem? Particles;
}
