using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Smoothie;

/// <summary>For undo: this decoration was stuck into a glass or a sandwich.</summary>
public sealed record RecordStickDecorationAdd(SceneObject Target);
