using Saucepan.Engine.Objects;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Cutting;

/// <summary>A knife has made this piece.</summary>
public sealed record IngredientSliced(IEntity Entity);

/// <summary>The slicer or the grater has finished this slice.</summary>
public sealed record FixedSliceCompleted(IEntity Entity);

/// <summary>The food in this container can't be cut into any more pieces.</summary>
public sealed record CutToTheLimit(OutsideFoodComponent? OutsideFoodComponent);

/// <summary>The slice machine's pieces replace what a tray held.</summary>
public sealed record AutoCutFoodEvent(IEntity Inventory, IEntity[] Entities, SceneObject Template);

/// <summary>These pieces are to be shaped as finished slices.</summary>
public sealed record FixedSliceStart(IEntity[] Entities);

/// <summary>The piece's volume was measured anew.</summary>
public sealed record IngredientVolumeChanged(IEntity Entity);

/// <summary>A bun has been cut in two.</summary>
public sealed record BreadSlicedEvent;
