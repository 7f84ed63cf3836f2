namespace Saucepan.Game.Inventory;

/// <summary>Pieces went into a tray; there may be none.</summary>
public sealed class AddToInventoryEvent
{
    public IEntity[]? Entities { get; set; }
}

/// <summary>Pieces from a tray were let go where they are welcome.</summary>
public sealed class OutsideFoodComponentAdded
{
    public OutsideFoodComponent? OutsideFoodComponent { get; set; }
}

/// <summary>The child takes back the piece that was taken out last.</summary>
public sealed class UndoIngredientEvent
{
    public IEntity? Entity { get; set; }
}

/// <summary>A tray has its earlier contents again.</summary>
public sealed class UndoInventoryEvent
{
    public InventoryComponent? inventoryComponent;
}
