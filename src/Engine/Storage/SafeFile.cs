using Saucepan.Engine.Diagnostics;

namespace Saucepan.Engine.Storage;

/// <summary>Files that are never half written: a new one is finished beside the old one, then takes its place.</summary>
public static class SafeFile
{
    /// <summary>Makes the folders on the way, too.</summary>
    public static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write))
        using (var writer = new StreamWriter(stream))
        {
            writer.Write(text);
            writer.Flush();
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>The file's text, or none. What can't be read is set aside for somebody to look at.</summary>
    public static T? Read<T>(string path, Func<string, T> parse)
        where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            return parse(File.ReadAllText(path));
        }
        catch (Exception fault)
        {
            Log.Error($"{path} can't be read and is set aside: {fault.Message}");
            SetAside(path);
            return null;
        }
    }

    private static void SetAside(string path)
    {
        try
        {
            File.Move(path, path + ".broken", overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} stays where it is: {fault.Message}");
        }
    }
}
