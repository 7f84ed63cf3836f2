using Saucepan.Content.Stations;
using Saucepan.Game.Presentation.Viewpoints;
using static Saucepan.Content.Rooms.FloorPlan;

namespace Saucepan.Content.Rooms;

/// <summary>All places where the camera rests, framed for an upright angle of 35° and any width from 4:3 to 13:6.</summary>
public static class Viewpoints
{
    public static readonly IReadOnlyList<Viewpoint> Kitchen =
    [
        new(CameraTargetTag.Overview, new(0, 2.8f, 4.1f), new(0, 1, 0)),
        .. StationCatalog.All.Select(static station => station.View),
    ];

    public static readonly IReadOnlyList<Viewpoint> Dining =
    [
        At(CameraTargetTag.Table, Table, 0, 1.66f, 4.05f, 0, .86f, 0),
        At(CameraTargetTag.Feeding, Table, 0, 1.2f, 2.1f, 0, .74f, 0),
        At(CameraTargetTag.Cleaning, Table, .48f, 2.3f, 2.34f, .48f, .75f, -.03f),
        At(CameraTargetTag.StarAward, AwardSpot, 0, 1.2f, 3.3f, 0, .95f, 0),
    ];

    /// <summary>By seat: the open menu below, and above it the face of the guest who orders.</summary>
    public static readonly IReadOnlyList<Viewpoint> Ordering =
    [
        At(CameraTargetTag.None, Table, -.6f, 1.08f, 2.2f, -.6f, .79f, 1.2f) with
        {
            Name = "OrderingLeft",
        },
        At(CameraTargetTag.None, Table, .6f, 1.08f, 2.2f, .6f, .79f, 1.2f) with
        {
            Name = "OrderingRight",
        },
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
