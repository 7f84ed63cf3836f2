using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>For undo: this shred of cheese lies on the dish.</summary>
public sealed record CheeseAddRecord(SceneObject Target);
