using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Pasta;

/// <summary>For undo: this piece of pasta was poured.</summary>
public sealed record PastaAddRecord(SceneObject Target);
