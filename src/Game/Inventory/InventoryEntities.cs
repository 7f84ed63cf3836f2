using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Inventory;

/// <summary>The trays of all stations.</summary>
public sealed class InventoryEntities : Group
{
    /// <summary>The entity of a piece that is out of its tray.</summary>
    public IEntity? FindOutside(SceneObject piece)
    {
        foreach (var tray in Entities)
            if (tray.Require<InventoryComponent>().Outside is { } outside)
                foreach (var own in outside.Pieces)
                    if (own.OwnObject() == piece)
                        return own;
        return null;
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
