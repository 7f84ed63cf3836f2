namespace Saucepan.Game.Heat.Stove;

/// <summary>Other cookware stands on the burner.</summary>
public sealed record CookerUnitChangedEvent(HeatType HeatType);
