using Saucepan.Content.Models.Cookware;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Knead, sauce, cheese; then toppings, bake, take out, cut.</summary>
internal sealed class PizzaRecipe() : RecipeDefinition(RecipeType.Pizza)
{
    protected override RackRow Rack =>
        new(Spoons.RollingPin, ["Cheese", "Mushroom", "Salami", "Pineapple"]);

    public override StagePreference MakeStages() =>
        StageLists.Through([Recipe, Recipe, Recipe], [Recipe, Oven, Recipe, Slice]);
}
