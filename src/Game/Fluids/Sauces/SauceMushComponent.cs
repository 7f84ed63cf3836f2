using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>A blob of sauce on food. The base colour of its object is the sauce's.</summary>
public sealed class SauceMushComponent : ComponentBehaviour
{
    [Persistent]
    public int Identity;

    /// <summary>The portion below it is being dragged.</summary>
    [Persistent]
    public readonly ReactiveValue<bool> IsSelected = new();

    [Persistent]
    public Transform? TopJoint;

    [Persistent]
    public Transform? BottomJoint;
}
