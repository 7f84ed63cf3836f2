/*
 * Holds the shared dishware templates as static data; a template's Make or Build turns it into
 * scene objects. The name starts its toggle paths, as in "Bowl/Container/AddDish", so two equal
 * names would give equal paths. Where Portions is not set, the dish divides into 4.
 */
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Cookware;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Content.Serving;

/// <summary>Each recipe has its own.</summary>
internal static class DishwareCatalog
{
    public static readonly DishwareTemplate PizzaPlate = new(
        "PizzaPlate",
        DishwareType.PizzaStone,
        Vessels.Of(AbsorbType.PizzaStone)
    )
    {
        // More than there can be slices: each is a portion, and the others go.
        Portions = 20,
    };

    public static readonly DishwareTemplate PastaPlate = new(
        "PastaPlate",
        DishwareType.LargeDish,
        Vessels.Of(AbsorbType.Plate)
    )
    {
        HasParsley = true,
    };

    /// <summary>
    /// Must stay below PastaPlate: static fields initialize in textual order, so above it this
    /// would read null. Type, parsley and portion count carry over.
    /// </summary>
    public static readonly DishwareTemplate WokPlate = PastaPlate with
    {
        Name = "WokPlate",
        Vessel = PastaPlate.Vessel with { Model = Crockery.WavyPlate },
    };

    public static readonly DishwareTemplate Bowl = new(
        "Bowl",
        DishwareType.MediumBowl,
        Vessels.Of(AbsorbType.Bowl)
    );

    public static readonly DishwareTemplate SandwichPlate = new(
        "SandwichPlate",
        DishwareType.SmallPlate,
        Vessels.Of(AbsorbType.SandwichPlate)
    )
    {
        Portions = 1,
    };

    /// <summary>
    /// The type, not the name, makes the template leave out walls, model, touch area and the copy
    /// for cleaning.
    /// </summary>
    public static readonly DishwareTemplate Glass = new(
        "Glass",
        DishwareType.Glass,
        new(AbsorbType.None, Crockery.Tumbler) { IsServed = true }
    )
    {
        Portions = 1,
    };
}
