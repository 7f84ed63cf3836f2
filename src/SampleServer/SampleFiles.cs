using System.Text;
using Tav.Base.Data;

namespace Saucepan.SampleServer;

/// <summary>What lies in the folder "Files". It is embedded, so no request's path ever reaches the disk.</summary>
internal static class SampleFiles
{
    private static readonly Dictionary<string, string> resourceNames = typeof(SampleFiles)
        .Assembly.GetManifestResourceNames()
        .ToDictionary(static name => name.Replace('\\', '/'));

    public static byte[]? Read(string path)
    {
        if (!resourceNames.TryGetValue(path, out var name))
            return null;
        using var stream = typeof(SampleFiles).Assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>The common file, with the case's own laid over it.</summary>
    public static string ReadJson(string file, SampleCase sampleCase) =>
        JsonOverlay.Apply(ReadText(file)!, ReadText($"cases/{sampleCase.Name}/{file}"));

    public static string? ReadText(string path) =>
        Read(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
}
