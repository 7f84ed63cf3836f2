using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;

namespace Saucepan.Content.Rooms;

/// <summary>The kitchen without its stations: walls, floor, window and what hangs on the walls.</summary>
internal static class KitchenRoom
{
    private const float Width = FloorPlan.KitchenRight - FloorPlan.KitchenLeft;
    private const float WindowWidth = 1.1f;
    private const float WindowHeight = .85f;

    /// <summary>The middle of the window's sill, above the sink.</summary>
    private static readonly Vector3 Sill = new(FloorPlan.Sink.X + .12f, 1.2f, 0);

    private static readonly Prop BackWall = new("Walls", Walls_, Furniture)
    {
        At = new(0, 0, FloorPlan.BackWall),
    };

    private static readonly Prop Floor = new(
        "Floor",
        () =>
            Walls.Chequered(
                FloorPlan.KitchenLeft,
                FloorPlan.KitchenRight,
                FloorPlan.BackWall,
                FloorPlan.Front,
                new Paint("FFF1DC", .35f),
                new Paint("F3D9BC", .35f)
            ),
        () => [.. Furniture().Select(f => f.At(0, 0, FloorPlan.BackWall))]
    )
    {
        CastsShadow = false,
    };

    private static readonly Prop Land = new("Garden", () => Garden.Scenery(3.4f))
    {
        Surface = Surface.Distance,
        CastsShadow = false,
    };

    private static readonly Prop[] Props = [BackWall, Floor, Land];

    public static void Prepare() => Parallel.ForEach(Props, prop => prop.Prepare());

    public static void Build(Scene scene)
    {
        BackWall.Make(scene, BackWall.At);
        Floor.Make(scene, Vector3.Zero);
        Land.Make(scene, new(Sill.X, 0, FloorPlan.BackWall));
    }

    /// <summary>Seen from the back wall's middle; the stations' rough shapes darken it behind them.</summary>
    private static Part Walls_()
    {
        var wall = new Area(FloorPlan.KitchenLeft, 0, Width, FloorPlan.WallHeight);
        var opening = new Area(Sill.X - WindowWidth / 2, Sill.Y, WindowWidth, WindowHeight);
        const float depth = FloorPlan.Front - FloorPlan.BackWall;
        var side = Walls
            .Plain(new(-depth / 2, 0, depth, FloorPlan.WallHeight), new Paint(Palette.Wall, .05f))
            .TurnY(90)
            .At(FloorPlan.KitchenLeft, 0, depth / 2);
        return Part.Join(
            Walls.Plain(wall, new Paint(Palette.Wall, .05f), opening),
            side,
            side.Mirrored(),
            Walls
                .Tiled(
                    new(FloorPlan.Sink.X - .4f, Cabinet.Height, 2.28f, .3f),
                    .15f,
                    Palette.White,
                    "BFE6DC"
                )
                .At(0, 0, .006f),
            Walls.Rail(
                new(FloorPlan.Sink.X - .4f, 0, 2.28f, 0),
                Cabinet.Height + .31f,
                .025f,
                .03f
            ),
            Windows.Frame(WindowWidth, WindowHeight).At(Sill.X, Sill.Y, 0),
            Windows.Sash(WindowWidth, WindowHeight).At(Sill.X, Sill.Y, -.02f),
            Greenery.Plant(.26f, Palette.Yellow, 9).At(Sill.X - .36f, Sill.Y + .005f, .08f),
            Greenery.Plant(.2f, Palette.LightCoral, 8, 3).At(Sill.X + .4f, Sill.Y + .005f, .08f),
            Pantry().At(FloorPlan.CuttingBoard.X + .25f, 1.5f, 0),
            Hood().At(FloorPlan.Stove.X, 1.62f, 0),
            Trinkets.Bunting(
                new(FloorPlan.KitchenLeft + .1f, 2.5f, .06f),
                new(0, 2.5f, .06f),
                .2f,
                13
            ),
            Trinkets.Bunting(
                new(0, 2.5f, .06f),
                new(FloorPlan.KitchenRight - .1f, 2.5f, .06f),
                .2f,
                13
            )
        );
    }

    private static Part Pantry() =>
        Part.Join(
            Trinkets.Shelf(.6f),
            Trinkets.Jar(Palette.Orange, Palette.Cream, .15f).At(-.21f, 0, .09f),
            Trinkets.Jar(Palette.Leaf, Palette.LightCoral, .15f).At(-.06f, 0, .09f),
            Trinkets.Jar(Palette.Tomato, Palette.Yellow, .15f).At(.09f, 0, .09f),
            Greenery.Plant(.24f, Palette.LightCoral, 9, 1).At(.23f, 0, .09f)
        );

    /// <summary>A cooker hood that narrows into its chimney.</summary>
    private static Part Hood() =>
        Part.Join(
            Part.Sweep(
                    .74f,
                    .42f,
                    .05f,
                    .02f,
                    new(-1, .01f),
                    new(-.03f, .01f),
                    new(0, 0),
                    new(0, .08f),
                    new(-.1f, .3f),
                    new(-1, .31f)
                )
                .Painted(p =>
                    p.Y < .085f ? new Paint(Palette.Cream, .35f) : new Paint(Palette.Coral, .35f)
                )
                .At(0, 0, .21f),
            Part.Box(.3f, 1.3f, .22f, .02f, cell: .2f)
                .Painted(new Paint(Palette.LightCoral, .3f))
                .At(0, .9f, .13f)
        );

    private static Field[] Furniture()
    {
        Field Block(Vector3 place, float width, float height, float depth) =>
            Field
                .Box(width, height, depth, .03f)
                .At(place.X, height / 2, place.Z - FloorPlan.BackWall + depth / 2);
        return
        [
            Block(FloorPlan.Fridge, Fridge.Width, 1.76f, .62f),
            Block(FloorPlan.Sink, Sink.Width, Cabinet.Height, Cabinet.Depth),
            Block(FloorPlan.CuttingBoard, 1, Cabinet.Height, Cabinet.Depth),
            Block(FloorPlan.Stove, Stove.Width, Cabinet.Height, Cabinet.Depth),
            Block(FloorPlan.Oven, Oven.Width, 1.22f, .6f),
            Block(FloorPlan.Island, Island.Width - .1f, Island.Height, Island.Depth - .1f),
            Block(FloorPlan.Bin - new Vector3(0, 0, .16f), .32f, .46f, .32f),
        ];
    }
}
