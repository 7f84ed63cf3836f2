using Saucepan.Engine.Hosting;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tests.Storage;

public sealed class SettingsStoreTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("saucepan").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_was_set_is_there_after_the_program_ended_even_if_something_fails_on_the_way_out()
    {
        using (var host = new GameHost(new WorldOptions { DataFolder = folder }))
        {
            host.World.Settings.Set("Level", 7);
            host.World.Settings.Set("Language", "German");
            host.World.Paused += _ => throw new InvalidOperationException("burnt");
            host.World.Quit();
            Assert.Single(host.TakeFaults());
        }

        var store = new SettingsStore(folder);
        Assert.Equal(
            (7, "German", 3),
            (store.GetInt("Level"), store.GetString("Language"), store.GetInt("None", 3))
        );
    }

    [Fact]
    public void A_change_is_on_the_disk_after_its_tick()
    {
        using var host = new GameHost(new WorldOptions { DataFolder = folder });
        host.World.Settings.Set("Music", 1);
        host.Tick();
        Assert.Equal(1, new SettingsStore(folder).GetInt("Music"));
    }

    [Fact]
    public void A_file_that_is_locked_for_a_moment_is_waited_for()
    {
        var file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file, """{ "Level": "7" }""");
        var locked = File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None);
        using var unlocking = new Timer(_ => locked.Dispose(), null, 200, Timeout.Infinite);
        Assert.Equal(7, new SettingsStore(folder, TimeSpan.FromMinutes(1)).GetInt("Level"));
    }

    [Fact]
    public void A_number_without_quotes_is_read_like_the_rest()
    {
        File.WriteAllText(
            Path.Combine(folder, "settings.json"),
            """{ "Level": 7, "Awards": "[1]" }"""
        );
        var store = new SettingsStore(folder);
        Assert.Equal((7, "[1]"), (store.GetInt("Level"), store.GetString("Awards")));
    }

    [Fact]
    public void A_file_that_cant_be_parsed_is_set_aside()
    {
        var file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file, "{ half");
        var store = new SettingsStore(folder);
        Assert.False(store.Has("Level"));
        store.Set("Level", 1);
        store.Save();
        Assert.Equal("{ half", File.ReadAllText(file + ".broken"));
        Assert.Equal(1, new SettingsStore(folder).GetInt("Level"));
    }
}
