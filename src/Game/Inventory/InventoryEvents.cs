using Saucepan.Engine.Objects;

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

/// <summary>A piece from a tray or a condiment has come to rest beside the dish, and goes back.</summary>
public sealed record FoodMissedDishEvent(IEntity Piece);

/// <summary>A tray has its earlier contents again.</summary>
public sealed class UndoInventoryEvent
{
    public InventoryComponent? inventoryComponent;
}

/// <summary>The camera has left a station: what is out of the trays goes back.</summary>
public sealed record AddToInventoryWhenExitingToOverview;

/// <summary>Pieces were let go where nothing takes them. Without a list, all of the container go back.</summary>
public sealed record ItemReturnedToInventoryEvent(
    OutsideFoodComponent OutsideFoodComponent,
    IEntity[]? Pieces = null
);

/// <summary>What was carried out of this tray has been put down at the station.</summary>
public sealed record DragOutsideEnd(IEntity Inventory);

/// <summary>These objects were thrown away.</summary>
public sealed record ItemAddedToTrashCan(Transform[] Ingredients);

/// <summary>A station of the open kitchen has done something to the food.</summary>
public sealed record ItemProcessedEvent;

/// <summary>The child is content with what it did at a station of the open kitchen.</summary>
public sealed record AcceptButtonClicked;

/// <summary>A tray's lists were out of step when it was restored, and it was emptied.</summary>
public sealed record UndoInventoryCanceledEvent;
