using System.Collections;
using System.Net;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;
using Tav.Base.Caching.Services;
using static Tav.Base.Caching.Services.TavBaseCacherLogHelper;

namespace Tav.Base.Caching;

/// <summary>
/// Keeps downloaded files in the data folder until they have not been used for 14 days. Callers' file names are
/// URL-decoded once; a key or a name that is not one plain file name is refused.
/// </summary>
public sealed class TavBaseCacher : Behaviour
{
    public const string CacherName = "TavBaseCacher";
    public const string CacheFileExtension = ".tavc";

    private static readonly PerWorld<TavBaseCacher> instance = new(() =>
        PersistentObject.With<TavBaseCacher>().Initialize()
    );

    private readonly Lock writing = new();

    public static TavBaseCacher Instance => instance.Value;

    private static TavBaseCacherRegistry Registry => TavBaseCacherRegistry.Instance;

    public static string GetCacheRootPath() => CacheFolder.Root;

    public static string GetCachePath(string? cacheKey) => CacheFolder.PathOf(cacheKey);

    /// <returns>False if nothing was stored; a file that was cached before is still there then.</returns>
    public bool WriteToCache(string cacheKey, string fileName, byte[] fileBytes)
    {
        Log("Writing to cache.", cacheKey, fileName, fileBytes.Length);
        var name = WebUtility.UrlDecode(fileName);
        var path = CacheFolder.PathOf(cacheKey, name);
        if (path == "")
        {
            var reason = CacheFolder.Root == "" ? "There is no data folder" : "Refused key or name";
            Log(reason + ", nothing is cached.", cacheKey, fileName);
            return false;
        }
        if (File.Exists(path))
            Log("Deleting previously cached file.", cacheKey, fileName, fileBytes.Length);
        var isWritten = TryWrite(path, fileBytes);
        FinishWrite(isWritten, cacheKey, fileName, fileBytes.Length);
        return isWritten;
    }

    /// <summary>Spares the tick the wait for the disk; the file counts as cached a moment later.</summary>
    public void WriteToCacheInBackground(string cacheKey, string fileName, byte[] fileBytes)
    {
        var name = WebUtility.UrlDecode(fileName);
        var path = CacheFolder.PathOf(cacheKey, name);
        // A refusal takes no time, and a game driven by hand leaves no thread behind that writes into its folder.
        if (path == "" || World.Options.LoadsInStep)
        {
            WriteToCache(cacheKey, fileName, fileBytes);
            return;
        }
        Log("Writing to cache.", cacheKey, fileName, fileBytes.Length);
        BackgroundWork.Start(
            () => TryWrite(path, fileBytes),
            isWritten => FinishWrite(isWritten, cacheKey, fileName, fileBytes.Length)
        );
    }

    /// <param name="onReadComplete">Gets the bytes in a later tick, or null if the file can't be read.</param>
    /// <returns>False if the file is not cached; the callback never comes then.</returns>
    public bool ReadFromCache(string cacheKey, string fileName, Action<byte[]?> onReadComplete)
    {
        Log("Reading from cache.", cacheKey, fileName);
        if (!IsCached(cacheKey, fileName))
            return false;
        var name = WebUtility.UrlDecode(fileName);
        _ = new TavBaseTask(Read(CacheFolder.PathOf(cacheKey, name), onReadComplete));
        Registry.UpdateEntry(cacheKey, name);
        return true;
    }

    public bool IsCached(string cacheKey, string fileName)
    {
        var name = WebUtility.UrlDecode(fileName);
        return File.Exists(CacheFolder.PathOf(cacheKey, name))
            && Registry.IsEntryRegistered(cacheKey, name);
    }

    public void ClearCache(string cacheKey)
    {
        foreach (var name in Registry.GetRegisteredFileNames(cacheKey))
            CacheFolder.Delete(cacheKey, name);
        Registry.EraseRegistryKey(cacheKey);
    }

    protected override void OnEnable() => World.Paused += HandleOnPaused;

    protected override void OnDisable() => World.Paused -= HandleOnPaused;

    private TavBaseCacher Initialize()
    {
        Log("Initializing");
        if (Registry.LoadRegistry())
        {
            Log("Cleaning up and sanity check");
            RemoveOutdatedFiles();
            MatchRegistryTo(CacheFolder.ReadContent());
        }
        else
        {
            Log("Rebuilding registry");
            Registry.UpdateEntry(CacheFolder.ReadContent());
        }
        return this;
    }

    private bool TryWrite(string path, byte[] fileBytes)
    {
        // Two downloads may end in the same name.
        lock (writing)
            return CacheFolder.Try(() => SafeFile.Write(path, fileBytes));
    }

    private static void FinishWrite(bool isWritten, string cacheKey, string fileName, int length)
    {
        if (isWritten)
            Registry.UpdateEntry(cacheKey, WebUtility.UrlDecode(fileName));
        else
            Log("Unable to write a file to cache.", cacheKey, fileName, length);
    }

    private static void RemoveOutdatedFiles()
    {
        Log("Removing outdated files");
        Registry.ClearOutdatedEntries(out var outdated);
        foreach (var (cacheKey, names) in outdated)
            names.ForEach(name => CacheFolder.Delete(cacheKey, name));
    }

    /// <summary>The two differ after a run that ended without a pause, or when somebody has deleted files.</summary>
    private static void MatchRegistryTo(Dictionary<string, List<string>> onDisk)
    {
        Log("Removing dirty registry entries");
        var dirty = new Dictionary<string, List<string>>();
        foreach (var cacheKey in Registry.GetRegisteredCacheKeys())
        {
            var present = onDisk.GetValueOrDefault(cacheKey) ?? [];
            if (Registry.GetRegisteredFileNames(cacheKey).Except(present).ToList() is [_, ..] gone)
                dirty[cacheKey] = gone;
        }
        Dump("Registry dirty entries", dirty);
        Registry.RemoveEntry(dirty);

        Registry.IsEntryRegistered(onDisk, out var missing);
        Dump("Registering missing entries", missing);
        Registry.UpdateEntry(missing);
    }

    private IEnumerator Read(string path, Action<byte[]?> onReadComplete)
    {
        var reading = Task.Run(() => File.ReadAllBytes(path));
        // A game driven by hand waits, so that the bytes arrive in a fixed tick.
        if (World.Options.LoadsInStep)
            Task.WaitAny(reading);
        while (!reading.IsCompleted)
            yield return null;
        if (reading.Exception?.InnerException is { } fault)
        {
            Log(
                $"Error occurred while reading a cached file.\n File path: file://{path}\n Error returned: {fault.Message}"
            );
            onReadComplete(null);
            yield break;
        }
        Log(
            $"Returning a cached file.\n Bytes: {reading.Result.Length}\n File path: file://{path}"
        );
        onReadComplete(reading.Result);
    }

    private static void HandleOnPaused(bool paused)
    {
        if (!paused)
            return;
        Log("Application pause, trying to save registry.");
        if (!Registry.IsRegistrySaved)
            Registry.SaveRegistry();
    }
}
