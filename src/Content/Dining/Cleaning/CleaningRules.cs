using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Cleaning;

namespace Saucepan.Content.Dining.Cleaning;

/// <summary>The mess of a meal and what clears it away, for the scene that stays while the child cooks.</summary>
internal static class CleaningRules
{
    public static void Build(Scene scene)
    {
        ClothDirt.Build(scene);
        BucketTrolley.Build(scene);
        scene.Add("Spots").Add<TableclothSystem>();
        var systems = scene.Add("CleaningSystems");
        systems.Add<CleaningSystem>();
        systems.Add<BucketSystem>();
        systems.Add<SimpleDishwareSystem>();
        systems.Add<SpongeSystem>();
    }
}
