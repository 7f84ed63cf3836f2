using Saucepan.Content.Condiments;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Serving;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a glass; then fill, cream, decorate.</summary>
internal sealed class SmoothieRecipe() : RecipeDefinition(RecipeType.Smoothie)
{
    protected override RackRow Rack =>
        new(Spoons.SauceSpoon, ["Strawberry", "Banana", "Kiwi", "Pitaya"]);

    public override DishwareTemplate Dishware => DishwareCatalog.Glass;

    public override StageEntry[] Preparation => [new(Recipe)];

    public override StageEntry[] Finishing =>
        [
            new(Recipe) { HasTrays = true },
            new(Recipe),
            new(Recipe) { Shows = [CondimentBox.Toggle] },
        ];
}
