using Saucepan.Content.Rooms;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Dining.Walking.Steps;

namespace Saucepan.Content.Dining;

/// <summary>
/// The ways of the guests. Paths don't give way, so each has a lane of its own, a head's width from the next. All begin
/// and end behind the wall.
/// <code>
///   z −3.6  ◄────────────────────────────────  passers-by
///     −3.05 ────────────────────────────────►
///     −2.5  ──────╮            ╭────────────   seat 1 on the left; who peers in, on the right
///     −1.95 ───╮  │            │     ╭──────   seat 0
///     −1.5  ═══╡door╞══════╡ window ╞════════
///              │  ╰────────────────╮
///              ╰──── seat 0  table  seat 1
/// </code>
/// </summary>
internal static class GuestPaths
{
    /// <summary>Far out, because the views near the table look aslant through the door and the window.</summary>
    public const float LeftEnd = -11.3f,
        RightEnd = -5.3f;
    public const float FarLane = -3.6f;

    /// <summary>The lanes near the wall are out of sight sooner.</summary>
    private const float NearEntryStart = -9.75f,
        SecondEntryStart = -10.12f,
        ExitEnd = -10.8f;
    private const float NearLane = -1.95f;
    private const float SecondLane = -2.5f;
    private const float ThirdLane = -3.05f;

    /// <summary>Noses almost touch the glass.</summary>
    private const float AtGlass = FloorPlan.BackWall - .4f;

    /// <summary>The two lanes through the door.</summary>
    private static readonly float LeftLane = FloorPlan.Door.X - .29f,
        RightLane = FloorPlan.Door.X + .28f;

    private static readonly WaypointSequence Pause = new PauseMovementSequence(),
        Resume = new ResumeMovementSequence(),
        FaceRoom = new RotationSequence { Duration = .35f };

    private static readonly WaypointSequence[] Approach =
    [
        new PublishCharacterPreEnteredRestaurantEvent(),
    ];

    private static readonly WaypointSequence[] Knock =
    [
        Pause,
        FaceRoom,
        new WaitForDoorSequence { ShouldKnock = true },
        new PublishCharacterEnteredRestaurantEvent(),
        new SetAnimatorBool { ParameterName = "Greeting", Value = true },
        Resume,
    ];

    private static readonly WaypointSequence[] BackInStreet =
    [
        new PublishCharacterExitedRestaurantEvent(),
        new SetCharacterStateSequence { State = CharacterState.Patrolling },
    ];

    // A flag and a wait, not PlayAnimationSequence: a recipe may swap the controller before the wave has ended.
    private static readonly WaypointSequence[] PeerIn =
    [
        Pause,
        FaceRoom,
        new SetAnimatorBool { ParameterName = "Peering", Value = true },
        new WaitForSecondsSequence { WaitTime = 4 },
        new RotationSequence { TargetRotation = new(0, 140, 0), Duration = .4f },
        Resume,
    ];

    public static Route Entry(int seat)
    {
        var beside = DiningRoom.BesideSeat(seat);
        var route =
            seat == 0
                ? new Route()
                    .At(NearEntryStart, NearLane, Approach)
                    .At(LeftLane - .03f, AtGlass, Knock)
                    .Via(LeftLane + .06f, -1.2f)
                    .Via(LeftLane + .12f, .1f)
                : new Route()
                    .At(SecondEntryStart, SecondLane, Approach)
                    .Via(RightLane - .4f, SecondLane)
                    .At(RightLane - .04f, AtGlass, Knock)
                    .Via(RightLane + .02f, -.92f)
                    .Via(-7.1f, -.98f);
        return route.At(beside.X, beside.Z, Meal(seat));
    }

    public static Route Exit(int seat) =>
        seat == 0
            ? new Route()
                .At(-8.5f, .1f)
                .Via(LeftLane + .12f, -.15f)
                .Via(LeftLane + .04f, NearLane - .05f)
                .At(ExitEnd, NearLane, BackInStreet)
            : new Route()
                .At(-7.1f, -.85f)
                .Via(-7.9f, -1.02f)
                .Via(RightLane + .02f, -.98f)
                .Via(RightLane, SecondLane - .1f)
                .At(ExitEnd, SecondLane, BackInStreet);

    public static IEnumerable<Route> Patrols() =>
        [
            new Route().At(LeftEnd, ThirdLane).At(RightEnd, ThirdLane),
            new Route().At(RightEnd, FarLane).At(LeftEnd, FarLane),
            new Route()
                .At(RightEnd, NearLane)
                .At(FloorPlan.Window.X + .34f, AtGlass, PeerIn)
                .At(RightEnd, NearLane),
            new Route()
                .At(RightEnd, SecondLane)
                .Via(FloorPlan.Window.X - .3f, SecondLane - .05f)
                .At(FloorPlan.Window.X - .36f, AtGlass, PeerIn)
                .Via(FloorPlan.Window.X - .3f, SecondLane - .05f)
                .At(RightEnd, SecondLane),
        ];

    /// <summary>The entry path's last waypoint lasts the whole meal. Paying comes before standing up, which frees the seat.</summary>
    private static WaypointSequence[] Meal(int seat) =>
        [
            new RotationSequence
            {
                TargetRotation = new(0, DiningRoom.SeatDegrees(seat), 0),
                Duration = .4f,
            },
            new SitSequence { SeatPosition = seat },
            new SetCharacterStateSequence { State = CharacterState.Sitting },
            new WaitForFinishedEatingEventSequence(),
            new SetAnimatorBool { ParameterName = "Pay", Value = true },
            new WaitForAnimatorStateExitSequence { StatePath = "Body.AfterMeal.Pay" },
            new SetAnimatorBool { ParameterName = "Parting", Value = true },
            new StandSequence(),
            new RotationSequence
            {
                TargetRotation = new(0, seat == 0 ? -100 : -120, 0),
                Duration = .45f,
            },
        ];
}
