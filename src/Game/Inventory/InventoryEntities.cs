using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Inventory;

/// <summary>The trays of all stations.</summary>
public sealed class InventoryEntities : Group
{
    /// <summary>Whether it came out of one of them, and would go back there.</summary>
    public bool HaveOutside(IEntity piece)
    {
        foreach (var tray in Entities)
            if (tray.Require<InventoryComponent>().Outside?.Pieces.Contains(piece) == true)
                return true;
        return false;
    }

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components =
        [
            typeof(DragComponent),
            typeof(InventoryComponent),
            typeof(DragOutsideComponent),
            typeof(Animator),
            typeof(AnimationEvents),
        ];
        base.Initialize(eventSystem, poolManager);
    }
}
