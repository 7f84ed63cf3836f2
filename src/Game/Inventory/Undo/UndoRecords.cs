using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Inventory.Undo;

/// <summary>Something that was added at a position. Going back destroys it, or parks it for its tray.</summary>
public readonly record struct UndoObject(StepStage State, SceneObject Target, bool IsDestroy);

/// <summary>The texts of all trays at a position, in the order of <see cref="InventoryEntities"/>.</summary>
public sealed record UndoInventories(StepStage State, List<string> Inventories);
