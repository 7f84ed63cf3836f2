using Saucepan.Content.Models.Decorations;
using static Saucepan.Game.Dish.Decorations.DecorationItemType;

namespace Saucepan.Content.Dining.Decorations;

/// <summary>What is on sale. A guest pays 3 to 9 coins, which buys two or three of the plain things.</summary>
internal static class DecorationCatalog
{
    /// <summary>Kind, name, level, price and model.</summary>
    public static readonly Decoration[] All =
    [
        new(Cloth, "CheckedMat", 0, 2, PlaceSettings.CheckedMat),
        new(Cloth, "DottedMat", 1, 4, PlaceSettings.DottedMat),
        new(Cloth, "StarryMat", 2, 8, PlaceSettings.StarryMat),
        new(Plate, "WoodenUnderplate", 0, 2, PlaceSettings.WoodenPlate),
        new(Plate, "FlowerUnderplate", 1, 5, PlaceSettings.FlowerPlate),
        new(Plate, "GoldenUnderplate", 3, 11, PlaceSettings.GoldenPlate),
        new(Napkin, "FoldedNapkin", 0, 1, Napkins.Triangle),
        new(Napkin, "NapkinFan", 1, 3, Napkins.Fan),
        new(Napkin, "NapkinSwan", 2, 7, Napkins.Swan),
        new(Cutlery, "ForkAndSpoon", 0, 1, PlaceSettings.ForkAndSpoon),
        new(Cutlery, "Chopsticks", 1, 4, PlaceSettings.Chopsticks),
        new(Cutlery, "GoldenCutlery", 3, 10, PlaceSettings.GoldenCutlery),
        new(Drink, "MilkBottle", 0, 2, Drinks.Milk),
        new(Drink, "Lemonade", 1, 4, Drinks.Lemonade),
        new(Drink, "Cocoa", 2, 7, Drinks.Cocoa) { SteamHeight = Drinks.CreamTop },
        new(Bread, "Rolls", 0, 3, Nibbles.Rolls),
        new(Bread, "Breadsticks", 2, 5, Nibbles.Breadsticks),
        new(Bread, "Pretzels", 3, 9, Nibbles.Pretzels),
        new(Snack, "Grapes", 0, 2, Nibbles.Grapes),
        new(Snack, "Popcorn", 2, 5, Nibbles.Popcorn),
        new(Snack, "Cupcake", 3, 9, Nibbles.Cupcake),
        new(Side, "Olives", 0, 1, Nibbles.Olives),
        new(Side, "Fries", 1, 4, Nibbles.Fries),
        new(Side, "Dumplings", 2, 8, Nibbles.Dumplings),
        new(Candle, "TeaLight", 0, 3, Candles.TeaLight, (Candles.Flame, Candles.TeaLightWick)),
        new(Candle, "Lantern", 2, 6, Candles.Lantern, (Candles.Flame, Candles.LanternWick)),
        new(
            Candle,
            "Candlestick",
            3,
            12,
            Candles.Candlestick,
            (Candles.ThreeFlames, Candles.CandlestickWick)
        ),
    ];

    /// <summary>While the scene loads: all are copied three times in one tick.</summary>
    public static void Prepare() => Parallel.ForEach(All, decoration => decoration.Prepare());
}
