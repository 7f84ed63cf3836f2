using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Heat.Barbecue;

public sealed class BarbecueComponent : ComponentBehaviour
{
    /// <summary>It burns.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsOpen = new();

    /// <summary>How far the lever is turned, from 0 to 3.</summary>
    [Persistent]
    public readonly ReactiveValue<int> Intensity = new();

    [Persistent]
    public readonly SceneObjectReactiveProperty CurrentTool = new();

    [Persistent]
    public readonly BarbecueToolTypeReactiveProperty CurrentToolType = new();

    [Persistent]
    public Transform? Container;

    /// <summary>The lever. Its own rotation shows the heat.</summary>
    [Persistent]
    public Transform? BBQHandle;

    /// <summary>The lever at rest, in degrees.</summary>
    [Persistent]
    public Vector3 BBQHandleRotation;

    /// <summary>Authored. No rule reads it.</summary>
    [Persistent]
    public SceneObject? fallOilTemplate;

    [Persistent]
    public SceneObject? FireParticleTemplate;
}

public sealed class BarbecueToolTypeReactiveProperty(BarbecueToolType initial)
    : ReactiveValue<BarbecueToolType>(initial)
{
    public BarbecueToolTypeReactiveProperty()
        : this(BarbecueToolType.None) { }
}
