namespace Saucepan.Game.Dish.Condiments;

/// <summary>The kind of a condiment or of its container. Content stores the numbers, and sounds are named like the values.</summary>
public enum ContainerType
{
    None = 0,
    TinyGlass = 100,
    Glass = 200,
    TinyPlastic = 300,
    Plastic = 400,
    Organic = 500,
    PastaSauce = 550,
    PizzaSauce = 600,
    Cheese = 700,
    CheeseStick = 800,
    FlagStick = 833,
    OliveStick = 866,
    Rice = 900,
    Salt = 1000,
    Pepper = 1100,
    ChiliPowder = 1200,
    SaladDressing = 1300,
    Stirrer = 1400,
    Umbrella = 1500,
    Sparkler = 1600,
    WhipCreamCan = 1700,
    VegetableSticks = 1800,
    Sprinkles = 1900,
    Marshmallows = 2000,
    FruitLoops = 2100,
}

public static class ContainerUtilities
{
    public static readonly IReadOnlyDictionary<ContainerType, string> IDStringTable =
        Enum.GetValues<ContainerType>()
            .Where(static type => type < ContainerType.Stirrer)
            .ToDictionary(static type => type, static type => type.ToString());

    /// <summary>Null from <see cref="ContainerType.Stirrer"/> on.</summary>
    public static string? AsString(this ContainerType type) =>
        IDStringTable.GetValueOrDefault(type);
}
