using Saucepan.Content.Cameras;
using Saucepan.Content.Rooms;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>
/// The way of each recipe, from the order at the table to the feeding: prepare, fetch ingredients in the open kitchen,
/// finish. For every stage, where the camera looks.
/// </summary>
public static class StageLists
{
    private static readonly StageElement ShowOverviewButton = new(
        true,
        PanelTags.Custom,
        OverviewButton.Panel
    );
    private static readonly StageElement HideWayBack = ShowOverviewButton with { isOn = false };

    /// <summary>Where the child may go from the overview while it fetches ingredients.</summary>
    private static readonly CameraTargetTag[] Stations =
    [
        .. Viewpoints.Kitchen.Select(view => view.Tag).Where(tag => tag != Overview),
        Table,
    ];

    public static StagePreference Of(RecipeType recipe) =>
        recipe switch
        {
            // Knead, sauce, cheese; then toppings, bake, take out, cut.
            RecipeType.Pizza => Way([Recipe, Recipe, Recipe], [Recipe, Oven, Recipe, Slice]),
            // Pour and boil, drain; then plate, sauces, condiments. Its last step may be left at any time.
            RecipeType.Pasta => Way(
                [Stove, Sink],
                [Recipe, Recipe, Recipe],
                offersNextAtOnce: true
            ),
            // Curry; then rice, and three free stages.
            RecipeType.Wok => Way([Stove], [Recipe, Recipe, Recipe, Recipe]),
            // Choose, pull leaves; then three free stages.
            RecipeType.Salad => Way([Recipe, Recipe], [Recipe, Recipe, Recipe]),
            // Choose, cut; then prepare, lay out, close.
            RecipeType.Sandwich => Way([Recipe, Recipe], [Recipe, Recipe, Recipe]),
            // Choose a glass; then fill, cream, decorate.
            RecipeType.Smoothie => Way([Recipe], [Recipe, Recipe, Recipe]),
            _ => throw new ArgumentOutOfRangeException(nameof(recipe), recipe, "Nobody cooks that"),
        };

    private static StagePreference Way(
        CameraTargetTag[] first,
        CameraTargetTag[] last,
        bool offersNextAtOnce = false
    ) =>
        new()
        {
            Stages =
            [
                At(Step.None, 0, Table),
                .. first.Select((camera, stage) => At(Step.Step1, stage, camera)),
                At(Step.Step2, 0, Overview),
                .. last.Select((camera, stage) => At(Step.Step3, stage, camera, offersNextAtOnce)),
                At(Step.Step4, 0, Feeding),
            ],
        };

    private static StageStep At(
        Step step,
        int stage,
        CameraTargetTag camera,
        bool offersNext = false
    ) =>
        new(step, (Stage)stage)
        {
            Camera = new(camera),
            Targets =
            [
                new(new(camera))
                {
                    Behaviours =
                    [
                        new(CameraState.Transitioning) { Operations = [HideWayBack] },
                        new(CameraState.Idle)
                        {
                            Operations = offersNext
                                ? [HideWayBack, new(isOn: true, PanelTags.StagePanel)]
                                : [HideWayBack],
                        },
                    ],
                },
                .. step == Step.Step2 ? Stations.Select(Visit) : [],
            ],
        };

    private static StageTarget Visit(CameraTargetTag station) =>
        new(new(station))
        {
            Behaviours = [new(CameraState.Idle) { Operations = [ShowOverviewButton] }],
        };
}
