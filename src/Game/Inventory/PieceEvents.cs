using Saucepan.Engine.Objects;

namespace Saucepan.Game.Inventory;

/// <summary>A stored piece was made anew and comes back into play.</summary>
public sealed record DragOutsideStart(IEntity Entity);

/// <summary>A stored piece whose object had been kept comes back into play.</summary>
public sealed record DragOutsideStartNonInstantiate(IEntity Entity);

/// <summary>A piece got its stored state back while something was undone.</summary>
public sealed record RecoverIngredientEvent(IEntity Entity);

/// <summary>A piece from a tray was put down at the station, which can be undone.</summary>
public sealed record RecordIngredientAdd(
    OutsideFoodComponent Container,
    IEntity Entity,
    SceneObject Target
);
