using Saucepan.Engine.Objects;

namespace Saucepan.Game.Inventory.Storing;

/// <summary>A request to put pieces into trays. As it is made, it asks every tray to take back and park what is out.</summary>
public readonly record struct AddToInventoryInfo()
{
    /// <summary>The pieces fly to the tray one after another.</summary>
    public bool IsTween { get; init; }

    /// <summary><see cref="Entities"/> replace what the tray holds.</summary>
    public bool Overwrite { get; init; }

    /// <summary>Only the first of <see cref="Entities"/> is meant, and only the tray that it came from.</summary>
    public bool IsSingleItem { get; init; }

    /// <summary>The objects of the stored pieces are parked.</summary>
    public bool ShouldDestroy { get; init; } = true;

    /// <summary>Null: every tray.</summary>
    public IEntity? Inventory { get; init; }

    /// <summary>Null: all that are out.</summary>
    public IEntity[]? Entities { get; init; }

    public SceneObject? Template { get; init; }

    /// <summary>When set, only the tray that has this container is meant.</summary>
    public OutsideFoodComponent? OutsideFood { get; init; }

    public static AddToInventoryInfo Replacing(
        IEntity inventory,
        IEntity[] entities,
        SceneObject template
    ) =>
        new()
        {
            Overwrite = true,
            Inventory = inventory,
            Entities = entities,
            Template = template,
        };

    internal bool Concerns(InventoryComponent tray)
    {
        if (tray.Outside is not { } outside)
            return Overwrite
                && !IsSingleItem
                && OutsideFood == null
                && (Entities is { Length: > 0 } || Template != null);
        return outside.Template != null
            && (!IsSingleItem || outside.Pieces.Contains(Entities![0]))
            && (OutsideFood == null || OutsideFood == outside);
    }
}
