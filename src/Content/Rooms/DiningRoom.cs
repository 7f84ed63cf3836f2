using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using static Saucepan.Content.Rooms.FloorPlan;

namespace Saucepan.Content.Rooms;

/// <summary>Where guests come in, sit down and eat.</summary>
internal static class DiningRoom
{
    private const float Middle = (DiningLeft + DiningRight) / 2;
    private const float Width = DiningRight - DiningLeft;

    private static readonly Prop Walls_ = new("Walls", MakeWalls, Furniture);

    private static readonly Prop Floor = new("Floor", MakeFloor, Furniture) { CastsShadow = false };

    private static readonly Prop Land = new("Garden", () => Garden.Scenery(Width + 1.4f))
    {
        Surface = Surface.Distance,
        CastsShadow = false,
    };

    private static readonly Prop Street = new("Street", () => Garden.Path(Width + 1));

    private static readonly Prop[] Props =
    [
        Walls_,
        Floor,
        Land,
        Street,
        Dining.Table,
        Dining.Chair,
        Entrance.Door,
        Entrance.Window,
        Entrance.Clock,
    ];

    public static void Prepare() => Parallel.ForEach(Props, prop => prop.Prepare());

    public static void Build(Scene scene)
    {
        var corner = new Vector3(Middle, 0, BackWall);
        Walls_.Make(scene, corner);
        Floor.Make(scene, corner);
        Land.Make(scene, corner);
        Street.Make(scene, corner);
        Dining.Table.Make(scene, Table);
        Dining.Chair.Make(scene, Table + new Vector3(-.72f, 0, .08f), 78).Name = "LeftSeat";
        Dining.Chair.Make(scene, Table + new Vector3(.72f, 0, .08f), -78).Name = "RightSeat";
        Entrance.Door.Make(scene, Door);
        Entrance.Window.Make(scene, Window);
        Entrance.Clock.Make(scene, Clock);
    }

    private static Part MakeWalls()
    {
        const float depth = Front - BackWall;
        const float rail = .66f;
        var wall = new Area(-Width / 2, 0, Width, WallHeight);
        var door = new Area(
            Door.X - Middle - Entrance.DoorWidth / 2,
            0,
            Entrance.DoorWidth,
            Entrance.DoorHeight
        );
        var window = new Area(
            Window.X - Middle - Entrance.WindowWidth / 2,
            Window.Y,
            Entrance.WindowWidth,
            Entrance.WindowHeight
        );
        var paint = new Paint("FFDDA8", .05f);
        var panels = new Paint(Palette.Teal, .15f);
        var side = Part.Join(
                Walls.Plain(new(-depth / 2, 0, depth, WallHeight), paint),
                Walls.Panelled(new(-depth / 2, 0, depth, rail), panels)
            )
            .TurnY(90)
            .At(-Width / 2, 0, depth / 2);
        return Part.Join(
            Walls.Plain(wall, paint, door, window),
            side,
            side.Mirrored(),
            Walls.Panelled(new(-Width / 2, 0, door.X + Width / 2 - .08f, rail), panels),
            Walls.Panelled(new(door.Right + .08f, 0, Width / 2 - door.Right - .08f, rail), panels),
            Trinkets.Picture(.42f, .5f, "CFEBE3", Strawberry()).At(1.35f, 1.45f, 0),
            Trinkets.Picture(.34f, .4f, "FFD8CA", Lemon()).At(-.1f + 1.95f, 1.3f, 0),
            Greenery.Plant(1.0f, Palette.LightCoral, 13).At(-Width / 2 + .4f, 0, .4f),
            Greenery.Plant(.9f, Palette.Yellow, 12, 5).At(1.4f, 0, .34f),
            Trinkets.Bunting(new(-Width / 2 + .1f, 2.45f, .06f), new(0, 2.45f, .06f), .2f, 13),
            Trinkets.Bunting(new(0, 2.45f, .06f), new(Width / 2 - .1f, 2.45f, .06f), .2f, 13)
        );
    }

    private static Part MakeFloor()
    {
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
        return Part.Join(
            Walls.Boards(-Width / 2, Width / 2, 0, Front - BackWall),
            rug.At(Table.X - Middle, 0, Table.Z - BackWall)
        );
    }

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

    private static Field[] Furniture()
    {
        var table = Table - new Vector3(Middle, 0, BackWall);
        return
        [
            Field.Disc(.26f, .08f, .03f).At(table.X, .04f, table.Z),
            Field.Disc(Dining.TableRadius, .08f, .03f).At(table.X, Dining.TableHeight, table.Z),
            Field.Disc(.2f, .06f, .02f).At(table.X - .72f, Dining.SeatHeight, table.Z + .08f),
            Field.Disc(.2f, .06f, .02f).At(table.X + .72f, Dining.SeatHeight, table.Z + .08f),
        ];
    }
}
