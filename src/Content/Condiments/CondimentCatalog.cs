using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using static Saucepan.Content.Condiments.PourStyle;

namespace Saucepan.Content.Condiments;

/// <summary>What the two boxes hold, from left to right.</summary>
internal static class CondimentCatalog
{
    /// <summary>Three such pours are too much.</summary>
    private const int Strong = 3;

    public static readonly CondimentBox Savoury = new(
        "SavouryBox",
        Palette.Coral,
        [
            new PourVessel(ContainerType.Salt, Shakers.Salt, Shake, Grains("FFFFFF"))
            {
                Spice = (Taste.Salty, Strong),
            },
            new PourVessel(ContainerType.Pepper, Shakers.Pepper, Twist, Grains("43302A"))
            {
                Spice = (Taste.Pepper, Strong),
            },
            new PourVessel(ContainerType.ChiliPowder, Shakers.Chili, Shake, Grains("E5391B"))
            {
                Spice = (Taste.Spicy, Strong),
            },
            new PourVessel(
                ContainerType.SaladDressing,
                Shakers.Dressing,
                Glug,
                Mark.Sauce("CDD35A", (.009f, .016f))
            )
            {
                Spice = (Taste.Sour, Strong),
            },
            new PourVessel(
                ContainerType.Plastic,
                Shakers.Ketchup,
                Squeeze,
                Mark.Sauce("D8231A", .011f)
            ),
            new PourVessel(
                ContainerType.TinyPlastic,
                Shakers.Mustard,
                Squeeze,
                Mark.Sauce("F5B914", .009f)
            )
            {
                Spice = (Taste.Spicy, 1),
            },
            new PourVessel(
                ContainerType.Plastic,
                Shakers.Mayonnaise,
                Squeeze,
                Mark.Sauce("FFF0C8", .012f)
            ),
        ],
        [
            new Pinch(ContainerType.TinyGlass, Toppings.Herbs, Bits(MarkPictures.Flakes, "4FA332")),
            new Pinch(ContainerType.Glass, Toppings.Sesame, Bits(MarkPictures.Seeds, "FBEBC8")),
            new Pinch(
                ContainerType.Cheese,
                Toppings.GratedCheese,
                Bits(MarkPictures.Shreds, "FFD650")
            )
            {
                Spice = (Taste.Salty, 1),
            },
            new Topping(ContainerType.Organic, Toppings.Basil),
            new Topping(ContainerType.Organic, Toppings.LemonWedge) { Spice = (Taste.Sour, 1) },
            // For two eyes.
            new Topping(ContainerType.Organic, Toppings.Olive) { Count = 2 },
        ]
    );

    public static readonly CondimentBox Sweet = new(
        "SweetBox",
        Palette.Pink,
        [
            new Topping(ContainerType.Sprinkles, Toppings.Sprinkles),
            new PourVessel(
                ContainerType.Plastic,
                Shakers.Chocolate,
                Drizzle,
                Mark.Sauce("6E3E28", .009f)
            ),
            new Topping(ContainerType.Marshmallows, Toppings.Marshmallows),
        ],
        [Loops("Pink", "FF6F91"), Loops("Green", "8BD64F"), Loops("Orange", "FFA52E")]
    )
    {
        IsForGlass = true,
    };

    private static Mark Grains(string color) =>
        new(MarkPictures.Grains, Color.Hex(color), (.018f, .025f), 180);

    /// <summary>Enough for the one second of a pinch, on a weak device too.</summary>
    private static Mark Bits(Material picture, string color) =>
        new(picture, Color.Hex(color), (.021f, .028f), 60);

    private static Topping Loops(string name, string color) =>
        new(ContainerType.FruitLoops, Toppings.FruitLoops)
        {
            Name = $"{name}Loops",
            Color = Color.Hex(color),
        };
}
