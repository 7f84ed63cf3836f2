/*
 * Checks the file cache against a real temporary folder: expiry, a registry that disagrees with
 * the disk, names that try to leave the folder, and failing reads and writes. StartOnDay starts a
 * game on that folder with a calendar set to a chosen day, and Put lays files there beforehand.
 * Files and settings outlive a game, so a test can start several in turn; Cache belongs to the
 * running one, and the earlier game is disposed before the next starts.
 */
using Tav.Base.Caching;
using Tav.Base.Caching.Services;

namespace Saucepan.Framework.Tests.Backend;

public sealed class CacheTests : IDisposable
{
    private const string RegistryKey = "Tav.Base.Caching.Services.TavBaseCacherRegistry";

    private readonly string data = Directory.CreateTempSubdirectory("saucepan").FullName;

    private static TavBaseCacher Cache => TavBaseCacher.Instance;

    public void Dispose() => Directory.Delete(data, recursive: true);

    [Fact]
    public void A_file_expires_14_days_after_it_was_last_written_or_read()
    {
        using (var game = StartOnDay(0))
        {
            Cache.WriteToCache("Old", "written", [1]);
            Cache.WriteToCache("Used", "read", [2]);
            // A write doesn't save the registry at once; the pause does.
            Assert.False(game.World.Settings.Has(RegistryKey));
            game.World.Pause(true);
            Assert.Contains(
                "2026-03-01T09:00:00.0000000",
                game.World.Settings.GetString(RegistryKey)
            );
        }
        // Reading on day 2 renews the time of "Used". Nothing pauses this game, so the new time
        // has to be saved without that.
        using (StartOnDay(2))
            Cache.ReadFromCache("Used", "read", _ => { });

        using var late = StartOnDay(15);
        // On day 15 "Old" is 15 days old and past the limit, while "Used" was read 13 days ago and
        // stays.
        Assert.True(Cache.IsCached("Used", "read"));
        Assert.Equal(["Used"], TavBaseCacherRegistry.Instance.GetRegisteredCacheKeys());
        Assert.False(Directory.Exists(TavBaseCacher.GetCachePath("Old")));

        Cache.ClearCache("Used");
        // Clearing empties the folder but leaves it there; GetFiles would throw if it were gone.
        Assert.Empty(Directory.GetFiles(TavBaseCacher.GetCachePath("Used")));
    }

    [Theory]
    [InlineData("""{"News":{"lost":"2026-03-01T09:00:00+01:00"}}""")]
    [InlineData("""{"News":null}""")]
    [InlineData("garbage")]
    public void The_registry_follows_what_is_on_the_disk(string stored)
    {
        Put("TavBaseCacher/News/found.tavc");
        using var game = StartOnDay(1);
        // Set before the cache is first used in this game. Whether the registry names a lost file,
        // holds null or can't be read, the file on the disk is what counts.
        game.World.Settings.Set(RegistryKey, stored);

        Assert.True(Cache.IsCached("News", "found"));
        Assert.Equal(["found"], TavBaseCacherRegistry.Instance.GetRegisteredFileNames("News"));
    }

    [Theory]
    [InlineData("News", "%2E%2E%2F%2E%2E%2Fprecious")]
    [InlineData("News", "..%5Cprecious")]
    [InlineData("..", "precious")]
    [InlineData("News", "a%00b")]
    [InlineData("News", "")]
    [InlineData(null, null)]
    public void No_key_or_name_leads_out_of_the_cache(string? key, string? name)
    {
        // This file lies two levels above the News folder, where the first name leads once %2E and
        // %2F are decoded.
        var precious = Put("precious.tavc");
        Put("TavBaseCacher/News/other.tavc");
        using var game = StartOnDay(0);
        // These entries are long expired and point at the same file in two ways, so a clean-up
        // that followed them would delete it.
        game.World.Settings.Set(
            RegistryKey,
            """{"News":{"../../precious":"2020-01-01T00:00:00Z"},"..":{"precious":"2020-01-01T00:00:00Z"}}"""
        );

        Assert.False(Cache.WriteToCache(key!, name!, [1]));
        Assert.False(Cache.ReadFromCache(key!, name!, _ => { }));
        Assert.Equal("kept", File.ReadAllText(precious));
    }

    [Fact]
    public void A_write_that_fails_leaves_the_old_file_and_a_read_that_fails_gives_null()
    {
        var file = Put("TavBaseCacher/News/icon.tavc");
        // A write goes to a ".new" file first and then replaces the old one. A folder of that name
        // makes the first step fail.
        Directory.CreateDirectory(file + ".new");
        using var game = StartOnDay(0);
        Assert.False(Cache.WriteToCache("News", "icon", [1]));
        Assert.Equal("kept", File.ReadAllText(file));

        var read = new List<byte[]?>();
        // True says that the file was found and the read is under way. The bytes come with a tick,
        // so deleting the file before it makes the read fail.
        Assert.True(Cache.ReadFromCache("News", "icon", read.Add));
        File.Delete(file);
        game.Tick();
        Assert.Null(Assert.Single(read));
    }

    [Fact]
    public void Without_a_data_folder_nothing_is_stored_and_the_log_says_so()
    {
        using var game = new FrameworkGame();
        Assert.False(Cache.WriteToCache("News", "icon", [1]));
        Assert.Contains(game.Lines, line => line.Contains("no data folder"));
    }

    /// <summary>
    /// The clock stands still at nine o'clock on the given day, which makes ages whole days.
    /// </summary>
    private FrameworkGame StartOnDay(int day) =>
        new(
            options: new()
            {
                DataFolder = data,
                Calendar = () => new(2026, 3, 1 + day, 9, 0, 0, TimeSpan.FromHours(1)),
            }
        );

    private string Put(string path)
    {
        var file = Path.Combine(data, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "kept");
        return file;
    }
}
