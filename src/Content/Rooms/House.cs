using Saucepan.Content.Stations;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;

namespace Saucepan.Content.Rooms;

/// <summary>
/// The whole house as scenes that are loaded on top of each other: the kitchen's room with what always stands in it, a
/// scene for each station that a recipe brings, and the dining room.
/// </summary>
public static class House
{
    public const string Kitchen = "Rooms/Kitchen",
        Fridge = "Rooms/Fridge",
        Stove = "Rooms/Stove",
        Oven = "Rooms/Oven",
        Barbecue = "Rooms/Barbecue",
        CuttingBoard = "Rooms/CuttingBoard",
        Dining = "Rooms/Dining",
        Street = "Rooms/Street";

    /// <summary>Every room, with the street before the door.</summary>
    public static readonly IReadOnlyList<string> Everything =
    [
        Kitchen,
        Fridge,
        Stove,
        Oven,
        Barbecue,
        CuttingBoard,
        Dining,
        Street,
    ];

    public static void Register(World world)
    {
        world.Scenes.Register(new(Kitchen, BuildKitchen, PrepareKitchen));
        foreach (var station in StationCatalog.All)
            station.Register(world);
        world.Scenes.Register(new(Dining, DiningRoom.Build, DiningRoom.Prepare));
        world.Scenes.Register(new(Street, DiningRoom.BuildStreet, DiningRoom.PrepareStreet));
    }

    private static IEnumerable<Station> AlwaysThere =>
        StationCatalog.All.Where(static station => station.ScenePath == null);

    private static void PrepareKitchen()
    {
        KitchenRoom.Prepare();
        foreach (var station in AlwaysThere)
            station.Prepare();
    }

    private static void BuildKitchen(Scene scene)
    {
        KitchenRoom.Build(scene);
        foreach (var station in AlwaysThere)
            station.Build(scene);
    }
}
