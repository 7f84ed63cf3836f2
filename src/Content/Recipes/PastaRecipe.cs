using Saucepan.Content.Condiments;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Serving;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Pour and boil, drain; then plate, sauces, condiments. Its last step may be left at any time.</summary>
internal sealed class PastaRecipe() : RecipeDefinition(RecipeType.Pasta)
{
    protected override RackRow Rack =>
        new(Spoons.Tongs, ["PastaBow", "Penne", "Fusilli", "Shrimp"]);

    public override DishwareTemplate Dishware => DishwareCatalog.PastaPlate;

    public override StageEntry[] Preparation => [new(Stove), new(Sink)];

    public override StageEntry[] Finishing =>
        [
            new(Recipe) { HasTrays = true, OffersNext = true },
            new(Recipe) { OffersNext = true },
            new(Recipe) { OffersNext = true, Shows = [CondimentBox.Toggle] },
        ];
}
