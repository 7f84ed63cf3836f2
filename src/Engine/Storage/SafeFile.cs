using System.Text;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Storage;

/// <summary>Files that are never half written: a new one is finished beside the old one, then takes its place.</summary>
public static class SafeFile
{
    private static readonly TimeSpan RetryPause = TimeSpan.FromSeconds(0.1);

    /// <summary>Makes the folders on the way, too.</summary>
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Write(string, string)"/>
    public static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>
    /// What the file says; null if there is none. A file that can't be opened may be locked for a moment only, and is
    /// tried again for that long.
    /// </summary>
    /// <returns>False if the file is still there, unread. It must not be replaced then.</returns>
    public static bool TryRead(string path, TimeSpan patience, out string? text)
    {
        text = null;
        try
        {
            text = ReadPatiently(path, patience);
            return true;
        }
        // Not only the disk can refuse: a file may be too large for the memory.
        catch (Exception fault)
        {
            Log.Info($"{path}: {fault.Message}");
            return false;
        }
    }

    /// <summary>Replaces a file of that name. Unlike writing, it doesn't wait until all is on the disk.</summary>
    public static bool TryCopy(string path, string target)
    {
        try
        {
            var fresh = target + ".new";
            File.Copy(path, fresh, overwrite: true);
            File.Move(fresh, target, overwrite: true);
            return true;
        }
        catch (Exception fault) when (IsFileFault(fault))
        {
            Log.Info($"{target}: {fault.Message}");
            return false;
        }
    }

    /// <summary>The name with a number if it is taken, so that no file is replaced.</summary>
    public static string FreePath(string folder, string name)
    {
        var path = Path.Combine(folder, name);
        for (var number = 2; Path.Exists(path); number++)
            path = Path.Combine(
                folder,
                $"{Path.GetFileNameWithoutExtension(name)}-{number}{Path.GetExtension(name)}"
            );
        return path;
    }

    /// <summary>The disk or its rights are to blame, not the program.</summary>
    public static bool IsFileFault(Exception fault) =>
        fault is IOException or UnauthorizedAccessException;

    private static string? ReadPatiently(string path, TimeSpan patience)
    {
        for (var waited = TimeSpan.Zero; ; waited += RetryPause)
        {
            try
            {
                return File.ReadAllText(path);
            }
            catch (IOException fault)
                when (fault is FileNotFoundException or DirectoryNotFoundException)
            {
                return null;
            }
            catch (Exception fault) when (IsFileFault(fault) && waited < patience)
            {
                Thread.Sleep(RetryPause);
            }
        }
    }
}
