using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Rooms.FloorPlan;

namespace Saucepan.Content.Rooms;

/// <summary>All places where the camera rests, framed for an upright angle of 35° and any width from 4:3 to 13:6.</summary>
public static class Viewpoints
{
    public static readonly IReadOnlyList<Viewpoint> Kitchen =
    [
        new(CameraTargetTag.Overview, new(.05f, 2.0f, 5.1f), new(.05f, .98f, 0)),
        At(CameraTargetTag.Fridge, Fridge, .35f, 1.32f, 2.5f, -.03f, 1.08f, .4f),
        At(CameraTargetTag.Sink, Sink, 0, 1.55f, 1.35f, 0, .9f, .3f),
        At(CameraTargetTag.Slice, CuttingBoard, 0, 1.42f, 1.3f, 0, .9f, .34f),
        At(CameraTargetTag.Stove, Stove, 0, 1.5f, 1.4f, 0, .9f, .3f),
        At(CameraTargetTag.Oven, Oven, 0, 1.22f, 1.95f, 0, .72f, .45f),
        At(CameraTargetTag.Barbecue, Barbecue, 0, 1.5f, 1.45f, 0, .84f, .36f),
        At(CameraTargetTag.Blender, JuiceBar, 0, 1.45f, 1.6f, 0, 1, .2f),
        At(CameraTargetTag.Recipe, Island, 0, 1.42f, 1.55f, 0, .82f, .32f),
        At(CameraTargetTag.TrashBin, Bin, 0, 1.1f, 1.4f, 0, .36f, 0),
    ];

    public static readonly IReadOnlyList<Viewpoint> Dining =
    [
        At(CameraTargetTag.Table, Table, .1f, 1.75f, 3.9f, .1f, .78f, 0),
        At(CameraTargetTag.Feeding, Table, 0, 1.35f, 2.2f, 0, .72f, 0),
        At(CameraTargetTag.Cleaning, Table, .1f, 1.75f, 1.9f, .1f, .52f, .1f),
        At(CameraTargetTag.StarAward, AwardSpot, 0, 1.05f, 2.6f, 0, .75f, 0),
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
