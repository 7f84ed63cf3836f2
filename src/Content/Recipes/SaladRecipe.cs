using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Serving;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a head, pull its leaves; then three free stages.</summary>
internal sealed class SaladRecipe() : RecipeDefinition(RecipeType.Salad)
{
    protected override RackRow Rack =>
        new(Spoons.WoodenSpoon, ["Tomato", "Cucumber", "Avocado", "Egg"]);

    public override DishwareTemplate Dishware => DishwareCatalog.Bowl;

    public override StageEntry[] Preparation => [new(Recipe), new(Recipe)];

    public override StageEntry[] Finishing =>
        [new(Recipe) { HasTrays = true }, new(Recipe), new(Recipe)];
}
