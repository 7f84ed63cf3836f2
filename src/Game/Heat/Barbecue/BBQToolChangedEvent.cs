/*
 * Names the barbecue's tools and the event that carries one.
 */
namespace Saucepan.Game.Heat.Barbecue;

public enum BarbecueToolType
{
    None = 0,
    Plate = 1,
    Grill = 2,
    Skewer = 3,
}

public sealed record BBQToolChangedEvent(BarbecueToolType ToolType);
