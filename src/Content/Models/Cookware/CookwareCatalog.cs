using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Models.Cookware;

/// <summary>All cookware and tools as templates, under paths like "Cookware/Pot".</summary>
public static class CookwareCatalog
{
    public static readonly IReadOnlyList<Vessel> Vessels =
    [
        Pots.Pot,
        Pots.Pan,
        Pots.Wok,
        Pots.DeepFryer,
        Pots.Steamer,
        Pots.Strainer,
        Dishes.LargeDish,
        Dishes.SmallPlate,
        Dishes.MediumBowl,
        Dishes.MixingBowl,
        Dishes.TallGlass,
        Dishes.RoundGlass,
        Dishes.StemGlass,
        Trays.CuttingBoard,
        Trays.PizzaStone,
        Trays.OvenPlate,
        Trays.OvenGrill,
        Trays.OvenSkewer,
        Trays.BarbecuePlate,
        Trays.BarbecueGrill,
        Trays.BarbecueSkewer,
        Trays.InventoryTray,
        CleaningTools.Bucket,
    ];

    public static readonly IReadOnlyList<Prop> Tools =
    [
        Knives.ChefsKnife,
        Knives.Cleaver,
        Knives.BreadKnife,
        Knives.PizzaKnife,
        Knives.Grater,
        Knives.Slicer,
        Spoons.WoodenSpoon,
        Spoons.Ladle,
        Spoons.SauceSpoon,
        Spoons.Spatula,
        Spoons.Tongs,
        Spoons.RollingPin,
        Spoons.Fork,
        Shakers.Salt,
        Shakers.Pepper,
        Shakers.Chili,
        Shakers.Ketchup,
        Shakers.Mustard,
        Shakers.Mayonnaise,
        Shakers.Chocolate,
        Shakers.Dressing,
        Shakers.WhippedCream,
        CleaningTools.Sponge,
    ];

    public static IEnumerable<Prop> Everything => Vessels.Select(v => v.Prop).Concat(Tools);

    public static void Register(World world)
    {
        foreach (var prop in Everything)
            world.Resources.Register($"Cookware/{prop.Name}", prop.Make);
    }
}
