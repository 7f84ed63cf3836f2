using Saucepan.Engine.Animation;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Inventory;

/// <summary>The trays of all stations.</summary>
public sealed class InventoryEntities : Group
{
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
