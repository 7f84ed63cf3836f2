using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Wok;

/// <summary>For undo: this rice was put on the plate.</summary>
public sealed record RiceAddRecord(SceneObject Target);
