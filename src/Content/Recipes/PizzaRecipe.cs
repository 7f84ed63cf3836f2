using Saucepan.Content.Condiments;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Serving;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Knead, sauce, cheese; then toppings, bake, take out, cut.</summary>
internal sealed class PizzaRecipe() : RecipeDefinition(RecipeType.Pizza)
{
    protected override RackRow Rack =>
        new(Spoons.RollingPin, ["Cheese", "Mushroom", "Salami", "Pineapple"]);

    public override DishwareTemplate Dishware => DishwareCatalog.PizzaPlate;

    public override StageEntry[] Preparation => [new(Recipe), new(Recipe), new(Recipe)];

    public override StageEntry[] Finishing =>
        [
            new(Recipe) { HasTrays = true },
            new(Oven),
            new(Recipe) { Shows = [CondimentBox.Toggle] },
            new(Slice),
        ];
}
