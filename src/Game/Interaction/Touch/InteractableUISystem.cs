using Saucepan.Engine.Ui;

namespace Saucepan.Game.Interaction.Touch;

/// <summary>Touches go through the pictures of what is not interactable.</summary>
public sealed class InteractableUISystem : TouchAreaSystem<Image>
{
    protected override void Switch(Image area, bool isInteractable) =>
        area.RaycastTarget = isInteractable;
}
