using Saucepan.Content.Models.Cookware;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Curry; then rice, and three free stages.</summary>
internal sealed class WokRecipe() : RecipeDefinition(RecipeType.Wok)
{
    protected override RackRow Rack => new(Spoons.Ladle, ["Broccoli", "Tofu", "Beans", "Lotus"]);

    public override StagePreference MakeStages() =>
        StageLists.Through([Stove], [Recipe, Recipe, Recipe, Recipe], traysAt: Stage.Stage2);
}
