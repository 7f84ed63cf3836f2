using Orrin.Scene;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Loading;

namespace Saucepan.Content.Scenes;

/// <summary>Which scenes belong together, and so come and go together.</summary>
public static class SceneSets
{
    public const string Game = "Game",
        Title = "Title",
        Debug = "Debug",
        OpenKitchen = "OpenKitchen",
        RecipeCore = "RecipeCore";

    public static readonly MultiSceneSetup Default = Of(Game, Title, Debug),
        Intro = Of(Title),
        Kitchen = Of(OpenKitchen, House.Street),
        Recipe = Of(RecipeCore, House.Kitchen),
        Fridge = Of(House.Fridge),
        Stove = Of(House.Stove),
        Oven = Of(House.Oven),
        Barbecue = Of(House.Barbecue),
        CuttingBoard = Of(House.CuttingBoard),
        // What leaves with the restaurant: the title stands where the kitchen was.
        Cooking =
            new([
                .. new[] { Recipe, Fridge, Stove, Oven, Barbecue, CuttingBoard }.SelectMany(set =>
                    set.Setups
                ),
            ]),
        TableView = Of(House.Dining),
        // Weak machines let the street go while something is cooked.
        LowEndTableView = Of(House.Street);

    /// <summary>Stands in the main scene of a set and brings in the others.</summary>
    public static void Carry(this Scene scene, MultiSceneSetup set)
    {
        var setup = scene.Add("SceneSetup");
        setup.Add(new SceneSetupComponent { MultiSceneSetup = set });
        setup.Add(new EntityBehaviour());
    }

    private static MultiSceneSetup Of(params string[] paths) =>
        new([.. paths.Select(path => new SceneSetup(path))]);
}
