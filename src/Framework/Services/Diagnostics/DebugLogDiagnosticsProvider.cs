using System.Text;
using System.Text.Json;

namespace Tav.Diagnostics;

/// <summary>Gives a report its "logs.txt". The entries stay until it is disposed, so that a second try has them too.</summary>
public sealed class DebugLogDiagnosticsProvider : IProvideDiagnostics
{
    private const int Capacity = 750;

    private TavDiagnosticsLogCacher? cacher;

    public void StartDiagnose() => cacher ??= new(Capacity);

    public TavDiagnosticsAttachment? ProvideDiagnostics()
    {
        if (cacher == null)
            return null;
        var text = new StringBuilder(TavDiagnosticsReport.Header).Append("\n\n");
        foreach (var entry in cacher.GetEntries())
            text.Append(entry).Append('\n');
        HideHome(text, Environment.GetFolderPath(Environment.SpecialFolder.UserProfile));
        return new("logs.txt", Encoding.UTF8.GetBytes(text.ToString()), "text/plain");
    }

    /// <summary>
    /// Writes "~" for the home folder, which would name the user. Logged JSON spells backslashes and umlauts differently.
    /// </summary>
    public static void HideHome(StringBuilder text, string home)
    {
        if (home.Length > 1)
            text.Replace(home, "~").Replace(JsonEncodedText.Encode(home).Value, "~");
    }

    public void Dispose()
    {
        cacher?.Dispose();
        cacher = null;
    }
}
