namespace Saucepan.Content.Stations;

/// <summary>The kitchen's stations: first along the back wall, then those in the middle, each from left to right.</summary>
internal static class StationCatalog
{
    public static readonly IReadOnlyList<Station> All =
    [
        new FridgeStation(),
        new SinkStation(),
        new CuttingBoardStation(),
        new StoveStation(),
        new OvenStation(),
        new JuiceBarStation(),
        new BinStation(),
        new IslandStation(),
        new BarbecueStation(),
    ];
}
