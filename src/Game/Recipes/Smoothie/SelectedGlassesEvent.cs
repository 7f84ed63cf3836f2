namespace Saucepan.Game.Recipes.Smoothie;

/// <summary>The child has decided on this glass.</summary>
public sealed record SelectedGlassesEvent(IEntity Entity);
