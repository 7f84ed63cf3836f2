using System.Text.Json;

namespace Tav.Base.Core;

public enum TavBaseDataFetcherResponseCode
{
    NoData = -1,
    Success = 0,
}

/// <summary>The envelope of the backend's answer; the modules' blocks stand beside it.</summary>
public sealed record TavBaseDataFetcherResponse(
    int code = (int)TavBaseDataFetcherResponseCode.NoData,
    string msg = "",
    string message = ""
)
{
    /// <summary>An answer that can't be read has no data. Runs inside a tick, so the blocks are only skipped over.</summary>
    public static TavBaseDataFetcherResponse Read(string answer, out string? error)
    {
        error = null;
        try
        {
            using var document = JsonDocument.Parse(answer);
            var root = document.RootElement;
            var envelope = new TavBaseDataFetcherResponse(
                msg: root.Text(nameof(msg)),
                message: root.Text(nameof(message))
            );
            return root.TryGetProperty(nameof(code), out var number)
                ? envelope with
                {
                    code = number.GetInt32(),
                }
                : envelope;
        }
        catch (Exception fault)
            when (fault is JsonException or InvalidOperationException or FormatException)
        {
            error = fault.Message;
            return new();
        }
    }
}
