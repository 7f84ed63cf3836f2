/*
 * Gathers the vessels and tools into hand-written lists, so that callers can walk through the
 * models without naming them. Vessels keeps whole vessels with their hollows, Tools holds bare
 * props, and Everything brings both down to props. A new model shows up here once it is added to
 * one of the lists.
 */
namespace Saucepan.Content.Models.Cookware;

/// <summary>All cookware and tools, for tests and figures that go through every model.</summary>
public static class CookwareCatalog
{
    public static readonly IReadOnlyList<Vessel> Vessels =
    [
        Pots.Pot,
        Pots.Pan,
        Pots.Wok,
        Pots.DeepFryer,
        Pots.FryingPot,
        Pots.Steamer,
        Pots.Strainer,
        Dishes.LargeDish,
        Dishes.SmallPlate,
        Dishes.TallGlass,
        Trays.CuttingBoard,
        Trays.OvenPlate,
        Trays.OvenGrill,
        Trays.OvenSkewer,
        Trays.BarbecuePlate,
        Trays.BarbecueGrill,
        Trays.BarbecueSkewer,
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
        Spoons.SauceSpoon,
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

    /// <summary>
    /// Vessels come first, then tools; the query runs anew whenever it is enumerated.
    /// </summary>
    public static IEnumerable<Prop> Everything => Vessels.Select(v => v.Prop).Concat(Tools);
}
