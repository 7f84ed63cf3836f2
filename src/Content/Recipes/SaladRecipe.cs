using Saucepan.Content.Models.Cookware;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a head, pull its leaves; then three free stages.</summary>
internal sealed class SaladRecipe() : RecipeDefinition(RecipeType.Salad)
{
    protected override RackRow Rack =>
        new(Spoons.WoodenSpoon, ["Tomato", "Cucumber", "Avocado", "Egg"]);

    public override StagePreference MakeStages() =>
        StageLists.Through([Recipe, Recipe], [Recipe, Recipe, Recipe]);
}
