using Saucepan.Content.Models.Cookware;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Pour and boil, drain; then plate, sauces, condiments. Its last step may be left at any time.</summary>
internal sealed class PastaRecipe() : RecipeDefinition(RecipeType.Pasta)
{
    protected override RackRow Rack =>
        new(Spoons.Tongs, ["PastaBow", "Penne", "Fusilli", "Shrimp"]);

    public override StagePreference MakeStages() =>
        StageLists.Through([Stove, Sink], [Recipe, Recipe, Recipe], offersNextAtOnce: true);
}
