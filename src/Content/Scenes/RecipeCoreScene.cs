using Saucepan.Content.Recipes;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Scenes;

/// <summary>What every recipe needs, whatever is cooked; it brings in the kitchen's room.</summary>
internal static class RecipeCoreScene
{
    public static readonly SceneDefinition Definition = new(
        SceneSets.RecipeCore,
        Build,
        RecipeItems.Prepare
    );

    private static void Build(Scene scene)
    {
        scene.Carry(SceneSets.Recipe);
        RecipeItems.Build(scene);
    }
}
