namespace Saucepan.SampleServer;

/// <summary>
/// One situation that the server plays. Its "answer.json" and "config.json" in Files/cases/NAME, where it has them, are
/// laid over the common ones.
/// </summary>
public sealed record SampleCase(string Name, string Description)
{
    /// <summary>The first is the default.</summary>
    public static IReadOnlyList<SampleCase> All { get; } =
    [
        new("us", "a family in the United States"),
        new("china", "a family in China") { NearRegion = Region.CN },
        new("drawer", "a build that keeps the other games in a drawer"),
        new("slow", "every answer takes five seconds") { Delay = TimeSpan.FromSeconds(5) },
        new("refusing", "one erasure fails the first time that a parent opts out")
        {
            RefusedErasures = 1,
        },
        new("down", "both regions hang up") { IsDown = true },
        new("tester", "this computer may use test mode; each tier has its own content version"),
        new("update", "there is a new version; opens the dialogs' sample")
        {
            GameArguments = ["--scene", "Samples/Dialogs"],
        },
    ];

    /// <summary>It answers a little sooner than the other, and so wins the first start's race.</summary>
    public Region NearRegion { get; init; } = Region.US;

    public TimeSpan Delay { get; init; }

    public bool IsDown { get; init; }

    /// <summary>How often the product service's erasure fails before it succeeds.</summary>
    public int RefusedErasures { get; init; }

    /// <summary>What the game is started with, before whatever the user adds.</summary>
    public string[] GameArguments { get; init; } = [];

    public static SampleCase? Find(string name) => All.FirstOrDefault(known => known.Name == name);
}
