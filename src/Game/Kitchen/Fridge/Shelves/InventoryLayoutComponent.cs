using Saucepan.Engine.Drawing;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Kitchen.Fridge.Shelves;

public enum MovementType
{
    /// <summary>The cells form a ring.</summary>
    Infinite = 0,
    Unrestricted = 100,

    /// <summary>A hard stop at the view box.</summary>
    Clamped = 200,

    /// <summary>A rubber band beyond the view box.</summary>
    Elastic = 300,
}

/// <summary>A grid of the slots below its object.</summary>
public sealed class InventoryLayoutComponent : ComponentBehaviour
{
    /// <summary>For authors only: the container's own value decides.</summary>
    public MovementType MovementType;

    public ConstraintReactiveProperty Constraint { get; } = new();

    public ReactiveValue<int> Columns { get; } = new();

    public ReactiveValue<int> Rows { get; } = new();

    /// <summary>A command: notifying it with anything but zero moves every slot by that many cells.</summary>
    public ReactiveValue<Vector3> ColumnRow { get; } = new();

    /// <summary>From one column to the next in x, from one row to the next in y.</summary>
    public ReactiveValue<Vector3> Spacing { get; } = new();

    /// <summary>The local position of the first cell.</summary>
    public ReactiveValue<Vector3> Offset { get; } = new();

    /// <summary>Which slots are shown.</summary>
    public GlobalInventoryReactiveProperty Inventory { get; } = new();

    /// <summary>The local position before any swipe.</summary>
    public Vector3 OriginalPosition;

    /// <summary>While true, no slot is moved.</summary>
    public bool DisableLayoutControl;

    /// <summary>Around the active children: the centre is local, the size in world units.</summary>
    public Bounds ContentBounds;
}
