/*
 * Lays out the starting items of six recipes as a grid of three columns and two rows. Build asks
 * the catalog for each recipe's items and moves them from their default places on the kitchen
 * island to that recipe's cell.
 */
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Recipes;
using Saucepan.Content.Rooms;
using Saucepan.Content.Scenes;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.Samples;

/// <summary>What stands ready for each recipe, as a new player finds it.</summary>
internal static class RecipeItemSample
{
    private static readonly RecipeType[] Recipes =
    [
        RecipeType.Pizza,
        RecipeType.Salad,
        RecipeType.Pasta,
        RecipeType.Sandwich,
        RecipeType.Wok,
        RecipeType.Smoothie,
    ];

    public static readonly SceneDefinition Definition = new(
        "Samples/RecipeItems",
        Build,
        RecipeCoreScene.Prepare
    );

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, 2.4f, 2.5f), new(0, 0, .12f), 31);
        for (var i = 0; i < Recipes.Length; i++)
        {
            // As if the table were the island's top.
            var corner = new Vector3(i % 3 * .95f - 1.05f, -Island.Height, i / 3 * .85f - .75f);
            foreach (var set in RecipeCatalog.Of(Recipes[i]).MakeItems())
            foreach (var item in set.Items)
            {
                var home = item.Get<TransformDataComponent>()!;
                // Subtracting the island's place leaves the item's offset on it, so each recipe
                // keeps its own arrangement.
                item.Transform.Position = home.DefaultPosition - FloorPlan.Island + corner;
                item.Transform.LocalEulerAngles = home.DefaultRotation;
                // Items without a Board skip this.
                item.Find("Board")?.Transform.LocalPosition = Vector3.Zero;
                scene.Add(item);
            }
        }
    }
}
