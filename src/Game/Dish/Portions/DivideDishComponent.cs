using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Dish.Portions;

/// <summary>Its toggle divides the dish into portions, and springs back.</summary>
public sealed class DivideDishComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<int> Count { get; } = new(4);

    /// <summary>The cuts meet here. Angles run round its up axis, from its right to its forward.</summary>
    [Persistent]
    public ReactiveValue<Transform?> Center { get; } = new();

    /// <summary>The parent of the portions.</summary>
    [Persistent]
    public ReactiveValue<Transform?> Container { get; } = new();

    [Persistent]
    public SceneObject? DishPartTemplate;

    /// <summary>Round the served dish: a finger that meets no food there takes the nearest portion.</summary>
    [Persistent]
    public SceneObject? TouchArea;
}
