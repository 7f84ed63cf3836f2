using Saucepan.Content.Models.Cookware;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a bread, cut it; then prepare, lay out, close.</summary>
internal sealed class SandwichRecipe() : RecipeDefinition(RecipeType.Sandwich)
{
    protected override RackRow Rack => new(Knives.BreadKnife, ["Toast", "Cheese", "Ham", "Bacon"]);

    public override StagePreference MakeStages() =>
        StageLists.Through([Recipe, Recipe], [Recipe, Recipe, Recipe]);
}
