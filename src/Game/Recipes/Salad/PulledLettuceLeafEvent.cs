namespace Saucepan.Game.Recipes.Salad;

/// <summary>A leaf has come off its head.</summary>
public sealed record PulledLettuceLeafEvent;
