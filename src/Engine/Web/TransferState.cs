using System.Collections.ObjectModel;
using System.Text;

namespace Saucepan.Engine.Web;

/// <summary>How far a transfer had come at one moment. It never changes, so it can pass between threads.</summary>
public sealed record TransferState
{
    public bool IsDone { get; init; }

    /// <summary>The address asked last, after redirects. Null if the request's address was refused.</summary>
    public Uri? Address { get; init; }

    /// <summary>The HTTP status; 0 until the answer begins.</summary>
    public int Status { get; init; }

    public IReadOnlyDictionary<string, string> Headers { get; init; } =
        ReadOnlyDictionary<string, string>.Empty;

    /// <summary>What has arrived so far.</summary>
    public ReadOnlyMemory<byte> Body { get; init; }

    public long BytesSent { get; init; }

    public long BytesToSend { get; init; }

    /// <summary>Why no whole answer came, if none did.</summary>
    public string? NetworkError { get; init; }

    public bool IsNetworkError => NetworkError != null;

    public bool IsHttpError => Status >= 400;

    /// <summary>Null as long as all is well.</summary>
    public string? Error => NetworkError ?? (IsHttpError ? $"HTTP status {Status}" : null);

    /// <summary>Changes with every byte in either direction, also where the answer names no length.</summary>
    public long Progress => BytesSent + Body.Length;

    /// <summary>The body as UTF-8, without a byte order mark.</summary>
    public string ReadText()
    {
        var mark = Encoding.UTF8.Preamble;
        return Encoding.UTF8.GetString(Body.Span[(Body.Span.StartsWith(mark) ? mark.Length : 0)..]);
    }

    public TransferState Failed(string error) => this with { IsDone = true, NetworkError = error };
}
