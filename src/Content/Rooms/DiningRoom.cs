/*
 * Builds the dining room and the street behind its door and window, as two scenes that House
 * registers separately. Each has a Prepare method that readies its models in parallel and a Build
 * method that places them. Room and street are modelled around the foot of the back wall's middle,
 * so places from FloorPlan are turned into that frame by taking off Middle and BackWall, and
 * Corner puts the finished models back. Table and chairs are placed directly in the house. Chairs
 * and guests share the seat methods, so they can't drift apart.
 */
using Saucepan.Content.Animators.Guests;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using static Saucepan.Content.Rooms.FloorPlan;

namespace Saucepan.Content.Rooms;

/// <summary>Where guests come in, sit down and eat.</summary>
internal static class DiningRoom
{
    /// <summary>
    /// With FloorPlan's numbers the middle is −7.2, the width 6 and the depth 3.4, so in the room's
    /// own frame x runs from −3 to 3 and z from 0 to 3.4.
    /// </summary>
    private const float Middle = (DiningLeft + DiningRight) / 2;
    private const float Width = DiningRight - DiningLeft;

    private const float Depth = Front - BackWall;
    /// <summary>
    /// The height of the wall panels, except under the window, which starts lower, at .42.
    /// </summary>
    private const float Rail = .54f;

    private static readonly Paint Plaster = new("FFDDA8", .05f);
    private static readonly Paint Panels = new(Palette.Teal, .15f);

    /// <summary>Beside the table and a little behind it, so that guests show their faces and the roundest belly has room.</summary>
    private static readonly Vector3 LeftSeat = new(-.73f, 0, -.38f);

    /// <summary>
    /// The origin of the room's models: the middle of the back wall at floor height, not a corner.
    /// Subtract it from a place in the house to get the place in the room.
    /// </summary>
    private static readonly Vector3 Corner = new(Middle, 0, BackWall);

    /// <summary>Seen from the back wall's middle.</summary>
    private static readonly Prop[] Shell =
    [
        .. Walls.Shell(MakeWalls, Side, MakeFloor, Furniture),
        new("Fittings", MakeFittings),
    ];

    /// <summary>What is seen through door and window.</summary>
    private static readonly Prop[] Outside =
    [
        new("Street", () => Garden.Path(Width + 1)) { CastsShadow = false },
        new("Garden", () => Part.Join(Garden.Scenery(Width + 1.4f), Garden.Hedge(Width + 1)))
        {
            Surface = Surface.Distance,
            CastsShadow = false,
        },
    ];

    /// <summary>
    /// Must stay below Shell, because static fields are set from top to bottom and Shell would
    /// still be null here. The street's props are left out, since PrepareStreet looks after them.
    /// </summary>
    private static readonly Prop[] Props = [.. Shell, DiningSet.Table, DiningSet.Chair];

    /// <summary>
    /// Returns when the last prop is ready. The part methods may run on several threads at once, so
    /// they must not write to anything shared.
    /// </summary>
    public static void Prepare() => Parallel.ForEach(Props, prop => prop.Prepare());

    public static void PrepareStreet() => Parallel.ForEach(Outside, prop => prop.Prepare());

    /// <summary>
    /// Uses the same Corner as the room, so that path and garden line up with the holes that
    /// MakeWalls cuts for door and window.
    /// </summary>
    public static void BuildStreet(Scene scene)
    {
        foreach (var prop in Outside)
            prop.Make(scene, Corner);
    }

    public static void Build(Scene scene)
    {
        foreach (var prop in Shell)
            prop.Make(scene, Corner);
        DiningSet.Table.Make(scene, Table);
        string[] names = ["LeftSeat", "RightSeat"];
        // The index is also the seat number, so the names must stay in the order that PutOnSeat
        // expects, left before right.
        for (var seat = 0; seat < names.Length; seat++)
        {
            // Made at the origin first, because PutOnSeat then sets both place and turn, just as
            // it does for a guest.
            var chair = DiningSet.Chair.Make(scene, default);
            chair.Name = names[seat];
            PutOnSeat(chair.Transform, seat);
        }
    }

    /// <summary>Seat 0 is the left one. Chairs stand there, and guests sit there.</summary>
    public static void PutOnSeat(Transform guest, int seat)
    {
        guest.Position = SeatPlace(seat);
        guest.Rotation = Turn.Euler(0, SeatDegrees(seat), 0);
    }

    /// <summary>How the chair is turned.</summary>
    public static float SeatDegrees(int seat) => seat == 0 ? 62 : -62;

    /// <summary>From where a guest hops onto the chair, which is then on its left.</summary>
    public static Vector3 BesideSeat(int seat) =>
        SeatPlace(seat)
        + Vector3.Transform(new(-Postures.SeatDistance, 0, 0), Turn.Euler(0, SeatDegrees(seat), 0));

    /// <summary>
    /// Mirrors x alone, so both seats are equally far behind the table: seat 0 is at x −7.93, seat
    /// 1 at −6.47, both at z −.18. A number other than 0 counts as the right seat.
    /// </summary>
    private static Vector3 SeatPlace(int seat) =>
        Table + LeftSeat * new Vector3(seat == 0 ? 1 : -1, 1, 1);

    /// <summary>The left wall.</summary>
    private static Part Side() =>
        Part.Join(
                Walls.Plain(new(-Depth / 2, 0, Depth, WallHeight), Plaster),
                Walls.Panelled(new(-Depth / 2, 0, Depth, Rail), Panels)
            )
            .TurnY(90)
            .At(-Width / 2, 0, Depth / 2);

    private static Part MakeWalls()
    {
        // FloorPlan gives the door's middle and Area wants the left edge, so half the width comes
        // off. The middle is at −8.73 + 7.2 = −1.53 in the room's frame.
        var door = new Area(
            Door.X - Middle - Entrance.DoorWidth / 2,
            0,
            Entrance.DoorWidth,
            Entrance.DoorHeight
        );
        // Its middle falls at x 0, and its Y of .42 is the lower edge. Door and window areas cut
        // the plaster and also set where the panels end, so the two stay in step.
        var window = new Area(
            Window.X - Middle - Entrance.WindowWidth / 2,
            Window.Y,
            Entrance.WindowWidth,
            Entrance.WindowHeight
        );
        // The panels come in three runs: from the left wall to .08 before the door, from .08 after
        // the door to the window's right edge, and from there to the right wall. The middle run
        // passes below the window and stops at .42 − .05 = .37.
        return Part.Join(
            Walls.Plain(new(-Width / 2, 0, Width, WallHeight), Plaster, door, window),
            Side(),
            Walls.Panelled(new(-Width / 2, 0, door.X + Width / 2 - .08f, Rail), Panels),
            // The window reaches below the rail, so that whoever passes shows a whole face.
            Walls.Panelled(
                new(door.Right + .08f, 0, window.Right - door.Right - .08f, window.Y - .05f),
                Panels
            ),
            Walls.Panelled(new(window.Right, 0, Width / 2 - window.Right, Rail), Panels)
        );
    }

    private static Part MakeFittings()
    {
        // Gives (1.83, .07, .65) in the room's frame. The stage takes x and z from it but stands
        // on the floor, so the .07 goes unused here.
        var award = AwardSpot - Corner;
        // Pictures and sign have z 0, flat on the back wall. The two buntings meet at x 0, and the
        // lamp hangs over the table, wherever FloorPlan puts it.
        return Part.Join(
            Trinkets.Picture(.4f, .48f, "CFEBE3", Strawberry()).At(2.56f, 1.3f, 0),
            Trinkets.Picture(.3f, .36f, "FFD8CA", Lemon()).At(-2.64f, 1.3f, 0),
            Stars.Sign().At(award.X, StarSign.Y, 0),
            Stars.Stage().At(award.X, 0, award.Z),
            Greenery.Plant(1.0f, Palette.LightCoral, 13).At(-Width / 2 + .36f, 0, .42f),
            Greenery.Plant(.95f, Palette.Yellow, 12, 5).At(2.68f, 0, .34f),
            Trinkets.Lamp(Palette.Coral, .27f, 1.2f).At(Table.X - Middle, 1.8f, Table.Z - BackWall),
            Trinkets.Bunting(new(-2.9f, 2.42f, .06f), new(0, 2.42f, .06f), .2f, 13),
            Trinkets.Bunting(new(0, 2.42f, .06f), new(2.9f, 2.42f, .06f), .2f, 13)
        );
    }

    private static Part MakeFloor()
    {
        // The points are radius and height. The close pairs 1.03 and 1.025, and .94 and .935, lie
        // on either side of the colour limits 1.027 and .937, so each change of colour stays
        // within 5 millimetres. Move a limit and its pair must move along.
        var rug = Part.Lathe(
                .01f,
                56,
                new(1.12f, 0),
                new(1.12f, .012f),
                new(1.03f, .014f),
                new(1.025f, .014f),
                new(.94f, .014f),
                new(.935f, .014f),
                new(.6f, .014f),
                new(.3f, .014f),
                new(0, .014f)
            )
            .Painted(p =>
                Shape.Radius(p) switch
                {
                    > 1.027f => new Paint(Palette.Cream, .05f),
                    > .937f => new Paint(Palette.LightCoral, .05f),
                    _ => new Paint(Palette.Mint, .05f),
                }
            );
        // The boards start at the back wall and run to the open front. The rug is centred under
        // the table.
        return Part.Join(
            Walls.Boards(-Width / 2, Width / 2, 0, Depth),
            rug.At(Table.X - Middle, 0, Table.Z - BackWall)
        );
    }

    /// <summary>
    /// Flattening by .35 leaves the widest part, .085, about .03 deep. The leaf is set at z .03 for
    /// that reason, so that it lies on the front and isn't buried.
    /// </summary>
    private static Part Strawberry() =>
        Part.Join(
            Part.Lathe(
                    .03f,
                    20,
                    new(0, -.09f),
                    new(.035f, -.07f),
                    new(.085f, .03f),
                    new(.05f, .07f),
                    new(0, .075f)
                )
                .Stretched(1, 1, .35f)
                .Painted(new Paint(Palette.Tomato, .4f)),
            Part.Plate(
                    .016f,
                    .006f,
                    .01f,
                    new(-.06f, .07f),
                    new(-.02f, .05f),
                    new(0, .03f),
                    new(.02f, .05f),
                    new(.06f, .07f),
                    new(0, .11f)
                )
                .At(0, 0, .03f)
                .Painted(Palette.DeepLeaf)
        );

    /// <summary>
    /// Flattened before it is tilted. The tilt is about z, so the lemon still lies flat against its
    /// picture.
    /// </summary>
    private static Part Lemon() =>
        Part.Lathe(
                .02f,
                20,
                new(0, -.1f),
                new(.018f, -.085f),
                new(.055f, -.04f),
                new(.062f, 0),
                new(.055f, .04f),
                new(.018f, .085f),
                new(0, .1f)
            )
            .Stretched(1, 1, .4f)
            .TurnZ(-60)
            .Painted(new Paint("FFDC3A", .4f));

    /// <summary>
    /// Simple discs for the table's foot, its top and the two seats, in the room's frame. The seats
    /// take their places from LeftSeat, with x mirrored as in SeatPlace, so they follow when the
    /// chairs are moved. A change to the mirroring there must be repeated here.
    /// </summary>
    private static Field[] Furniture()
    {
        var table = Table - new Vector3(Middle, 0, BackWall);
        return
        [
            Field.Disc(.26f, .08f, .03f).At(table.X, .04f, table.Z),
            Field
                .Disc(DiningSet.TableRadius, .08f, .03f)
                .At(table.X, DiningSet.TableHeight, table.Z),
            Field
                .Disc(.2f, .06f, .02f)
                .At(table.X + LeftSeat.X, DiningSet.SeatHeight, table.Z + LeftSeat.Z),
            Field
                .Disc(.2f, .06f, .02f)
                .At(table.X - LeftSeat.X, DiningSet.SeatHeight, table.Z + LeftSeat.Z),
        ];
    }
}
