using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Wok;

/// <summary>For undo: this curry was poured.</summary>
public sealed record WokCurryAddRecord(SceneObject Target);
