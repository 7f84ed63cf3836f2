using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Rooms.FloorPlan;

namespace Saucepan.Content.Rooms;

/// <summary>All places where the camera rests, framed for an upright angle of 35° and any width from 4:3 to 13:6.</summary>
public static class Viewpoints
{
    public static readonly IReadOnlyList<Viewpoint> Kitchen =
    [
        new(CameraTargetTag.Overview, new(.02f, 1.95f, 4.75f), new(.02f, .98f, 0)),
        At(CameraTargetTag.Fridge, Fridge, .02f, 1.28f, 2.3f, 0, 1.08f, .4f),
        At(CameraTargetTag.Sink, Sink, .05f, 1.34f, 1.2f, .02f, .96f, .2f),
        At(CameraTargetTag.Slice, CuttingBoard, .02f, 1.3f, 1.16f, .02f, .94f, .2f),
        At(CameraTargetTag.Stove, Stove, 0, 1.32f, 1.48f, 0, .87f, .3f),
        At(CameraTargetTag.Oven, Oven, 0, 1.16f, 1.75f, 0, .74f, .45f),
        At(CameraTargetTag.Barbecue, Barbecue, 0, 1.38f, 1.5f, 0, .82f, .25f),
        At(CameraTargetTag.Blender, JuiceBar, 0, 1.14f, 1.45f, 0, .78f, .2f),
        At(CameraTargetTag.Recipe, Island, 0, 1.3f, 1.38f, 0, .84f, .28f),
        At(CameraTargetTag.TrashBin, Bin, 0, 1.05f, 1.3f, 0, .38f, 0),
    ];

    public static readonly IReadOnlyList<Viewpoint> Dining =
    [
        At(CameraTargetTag.Table, Table, 0, 1.62f, 3.75f, 0, .8f, 0),
        At(CameraTargetTag.Feeding, Table, 0, 1.2f, 2.1f, 0, .74f, 0),
        At(CameraTargetTag.Cleaning, Table, .1f, 1.6f, 1.75f, .1f, .54f, .05f),
        At(CameraTargetTag.StarAward, AwardSpot, 0, 1.0f, 2.75f, 0, .74f, 0),
    ];

    /// <summary>From the place of a thing: where the eye is and what it looks at, both relative to it.</summary>
    private static Viewpoint At(
        CameraTargetTag tag,
        Vector3 place,
        float eyeX,
        float eyeY,
        float eyeZ,
        float focusX,
        float focusY,
        float focusZ
    ) =>
        new(
            tag,
            place + new Vector3(eyeX, eyeY, eyeZ),
            place + new Vector3(focusX, focusY, focusZ)
        );
}
