/*
 * Checks what GameDataSystem keeps from one run of the program to the next by really starting the
 * game on a temporary folder. Each GameHost opened on that folder plays one start of the app, and
 * the folder carries the stored state between them. Start brings up the whole game and hands back
 * its host and data system; Run wraps it for one short session and closes the host afterwards.
 * Tests that need an old or damaged store first open a bare GameHost, write raw settings under
 * their stored names and dispose it before the game starts.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Flow.Unlocks;

namespace Saucepan.Game.Tests.Flow.Saving;

public sealed class GameDataTests : IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for each case, so each row of a theory also begins with an empty
    /// folder.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// Without recursive, Directory.Delete throws on a folder that still holds the files the hosts
    /// wrote.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_new_player_begins_with_nothing()
    {
        Run(data =>
        {
            Assert.Equal(
                (0, 0, 0),
                (data.PlayerLevel.Value, data.Score.Value, data.AwardsSeen.Count)
            );
            Assert.True(data.IsFirstMeal.Value);
            Assert.False(data.HasPlayedIntroAnySession.Value);
            // An empty folder holds no stored version to compare with, so the very first start
            // counts as a new version too.
            Assert.True(data.IsNewAppVersion);
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Progress_survives_the_end_of_the_program_however_it_comes(bool killedWhileSaving)
    {
        var host = Start(out var data);
        // The level is never set here. 151 is where level 3 begins, so the 3 expected below has to
        // follow from the score.
        data.Score.Value = 151;
        data.AwardsSeen.Add(2);
        data.AwardsSeen.Add(3);
        data.IsFirstMeal.Value = false;
        data.HasPlayedIntroAnySession.Value = true;
        // In the killed case the host is never disposed, so this one tick must be enough to bring
        // the changes to disk.
        host.Tick();
        if (killedWhileSaving)
            // Nobody said good-bye, and the next file lies there half written.
            File.WriteAllText(Path.Combine(folder, "settings.json.new"), "{ \"Level\": \"");
        else
            host.Dispose();

        Run(again =>
        {
            Assert.Equal((3, 151), (again.PlayerLevel.Value, again.Score.Value));
            Assert.Equal([2, 3], again.AwardsSeen);
            Assert.False(again.IsFirstMeal.Value);
            Assert.True(again.HasPlayedIntroAnySession.Value);
            // Unlike its neighbour for any session, this flag has to start afresh with each run.
            Assert.False(again.HasPlayedIntroCurrentSession);
            Assert.False(again.IsNewAppVersion);
        });
    }

    [Fact]
    public void Stored_names_stay_as_they_are()
    {
        Run(data => data.IsFirstMeal.Value = false);
        using var host = new GameHost(new() { DataFolder = folder });
        // The raw store is read past GameDataSystem, because a renamed key would still pass a
        // round trip while hiding what players have already stored. That includes the spelling
        // "Verion" and the "1" that stands for a first meal already eaten.
        Assert.Equal("1", host.World.Settings.GetString("isFirstEatingMeal"));
        Assert.Equal("1.0", host.World.Settings.GetString("Verion"));
    }

    [Fact]
    public void An_update_is_noticed_once()
    {
        // The first run leaves 1.0 behind, the second finds it different from 1.1 and stores the
        // new one, and the third finds them equal.
        Run(data => { });
        Run(data => Assert.True(data.IsNewAppVersion), version: "1.1");
        Run(data => Assert.False(data.IsNewAppVersion), version: "1.1");
    }

    /// <summary>
    /// No version is written beforehand, so the start counts as an update. The stored level is
    /// first brought into 0 to 3 and the score then follows from it: 9 becomes 3 and gives 151,
    /// while the stored 120 is dropped in each row.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 51)]
    [InlineData(9, 3, 151)]
    [InlineData(-4, 0, 0)]
    public void A_new_version_sets_the_score_back_to_the_beginning_of_its_level(
        int stored,
        int level,
        int score
    )
    {
        using (var host = new GameHost(new() { DataFolder = folder }))
        {
            host.World.Settings.Set("Level", stored);
            host.World.Settings.Set("Score", 120);
        }
        Run(data => Assert.Equal((level, score), (data.PlayerLevel.Value, data.Score.Value)));
    }

    /// <summary>
    /// The rows are a negative number, the largest int, a number too big for an int and a text that
    /// is no whole number. In each case level 2 stays and the score falls back to 51, its
    /// beginning.
    /// </summary>
    [Theory]
    [InlineData("-5")]
    [InlineData("2147483647")]
    [InlineData("99999999999")]
    [InlineData("2.0")]
    public void A_damaged_score_costs_no_star(string stored)
    {
        using (var host = new GameHost(new() { DataFolder = folder }))
        {
            // The version equals the one Run uses, so the reset that comes with an update can't be
            // what repairs the score.
            host.World.Settings.Set("Verion", "1.0");
            host.World.Settings.Set("Level", 2);
            host.World.Settings.Set("Score", stored);
        }
        Run(data => Assert.Equal((2, 51), (data.PlayerLevel.Value, data.Score.Value)));
    }

    [Fact]
    public void Awards_that_can_t_be_read_are_none()
    {
        // In turn: an object without items, a JSON null, a list cut off, and items of the wrong
        // type. The folder is shared, so each round overwrites the text of the one before.
        foreach (var text in (string[])["{}", "null", "[1", "{\"Items\":\"x\"}"])
        {
            using (var host = new GameHost(new() { DataFolder = folder }))
                host.World.Settings.Set("Awards", text);
            Run(data => Assert.Empty(data.AwardsSeen));
        }
    }

    [Fact]
    public void A_start_clears_the_inventories_but_leaves_the_coins()
    {
        var file = Path.Combine(folder, "Inventories", "tray.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "{}");
        using (var host = new GameHost(new() { DataFolder = folder }))
            host.World.Settings.Set("P1Score", 12);

        var resets = 0;
        using var game = Start(out _);
        Container
            .Current.Resolve<IEventSystem>()
            .OnEvent<ResetDataEvent>()
            .Subscribe(_ => resets++);
        Assert.False(File.Exists(file));
        Assert.Equal(0, resets);
        Assert.Equal(12, game.World.Settings.GetInt("P1Score"));
    }

    [Fact]
    public void An_entity_comes_back_as_it_was_first_stored()
    {
        using var host = Start(out var data);
        var thing = new SceneObject("Tray");
        var level = thing.Add<LevelUpComponent>().Level;
        var entity = thing.Add(new EntityBehaviour { Id = "tray" });
        Container.Current.Inject(thing);
        thing.MoveToScene(host.World.Scenes.Persistent);
        level.Value = 5;
        // Nothing is stored for this entity yet, so the first call records level 5. The second
        // finds that record and puts it back over the 7.
        data.LoadData("Trays", entity.Entity);
        level.Value = 7;
        data.LoadData("Trays", entity.Entity);
        Assert.Equal(5, level.Value);
    }

    [Theory]
    [InlineData("")]
    [InlineData(".")]
    [InlineData("./")]
    [InlineData("..")]
    [InlineData("Inventories/..")]
    [InlineData("/")]
    public void A_reset_never_reaches_beyond_the_inventories(string path)
    {
        // The photo lies directly in the data folder, where a path such as "Inventories/.." ends
        // up once it is resolved.
        var photo = Path.Combine(folder, "photo.png");
        File.WriteAllText(photo, "");
        using var host = Start(out _, inventoryPath: path);
        Container.Current.Resolve<IEventSystem>().Publish(new ResetDataEvent());
        Assert.True(File.Exists(photo));
    }

    private void Run(Action<GameDataSystem> play, string version = "1.0")
    {
        using var host = Start(out var data, version);
        play(data);
    }

    private GameHost Start(
        out GameDataSystem data,
        string version = "1.0",
        string inventoryPath = "Inventories"
    )
    {
        var host = new GameHost(new() { DataFolder = folder, Version = version });
        // The path is set in a callback of the start, because the start itself already clears the
        // inventories and a later change would miss that. The caller owns the returned host and
        // has to dispose it.
        data = GameStart
            .Run(
                host.World,
                world => KernelSystems.Authored<GameDataSystem>(world).inventoryPath = inventoryPath
            )
            .Resolve<GameDataSystem>();
        return host;
    }
}
