using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Scoring;
using Saucepan.Game.Flow.Saving;
using Saucepan.Play.Afternoon;
using Saucepan.Play.Dining;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Wandering;

/// <summary>
/// The process that <see cref="ProcessKill"/> ends. It earns coins, spends them and wins a star, and prints level and
/// coins twice: when they change, and when that tick is over and they must be on the disk.
/// </summary>
internal static class GameToKill
{
    public const string Command = "--play-until-killed",
        Changed = "changed ",
        Saved = "saved ",
        Done = "done";

    private const int Visits = 2;

    public static int Run(string folder, int seed)
    {
        Console.SetError(TextWriter.Null);
        try
        {
            Play(folder, seed);
        }
        catch (Exception fault)
        {
            Console.WriteLine(fault);
        }
        return 1;
    }

    private static void Play(string folder, int seed)
    {
        var chance = new Random(seed);
        using var play = new Playthrough(new() { Seed = seed, DataFolder = folder });
        var stars = chance.Next(3);
        play.OpenRestaurant(stars);
        var data = play.Resolve<GameDataSystem>();
        data.Score.Value = play.Resolve<ScoringSystem>().MaxScores[stars + 1] - 1;
        play.Purse().Amount.Value = chance.Next(20, 60);
        // A save of the usual size is written too quickly for a kill to hit it.
        play.World.Settings.Set("Padding", new string('x', 16_000_000));
        play.Tick();
        Report(play);
        for (var visit = 0; visit < Visits; visit++)
        {
            play.LetGuestsIn();
            play.LayTable(visit);
            for (var hungry = play.Guests().Count; hungry > 0; hungry--)
            {
                play.CookAndServe();
                play.FeedDish();
            }
            play.CollectCoins(visit);
        }
        Assert.Empty(play.TakeFaults());
        Console.WriteLine(Done);
        // It never ends by itself while the killer lives.
        Console.ReadLine();
    }

    private static void Report(Playthrough play)
    {
        var level = play.Resolve<GameDataSystem>().PlayerLevel;
        var (changed, saved) = (Progress(), Progress());
        Console.WriteLine(Saved + saved);
        // Right before the tick's changes are saved.
        play.World.On(
            Phase.Late,
            () =>
            {
                if (changed != Progress())
                    Console.WriteLine(Changed + (changed = Progress()));
            },
            nameof(GameToKill)
        );
        play.Ticked += () =>
        {
            if (saved != Progress())
                Console.WriteLine(Saved + (saved = Progress()));
        };

        (int Level, int Coins) Progress() => (level.Value, play.SavedCoins());
    }
}
