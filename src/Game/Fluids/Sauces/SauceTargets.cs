using Saucepan.Engine.Objects;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Where sauce lies in the recipe and at the stages that the tags beside it name.</summary>
public abstract class SauceTarget : ComponentBehaviour
{
    /// <summary>The new parent.</summary>
    [Persistent]
    public Transform? Target;

    [Persistent]
    public Vector3 LocalPosition;

    [Persistent]
    public Vector3 LocalScale;

    internal void Place(Transform thing)
    {
        thing.SceneObject.SetParent(Target.OrNull()?.SceneObject, keepWorldPose: false);
        (thing.LocalPosition, thing.LocalScale) = (LocalPosition, LocalScale);
    }
}

/// <summary>For all sauce surfaces that are no condiment.</summary>
public sealed class DeformableSauceTarget : SauceTarget
{
    /// <summary>What they are set to on arrival.</summary>
    [Persistent]
    public SauceState State;

    /// <summary>A ball cuts a hole into them.</summary>
    [Persistent]
    public bool Clip;

    [Persistent]
    public float Radius = .1f;

    /// <summary>From a surface to the ball's lowest point.</summary>
    [Persistent]
    public Vector3 Offset = new(.08f, .05f, 0);
}

/// <summary>For the blobs of one identity.</summary>
public sealed class SauceMushTarget : SauceTarget
{
    [Persistent]
    public int Identity;
}
