using Saucepan.Content.Cameras;
using Saucepan.Content.Inventory;
using Saucepan.Content.Stations;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>
/// Builds the way of a recipe from its entries: order, prepare, fetch ingredients in the open kitchen, finish, feed.
/// It adds what all recipes have in common: the dishware's way to the table, the trays and the overview button.
/// </summary>
internal static class StageLists
{
    private static readonly string IslandFingers = Workplace.FingersAt(Recipe);

    public static StagePreference Of(RecipeDefinition recipe)
    {
        var entries = recipe.Entries.ToArray();
        string[] shown = [.. entries.SelectMany(at => at.Entry.Shows).Distinct()];
        return new()
        {
            Stages = [.. entries.Select(at => At(at.Position, at.Entry, recipe, shown))],
        };
    }

    /// <param name="shown">What any entry of the recipe shows.</param>
    private static StageStep At(
        StepStage position,
        StageEntry entry,
        RecipeDefinition recipe,
        string[] shown
    )
    {
        var hide = Off([
            OverviewButton.Panel,
            OverviewButton.FridgePanel,
            .. shown.Except(entry.Shows),
        ]);
        StageBehaviour settingOut = new(CameraState.Transitioning)
        {
            Operations =
            [
                .. hide,
                .. DishwareSettingOut(position, recipe),
                .. Off(entry.OffSettingOut),
                .. On(entry.OnSettingOut),
            ],
        };
        StageBehaviour atRest = new(CameraState.Idle)
        {
            Operations =
            [
                .. hide,
                .. position.Step == Step.Step3 ? On(recipe.Dishware.Absorb) : [],
                .. entry.HasTrays ? TrayStrip.Open : TrayStrip.Hide,
                .. entry.HasTrays ? On(recipe.Dishware.DropPoint) : Off(recipe.Dishware.DropPoint),
                .. entry.HasFingers ? On(IslandFingers) : Off(IslandFingers),
                .. Off(entry.Off),
                .. On([.. entry.Shows, .. entry.On]),
                .. entry.OffersNext ? On(nameof(PanelTags.StagePanel)) : [],
            ],
        };
        return new(position.Step, position.Stage)
        {
            Camera = new(entry.Camera),
            UndoStages = entry.UndoStages,
            Targets = [new(new(entry.Camera)) { Behaviours = [settingOut, atRest] }],
        };
    }

    private static StageElement[] DishwareSettingOut(StepStage position, RecipeDefinition recipe)
    {
        var dishware = recipe.Dishware;
        return position switch
        {
            (Step.Step1, Stage.Stage1) =>
            [
                .. Off(dishware.Absorb),
                .. On(dishware.Name, dishware.MoveToOrigin),
            ],
            // A tick after the camera has left a view, food that isn't part of the dish flies back into its tray.
            (Step.Step3, > Stage.Stage1) when recipe.AddsToDishBetweenViews => On(dishware.AddDish),
            (Step.Step4, _) =>
            [
                .. On(dishware.AddDish, dishware.DivideDish, dishware.MoveToTable),
                .. Off(dishware.Absorb),
            ],
            _ => [],
        };
    }

    private static StageElement[] On(params string[] paths) =>
        Array.ConvertAll(paths, path => new StageElement(isOn: true, PanelTags.Custom, path));

    private static StageElement[] Off(params string[] paths) =>
        Array.ConvertAll(paths, path => new StageElement(isOn: false, PanelTags.Custom, path));
}
