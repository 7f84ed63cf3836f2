using Saucepan.Content.Cameras;
using Saucepan.Content.Inventory;
using Saucepan.Content.Rooms;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Content.Recipes;

/// <summary>
/// Builds the way of a recipe, from the order at the table to the feeding: prepare, fetch ingredients in the open kitchen,
/// finish. For every stage, where the camera looks.
/// </summary>
internal static class StageLists
{
    private static readonly StageElement ShowOverviewButton = new(
        true,
        PanelTags.Custom,
        OverviewButton.Panel
    );
    private static readonly StageElement HideOverviewButton = ShowOverviewButton with
    {
        isOn = false,
    };

    private static readonly StageElement[] OfferNext = [new(isOn: true, PanelTags.StagePanel)];

    /// <summary>Where the child may go from the overview while it fetches ingredients.</summary>
    private static readonly CameraTargetTag[] Stations =
    [
        .. Viewpoints.Kitchen.Select(view => view.Tag).Where(tag => tag != Overview),
    ];

    /// <summary>A stage for each view of the first and of the last step, with the open kitchen between them.</summary>
    /// <param name="traysAt">The stage of the last step in which food comes out of the trays.</param>
    public static StagePreference Through(
        CameraTargetTag[] first,
        CameraTargetTag[] last,
        bool offersNextAtOnce = false,
        Stage traysAt = Stage.Stage1
    ) =>
        new()
        {
            Stages =
            [
                At(Step.None, 0, Table),
                .. first.Select((camera, stage) => At(Step.Step1, stage, camera)),
                At(Step.Step2, 0, Overview),
                .. last.Select(
                    (camera, stage) =>
                        At(
                            Step.Step3,
                            stage,
                            camera,
                            offersNextAtOnce,
                            opensTrays: (Stage)stage == traysAt
                        )
                ),
                At(Step.Step4, 0, Feeding),
            ],
        };

    private static StageStep At(
        Step step,
        int stage,
        CameraTargetTag camera,
        bool offersNext = false,
        bool opensTrays = false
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
                        new(CameraState.Transitioning) { Operations = [HideOverviewButton] },
                        new(CameraState.Idle)
                        {
                            Operations =
                            [
                                HideOverviewButton,
                                .. opensTrays ? TrayStrip.Open : TrayStrip.Hide,
                                .. offersNext ? OfferNext : [],
                            ],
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
