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
    /// <summary>Why the answer could not be read; its code is NoData then.</summary>
    public string? ParseError { get; private init; }

    public static TavBaseDataFetcherResponse Read(string answer)
    {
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
            return new() { ParseError = fault.Message };
        }
    }
}
