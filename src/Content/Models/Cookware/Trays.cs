using Saucepan.Content.Models.Kit;

namespace Saucepan.Content.Models.Cookware;

/// <summary>Flat things: boards, trays and what lies in the oven or on the barbecue. All rest on y = 0.</summary>
public static class Trays
{
    private static readonly Paint Metal = new(Palette.Steel, .65f);
    private static readonly Paint Iron = new(Palette.Pan, .35f);

    public static readonly Vessel CuttingBoard = new(
        new("CuttingBoard", MakeCuttingBoard),
        Hollow.Box(.42f, .28f, .022f, .022f)
    );

    public static readonly Vessel PizzaStone = new(
        new("PizzaStone", MakePizzaStone),
        Hollow.Round(.15f, .014f, .165f, .02f)
    );

    public static readonly Vessel OvenPlate = new(
        new("OvenPlate", () => Tray(.46f, .34f, .03f, Iron)),
        Hollow.Box(.42f, .3f, .006f, .03f)
    );

    public static readonly Vessel OvenGrill = new(
        new("OvenGrill", () => Grate(.46f, .34f, 13, .003f)),
        Hollow.Box(.44f, .32f, .012f, .02f)
    );

    public static readonly Vessel OvenSkewer = new(
        new("OvenSkewer", () => Skewers(.46f, 3)),
        Hollow.Box(.4f, .3f, .03f, .05f)
    );

    public static readonly Vessel BarbecuePlate = new(
        new("BarbecuePlate", () => Tray(.56f, .34f, .024f, Iron)),
        Hollow.Box(.52f, .3f, .006f, .024f)
    );

    public static readonly Vessel BarbecueGrill = new(
        new("BarbecueGrill", () => Grate(.56f, .36f, 15, .0045f)),
        Hollow.Box(.54f, .34f, .014f, .03f)
    );

    public static readonly Vessel BarbecueSkewer = new(
        new("BarbecueSkewer", () => Skewers(.56f, 3)),
        Hollow.Box(.5f, .3f, .03f, .05f)
    );

    /// <summary>Holds the pieces of one ingredient at a station.</summary>
    public static readonly Vessel InventoryTray = new(
        new("InventoryTray", () => Tray(.2f, .15f, .035f, new(Palette.Mint, .4f))),
        Hollow.Box(.17f, .12f, .006f, .035f)
    );

    private static Part MakeCuttingBoard()
    {
        var groove = new Paint(Palette.DarkWood, .15f);
        return Part.Sweep(
                .44f,
                .3f,
                .035f,
                .006f,
                new(-1, 0),
                new(0, 0),
                new(0, .022f),
                new(-.016f, .022f),
                new(-.018f, .02f),
                new(-.023f, .02f),
                new(-.025f, .022f),
                new(-.07f, .022f),
                new(-.11f, .022f),
                new(-1, .022f)
            )
            .Painted(p =>
            {
                var beyond = new Vector2(MathF.Abs(p.X) - .185f, MathF.Abs(p.Z) - .115f);
                var inset = .035f - Field.Corner(beyond.X, beyond.Y);
                return p.Y > .015f && p.Y < .0215f && inset is > .012f and < .03f
                    ? groove
                    : Furniture.Wood.Grain(p, Palette.LightWood, .028f);
            });
    }

    private static Part MakePizzaStone() =>
        Part.Join(
            Part.Lathe(
                    .005f,
                    48,
                    new(0, 0),
                    new(.165f, 0),
                    new(.17f, .008f),
                    new(.165f, .014f),
                    new(.1f, .014f),
                    new(0, .014f)
                )
                .Painted(p => new Paint("D9B694", .12f).To("C79F7C", Shape.Clouds(p * 40))),
            Handle(.178f),
            Handle(.178f).Mirrored()
        );

    private static Part Handle(float x) =>
        Part.Tube(
                8,
                new(x - .015f, .007f, -.04f, .005f),
                new(x + .014f, .012f, -.032f, .005f),
                new(x + .014f, .012f, .032f, .005f),
                new(x - .015f, .007f, .04f, .005f)
            )
            .Painted(Metal);

    private static Part Tray(float width, float depth, float height, Paint paint) =>
        Part.Sweep(
                width,
                depth,
                .03f,
                .005f,
                new(-1, 0),
                new(-.016f, 0),
                new(-.004f, height - .004f),
                new(0, height),
                new(-.009f, height + .001f),
                new(-.02f, .006f),
                new(-1, .005f)
            )
            .Painted((_, normal) => normal.Y > .9f ? paint.To(Palette.White, .07f) : paint);

    private static Part Grate(float width, float depth, int bars, float thickness)
    {
        var lift = thickness * 2;
        var bar = Part.Tube(
            6,
            new(0, lift, -depth / 2, thickness),
            new(0, lift, depth / 2, thickness)
        );
        var parts = new List<Part>
        {
            Part.Sweep(
                width,
                depth,
                .04f,
                thickness,
                new(-thickness, lift - thickness * 1.4f),
                new(thickness, lift - thickness * 1.4f),
                new(thickness, lift + thickness * 1.4f),
                new(-thickness, lift + thickness * 1.4f),
                new(-thickness, lift - thickness * 1.4f)
            ),
        };
        for (var i = 1; i < bars; i++)
            parts.Add(bar.At(width * ((float)i / bars - .5f), 0, 0));
        return Part.Join([.. parts]).Painted(Metal);
    }

    /// <summary>Sticks along x on two rests; food is threaded onto them.</summary>
    private static Part Skewers(float width, int count)
    {
        var rest = Part.Join(
                Part.Box(.012f, .03f, .3f, .005f, steps: 2).At(0, .015f, 0),
                Part.Box(.03f, .008f, .3f, .003f).At(0, .004f, 0)
            )
            .Painted(Iron)
            .At(width / 2 - .05f, 0, 0);
        var parts = new List<Part> { rest, rest.Mirrored() };
        for (var i = 0; i < count; i++)
        {
            var z = (i - (count - 1) / 2f) * .1f;
            parts.Add(
                Part.Tube(6, new(-width / 2, .034f, z, .003f), new(width / 2, .034f, z, .0028f))
                    .Painted(Metal)
            );
            parts.Add(
                Part.Tube(
                        10,
                        new(-width / 2 - .05f, .034f, z, .009f),
                        new(-width / 2 + .01f, .034f, z, .01f)
                    )
                    .Painted(new Paint(Palette.Wood, .35f))
            );
        }
        return Part.Join([.. parts]);
    }
}
