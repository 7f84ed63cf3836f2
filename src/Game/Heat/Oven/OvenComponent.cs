using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Heat.Oven;

public sealed class OvenComponent : ComponentBehaviour
{
    /// <summary>Where the door is touched.</summary>
    [Persistent]
    public SceneObject? OvenDoor;

    /// <summary>Where the button is touched.</summary>
    [Persistent]
    public SceneObject? OvenButton;

    [Persistent]
    public readonly ReactiveValue<bool> IsOpen = new();

    [Persistent]
    public OvenLight Light = new();
}

/// <summary>The lamp that tells from afar how the baking stands.</summary>
[Persistent]
public sealed class OvenLight
{
    [Persistent]
    public MeshRenderer? Light;

    [Persistent]
    public Material? CookingOn;

    /// <summary>The baking ran its full time.</summary>
    [Persistent]
    public Material? FinshOn;

    [Persistent]
    public Material? Off;
}

/// <summary>The ovens; there is one.</summary>
public sealed class OvenEntities : Group
{
    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(OvenComponent)];
        base.Initialize(eventSystem, poolManager);
    }

    public OvenComponent? GetOven() =>
        Entities.Count > 0 ? Entities[0].GetComponent<OvenComponent>() : null;
}
