using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish;

/// <summary>The dish was put together, and these are its ingredients now.</summary>
public sealed record AddToDishEvent(Transform[] Ingredients);
