namespace Saucepan.Game.Fluids.Stirring;

/// <summary>A finger moved the spoon in a pot or bowl.</summary>
public readonly record struct StirrerDraggedEvent;
