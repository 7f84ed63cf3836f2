namespace Tav.Diagnostics;

/// <summary>A source of material for a report. It is disposed when diagnostics end.</summary>
public interface IProvideDiagnostics : IDisposable
{
    void StartDiagnose();

    /// <summary>Asked again for every try. Null if there is nothing to tell.</summary>
    TavDiagnosticsAttachment? ProvideDiagnostics();
}

/// <param name="DataType">A content type, like "text/plain".</param>
public sealed record TavDiagnosticsAttachment(string Name, byte[] Data, string DataType);
