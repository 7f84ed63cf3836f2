using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish.Condiments;

/// <summary>Something to shake, pour or stick onto a dish, or the source that it comes from.</summary>
public sealed class CondimentComponent : ComponentBehaviour
{
    [Persistent]
    public ContainerType ContainerType;
}

/// <summary>A box that is open while its stage toggle is on.</summary>
public sealed class CondimentBoxComponent : ComponentBehaviour;

/// <summary>A movable board that is heard as it slides in and out. Its resting target has "Origin" in its name.</summary>
public sealed class CondimentBoardComponent : ComponentBehaviour;

/// <summary>This object has become part of the dish; its taste counts until it is destroyed.</summary>
public sealed record CondimentAddedRecord(SceneObject Target);
