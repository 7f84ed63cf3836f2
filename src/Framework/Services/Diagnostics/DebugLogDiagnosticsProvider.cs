using System.Text;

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
        // It would name the user, and a report has nothing personal.
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (home.Length > 1)
            text.Replace(home, "~");
        return new("logs.txt", Encoding.UTF8.GetBytes(text.ToString()), "text/plain");
    }

    public void Dispose()
    {
        cacher?.Dispose();
        cacher = null;
    }
}
