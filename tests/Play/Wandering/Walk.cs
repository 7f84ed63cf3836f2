using Saucepan.Content.FridgeContents;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Recipes;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Wandering;

/// <summary>
/// One seed's game. Round after round a meal is cooked up to some stage, the <see cref="Wanderer"/> takes over, and
/// then the meal must be finished by touches. The seed also picks device, window, stars and coins.
/// </summary>
internal sealed class Walk : IDisposable
{
    private const int MostTouchesInARound = 500;

    /// <summary>With the number of their stages before the table.</summary>
    private static readonly (string Name, int Stages)[] Recipes =
    [
        ("Pizza", 8),
        ("Pasta", 6),
        ("Wok", 6),
        ("Salad", 6),
        ("Sandwich", 6),
        ("Smoothie", 5),
    ];

    private static readonly CameraTargetTag[] Stations =
    [
        Fridge,
        Slice,
        Stove,
        Oven,
        Barbecue,
        Blender,
    ];

    private static readonly WindowSize[] Sizes =
    [
        WindowSize.Usual,
        WindowSize.Narrow,
        WindowSize.Wide,
    ];

    private readonly TemporaryFolder folder = new();
    private readonly Random chance;
    private readonly Playthrough play;
    private readonly Wanderer wanderer;
    private readonly CoinLedger ledger;
    private readonly Kills kills;
    private string round = "the beginning";

    private Walk(int seed)
    {
        chance = new(seed);
        play = new(
            new WorldOptions
            {
                Seed = seed,
                Device = TestDevices.Of(Any(Enum.GetValues<DevicePerformance>())),
                DataFolder = folder.Path,
            }
        );
        play.Resize(Any(Sizes));
        wanderer = new(play.World, play.Child, chance);
        play.OpenRestaurant(stars: chance.Next(4));
        play.Purse().Amount.Value = chance.Next(60);
        ledger = new(play);
        kills = new(play, new(seed));
    }

    /// <summary>Fails at the first thing that is wrong.</summary>
    /// <returns>The state after every round, so that a difference shows where it began; and how often the game was killed.</returns>
    public static (List<ulong> States, int Kills) Run(int seed, int touches)
    {
        using var walk = new Walk(seed);
        return (walk.PlayRounds(touches), walk.kills.StartAgainAfterEach());
    }

    public void Dispose()
    {
        try
        {
            play.Dispose();
        }
        finally
        {
            kills.Dispose();
            folder.Dispose();
        }
    }

    private List<ulong> PlayRounds(int touches)
    {
        List<ulong> states = [];
        try
        {
            while (touches > 0)
            {
                SetOut(states.Count + 1);
                for (var left = RoundLength(); left > 0 && touches > 0; left--, touches--)
                    wanderer.Touch();
                wanderer.LetGo();
                play.FinishMeal();
                if (play.TakeFaults() is [var first, ..])
                    Assert.Fail(first);
                ledger.Check();
                states.Add(play.StateNumber);
            }
            // Only a game in which nothing is stuck takes another order.
            play.Order("Salad");
            play.WaitAt(Recipe);
        }
        catch (Exception fault)
        {
            play.Picture("failed");
            throw new InvalidOperationException($"In {round}, now {play.Whereabouts()}", fault);
        }
        return states;
    }

    /// <summary>Most are short: a stage is seldom left alone for long.</summary>
    private int RoundLength() => chance.Next(20, chance.Next(20, MostTouchesInARound) * 2);

    /// <summary>To any stage, the feeding or the table after it; every third time to a station of the open kitchen.</summary>
    private void SetOut(int number)
    {
        var (recipe, stages) = Any(Recipes);
        var station = chance.Next(3) == 0 ? Any(Stations) : (CameraTargetTag?)null;
        var passed = station == null ? chance.Next(stages + 2) : stages;
        round = $"round {number} ({recipe}, {station?.ToString() ?? $"{passed} stages on"})";
        play.Order(recipe);
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        for (; passed > 0; passed--)
        {
            play.FinishStage();
            if (play.Position().Step != Step.Step2)
                continue;
            play.WaitAtRest();
            for (var tray = chance.Next(1, 6); tray > 0; tray--)
                play.FillTray(tray, Any(FridgeStock.Foods), Any([1, 1, 3, 6]));
            if (station is { } place)
            {
                play.GoTo(place);
                return;
            }
        }
    }

    private T Any<T>(IReadOnlyList<T> choices) => choices[chance.Next(choices.Count)];
}
