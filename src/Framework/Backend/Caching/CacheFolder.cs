using System.Diagnostics.CodeAnalysis;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;
using static Tav.Base.Caching.Services.TavBaseCacherLogHelper;

namespace Tav.Base.Caching.Services;

/// <summary>The cache on the disk: a folder for each key. Every path is made here, and none leads out of the cache.</summary>
internal static class CacheFolder
{
    /// <summary>Empty in a game without a data folder.</summary>
    public static string Root =>
        World.Current.Settings.Folder is { } data
            ? Path.Combine(data, TavBaseCacher.CacherName)
            : "";

    /// <summary>Empty where there can be none.</summary>
    public static string PathOf(string? cacheKey) => Join(Root, cacheKey);

    /// <inheritdoc cref="PathOf(string)"/>
    public static string PathOf(string? cacheKey, string? fileName) =>
        Join(PathOf(cacheKey), fileName, TavBaseCacher.CacheFileExtension);

    public static void Delete(string cacheKey, string fileName)
    {
        Log("Removing a cached file.", cacheKey, fileName);
        var path = PathOf(cacheKey, fileName);
        if (File.Exists(path) && !Try(() => File.Delete(path)))
            Log("Unable to remove a cached file.", cacheKey, fileName);
    }

    /// <summary>The names of all cached files, by key. Empty folders are deleted on the way.</summary>
    public static Dictionary<string, List<string>> ReadContent()
    {
        Log("Reading cache content");
        var content = new Dictionary<string, List<string>>();
        DirectoryInfo[] folders = [];
        if (Directory.Exists(Root))
            Try(() => folders = new DirectoryInfo(Root).GetDirectories());
        foreach (var folder in folders)
        {
            List<string> names = [];
            Try(() => names = NamesIn(folder));
            if (names.Count > 0)
                content[folder.Name] = names;
            else if (!Try(folder.Delete))
                Log(
                    "Unable to remove an empty directory from the cache content. Directory name: "
                        + folder.Name
                );
        }
        Dump("Following cache content was found", content);
        return content;
    }

    /// <summary>False if the disk refuses: a cache is never worth a failure.</summary>
    public static bool Try(Action useDisk)
    {
        try
        {
            useDisk();
            return true;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            return false;
        }
    }

    private static List<string> NamesIn(DirectoryInfo folder) =>
        [
            .. folder
                .EnumerateFiles("*" + TavBaseCacher.CacheFileExtension)
                .Select(static file => Path.GetFileNameWithoutExtension(file.Name)),
        ];

    private static string Join(string folder, string? name, string extension = "") =>
        folder != "" && IsPlainName(name) ? Path.Combine(folder, name + extension) : "";

    /// <summary>Names come from servers and from the stored registry; either may hold "../".</summary>
    private static bool IsPlainName([NotNullWhen(true)] string? name) =>
        name != null
        && name.Trim('.', ' ') != ""
        && !name.Contains('\\')
        && name.IndexOfAny(Path.GetInvalidFileNameChars()) < 0;
}
