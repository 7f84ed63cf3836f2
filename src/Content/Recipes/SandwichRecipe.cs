using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Serving;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a bread, cut it; then prepare, lay out, close.</summary>
internal sealed class SandwichRecipe() : RecipeDefinition(RecipeType.Sandwich)
{
    protected override RackRow Rack => new(Knives.BreadKnife, ["Toast", "Cheese", "Ham", "Bacon"]);

    public override DishwareTemplate Dishware => DishwareCatalog.SandwichPlate;

    public override StageEntry[] Preparation => [new(Recipe), new(Recipe)];

    public override StageEntry[] Finishing =>
        [new(Recipe) { HasTrays = true }, new(Recipe), new(Recipe)];
}
