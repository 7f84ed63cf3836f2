using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Scenes;

/// <summary>What every recipe needs, whatever is cooked; it brings in the kitchen's room.</summary>
internal static class RecipeCoreScene
{
    public static readonly SceneDefinition Definition = new(
        SceneSets.RecipeCore,
        static scene => scene.Carry(SceneSets.Recipe)
    );
}
