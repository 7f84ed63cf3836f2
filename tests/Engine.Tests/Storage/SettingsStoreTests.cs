/*
 * Checks how settings survive on disk, using real files in a temporary folder. A test lets a store
 * or a whole game write settings.json, or writes damaged text there itself, and then opens a
 * SettingsStore on the same folder to see what it can still read. Since stores share nothing but
 * that folder, a value found by a second store must have come from the disk. Tests of damaged
 * files also look for the .broken file in which the unreadable text is kept.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tests.Storage;

public sealed class SettingsStoreTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so a theory row finds no files left by the
    /// row before.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("saucepan").FullName;

    private string SettingsFile => Path.Combine(folder, "settings.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_was_set_is_there_after_the_program_ended_even_if_something_fails_on_the_way_out()
    {
        // The block ends before the new store opens, so that what is read below has gone through
        // the whole shutdown.
        using (var host = new GameHost(new WorldOptions { DataFolder = folder }))
        {
            host.World.Settings.Set("Level", 7);
            host.World.Settings.Set("Language", "German");
            // Quit raises Paused, so this handler fails in the middle of quitting; the single
            // fault shows that the failure really happened.
            host.World.Paused += _ => throw new InvalidOperationException("burnt");
            host.World.Quit();
            Assert.Single(host.TakeFaults());
        }

        // "None" was not set, so its 3 is the fallback handed to GetInt.
        var store = new SettingsStore(folder);
        Assert.Equal(
            (7, "German", 3),
            (store.GetInt("Level"), store.GetString("Language"), store.GetInt("None", 3))
        );
    }

    [Fact]
    public void A_change_is_on_the_disk_after_its_tick()
    {
        // The host is still alive when the second store reads, so it is the tick and not the
        // shutdown that wrote the file.
        using var host = new GameHost(new WorldOptions { DataFolder = folder });
        host.World.Settings.Set("Music", 1);
        host.Tick();
        Assert.Equal(1, new SettingsStore(folder).GetInt("Music"));
    }

    [Fact]
    public void A_file_that_is_locked_for_a_moment_is_waited_for()
    {
        File.WriteAllText(SettingsFile, """{ "Level": "7" }""");
        var locked = File.Open(SettingsFile, FileMode.Open, FileAccess.Read, FileShare.None);
        // Fires once, after 200 ms, on another thread while this one is busy opening the store.
        // The minute given to the store leaves slow machines ample room.
        using var unlocking = new Timer(_ => locked.Dispose(), null, 200, Timeout.Infinite);
        Assert.Equal(7, new SettingsStore(folder, TimeSpan.FromMinutes(1)).GetInt("Level"));
    }

    /// <summary>
    /// Quoted and bare numbers, a byte order mark and a repeated name, where the last one wins, are
    /// all readable. Null and 1e999, which no int can hold, count as 0 without spoiling Level.
    /// </summary>
    [Theory]
    [InlineData("""{ "Level": "7" }""")]
    [InlineData("""{ "Level": 7 }""")]
    [InlineData("\uFEFF{ \"Level\": \"7\" }")]
    [InlineData("""{ "Level": "1", "Level": "7" }""")]
    [InlineData("""{ "Level": "7", "Score": null, "Coins": 1e999, "Awards": { "Items": [] } }""")]
    public void A_number_is_read_however_the_file_was_edited(string content)
    {
        File.WriteAllText(SettingsFile, content);
        var store = new SettingsStore(folder);
        Assert.Equal(
            (7, 0, 0),
            (store.GetInt("Level"), store.GetInt("Score"), store.GetInt("Coins"))
        );
        // Odd but readable content must not be set aside as damaged.
        Assert.Empty(Directory.GetFiles(folder, "*.broken"));
    }

    /// <param name="level">What can still be read of it.</param>
    [Theory]
    [InlineData("""{ "Level": "7", "Music": "1" """, 7)]
    [InlineData("""{ "Level": "7", "Music": "1", }""", 7)]
    [InlineData("{ \"Level\": \"7\" }\0\0", 7)]
    [InlineData("""{ "Level": "7" } }""", 7)]
    [InlineData("""{ "Level": "7", "Name": "\ud800" }""", 7)]
    [InlineData("""{ "Level": "7", "\ud800": "Name" }""", 7)]
    [InlineData("""{ "Level": "7", "Mus""", 7)]
    [InlineData("", 0)]
    [InlineData("\0\0\0\0", 0)]
    [InlineData("[7]", 0)]
    public void A_damaged_file_costs_only_what_neither_it_nor_its_copy_tells(
        string content,
        int level
    )
    {
        File.WriteAllText(SettingsFile, content);
        var store = new SettingsStore(folder);
        Assert.Equal(level, store.GetInt("Level"));
        // Coins stands in none of the damaged texts, so the 12 expected after the next damage can
        // come only from the copy.
        store.Set("Coins", 12);
        store.Save();

        // The added "!" tells the second damage from the first, so the last assertion can show
        // which of the two was kept.
        File.WriteAllText(SettingsFile, content + "!");
        // The first of these games is killed before it saves.
        for (var start = 0; start < 2; start++)
        {
            store = new SettingsStore(folder);
            Assert.Equal((level, 12), (store.GetInt("Level"), store.GetInt("Coins")));
        }
        // The first damaged text stays; the second one does not overwrite it.
        Assert.Equal(content, File.ReadAllText(SettingsFile + ".broken"));
    }

    [Theory]
    [InlineData("\"1x\"")]
    [InlineData("\"\"")]
    [InlineData("12.5")]
    public void A_coin_total_that_is_no_number_comes_back_from_the_copy(string coins)
    {
        var store = new SettingsStore(folder);
        store.Set("Coins", 12);
        store.Set("Level", 1);
        store.Set("Music", 1);
        store.Save();
        // Well-formed JSON whose Coins is no whole number. Level is newer than the saved 1, and
        // Music is missing.
        var content = $$"""{ "Coins": {{coins}}, "Level": "2" }""";
        File.WriteAllText(SettingsFile, content);

        // The game saves at its start, long before it asks for the coins, and may end in between.
        for (var start = 0; start < 2; start++)
        {
            store = new SettingsStore(folder);
            Assert.True(store.CanSave());
        }
        Assert.Equal((12, 2), (store.GetInt("Coins"), store.GetInt("Level")));
        // Only the unusable value is fetched from the copy. A name absent from a readable file
        // counts as deleted, though the copy still has it.
        Assert.False(store.Has("Music"));
        // Two starts leave exactly one set-aside file, with the text as it was edited.
        Assert.Equal(
            content,
            File.ReadAllText(Assert.Single(Directory.GetFiles(folder, "*.broken*")))
        );
    }

    [Fact]
    public void Who_deletes_the_file_begins_anew()
    {
        var store = new SettingsStore(folder);
        store.Set("Level", 7);
        store.Save();
        // Only settings.json goes; whatever else Save left in the folder must not bring Level
        // back.
        File.Delete(SettingsFile);
        Assert.False(new SettingsStore(folder).Has("Level"));
    }

    [Fact]
    public void A_text_that_is_too_long_for_the_file_is_no_worse_than_a_full_disk()
    {
        var store = new SettingsStore(folder);
        // Takes about 400 MB of memory, at two bytes a character. CanSave has to answer false
        // instead of throwing, and true again once the text is gone.
        store.Set("Name", new string('x', 200_000_000));
        Assert.False(store.CanSave());
        store.Delete("Name");
        Assert.True(store.CanSave());
    }
}
