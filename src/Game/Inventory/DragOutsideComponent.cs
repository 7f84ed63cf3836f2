using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Inventory;

/// <summary>How a tray hands out what it stores. It belongs to the tray, not to the food, so texts leave it out.</summary>
[NonSerializableData]
public sealed class DragOutsideComponent : ComponentBehaviour
{
    /// <summary>How many pieces each of the next take-outs brings, the next one first.</summary>
    public List<int> GroupsSize { get; } = [];

    /// <summary>With fewer whole pieces each comes out alone, otherwise half of them at once.</summary>
    [Persistent]
    public int GroupThreshold = 6;

    /// <summary>The pieces shown on the tray.</summary>
    [Persistent]
    public ReactiveValue<int> Count { get; } = new();

    [Persistent]
    public Transform? IconParent;
}
