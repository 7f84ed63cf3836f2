using Saucepan.Engine.Drawing;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

/// <summary>How a finger becomes a point in the world.</summary>
public enum PointerType
{
    /// <summary>Where it touches something.</summary>
    worldPosition = 0,

    /// <summary>Where its ray meets the plane of the lead layout.</summary>
    screenPosition = 100,
}

/// <summary>The fridge: layouts that are swiped together.</summary>
public sealed class InventoriesContainerComponent : ComponentBehaviour
{
    public bool Horizontal;

    public bool Vertical = true;

    public MovementType MovementType;

    public ReactiveValue<bool> IsOpen { get; } = new();

    /// <summary>A finger swipes the shelves.</summary>
    public ReactiveValue<bool> IsDragging { get; } = new();

    /// <summary>A swipe moves this shelf and the others keep up with it. Null: the first one leads.</summary>
    public InventoryLayoutComponent? LeadInventory;

    public List<InventoryLayoutComponent> Inventories { get; init; } = [];

    public PointerType PointerType;

    /// <summary>Authored. No rule reads it.</summary>
    public float DragMultiplier;

    /// <summary>How much of the finger's last speed the shelves keep when it lifts.</summary>
    public float IntertiaMultiplier;

    /// <summary>Seconds in which an elastic container springs back.</summary>
    public float Elasticity = 0.1f;

    /// <summary>What the content must cover: the centre is local, the extents in world units.</summary>
    public Bounds ViewBounds;

    internal InventoryLayoutComponent Lead => LeadInventory ??= Inventories[0];
}
