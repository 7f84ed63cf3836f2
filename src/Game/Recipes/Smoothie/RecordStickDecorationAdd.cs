using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Smoothie;

/// <summary>For undo: this decoration was stuck into the glass.</summary>
public sealed record RecordStickDecorationAdd(SceneObject Target);
