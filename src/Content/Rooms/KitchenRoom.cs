/*
 * Models the fixed shell of the kitchen as a list of props and puts them into a scene. The models
 * share one space: x as in the floor plan, y up from the floor, and z = 0 at the back wall,
 * growing towards the front. Build carries that space into the world by adding Corner, while Block
 * goes the other way for furniture whose place is given in world coordinates. Pieces for the side
 * walls are modelled as if they hung on the back wall; OnLeftWall turns them into place, and the
 * right side is mirrored from there.
 */
using Saucepan.Content.Models;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Content.Rooms;

/// <summary>The kitchen without its stations: walls, floor, window and what hangs on the walls.</summary>
internal static class KitchenRoom
{
    private const float Width = FloorPlan.KitchenRight - FloorPlan.KitchenLeft;
    /// <summary>
    /// In the models' space, where the back wall is at 0, this is also the z of the room's front
    /// edge.
    /// </summary>
    private const float Depth = FloorPlan.Front - FloorPlan.BackWall;
    /// <summary>
    /// The hole in the wall, the frame and the sash take their size from this and WindowHeight, so
    /// they keep fitting each other when the window changes.
    /// </summary>
    private const float WindowWidth = 1.1f;
    private const float WindowHeight = .78f;

    /// <summary>
    /// Static fields are set from top to bottom. The functions listed in Props read this and the
    /// fields around it, so those stay above Props.
    /// </summary>
    private static readonly Paint Plaster = new(Palette.Wall, .05f);

    /// <summary>From the fridge to the oven, behind the worktops.</summary>
    private static readonly Area Tiles = new(-1.56f, Cabinet.Height - .04f, 2.4f, .34f);

    /// <summary>The middle of the window's sill, above the sink.</summary>
    private static readonly Vector3 Sill = new(FloorPlan.Sink.X + .36f, 1.22f, 0);

    /// <summary>
    /// The y is the height of the board itself: the jars in MakeFittings stand at exactly this
    /// height, .09 out from the wall.
    /// </summary>
    private static readonly Vector3 Shelf = new(FloorPlan.Oven.X + .05f, 1.62f, 0);

    /// <summary>
    /// Shifts z alone, so an x or y in a model is already the one in the world.
    /// </summary>
    private static readonly Vector3 Corner = new(0, 0, FloorPlan.BackWall);

    /// <summary>Seen from the back wall's middle, like everything here.</summary>
    private static readonly Prop[] Props =
    [
        .. Walls.Shell(MakeWalls, Side, MakeFloor, Furniture),
        // The sun only grazes them; without some light of their own they look grey.
        new("Tiles", () => Walls.Tiled(Tiles, .16f, Palette.White, "E2F6F0").At(0, 0, .006f))
        {
            CastsShadow = false,
            Shade = .3f,
            Glow = .2f,
        },
        // Their shadows would lie across the walls behind the worktops.
        new("Fittings", MakeFittings) { CastsShadow = false },
        new("LeftSide", MakeLeftSide) { CastsShadow = false, Needs = DevicePerformance.Medium },
        new("RightSide", MakeRightSide)
        {
            CastsShadow = false,
            Needs = DevicePerformance.Medium,
            Glow = .15f,
        },
        new("Garden", () => Garden.Scenery(5.2f).At(Sill.X, 0, 0))
        {
            Surface = Surface.Distance,
            CastsShadow = false,
        },
    ];

    /// <summary>
    /// The props are worked on at the same time and in no fixed order, so the functions that model
    /// them must not change shared state. The call returns once the last one is done.
    /// </summary>
    public static void Prepare() => Parallel.ForEach(Props, prop => prop.Prepare());

    /// <summary>
    /// Each model already holds its place within the room, which is why a single offset serves the
    /// whole list.
    /// </summary>
    public static void Build(Scene scene)
    {
        foreach (var prop in Props)
            prop.Make(scene, Corner);
    }

    /// <summary>The left wall.</summary>
    private static Part Side() =>
        OnLeftWall(
            Part.Join(
                Walls.Plain(new(-Depth, 0, Depth, FloorPlan.WallHeight), Plaster),
                Wainscot(-Depth, 0)
            ),
            0,
            0
        );

    /// <summary>
    /// Takes the two ends along the wall, not a start and a width: from -Depth to 0 gives a strip
    /// Depth wide. It is .8 high and starts at the floor.
    /// </summary>
    private static Part Wainscot(float from, float to) =>
        Walls.Panelled(new(from, 0, to - from, .8f), "FFF3E0");

    /// <param name="z">From the back wall.</param>
    private static Part OnLeftWall(Part part, float y, float z) =>
        part.TurnY(90).At(FloorPlan.KitchenLeft, y, z);

    /// <summary>Only wide windows show the sides. Here is the swing door to the dining room.</summary>
    private static Part MakeLeftSide()
    {
        // Both lathes turn around the upright axis, so the result lies flat until TurnX stands it
        // up to face out of the door. The pane's radius of .16 reaches .01 under the ring, whose
        // inner radius is .15, and so leaves no gap.
        var porthole = Part.Join(
                Part.Lathe(.01f, 24, new(.19f, 0), new(.19f, .03f), new(.15f, .03f), new(.15f, 0))
                    .Painted(Palette.White),
                Part.Lathe(0, 24, new(.16f, .012f), new(0, .012f))
                    .Painted(new Paint(Palette.Sky, .6f))
            )
            .TurnX(90);
        // Boxes are placed by their middle: 1.62 high at y .81 stands on the floor, and the coral
        // leaf, 1.52 high at .78, starts .02 above it. The layers build outwards too: the white
        // one ends at z .06, the coral one at .08, where the lower panel and the porthole are set.
        var door = Part.Join(
            Part.Box(.96f, 1.62f, .1f, .02f).Painted(Palette.White).At(0, .81f, .01f),
            Part.Box(.8f, 1.52f, .04f, .015f).Painted(Palette.LightCoral).At(0, .78f, .06f),
            Cabinet.Front(.6f, .55f, Palette.LightCoral).At(0, .42f, .08f),
            porthole.At(0, 1.14f, .08f)
        );
        // The door hangs on the wall and needs the turn; the plant stands on the floor and is
        // placed directly in the room's coordinates.
        return Part.Join(
            OnLeftWall(door, 0, 1.35f),
            Greenery.Plant(.6f, Palette.Yellow, 7, 5).At(FloorPlan.KitchenLeft + .36f, 0, 2.15f)
        );
    }

    /// <summary>Shelves of jars, and pans on hooks.</summary>
    private static Part MakeRightSide()
    {
        // The loop below is laid out for exactly three paints: both (i - 1) and paints[2 - i]
        // depend on that, and a fourth would give the index -1.
        Paint[] paints = [Palette.Coral, Palette.Teal, Palette.Yellow];
        var parts = new List<Part>
        {
            Trinkets.Shelf(1).At(0, 1.42f, 0),
            Part.Box(1, .04f, .03f, .012f).Painted(Palette.Wood).At(0, 1.3f, .03f),
        };
        for (var i = 0; i < paints.Length; i++)
        {
            // Gives -.33, 0 and .33, centred on the shelf, so a jar and a pan share each spot.
            var x = (i - 1) * .33f;
            // The jars take the paints in reverse: yellow, teal, coral above pans in coral, teal,
            // yellow. The middle pair therefore matches.
            parts.Add(Trinkets.Jar(paints[2 - i], Palette.Cream, .2f).At(x, 1.42f, .09f));
            parts.Add(Trinkets.HangingPan(paints[i], .1f + .02f * i).At(x, 1.31f, .05f));
        }
        // Placed on the left wall first and then mirrored across the room, which spares a second
        // turning helper for the right wall.
        return OnLeftWall(Part.Join([.. parts]), 0, 1.15f).Mirrored();
    }

    private static Part MakeWalls()
    {
        // Sill is the middle of the lower edge, so half the width is taken off to get the left
        // corner. MakeFittings places the frame, the sash and the plants from the same point.
        var opening = new Area(Sill.X - WindowWidth / 2, Sill.Y, WindowWidth, WindowHeight);
        // The panelling leaves the back wall bare between -2.44 and 2.46. The tiles, from -1.56 to
        // .84, lie within that gap.
        return Part.Join(
            Walls.Plain(
                new(FloorPlan.KitchenLeft, 0, Width, FloorPlan.WallHeight),
                Plaster,
                opening
            ),
            Side(),
            Wainscot(FloorPlan.KitchenLeft, -2.44f),
            Wainscot(2.46f, FloorPlan.KitchenRight)
        );
    }

    private static Part MakeFloor() =>
        Walls.Chequered(
            FloorPlan.KitchenLeft,
            FloorPlan.KitchenRight,
            0,
            Depth,
            new Paint("FFF1DC", .35f),
            new Paint("F3D9BC", .35f)
        );

    /// <summary>
    /// Heights come from what a thing rests on: the rail from the top of the tiles, the basket from
    /// the fridge, the cake from the oven. They follow when those sizes change.
    /// </summary>
    private static Part MakeFittings() =>
        Part.Join(
            Walls.Rail(Tiles, Tiles.Top + .008f, .02f, .025f),
            Windows.Frame(WindowWidth, WindowHeight).At(Sill.X, Sill.Y, 0),
            Windows.Sash(WindowWidth, WindowHeight).At(Sill.X, Sill.Y, -.02f),
            Greenery.Plant(.24f, Palette.Yellow, 7).At(Sill.X - .38f, Sill.Y + .005f, .08f),
            Greenery.Plant(.19f, Palette.LightCoral, 6, 3).At(Sill.X + .42f, Sill.Y + .005f, .08f),
            Trinkets.Shelf(.56f).At(Shelf.X, Shelf.Y, 0),
            Trinkets.Jar(Palette.Orange, Palette.Cream, .14f).At(Shelf.X - .2f, Shelf.Y, .09f),
            Trinkets.Jar(Palette.Leaf, Palette.LightCoral, .14f).At(Shelf.X - .07f, Shelf.Y, .09f),
            Trinkets.Jar(Palette.Tomato, Palette.Yellow, .14f).At(Shelf.X + .06f, Shelf.Y, .09f),
            Trinkets.Jar(Palette.Yellow, Palette.Teal, .14f).At(Shelf.X + .2f, Shelf.Y, .09f),
            Trinkets.BreadBasket().At(FloorPlan.Fridge.X + .24f, Fridge.Height, .15f),
            Trinkets.Cake().At(FloorPlan.Oven.X + .1f, Oven.Height, .32f),
            Hood().At(FloorPlan.Stove.X, 1.5f, 0),
            Trinkets.Bunting(new(.65f, 2.14f, .06f), new(2.9f, 2.14f, .06f), .12f, 11)
        );

    /// <summary>A cooker hood that narrows into its chimney.</summary>
    private static Part Hood() =>
        Part.Join(
            Part.Sweep(
                    .72f,
                    .38f,
                    .05f,
                    .02f,
                    new(-1, .01f),
                    new(-.03f, .01f),
                    new(0, 0),
                    new(0, .07f),
                    new(0, .075f),
                    new(-.1f, .24f),
                    new(-1, .25f)
                )
                .Painted(p =>
                    p.Y < .072f ? new Paint(Palette.Cream, .35f) : new Paint(Palette.Coral, .35f)
                )
                .At(0, 0, .19f),
            Part.Box(.26f, 1.3f, .2f, .02f, cell: .2f)
                .Painted(new Paint(Palette.Cream, .3f))
                .At(0, .86f, .11f),
            Part.Box(.3f, .04f, .23f, .015f, steps: 2)
                .Painted(new Paint(Palette.Yellow, .4f))
                .At(0, .26f, .12f)
        );

    /// <summary>Rough shapes that darken the walls and the floor behind them.</summary>
    private static Field[] Furniture() =>
        [
            Block(FloorPlan.Fridge, Fridge.Width, Fridge.Height, Cabinet.Depth),
            Block(FloorPlan.Sink, Sink.Width, Cabinet.Height, Cabinet.Depth),
            Block(FloorPlan.CuttingBoard, .84f, Cabinet.Height, Cabinet.Depth),
            Block(FloorPlan.Stove, Stove.Width, Cabinet.Height, Cabinet.Depth),
            Block(FloorPlan.Oven, Oven.Width, Oven.Height, .6f),
            Block(FloorPlan.Barbecue + new Vector3(0, 0, .08f), .5f, .3f, .28f),
            Block(FloorPlan.JuiceBar, JuiceBar.Width - .1f, JuiceBar.Top, JuiceBar.Depth - .1f),
            Block(FloorPlan.Island, Island.Width - .1f, Island.Height, Island.Depth - .1f),
            Block(FloorPlan.Bin - new Vector3(0, 0, .17f), .34f, Bin.Height, .34f),
        ];

    /// <summary>
    /// A place marks the middle of the furniture's back edge on the floor, while a box is placed by
    /// its centre, hence half the height and half the depth. The bin is placed by its middle
    /// instead, so its caller takes off .17 first, which cancels .34 / 2.
    /// </summary>
    private static Field Block(Vector3 place, float width, float height, float depth) =>
        Field
            .Box(width, height, depth, .03f)
            .At(place.X, height / 2, place.Z - FloorPlan.BackWall + depth / 2);
}
