using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Saving;
using Saucepan.Play.Dining;

namespace Saucepan.Play.Wandering;

/// <summary>
/// Copies a game's files at random moments: that is what a kill would leave, without the saving of an orderly end. The
/// game itself goes on. <see cref="ProcessKill"/> really kills one, also in the middle of a save.
/// </summary>
internal sealed class Kills : IDisposable
{
    private const int MostTicksBeforeFirst = 3_000,
        MostTicksBetween = 60_000;

    private readonly List<(TemporaryFolder Files, int Level, int Coins)> left = [];
    private readonly WorldOptions options;

    public Kills(Playthrough play, Random chance)
    {
        options = play.World.Options;
        var level = play.Resolve<GameDataSystem>().PlayerLevel;
        var ticksLeft = chance.Next(1, MostTicksBeforeFirst);
        play.World.On(Phase.Picture, KillIfDue, nameof(Kills));

        void KillIfDue()
        {
            if (--ticksLeft > 0)
                return;
            ticksLeft = chance.Next(1, MostTicksBetween);
            left.Add((Copy(options.DataFolder!), level.Value, play.SavedCoins()));
        }
    }

    /// <summary>Each time guests must come, and level and coins be what they were. Returns how many kills there were.</summary>
    public int StartAgainAfterEach()
    {
        foreach (var (files, level, coins) in left)
            Assert.Equal((level, coins), StartAgain(options with { DataFolder = files.Path }));
        return left.Count;
    }

    /// <summary>What a new game has once its first guests sit.</summary>
    public static (int Level, int Coins) StartAgain(WorldOptions options)
    {
        using var play = new Playthrough(options);
        play.ComeIn();
        return (play.Resolve<GameDataSystem>().PlayerLevel.Value, play.Purse().Amount.Value);
    }

    public void Dispose() => left.ForEach(static kill => kill.Files.Dispose());

    /// <summary>What a kill at this moment would leave.</summary>
    public static TemporaryFolder Copy(string folder)
    {
        var copy = new TemporaryFolder();
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var path = Path.Combine(copy.Path, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(file, path);
        }
        return copy;
    }
}
