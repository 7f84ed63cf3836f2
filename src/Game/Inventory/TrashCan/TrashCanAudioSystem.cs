using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Inventory.TrashCan;

public sealed class TrashCanAudioSystem : SystemBehaviour
{
    protected override void OnEnable() =>
        OnEvent<ItemAddedToTrashCan>(_ => EventSystem.PlaySound("trashcan/drop"));
}
