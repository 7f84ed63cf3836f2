using Saucepan.Engine.Physics;

namespace Saucepan.Game.Interaction.Touch;

/// <summary>What is not interactable can't be touched: its colliders are off.</summary>
public sealed class InteractableColliderSystem : TouchAreaSystem<Collider>
{
    protected override void Switch(Collider area, bool isInteractable) =>
        area.Enabled = isInteractable;
}
