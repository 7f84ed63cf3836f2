namespace Saucepan.Game.Interaction.Fingers;

/// <summary>A loose piece of food, on the object of its body. Fingers may pick it up.</summary>
public sealed class DraggableComponent : ComponentBehaviour;
