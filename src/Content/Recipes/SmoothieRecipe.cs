using Saucepan.Content.Models.Cookware;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Choose a glass; then fill, cream, decorate.</summary>
internal sealed class SmoothieRecipe() : RecipeDefinition(RecipeType.Smoothie)
{
    protected override RackRow Rack =>
        new(Spoons.SauceSpoon, ["Strawberry", "Banana", "Kiwi", "Pitaya"]);

    public override StagePreference MakeStages() =>
        StageLists.Through([Recipe], [Recipe, Recipe, Recipe]);
}
