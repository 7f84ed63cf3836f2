using Saucepan.Content.Condiments;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Serving;
using Saucepan.Game.Flow.Stages;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>Curry; then rice, and three free stages.</summary>
internal sealed class WokRecipe() : RecipeDefinition(RecipeType.Wok)
{
    protected override RackRow Rack => new(Spoons.Ladle, ["Broccoli", "Tofu", "Beans", "Lotus"]);

    public override DishwareTemplate Dishware => DishwareCatalog.WokPlate;

    public override StageEntry[] Preparation => [new(Stove)];

    public override StageEntry[] Finishing =>
        [
            new(Recipe),
            new(Recipe) { HasTrays = true },
            new(Recipe),
            new(Recipe) { Shows = [CondimentBox.Toggle] },
        ];
}
