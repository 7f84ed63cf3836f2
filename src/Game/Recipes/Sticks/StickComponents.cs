using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Recipes.Sticks;

/// <summary>A stick in its bottle. The finger takes a copy.</summary>
public sealed class StickDecorationComponent : ComponentBehaviour
{
    [Persistent]
    public SceneObject? StickTemplate;

    /// <summary>Degrees by which a copy tilts about x and z when it sticks.</summary>
    [Persistent]
    public RangedFloat DipAngle;
}

/// <summary>A bottle of sticks.</summary>
public sealed class StickDecorationGroup : ComponentBehaviour
{
    [Persistent]
    public StickDecorationComponent[] Stick = [];

    [Persistent]
    public SceneObject? Bottle;
}

/// <summary>A place on a glass for one kind of stick. With a <see cref="CondimentComponent"/> for the can it lies on the cream.</summary>
public sealed class StickPointComponent : ComponentBehaviour
{
    [Persistent]
    public ContainerType Type;

    /// <summary>The copy that is placed here.</summary>
    public Transform? Target { get; set; }

    /// <summary>The stick in the bottle from which that copy came.</summary>
    public IEntity? Entity { get; set; }
}

/// <summary>Points of which only one holds a stick.</summary>
public sealed class StickGroupComponent : ComponentBehaviour
{
    [Persistent]
    public StickPointComponent[] Points = [];
}
