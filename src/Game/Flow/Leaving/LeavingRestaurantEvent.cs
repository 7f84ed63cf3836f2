namespace Saucepan.Game.Flow.Leaving;

/// <summary>The child has confirmed the exit; the restaurant's scenes are still there.</summary>
public sealed record LeavingRestaurantEvent;
